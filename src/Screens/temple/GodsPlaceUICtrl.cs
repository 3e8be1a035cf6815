using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.App;
using Game.Battle;
using Game.Core;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Temple;

/// <summary>
/// The realm of the gods. The player chooses how much mischief the sleeping gods dream of. If it is enough, and he wins the dream to its
/// end, he earns the next reward.
/// </summary>
[Window(WindowID.WindowID_GodsPlace, "MainUI/Tribe/GodsPlacePanel", Layer = eFront)]
[Listens(PUB_LANGUAGE_UPDATE, Gods_Skill_Punish_Update, Gods_Skill_Punish_Start, Game_Behavior_Option, OnReset_Daily_OnCall)]
public sealed partial class GodsPlaceUICtrl : MediatorCtrlBase
{
    private const int MaxRewards = 256;
    private const int BackEffect = 10008161, FullEffect = 10008134, FireEffect = 10008154,
        ReachedEffect = 10008153, BoxReachedEffect = 10008149, BoxEffect = 10008155;

    private static readonly Color red = new(1, 0, 0), yellow = new(1, 235 / 255f, 4 / 255f);

    /// <summary>The texts about the bar: from which excess of mischief on each one is shown, the text id, and its colour.</summary>
    private static readonly (int More, string Words, string Color)[] tips =
    [
        (36, "神罚表已爆表，真的要这样吗？", "#FF7A66"),
        (21, "神罚表严重超标！", "#FF7800"),
        (11, "神罚表过于超标！", "#FFBE00"),
        (1, "神罚表已超标，选择减免条件？", "#FDE771"),
        (0, "神罚表已满格！", "#FFFFFF"),
        (int.MinValue, "神罚表未满，请选择更多条件。", "#FFC9A3"),
    ];

    [View] private Label GodsTitle = null!, ClauseTitle = null!, ClauseText = null!, TreasureChestText = null!, StartText = null!,
        NoticeText = null!, DescText = null!, TipsText2 = null!, TipsText = null!, keyNumText = null!, DiamondText = null!,
        FreeText = null!, PunishProValue = null!;
    [View] private ButtonCtrl mButtonClose = null!, mStartBtn = null!, mRewardBoxBtn = null!, ClauseBtn = null!, ClauseCloseBtn = null!;
    [View] private RedNodeCtrl StartRed = null!, redNodeCtrl = null!;
    [View] private MotionPlayer mBoxTween = null!;
    [View] private Transform mPunishEffectTran = null!, SliderEffectTran = null!, mWindow = null!;
    [View] private RectTransform Slider = null!, PunishProRect = null!;
    [View] private GodsPunishItem PunishCopyItem = null!;
    [View] private ScrollView ItemContent = null!, ClauseScroll = null!;
    [View] private SceneObject ClausePanel = null!, Sparks = null!;

    private readonly EffectLoader backEffect = new(), fullEffect = new(), fireEffect = new(),
        reachedEffect = new(), boxReachedEffect = new(), boxEffect = new();
    private readonly List<GodsPunishClause> clauses = [];
    private CopiedCells<GodsPunishItem> rows = null!;
    private Sheet clauseSheet = null!;
    private Sequence? colorChange;
    private int lastPunish;

    /// <summary>The place at the bar to which the sparks of the gods fly, and from which they come back.</summary>
    public Transform PunishAnchor => mPunishEffectTran;

    /// <summary>The number of the first reward that was not taken, from 1; null when all were taken.</summary>
    private static int? NextRewardNumber
    {
        get
        {
            var count = Math.Min(Tables.Gods_PunishReward.GetAllBeans().Count, MaxRewards);
            for (var index = 0; index < count; index++)
                if (!Save.RunData.SkillGodsRewardList[index])
                    return index + 1;
            return null;
        }
    }

    /// <summary>How many rewards were earned. Some of them may still wait in their chests.</summary>
    private static int EarnedRewards =>
        Enumerable.Range(0, MaxRewards).TakeWhile(static index => Save.RunData.SkillCanGodsRewardList[index]).Count();

    /// <summary>How much mischief the next reward needs.</summary>
    private static int NeededPunish => NextRewardNumber ?? Math.Min(Tables.Gods_PunishReward.GetAllBeans().Count, MaxRewards);

    private static int KeysHeld => Save.GetPropByID(GameConfig.GetValue<int>(Tuning.RealmKey))?.Count ?? 0;

    private static int Price => GameConfig.GetValue<int>(Tuning.RealmPriceRow(Save.RunData.SecretPayTimes));

    /// <summary>How many dreams are free now: the first of a day, and those that soul skills of pets bring.</summary>
    private static int FreeDreamCount => (Save.RunData.IsSecretFreeTime() ? 1 : 0) + Save.PetCare.FreeDreamsLeft();

    private static bool HasKeys => KeysHeld >= GameConfig.GetValue<int>(Tuning.RealmKeyCount);

    private IEnumerable<(GodsPunishItem Row, Skill_gods God)> Rows => rows.Shown.Zip(Tables.Skill_gods.GetAllBeans());

    /// <summary>The dream that can have as much mischief as the next reward needs.</summary>
    public Gods_Punish? GetPunish() =>
        Tables.Gods_Punish.GetAllBeans().Find(static dream => dream.StartPunish <= NeededPunish && NeededPunish <= dream.Punish);

    /// <summary>Makes a node for a light that flies over everything else. It is destroyed when the window closes.</summary>
    public Transform MakeSpark()
    {
        var spark = new SceneObject("Spark", new RectTransform()).Transform;
        GameTools.SetParentNormal(spark, Sparks.Transform);
        return spark;
    }

    public override void OnLanguageChange()
    {
        GodsTitle.Text = Text("神灵秘境");
        ClauseText.Text = Text("条款");
        TreasureChestText.Text = Text("宝箱");
        StartText.Text = Text("开始挑战");
        ClauseTitle.Text = GodsTitle.Text;
        NoticeText.Text = NextRewardNumber is { } next ? Text("秘境条件", next) : Text("秘境奖励已全部领取");
        DescText.Text = NextRewardNumber is null ? "" : Text("神灵密钥掉落描述");
        TipsText2.Text = Text("神灵秘境提示语");
        ShowPrice();
        foreach (var row in rows.Shown)
            row.UpdateItem();
        foreach (var clause in clauses)
            clause.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case Gods_Skill_Punish_Update when notification.Body is int god:
                foreach (var (row, _) in Rows.Where(row => row.God.ID == god))
                    row.UpdatePunish(notification.SkillLevel, playsEffect: true);
                break;
            case Gods_Skill_Punish_Start:
                foreach (var row in rows.Shown)
                    row.UpdatePunish(0, playsEffect: false);
                UpdatePunish(isMore: false);
                break;
            case Game_Behavior_Option:
                OnLanguageChange();
                UpdatePunish(isMore: false);
                break;
            case OnReset_Daily_OnCall:
                ShowPrice(); // the first dream of a day is free
                break;
        }
    }

    /// <summary>Updates the bar and the chest.</summary>
    /// <param name="isMore">Whether the player has just added mischief.</param>
    public void UpdatePunish(bool isMore)
    {
        var total = Save.RunData.GodPunishValue;
        var neededPunish = NeededPunish;
        var progress = Math.Min(1, total / (float)neededPunish);
        var isDue = Save.Badges.HasRealmReward();
        var isEnough = progress >= 1 && NextRewardNumber is not null;
        PunishProRect.SizeDelta = PunishProRect.SizeDelta with { X = progress * Slider.Size.X };
        PunishProValue.Text = total.ToString();
        ShowFullness(total - neededPunish);
        if (isEnough)
            LightUpBar(isNew: isMore && lastPunish < neededPunish);
        else
            StopBarEffects();
        lastPunish = total;
        UpdateRedNode(redNodeCtrl, isDue, RedNodeType.eWarning);
        mRewardBoxBtn.SetEnable(isDue || isEnough);
        mBoxTween.Enabled = isDue || isEnough;
        boxEffect.Show(isDue, BoxEffect, mRewardBoxBtn.Transform, playSound: false);
    }

    /// <summary>Takes the mischief of all gods back.</summary>
    [ForScripts]
    public void ClearSkillGods() => Save.base_lg.Game_SkillGodsStart();

    protected override void OnInit()
    {
        rows = new(PunishCopyItem, ItemContent.Content!.SceneObject);
        ClosePanelAction = mButtonClose.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_GodsPlace);
        mStartBtn.Button_ClickSound = SoundButtonType.eButton_Big;
        mStartBtn.onClick = StartDream;
        mRewardBoxBtn.onClick = static () =>
        {
            if (NextRewardNumber is { } next)
                ShowRewardBox(next);
        };
        clauseSheet = new(ClausePanel, ClauseCloseBtn) { Opened = ShowClauses };
        ClauseBtn.onClick = clauseSheet.Open;
    }

    protected override void OnOpen()
    {
        SinkBelowNotch();
        backEffect.PlayUIEffect(BackEffect, mWindow);
        rows.Show(Tables.Skill_gods.GetAllBeans(),
            (row, god) => row.Init(this, god, Save.RunData.SkillGodsList.FirstOrNull(chosen => chosen.Key == god.ID)?.Value ?? 0));
        lastPunish = 0;
        UpdatePunish(isMore: false);
    }

    protected override void OnClose()
    {
        StopBarEffects();
        colorChange?.Kill();
        clauseSheet.Close();
        backEffect.StopLoad();
        boxEffect.StopLoad();
        GameTools.DestroyChildren(Sparks.Transform);
    }

    /// <summary>Says how full the bar is.</summary>
    /// <param name="excess">How much more mischief there is than the next reward needs; below 0 if there is less.</param>
    private void ShowFullness(int excess)
    {
        var tip = Array.Find(tips, tip => excess >= tip.More);
        TipsText.Text = NextRewardNumber is null ? "" : Text(tip.Words);
        _ = Color.TryParse(tip.Color, out var color);
        var fullColor = excess == 0 ? Color.White : yellow;
        TintTexts(color, excess < 0 ? red : fullColor);
    }

    /// <summary>Lets the text shrink to its size while it takes its colour. The number changes its colour more slowly.</summary>
    private void TintTexts(Color textColor, Color numberColor)
    {
        const float TextSeconds = 0.5f, NumberSeconds = 1, ShrinkSeconds = 0.2f, Stretch = 1.1f;
        var oldNumberColor = PunishProValue.Color;
        colorChange?.Kill();
        colorChange = Tweens.New().InRealTime().Change(NumberSeconds, progress =>
        {
            PunishProValue.Color = Color.Lerp(oldNumberColor, numberColor, progress);
            TipsText.Color = Color.Lerp(Color.White, textColor, Math.Min(1, progress * NumberSeconds / TextSeconds));
            TipsText.Transform.LocalScale = new(float.Lerp(Stretch, 1, Math.Min(1, progress * NumberSeconds / ShrinkSeconds)), 1, 1);
        });
    }

    /// <summary>Lights up the full bar.</summary>
    /// <param name="isNew">Whether it has just become full.</param>
    private void LightUpBar(bool isNew)
    {
        fullEffect.PlayUIEffect(FullEffect, SliderEffectTran);
        fireEffect.PlayUIEffect(FireEffect, mPunishEffectTran);
        if (!isNew)
            return;
        reachedEffect.PlayUIEffect(ReachedEffect, SliderEffectTran);
        boxReachedEffect.PlayUIEffect(BoxReachedEffect, mRewardBoxBtn.Transform);
    }

    private void StopBarEffects()
    {
        foreach (var light in (ReadOnlySpan<EffectLoader>)[fullEffect, fireEffect, reachedEffect, boxReachedEffect])
            light.StopLoad();
    }

    /// <summary>Writes the price: some dreams are free; the others take a key, or diamonds.</summary>
    private void ShowPrice()
    {
        var freeDreams = FreeDreamCount;
        var isFree = freeDreams > 0;
        var freeText = freeDreams > 1 ? $"{Text("免费")} ×{freeDreams}" : Text("免费");
        FreeText.Text = isFree ? freeText : "";
        UpdateRedNode(StartRed, isFree, RedNodeType.eWarning);
        keyNumText.Text = $"{KeysHeld}/{GameConfig.GetValue<int>(Tuning.RealmKeyCount)}";
        DiamondText.Text = $"<color={(Save.Purse.Diamonds() < Price ? "#EE3213" : "#F1F4C7")}>x{Price}</color>";
        keyNumText.Transform.Parent!.SceneObject.SetActive(!isFree && HasKeys);
        DiamondText.Transform.Parent!.SceneObject.SetActive(!isFree && !HasKeys);
    }

    /// <param name="number">The number of the reward, from 1. Only the next one can be taken.</param>
    private static void ShowRewardBox(int number)
    {
        WindowUI.ShowWindow(WindowID.WindowID_BoxReward, new BoxRewardModuleProxy(new()
        {
            RewardDataList = [.. Tables.Gods_PunishReward.GetAllBeans()[number - 1].Reward.Rewards()],
            CanReward = number == NextRewardNumber && Save.RunData.SkillCanGodsRewardList[number - 1],
            RewardIndex = number,
            RewardDes = Text("当前神罚%s1的奖励", number),
            RewardAction = GetReward,
        }));
    }

    /// <summary>Lists all dreams, beginning with the quietest. A press on one shows its last reward.</summary>
    private void ShowClauses()
    {
        foreach (var dream in Tables.Gods_Punish.GetAllBeans().Skip(clauses.Count).ToArray())
            UIResourceCreator.Instance.GetGodsPunishClause(ClauseScroll.Content!, clause =>
            {
                clause?.Init(dream, static clause => ShowRewardBox(clause.Dream.Punish));
                if (clause is not null)
                    clauses.Add(clause);
            });
        foreach (var clause in clauses)
            clause.UpdateItem();
    }

    private static void GetReward(int index)
    {
        SoundManager.Instance?.PlayUI(Sounds.Reward);
        Save.base_lg.Game_SkillGodsGetReward(index - 1);
    }

    /// <summary>
    /// Begins a dream. If it has too little mischief to earn more than the rewards that wait already, the first of these is shown instead.
    /// </summary>
    private void StartDream()
    {
        if (NextRewardNumber is { } nextReward && Save.Badges.HasRealmReward() && Save.RunData.GodPunishValue <= EarnedRewards)
        {
            ShowRewardBox(nextReward);
            return;
        }

        if (FreeDreamCount < 1 && !HasKeys && Save.Purse.Diamonds() < Price)
        {
            ShopWay.AskRecharge(static () => WindowUI.CloseWindow(WindowID.WindowID_GodsPlace));
            return;
        }

        if (GetPunish() is not { } dream)
            return;
        Debug.Log($"StartGodsPlace StageID:{dream.StageID}");
        // The strength of the rooms depends on the dream, so it has to be set before they are made.
        Save.RunData.SetCurWeeks(Station.Realm, dream.ID);
        Save.base_lg.Canrival_CarnivalWeeksSwitch(dream.ID, Station.Realm);
        Save.RunData.BabyLevelUpTalentTimes = 0;
        Save.RunData.BuyBabyLevelUpTalentTimes = 0;
        if (new ModeStart(STATION_TYPE.SECRET, WindowID.WindowID_GodsPlace) { Keys = 0 }.Begin(dream.StageID))
            Tables.Stage_Level_chapter1.SetRanChapter();
    }
}
