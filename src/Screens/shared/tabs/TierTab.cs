using System.Globalization;

namespace Screens.Shared;

/// <summary>One step of an event that rewards purchases, with its gifts and a button that claims them or leads to the shop.</summary>
public sealed partial class LeiJiChargeItem : Component
{
    [View] private Label NeedChargeNum = null!, RechargeText = null!;
    [View] private ButtonCtrl RechargeBtn = null!;
    [View] private RedNodeCtrl RechargeRed = null!;
    [View] private SceneObject RewardTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View(Optional = true)] private Label? LevelNum, NowChargeNum;
    [View(Optional = true)] private SceneObject? LevelBgImg, NextArrowImg, NextArrowImg2;

    private RewardCells cells = null!;

    public void Show(TierSource source, AccMoney tier, AccMoney? next)
    {
        var isTaken = source.IsTaken(tier);
        var isReached = source.IsReached(tier);
        ShowProgress(source.PaidRecord.AccMoneyNum, tier.AccMoneyNum, source.StepText);
        LevelNum?.Text = Write(tier.AccMoneyNum);
        LevelBgImg?.SetActive(isTaken || isReached);
        var hasNext = next is { AccMoneyNum: > 0 };
        NextArrowImg?.SetActive(hasNext);
        NextArrowImg2?.SetActive(hasNext && source.IsReached(next!));

        RechargeText.Text = Text(ButtonText(source, isTaken, isReached));
        RechargeBtn.SetEnable(!isTaken && (isReached || !source.CountsGlowCubes));
        RechargeRed.ShowWarning(isReached && !isTaken);
        RechargeBtn.onClick = () => Press(source, tier);
        var gifts = tier.ShowAccMoneyReward is [_, ..] ? tier.ShowAccMoneyReward : tier.AccMoneyReward;
        cells.Show(gifts.Rewards(), isTaken);
    }

    protected override void Awake() => cells = new(RewardTran, RewardCopyItem);

    /// <summary>Shows how much of the step is done, beside its text or in it.</summary>
    private void ShowProgress(float paid, float needed, [TextId] string stepText)
    {
        var count = NowChargeNum is null ? $"{Write(paid)}/{Write(needed)}" : WriteLeaves(paid, needed);
        if (paid < needed)
            count = $"<color=#FF0009>{count}</color>";
        NowChargeNum?.Text = count;
        NeedChargeNum.Text = Text(stepText, NowChargeNum is null ? count : Write(needed));
    }

    private static string ButtonText(TierSource source, bool isTaken, bool isReached)
    {
        if (isTaken)
            return "已领取";
        if (source.CountsGlowCubes)
            return "领取";
        return isReached ? "可领取" : "充值";
    }

    private static string Write(float amount) => amount.ToString("0.##", CultureInfo.InvariantCulture);

    private static string WriteLeaves(float paid, float needed)
    {
        var paidText = Text("元", paid.ToString(paid % 1 == 0 ? "0" : "0.00", CultureInfo.InvariantCulture));
        var neededText = PriceTag.LeavesText(needed);
        return LanguageManager.Instance.IsNeedRightToLeft ? $"{neededText}/{paidText}" : $"{paidText}/{neededText}";
    }

    private static void Press(TierSource source, AccMoney tier)
    {
        if (source.IsTaken(tier))
            return;
        if (source.IsReached(tier))
        {
            SoundManager.Instance?.PlayUI(Sounds.Claim);
            source.Claim(Save.base_lg, tier.ID);
        }
        else
        {
            TierTab.OfferShop();
        }
    }
}

public sealed class LeiJiChargeItemInfinity : InfinityBase<LeiJiChargeItem>;

/// <summary>The page of an event that rewards the sum of all purchases, step by step.</summary>
/// <param name="page">The texts and the light of the page. Its event is replaced by that of the source.</param>
public abstract partial class TierTab(TierSource source, EventPage page) : EventTab
{
    [View] private Label AmountText = null!;
    [View(Optional = true)] private ButtonCtrl? AddButton;
    [View] private LeiJiChargeItemInfinity mInfinity = null!;
    [View] private SceneObject ItemCopyItem = null!;

    protected override EventPage PageInfo =>
        page with { Event = source.Events.FirstOrDefault(static id => Save.IsCarnivalOpen(id), source.Events[0]) };

    /// <summary>Offers to go to the shop, if anything is sold for money.</summary>
    internal static void OfferShop()
    {
        if (Save.IsShowCharge())
            ShopWay.AskRecharge(static () =>
            {
                WindowUI.CloseWindow(WindowID.WindowID_BlessingUI);
                WindowUI.CloseWindow(WindowID.WindowID_KaiFuActivityUI);
            });
    }

    /// <summary>Shows the steps again, from the first one on when the server has begun a new count.</summary>
    public override void OnHandleNotification(INotification notification) =>
        Fill(isOpening: notification is { Name: NotifyConst.Get_TotalChargeReward_OnCall, Body: true });

    protected override void OnInit()
    {
        base.OnInit();
        AddButton?.onClick = OfferShop;
    }

    protected override void Fill(bool isOpening)
    {
        AmountText.Text = Text(source.StepText, source.PaidRecord.AccMoneyNum.ToString("0.##", CultureInfo.InvariantCulture));
        mInfinity.Show(ItemCopyItem, SortTiers(),
            (row, tier) => row.Show(source, tier, source.Table(Tables).GetBeanById(tier.ID + 1)), isOpening);
    }

    /// <summary>The steps in their order. Where money is counted, claimed steps move to the end.</summary>
    private List<AccMoney> SortTiers()
    {
        var tiers = source.Table(Tables).GetAllBeans().Where(static tier => tier.AccMoneyNum >= 0);
        return source.CountsGlowCubes ? [.. tiers] : [.. tiers.OrderBy(source.IsTaken).ThenBy(static tier => tier.ID)];
    }
}
