using Screens.Shared;

namespace Screens.Events;

/// <summary>A step of the growth fund: a level of the player, and the diamonds that the fund pays for it.</summary>
public sealed partial class ChengZhangJiJinItem : Component
{
    private const string PendingClaimsSetting = "ChengZhangJiJin_GetRewardNum";

    [View] private Label LevelText = null!, NumText = null!, DesText = null!, GotoText = null!;
    [View] private ButtonCtrl GotoBtn = null!;
    [View] private Image GotoBtnImg = null!;
    [View] private RedNodeCtrl redNodeCtrl = null!;
    [View] private SceneObject Lock = null!;

    /// <param name="showOffer">Opens the offer, with everything that the fund would pay at once.</param>
    public void Show(Fund step, Action showOffer)
    {
        var level = ChengZhangJiJinCode.NeededLevelOf(step);
        var isTaken = Save.Cards.IsFundTaken(step.ID);
        var isReached = ChengZhangJiJinCode.IsReached(step);
        LevelText.Text = LanguageManager.Instance.IsNeedRightToLeft ? level + Text("等级达到：") : Text("等级达到：") + level;
        NumText.Text = step.RewardSet.Rewards().FirstOrDefault()?.count.ToString() ?? "";
        DesText.Text = Text("珍珠");
        GotoText.Text = isReached ? Text(isTaken ? "已领取" : "领取") : "";
        if (isReached)
            SpriteManager.GetUICommon("Equip_Back_01_10", GotoBtnImg);
        else
            SpriteManager.GetBattle("001", GotoBtnImg);
        GotoBtnImg.Fit = isReached ? ImageFit.Stretch : ImageFit.Whole;
        GotoBtn.SetEnable(!isTaken);
        Lock.SetActive(isReached && !Save.Cards.HasFund());
        redNodeCtrl.ShowWarning(ChengZhangJiJinCode.CanClaim(step));
        GotoBtn.onClick = () => ClaimOrOffer(step, showOffer);
    }

    private void ClaimOrOffer(Fund step, Action showOffer)
    {
        if (ChengZhangJiJinCode.CanClaim(step))
        {
            SoundManager.Instance?.PlayOnce(Sounds.Fly);
            Singletons.Get<SettingsStore>().Set(PendingClaimsSetting, 0);
            Save.base_lg.Fund_GetReward(step.ID);
        }
        else if (ChengZhangJiJinCode.IsReached(step) && !Save.Cards.HasFund())
        {
            showOffer();
        }
        else
        {
            TipsUIManager.Instance.ShowByTID("未达到领取条件");
        }
    }
}

public sealed class ChengZhangJiJinItemInfinity : InfinityBase<ChengZhangJiJinItem>;

/// <summary>The page of the growth fund. A player who buys it gets diamonds at some of his levels.</summary>
public sealed partial class ChengZhangJiJinCode : EventTab
{
    private const int ProductRow = 160; // in Config_config
    private const int StoreEvent = 10;

    [View]
    private Label Buy_Btn_Txt = null!, BuyTips_Title = null!, BuyTips_Des = null!,
        BuyTips_TotalNum = null!, BuyTips_Btn_Txt = null!, DisCountText = null!, DisCountText2 = null!;
    [View] private ButtonCtrl Buy_Btn = null!, BuyTips_Btn = null!, BuyTips_Close = null!;
    [View] private SceneObject BuyTips_Trans = null!, ItemCopyItem = null!, EnergyParent = null!, DisCountObj = null!, DisCountObj2 = null!;
    [View] private ChengZhangJiJinItemInfinity mInfinity = null!;

    private readonly EnergyTag energy = new();
    private Sheet offerSheet = null!;

    public static bool IsOffered => Save.GetLevel() >= Tables.Config_config.GetValue<int>(Tuning.FundLevel);

    /// <summary>The texts of the page. It belongs to no event, since the fund can be bought at any time.</summary>
    protected override EventPage PageInfo { get; } = new(0, "成长基金", "成长基金活动描述", Effect: 10008502);

    private static Shop_Shop? Offer => Tables.Shop_Shop.GetBeanById(Tables.Config_config.GetValue<int>(ProductRow));

    private static string Price => Offer is { } row ? PriceTag.Of(row).CurrentText : "";

    /// <summary>Whether the player can claim a step, or has never seen the fund.</summary>
    public static bool HasNews() => IsOffered && (Tables.Fund.GetAllBeans().Exists(CanClaim) || !Save.GetFundBuyRed());

    public static int NeededLevelOf(Fund step) => step.CondSet is [var first, ..] ? first.IntValue : int.MaxValue;

    public static bool IsReached(Fund step) => Save.GetLevel() >= NeededLevelOf(step);

    public static bool CanClaim(Fund step) => IsReached(step) && Save.Cards.HasFund() && !Save.Cards.IsFundTaken(step.ID);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        BuyTips_Title.Text = Text("购买基金");
        BuyTips_Des.Text = Text("购买基金后立即可以领取");
        BuyTips_Btn_Txt.Text = Text("购买");
        DisCountText.Text = DisCountText2.Text = Text("折后");
    }

    protected override void OnInit()
    {
        base.OnInit();
        offerSheet = AddSheet(BuyTips_Trans, BuyTips_Close);
        Buy_Btn.onClick = BuyTips_Btn.onClick = Buy;
    }

    protected override void OnClose()
    {
        base.OnClose();
        Save.SetFundBuyRed(true);
    }

    protected override void Fill(bool isOpening)
    {
        var steps = Tables.Fund.GetAllBeans();
        mInfinity.Show(ItemCopyItem, steps, (row, step) => row.Show(step, ShowOffer), isOpening);
        ShowBuyButton();
    }

    private static void Buy()
    {
        Save.SetFundBuyRed(true);
        if (Offer is { } row)
            Save.OnCharge(row.ID, StoreEvent);
    }

    private void ShowBuyButton()
    {
        var isBought = Save.Cards.HasFund();
        if (isBought)
            offerSheet.Close();
        Buy_Btn_Txt.Text = isBought ? Text("已购买") : Price;
        Buy_Btn.SetEnable(!isBought);
        var isCheaper = !isBought && Offer is { } sold && Save.Packs.HasFallenPrice(sold.ID);
        DisCountObj.SetActive(isCheaper);
        DisCountObj2.SetActive(isCheaper);
        energy.Show(EnergyParent, isBought ? null : Offer?.OtherReward);
    }

    private void ShowOffer()
    {
        offerSheet.Open();
        var reached = Tables.Fund.GetAllBeans().Where(IsReached);
        BuyTips_TotalNum.Text = "x" + reached.Sum(static step => step.RewardSet.Rewards().FirstOrDefault()?.count ?? 0);
    }
}
