using Screens.Shared;

namespace Screens.Defence;

/// <summary>One kind of help that the villagers can give for the battle.</summary>
public sealed partial class BuLuoSupportItem : Component
{
    private const int GiveEffect = 10009120;

    [View] private Label DesText = null!, AchieveText = null!;
    [View] private SceneObject LockObj = null!, CkeckObj = null!, AchieveObj = null!;
    [View] private Transform mEffectTran = null!;
    [View] private Image KindIcon = null!;

    private readonly EffectLoader effect = new();

    public void Show(int id, bool isGiven, bool isLocked, bool isNext)
    {
        DesText.Text = Text($"部落后勤支援描述_{id}");
        SpriteManager.GetMain($"brew{id}", KindIcon);
        AchieveText.Text = Text("已激活");
        AchieveObj.SetActive(isGiven);
        LockObj.SetActive(isLocked);
        CkeckObj.SetActive(isNext);
    }

    public void Celebrate() => effect.PlayUIEffect(GiveEffect, mEffectTran);

    protected override void OnDisable() => effect.StopLoad();
}

/// <summary>
/// The page of the villagers' help. The player unlocks one kind of help after the other for the current wave of attacks, and gets a
/// gift once he has enough of them.
/// </summary>
public sealed partial class BuLuoSupportCode() : DefencePage("后勤支援", "部落后勤支援规则", "后勤支援说明", onlyDuringAttack: true)
{
    private const int MarkEffect = 10009113;
    private const int IconSize = 30;

    [View] private Label DescTipsText = null!, GoldNUmText = null!, CostText = null!, GetRewardBtnText = null!;
    [View] private BuLuoSupportItem SupportCopyItem = null!;
    [View] private Image JinDuCopyItem = null!;
    [View] private SceneObject SupportParent = null!, RewardParent = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ButtonCtrl GetRewardBtn = null!;
    [View] private RedNodeCtrl GetRewardBtnRed = null!;

    private readonly EffectLoader markEffect = new();
    private CopiedCells<BuLuoSupportItem> helpCells = null!;
    private CopiedCells<Image> starCells = null!;
    private RewardCells gift = null!;

    protected override int SecondsLeft => AttackDays.SecondsLeft(Edition.Battle);

    private static bool IsFirst => Edition == DefenceEdition.First;

    private static IReadOnlyList<GuardTribeLogistics> AllHelps =>
        Tables.GuardTribeLogistics.GetAllBeans().FindAll(static help => help.ID > DefenceEdition.SupplyRow);

    /// <summary>The help that can be unlocked next; null when all are.</summary>
    private static GuardTribeLogistics? NextHelp => AllHelps.FirstOrDefault(static help => !IsGiven(help));

    private static bool CanClaim => Save.Badges.HasSupplyGift(Edition);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        DescTipsText.Text = Text("后勤支援进度说明");
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification is not { Name: NotifyConst.On_GuardTribeLogistics_Unlock_OnCall, Body: int id })
            return;
        var index = AllHelps.ToList().FindIndex(help => help.ID == id);
        if (index >= 0)
            helpCells.Shown.ElementAt(index).Celebrate();
        if (starCells.Shown.ElementAtOrDefault(Defence.LogisticsTimes - 1) is { } star)
            markEffect.PlayUIEffect(MarkEffect, star.Transform);
    }

    protected override void OnInit()
    {
        base.OnInit();
        helpCells = new(SupportCopyItem, SupportParent);
        starCells = new(JinDuCopyItem);
        gift = new(RewardParent, RewardCopyItem);
        GetRewardBtn.onClick = ClaimOrUnlock;
    }

    protected override void Show(bool isOpening)
    {
        var next = NextHelp;
        var giftRow = Tables.GuardTribeLogistics.GetBeanById(DefenceEdition.SupplyRow);
        var lastHelp = Defence.Logistics.ToArray().Select(static help => help.LogisticsID).Append(0).Max();
        helpCells.Show(AllHelps, (cell, help) => cell.Show(help.ID, IsGiven(help), isLocked: help.ID > lastHelp + 1, help == next));
        var neededHelps = (IsFirst ? giftRow?.Times : giftRow?.Times2) ?? 0;
        starCells.Show([.. Enumerable.Range(0, Math.Max(0, neededHelps))],
            static (mark, index) => mark.SceneObject.Find("Checked")!.SetActive(index < Defence.LogisticsTimes));
        gift.Show((IsFirst ? giftRow?.Reward : giftRow?.Reward2).Rewards(), areTaken: HasSupplyGift);
        GoldNUmText.Text = Text("货币图标大小", Save.CurrencyData[Currency.Supplies], Currency.Supplies, IconSize);
        var price = PriceOf(next);
        CostText.Text = CanClaim ? "" : Prices.Write(price);
        var unlockText = next is null ? "已完成" : "激活";
        GetRewardBtnText.Text = Text(CanClaim ? "领取" : unlockText);
        var canUnlock = next is not null && price.TrueForAll(Save.IsCovered);
        GetRewardBtn.SetEnable(CanClaim || canUnlock);
        GetRewardBtnRed.ShowWarning(CanClaim);
    }

    protected override void OnClose()
    {
        base.OnClose();
        markEffect.StopLoad();
    }

    private static bool IsGiven(GuardTribeLogistics help) =>
        Array.Exists(Defence.Logistics.ToArray(), unlocked => unlocked.LogisticsID == help.ID);

    private static List<LocalSave.RewardData> PriceOf(GuardTribeLogistics? help) => (IsFirst ? help?.Consume : help?.Consume2).Costs();

    private static void ClaimOrUnlock()
    {
        SoundManager.Instance?.PlayUI(CanClaim ? Sounds.ClaimBox : Sounds.GiveSupplies);
        if (CanClaim)
            Save.base_lg.GuardTribeLogistics_TimesReward();
        else if (NextHelp is { } next && PriceOf(next).TrueForAll(Save.IsCovered))
            Save.base_lg.GuardTribeLogistics_Unlock(next.ID);
    }
}
