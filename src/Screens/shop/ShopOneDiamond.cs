using Game.App;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>The diamonds that the stall sells.</summary>
public sealed partial class ShopOneDiamond() : ShopGrid<ShopItemDiamond>("UIPanel/ShopUI/ShopItemDiamondOne")
{
    private const int DiamondShopType = 2, DiamondProductType = 1; // kinds of shops and products

    [View] private Label Text_Title = null!, Text_NotReady = null!;
    [View] private SceneObject diamondparent = null!;

    protected override SceneObject Parent => diamondparent;

    protected override IEnumerable<int> OfferRows => Tables.Shop_Shop.GetAllBeans()
        .Where(static row => row is { ShopType: DiamondShopType, ProductType: DiamondProductType })
        .Select(static row => row.ID)
        .Order();

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("商店_钻石标题");
        Text_NotReady.Text = Text("商店_正在准备商品");
        Text_NotReady.SceneObject.SetActive(Cells.Count == 0);
        Cells.ForEach(static cell => cell.OnLanguageChange());
    }

    public override void UpdateNet() => Cells.ForEach(static cell => cell.UpdateNet());

    public override void AddFlyCurrency(int index) => Cells.ForEach(cell => cell.AddFlyCurrency(index));

    protected override void Fill(ShopItemDiamond cell, int offer) => cell.Init(offer);
}

/// <summary>A heap of diamonds. The first purchase of each heap brings a bonus.</summary>
public sealed partial class ShopItemDiamond : Component
{
    private const int LargestHeap = 6;

    [View] private Label Text_Title = null!, Text_Count = null!, Text_Money = null!,
        FirstText = null!, RewardDesc = null!, DisCountText = null!;
    [View] private ButtonCtrl Button_Get = null!;
    [View] private Image Image_Icon = null!;
    [View] private SceneObject FirstCharge = null!, EnergyParent = null!, DisCountObj = null!;

    private readonly EnergyTag energy = new();
    private Shop_Shop row = new();

    private bool IsFirst => !Save.base_lg.GetVipBox().ChargedFlag[row.Position];

    public void Init(int shopID)
    {
        row = Tables.Shop_Shop.GetBeanById(shopID) ?? new();
        SpriteManager.GetMain($"ic_gem_{Math.Min(row.Position, LargestHeap)}", Image_Icon);
        Text_Count.Text = row.ProductNum.ToString();
        energy.Show(EnergyParent, row.OtherReward);
        UpdateNet();
    }

    public void OnLanguageChange()
    {
        Text_Title.Text = Text($"商店_钻石{row.ID}");
        UpdateNet();
    }

    public void UpdateNet()
    {
        var bonus = row.FirstReward.Rewards();
        FirstCharge.SetActive(IsFirst && bonus.Count > 0);
        FirstText.Text = Text("首充");
        RewardDesc.Text = bonus is [var extra, ..] ? Text("首充额外获得", extra.count, extra.id) : "";
        Text_Money.Text = Prices.ColorLeaves(Save.Packs.PriceOf(row.ID), row.RealPrice);
        DisCountObj.SetActive(Save.Packs.HasFallenPrice(row.ID));
        DisCountText.Text = Text("折后");
    }

    public void AddFlyCurrency(int index)
    {
        if (index != row.ID)
            return;
        Save.Purse.ForgetAwaited();
        Save.Purse.AwaitGain(new(row.ProductId, row.ProductNum.ToString(), Transform.Position));
        if (IsFirst && row.FirstReward.Rewards() is [{ count: > 0 } extra, ..])
            Save.Purse.AwaitGain(new(extra.id, extra.count.ToString(), Transform.Position));
    }

    protected override void Awake()
    {
        Button_Get.SetDepondNet(true);
        Button_Get.onClick = () =>
        {
            // A second tap would buy again.
            Button_Get.SetEnable(false);
            Tweens.After(GameConfig.GetValue<float>(WareCard.RestSecondsRow), () => Button_Get.SetEnable(true)).InRealTime().EndWith(this);
            Save.OnCharge(row.ID, (int)Com.Define.UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE);
        };
    }

    protected override void OnEnable() => Button_Get.SetEnable(true);
}
