using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Festivals;

public sealed class AprilPassportItemInfinity : InfinityBase<AprilPassportItem>;

/// <summary>The page of the small festival's pass. Its levels have a free lane, one for diamonds, and a golden one.</summary>
public sealed partial class AprilFestPassportCode : EventTab
{
    private const int GoldenLaneProduct = 209;
    private const int PetalPriceRow = 10033; // in Config_config
    private const int StoreEvent = 10;
    private const int IconSize = 25;

    [View]
    private Label ItemLevelText = null!, HaveCostNumText = null!, WeiYangCostText = null!,
        PayPriceText = null!, PayPriceText2 = null!, FreeBtnText = null!;
    [View] private ProgressTextCtrl ItemProgress = null!;
    [View] private ButtonCtrl ExpAddBtn = null!, WeiYangBtn = null!, PayBtn = null!, PayBtn2 = null!;
    [View] private AprilPassportItemInfinity mInfinity = null!;
    [View] private SceneObject RewardCopyItem = null!, BigRewardTran = null!;

    private AprilPassportItem? greatCell;

    protected override EventPage PageInfo { get; } = new(GameEvent.Trail, "小节日令牌", "小节日令牌广告语", "小节日令牌规则");

    private static PlayerDBSmallFestivalPassport Pass => Save.base_lg.GetVipBox().SmallFestPassport;

    /// <summary>The row of the first level, which also holds the prices of the lanes.</summary>
    private static PassLevel? FirstLevel => Tables.SmallFestivalPassport.GetBeanById(0);

    private static List<LocalSave.RewardData> LevelUpPrice => (FirstLevel?.ConsumeSet).Costs();

    /// <summary>The level that the player is working on; null after the last one.</summary>
    private static PassLevel? NextLevel => Tables.SmallFestivalPassport.GetBeanById(Pass.Level);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        FreeBtnText.Text = Text("免费奖励");
    }

    protected override void OnInit()
    {
        base.OnInit();
        ExpAddBtn.onClick = static () =>
        {
            if (NextLevel is { } level)
                AskToPay(Tables.Config_config.GetValue<int>(PetalPriceRow) * (level.Exp_2 - Pass.Exp),
                    "远古令牌升级确认提示", () => Save.base_lg.SmallFestivalPassport_CurBuyExp(level.ID));
        };
        WeiYangBtn.onClick = static () =>
        {
            if (LevelUpPrice.TrueForAll(Save.IsCovered))
                Save.base_lg.SmallFestivalPassport_FeedFood();
        };
        PayBtn.onClick = static () =>
        {
            if (FirstLevel is { CurIsOpen: 1, CurMoneyNum: var price } && Pass.CurBuyTime <= 0)
                AskToPay(price, "是否花费%s1，解锁高级染色奖励？", Save.base_lg.SmallFestivalPassport_CurBuy);
        };
        PayBtn2.onClick = static () =>
        {
            if (Pass.BuyTime <= 0)
                Save.OnCharge(GoldenLaneProduct, StoreEvent);
        };
    }

    protected override void Fill(bool isOpening)
    {
        ItemLevelText.Text = Pass.Level.ToString();
        ItemProgress.max = NextLevel?.Exp_2 ?? 1;
        ItemProgress.current = NextLevel is null ? 1 : Pass.Exp;
        if (NextLevel is null)
            ItemProgress.SetText("");
        HaveCostNumText.Text = Text("拥有：")
            + string.Concat(LevelUpPrice.Select(static cost => Amount(cost.id, Save.CurrencyData[cost.id])));
        WeiYangCostText.Text = Text("消耗:") + string.Concat(LevelUpPrice.Select(static cost => Amount(cost.id, cost.count)));
        ShowLaneButton(PayBtn, PayPriceText, FirstLevel?.CurIsOpen == 1, Pass.CurBuyTime > 0,
            Amount(Currency.Diamonds, FirstLevel?.CurMoneyNum));
        ShowLaneButton(PayBtn2, PayPriceText2, FirstLevel?.PayIsOpen == 1, Pass.BuyTime > 0,
            Tables.Shop_Shop.GetBeanById(GoldenLaneProduct) is { } offer ? PriceTag.Of(offer).CurrentText : "");

        var levels = Tables.SmallFestivalPassport.GetAllBeans();
        var greatLevelID = FirstLevel?.MaxLevel_2 ?? -1;
        mInfinity.Show(RewardCopyItem, levels.FindAll(level => greatLevelID < 0 || level.ID < greatLevelID),
            static (row, level) => row.Show(level, FirstLevel?.CurIsOpen == 1, FirstLevel?.PayIsOpen == 1), isOpening);
        var greatLevel = levels.Find(level => level.ID == greatLevelID);
        BigRewardTran.SetActive(greatLevel is not null);
        if (greatLevel is null)
            return;
        greatCell ??= RewardCopyItem.Copy(BigRewardTran).GetComponent<AprilPassportItem>()!;
        greatCell.SceneObject.SetActive(true);
        greatCell.Show(greatLevel, hasDiamonds: false, hasGold: false);
    }

    private static void ShowLaneButton(ButtonCtrl button, Label text, bool isSold, bool isBought, string price)
    {
        button.SceneObject.SetActive(isSold);
        button.SetEnable(!isBought);
        text.Text = isBought ? Text("已激活") : price;
    }

    private static string Amount(int currency, int? amount) => Text("货币图标大小2", currency, IconSize, amount);

    private static void AskToPay(int diamonds, [TextId] string question, Action pay) =>
        ShopWay.AskToPay([new((int)PropType.eCurrency, Currency.Diamonds, diamonds)], question, pay,
            static () => WindowUI.CloseWindow(WindowID.WindowID_AprilFestUI));
}
