using Game.Battle;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>The screen of a running battle. Closing it ends the battle, and takes down the room with all that is in it.</summary>
public partial class BattleLevelUICtrl : MediatorCtrlBase
{
    private const int EndlessShotsSkill = 1000909;
    private const int Crossbow = 102; // a kind of weapons
    private const float SmallFontSize = 40, BigFontSize = 80;

    [View] protected BattleBossHPCtrl mHPCtrl = null!;

    [View] private RectTransform InfoParentRect = null!, Image_Gold = null!, SkillBtnParent = null!, CursesTranParent = null!;
    [View] private ButtonCtrl Button_Pause = null!, SkillBtn = null!;
    [View] private BattleTowerHPCtrl mTowerHPCtrl = null!;
    [View] private BattleGoldCtrl mGoldCtrl = null!;
    [View] private Image mDestinyKeyIcon = null!;
    [View] private Label mDestinyKeyNum = null!, SkillNum = null!, layerText = null!;
    [View] private BattleLevelAchieveCtrl mAchieveCtrl = null!;
    [View] private SceneObject copyitems = null!, parent = null!;

    /// <summary>The parts of the screen that only some battles show.</summary>
    private readonly List<HudPart> hudParts = [];

    /// <summary>The labels with the time and the count of a challenge.</summary>
    private readonly List<Label> conditions = [];

    private Sequence? endDelay;
    private EntityHero? followedHero;

    /// <summary>Set while the screen has opened before the hero was there, so that it has to open again for him.</summary>
    private bool needsReopening;

    protected static BattleModuleData Run => GameLogic.Hold.BattleData;

    private static bool HasEndlessShots => GameLogic.Self?.IsLearnSkill(EndlessShotsSkill) == true;

    private static LanguageManager Texts => LanguageManager.Instance;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>
    /// Whether the hero's weapon has to be loaded. A crossbow without a magazine never runs out of bolts, and what a skill has put into his
    /// hands instead of it needs none.
    /// </summary>
    private static bool NeedsReloading => Save.Equipment().WeaponKind == Crossbow
        && GameLogic.Self is { m_EntityData.MaxBulletNum: > 0, m_Weapon: not { m_Data.ConsumeBulletNum: < 1 } };

    public override void OnLanguageChange() => UpdateLayer();

    public override object? OnGetEvent(string eventName) =>
        eventName == BattleModuleMediator.Event_GetGoldPosition ? Image_Gold.Position : null;

    protected override void OnInit()
    {
        Button_Pause.onClick = OnClickPause;
        SkillBtn.onClick = static () => GameLogic.Self?.m_AttackCtrl?.ReLoadedButtet();
        foreach (var template in (SceneObject[])[copyitems, CursesItem, GodIconItem, EquipSkillItem])
            template.SetActive(false);
        SceneObject.GetComponentsInChildren(hudParts, alsoInactive: true);
        parent.GetComponentsInChildren(conditions, alsoInactive: true);
        BattleText.KeepScreenClear(InfoParentRect.SceneObject);
        BattleText.KeepClear(SkillBtnParent.SceneObject, TextRank.Screen);
    }

    protected override void OnOpen()
    {
        WindowUI.ShowMask(false);
        // The server keeps those of chapters. Elsewhere a battle begins without any, and in a match they are the score.
        if (!Run.isEnterSourceMain())
            Save.Purse.SetOfferings(0, add: false);
        ClearLists();
        InitUI();
        ShowSeasonSkillIcon();
        hudParts.ForEach(static part => part.Open());
    }

    protected override void OnClose()
    {
        hudParts.ForEach(static part => part.Close());
        mHPCtrl.DeInit();
        mTowerHPCtrl.DeInit();
        endDelay?.Kill();
        curseTips?.Kill();
        isShowingGold = false;
        isShowingAddition = false;
        ListenTo(null);
        GameLogic.Release.Mode.OnGotoNextRoom -= OnGotoNextRoom;
        GameLogic.SetGameState(EGameState.Over);
        GameLogic.Release.Release();
        RemoveRoomClock();
        ClearLists();
        if (!Run.isEnterSourceMain())
            Save.Purse.SetOfferings((int)Save.CurrencyData[Currency.Offerings], add: false);
    }

    private void InitUI()
    {
        mAchieveCtrl.Show(Run.Challenge_ismainchallenge());
        conditions.ForEach(static label => label.Text = "");
        Run.Challenge_SetUIParent(parent);
        mDestinyKeyIcon.Transform.Parent!.SceneObject.SetActive(Save.TalentDataList.Keys.Any(TalentRules.UsesThreads));
        mGoldCtrl.SceneObject.SetActive(true);
        WindowUI.CloseCurrency();
        ShowPause();
        SetNumberSize(SmallFontSize);
        ListenToBattle();
        InfoParentRect.OffsetMax = new(0, -WindowUI.NotchHeight);
        CameraControlM.Instance.PlayStartAnimate(null);
        ResetBars();
        GameLogic.SetGameState(EGameState.Gaming);
        ShowReloadButton();
        UpdateCurses();
        UpdateGodList();
        SpriteManager.GetUICommon("MainPanel2_40", mDestinyKeyIcon);
        UpdateLayer();
    }

    private void ListenToBattle()
    {
        needsReopening = GameLogic.Self is null;
        ListenTo(GameLogic.Self);
        GameLogic.Release.Mode.OnGotoNextRoom -= OnGotoNextRoom;
        GameLogic.Release.Mode.OnGotoNextRoom += OnGotoNextRoom;
    }

    /// <summary>Prepares the bars of bosses and of the tower, which stay hidden at first, and shows what the player has.</summary>
    private void ResetBars()
    {
        mHPCtrl.Init();
        mTowerHPCtrl.Init();
        UpdateDestinyKey();
        UpdateGold();
        mGoldCtrl.SetAddGold(0);
        mHPCtrl.Show(false);
        mTowerHPCtrl.Show(false);
    }

    /// <summary>Listens to this hero, and no longer to the one before; null for none.</summary>
    private void ListenTo(EntityHero? hero)
    {
        if (followedHero is not null)
        {
            followedHero.OnChangeBulletNumAction -= OnChangeBulletNumAction;
            followedHero.OnEquipSkillBuffUpdate -= OnEquipSkillUpdate;
            followedHero.OnEquipSkillBuffRemove -= OnEquipSkillBuffRemove;
        }

        followedHero = hero;
        if (hero is null)
            return;
        hero.OnChangeBulletNumAction += OnChangeBulletNumAction;
        hero.OnEquipSkillBuffUpdate += OnEquipSkillUpdate;
        hero.OnEquipSkillBuffRemove += OnEquipSkillBuffRemove;
    }

    /// <summary>Shows the button that loads the weapon, if it has to be loaded, on the side that the player has chosen.</summary>
    private void ShowReloadButton()
    {
        SkillBtnParent.SceneObject.SetActive(NeedsReloading);
        if (NeedsReloading && GameLogic.Self!.m_EntityData is { } data)
            OnChangeBulletNumAction(data.CurrentBulletNum, data.MaxBulletNum, 0);
        var isOnLeft = NeedsReloading && Singletons.Get<SettingsStore>().GetInt("WeaponSetLeftOrRight") != 0;
        SkillBtnParent.AnchorMin = SkillBtnParent.AnchorMax = new(isOnLeft ? 0 : 1, 0);
        SkillBtnParent.AnchoredPosition = new(isOnLeft ? 56.5f : -95, 152);
        CursesTranParent.AnchoredPosition = new(85.4f, isOnLeft ? 451 : 283.3f);
    }

    private void OnChangeBulletNumAction(long shotsLeft, long maxShots, long _)
    {
        if (HasEndlessShots)
            ShowEndlessShots();
        else
            SkillNum.Text = $"{shotsLeft}/{maxShots}";
    }

    private void ShowEndlessShots()
    {
        SetNumberSize(BigFontSize);
        SkillNum.Text = "∞";
    }

    private void SetNumberSize(float size) => SkillNum.FontSize = size;

    private void ShowPause() => Button_Pause.SceneObject.SetActive(!GameLogic.Hold.Guide.GetNeedGuide());

    private void OnClickPause()
    {
        if (Save.IsSeaSonModel())
            WindowUI.ShowWindow(WindowID_SaiJiPauseUI);
        else
            WindowUI.ShowWindow(Map.IsWonderfulFight ? WindowID_WonderfulFightPauseUI : WindowID_Pause);
    }

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        ShowPause();
        ShowReloadButton();
        ShowSeasonSkillIcon();
    }
}
