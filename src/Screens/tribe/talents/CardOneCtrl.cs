using Game.App;
using Game.Battle;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>
/// The card of a talent, with what it gives, and the price of its place or of its next point. It belongs to one of the player's plans, or
/// to another player.
/// </summary>
public sealed partial class CardOneCtrl : Component
{
    private const int GuidedTalent = 109, WornLevelsTalent = 134;
    private const int LevelEffect = 10008050;
    private const float GuideDelaySeconds = 0.5f;

    /// <summary>Heights on the button that unlocks the talent.</summary>
    private const float NeedYBelowPrice = -15, PriceYAboveNeed = -6, PriceYAlone = -18;

    private static readonly Color readyColor = new(0x23 / 255f, 0xA1 / 255f, 0);
    private static readonly Color missingColor = new(0xD4 / 255f, 0, 0);
    private static readonly Color plainColor = new(0x41 / 255f, 0x29 / 255f, 0x23 / 255f);

    [View] private Label Card_Name = null!, Card_Level = null!, Card_Attr = null!,
        Cost_Num = null!, UnLockPrice = null!, NeedBuildLevel = null!;
    [View] private Image Image_Icon = null!, CostIcon = null!, Image_Unlock = null!;
    [View] private ButtonCtrl Add_Button = null!, UnLockBtn = null!, tipsBtn = null!;
    [View] private SceneObject LevelUpObj = null!;

    private readonly EffectLoader effect = new();
    private LocalSave.CardOne card = new(0, -1, 0);
    private Func<int, int> budget = static _ => 0;
    private int planIndex;
    private bool isOtherPlayer;

    public Action<CardOneCtrl>? opentips { get; set; }

    /// <summary>The talent. Its level is -1 while it has no place in the plan.</summary>
    public LocalSave.CardOne carddata => card;

    private static int AltarLevel => Save.GetBuildData(Building.TalentAltar).Level;

    private static GuideManager Guides => GameLogic.Hold.Guide;

    private bool IsInUse => planIndex == Save.Plans.TalentPlan;

    /// <summary>The talent keys that are left for the plan; below 0 if it uses more than the player has.</summary>
    private int TalentKeysLeft => budget(Currency.TalentKeys);

    /// <param name="currencyLeft">Returns how much of a currency is left for the plan.</param>
    public void InitCard(LocalSave.CardOne card, bool isOtherPlayer, int planIndex, Func<int, int> currencyLeft)
    {
        this.card = card;
        this.isOtherPlayer = isOtherPlayer;
        this.planIndex = planIndex;
        budget = currencyLeft;
        SceneObject.Name = $"Talent{card.CardID}";
        SpriteManager.GetCard(card.CardID, Image_Icon);
        ShowButtons();
        ShowTexts();
        if (card.data is not { } row)
            return;
        var price = PointPrice(row);
        Cost_Num.Text = price.ToString();
        Cost_Num.Color = isOtherPlayer || TalentKeysLeft >= price ? plainColor : missingColor;
        ShowUnlockNeeds(row);
    }

    /// <summary>
    /// Describes what the talent gives at its level. One talent grows with the levels of the places for equipment, and names their sum.
    /// </summary>
    public string ShowCardDes()
    {
        if (card.data is not { } row)
            return "";
        var text = Text($"天赋描述{card.CardID}", row.GetContDestByLevel(card.level) ?? []);
        var growsWithPlaces = card.CardID == WornLevelsTalent && card.level >= 0 && !isOtherPlayer;
        return growsWithPlaces ? text + "\n" + Text("天赋装备强化总等级描述", Save.Equipment().TotalLevel) : text;
    }

    public void SetNameShow(bool isShown) => Card_Name.SceneObject.SetActive(isShown);

    public void HidePrice() => LevelUpObj.SetActive(false);

    public void SetAlpha(float alpha) => SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = alpha;

    /// <summary>Lets the card appear or fade.</summary>
    [ForScripts]
    public Sequence PlayCanvas(float from, float to, float seconds)
    {
        SetAlpha(from);
        return Tweens.New().Change(seconds, progress => SetAlpha(float.Lerp(from, to, progress)));
    }

    /// <summary>Takes a point back.</summary>
    [ForScripts]
    public void OnClickReduce()
    {
        SoundManager.Instance?.PlayUI(Sounds.TalentCard);
        var talent = Save.Talents.Find(card.CardID);
        if (talent is not { level: > 0 })
        {
            Debug.Log(talent is null ? $"No Card:{card.CardID}" : $"Card level:{talent.level}");
            return;
        }

        Save.base_lg.EquipSlot_UseTalentPoint(talent.CardID, isAdd: false);
        Notice.Send(NotifyConst.MainUI.MainUI_CardRedCountUpdate);
    }

    public void OnPlayEffect() => effect.PlayUIEffect(LevelEffect, Transform);

    public void onClose() => effect.StopLoad();

    /// <summary>Shows a new player how to give his first talent a point.</summary>
    public void Guide()
    {
        // The cards appear a little after their window has opened, which may be closed again by then.
        if (card.CardID != GuidedTalent || card.level < 0 || isOtherPlayer || !SceneObject.ActiveInHierarchy)
            return;
        var guide = Guides.mCard;
        var isInTribe = SceneObject.GetComponentInParent<CardUICtrl>() is null;
        guide.AddNext(0, Add_Button.Transform as RectTransform, OnClickUpgrade,
            isInTribe ? WindowID.WindowID_TribeInfo : WindowID.WindowID_Card, WindowID.WindowID_Main);
        if (!guide.GetCanStartGuide())
            return;
        WindowUI.ShowMask(true);
        Tweens.After(GuideDelaySeconds, () =>
        {
            WindowUI.ShowMask(false);
            if (!Add_Button.Exists() || !Add_Button.SceneObject.ActiveInHierarchy)
                return;
            guide.SetGuiding();
            guide.TryGoNext(index: 0);
        });
    }

    protected override void Awake()
    {
        Add_Button.onClick = OnClickUpgrade;
        UnLockBtn.onClick = Unlock;
        tipsBtn.onClick = () => opentips?.Invoke(this);
    }

    private void ShowButtons()
    {
        var isUnlocked = card.level >= 0;
        Image_Unlock.SceneObject.SetActive(!isUnlocked);
        UnLockBtn.SceneObject.SetActive(!isUnlocked && !isOtherPlayer);
        LevelUpObj.SetActive((isUnlocked || isOtherPlayer) && !card.IsMaxLevel);
        Add_Button.SceneObject.SetActive(!isOtherPlayer);
        Add_Button.SetEnable(TalentKeysLeft >= 0);
        UnLockBtn.SetEnable(TalentKeysLeft >= 0);
        tipsBtn.SceneObject.SetActive(opentips is not null);
    }

    private void ShowTexts()
    {
        Card_Name.Text = Text($"天赋名称{card.CardID}");
        var level = Text("CardUI_Level");
        var points = $"{Math.Max(0, card.level)}/{card.data?.LevelLimit}";
        Card_Level.Text = LanguageManager.Instance.IsNeedRightToLeft ? $"{points} {level}" : $"{level} {points}";
        Card_Attr.Text = ShowCardDes();
    }

    /// <summary>Writes what the player needs to unlock the talent: a higher level of the altar, or a price.</summary>
    private void ShowUnlockNeeds(Skill_slotout row)
    {
        var isReady = AltarLevel >= row.LockBuildLv;
        // If the price has several parts, only those up to the first one that the player cannot pay are shown.
        var payableCount = UnlockCosts(row).TakeWhile(static cost => Save.Missing([cost]).Count == 0).Count();
        var canPay = payableCount == row.LockConsumeSet.Count;
        var priceParts = row.LockConsumeSet.Take(payableCount + 1).Select(static cost => Text("需求货币数量", cost.Key, cost.Value));
        UnLockPrice.Text = isReady ? Text("消耗") + string.Concat(priceParts) : "";
        UnLockPrice.Color = canPay ? plainColor : missingColor;
        NeedBuildLevel.Text = isReady ? Text("可解锁") : Text("祭坛%s1级解锁", row.LockBuildLv);
        NeedBuildLevel.Color = isReady ? readyColor : missingColor;
        NeedBuildLevel.SceneObject.SetActive(canPay || !isReady);
        NeedBuildLevel.Rect.AnchoredPosition = new(0, isReady ? NeedYBelowPrice : 0);
        UnLockPrice.Rect.AnchoredPosition = new(0, canPay ? PriceYAboveNeed : PriceYAlone);
    }

    private void OnClickUpgrade()
    {
        if (card.CardID == GuidedTalent)
            Guides.mCard.CurrentOver(index: 0);
        SoundManager.Instance?.PlayUI(Sounds.TalentCard);
        if (card.IsMaxLevel)
        {
            Questions.ShowMessage(Text("天赋点已经分配完成"));
            return;
        }

        if (card.data is not { } row || Save.base_lg.IsLearning)
            return;
        if (IsInUse && !Save.Talents.Has(card.CardID))
        {
            AskToUnlock(row);
            return;
        }

        Purchase.RunWhenCovered([PointCost(row)], () => SetLevel(card.level + 1), ShowShortage);
    }

    /// <summary>Asks whether to pay for the talent's place before its first point. This is for views that do not show the lock.</summary>
    private void AskToUnlock(Skill_slotout row)
    {
        if (AltarLevel < row.LockBuildLv)
            Unlock();
        else
            Questions.Ask($"{Card_Name.Text}\n{Text("消耗:")}{Prices.Write(UnlockCosts(row))}", Unlock);
    }

    private void Unlock()
    {
        if (card.data is not { } row || Save.base_lg.IsLearning)
            return;
        if (AltarLevel < row.LockBuildLv)
            Questions.ShowMessage(Text("请先升级建筑"));
        else
            Purchase.RunWhenCovered(UnlockCosts(row), () =>
            {
                SoundManager.Instance?.PlayUI(Sounds.Unlock);
                SetLevel(level: 0);
            });
    }

    /// <summary>Sets the level of the talent: on the server for the plan in use, in the player's settings for other plans.</summary>
    private void SetLevel(int level)
    {
        if (!IsInUse)
        {
            Save.Plans.KeepTalents(planIndex, new(Save.Plans.TalentsOf(planIndex)) { [card.CardID] = level });
            Notice.Send(NotifyConst.Add_Talent_Point_OnCall, card.CardID, level);
        }
        else if (level == 0)
            Save.base_lg.EquipSlot__BuildTalentLock(card.CardID);
        else
            Save.base_lg.EquipSlot_UseTalentPoint(card.CardID, isAdd: true);
        Notice.Send(NotifyConst.MainUI.MainUI_CardRedCountUpdate);
    }

    private static void ShowShortage() => Questions.ShowMessage(Text("天赋石不足！"));

    /// <summary>How many talent keys the next point costs.</summary>
    private int PointPrice(Skill_slotout row) => TalentRules.PointPrice(row, Math.Max(0, card.level));

    private LocalSave.RewardData PointCost(Skill_slotout row) => Cost(Currency.TalentKeys, PointPrice(row));

    private List<LocalSave.RewardData> UnlockCosts(Skill_slotout row) =>
        [.. row.LockConsumeSet.Select(cost => Cost(cost.Key, cost.Value))];

    /// <summary>
    /// How much the player has to own to pay a price. This is more than the price if the plan has already used a part of what he owns.
    /// </summary>
    private LocalSave.RewardData Cost(int currency, int amount) =>
        new((int)PropType.eCurrency, currency, Math.Max(0, amount - budget(currency) + Save.CurrencyData[currency]));
}

public sealed class ScrollIntCardCtrl : ScrollIntCtrl<CardOneCtrl>;
