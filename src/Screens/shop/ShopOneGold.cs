using Screens.Shared;

namespace Screens.Shop;

/// <summary>Sells gold for diamonds.</summary>
public sealed partial class ShopOneGold() : ShopGrid<ShopItemGold>("UIPanel/ShopUI/ShopItemGoldOne")
{
    private const float CloseSeconds = 0.2f;

    [View] private Label Text_Title = null!;
    [View] private SceneObject goldparent = null!;

    private Sequence? closeTimer;

    protected override SceneObject Parent => goldparent;

    protected override IEnumerable<int> OfferRows => Enumerable.Range(0, Shop_ShopModel.GoldPackCount);

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("商店_金币标题");
        Cells.ForEach(static cell => cell.OnLanguageChange());
    }

    public override void UpdateNet() => Cells.ForEach(static cell => cell.UpdateNet());

    protected override void Fill(ShopItemGold cell, int offer)
    {
        cell.Init(offer);
        cell.OnClickButton = OnOpenWindowSure;
    }

    protected override void OnDeinit() => closeTimer?.Kill();

    private void OnOpenWindowSure(int index, ShopItemGold item) =>
        WindowUI.ShowWindow(WindowID.WindowID_BuyGoldSure,
            new BuyGoldSureProxy(new() { item = item, index = index, callback = OnClickGold }));

    private void OnClickGold(int index, IGoldPack? item)
    {
        if (PriceOf(index) > Save.CurrencyData[Currency.Diamonds])
        {
            TipsUIManager.Instance.Show(ETips.Tips_DiamondNotEnough); // the way may be short: diamonds are sold on the same page
            GoToDiamondShop();
            return;
        }

        Save.Purse.ForgetAwaited();
        if (item is ShopItemGold cell && cell.Exists())
            Save.Purse.AwaitGain(new(Currency.Gold, cell.GetGold().ToString(), cell.Transform.Position));
        Save.base_lg.Charge_Exchange(Shop_ShopModel.FirstGoldPack + index, isFree: false, isViewVideo: false);
    }

    /// <summary>Leads to where diamonds are sold. If this section is shown in a window of its own, that window closes first.</summary>
    private void GoToDiamondShop()
    {
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_ShopSingle))
        {
            ShopWay.GoToDiamondShop();
            return;
        }

        WindowUI.CloseWindow(WindowID.WindowID_ShopSingle);
        closeTimer = Tweens.After(CloseSeconds, static () => WindowUI.ShowShopSingle(ShopSingleProxy.SingleType.eDiamond)).InRealTime();
    }

    private static int PriceOf(int index) => Tables.Shop_Shop.get_buy_gold_diamond(index);
}

/// <summary>A heap of gold.</summary>
public sealed partial class ShopItemGold : Component, IGoldPack
{
    [View] private Label Text_Title = null!, Text_Count = null!;
    [View] private Image Image_Icon = null!;
    [View] private ButtonCtrl Button_Get = null!;
    [View] private GoldTextCtrl mGoldCtrl = null!;

    private Shop_Shop row = new();
    private int index;

    public Action<int, ShopItemGold>? OnClickButton { get; set; }

    public long GetGold() => row.ProductNum;

    public void Init(int index)
    {
        this.index = index;
        row = Tables.Shop_Shop.GetGoldPack(index) ?? new();
        SpriteManager.GetMain($"ic_coin_{index + 1}", Image_Icon);
        Text_Count.Text = row.ProductNum.ToString();
        UpdateNet();
    }

    public void UpdateNet() => mGoldCtrl.SetPrice(Currency.Diamonds, (int)row.GetShowPrice());

    public void OnLanguageChange() => Text_Title.Text = Text($"商店_金币{row.ID}");

    protected override void Awake()
    {
        Button_Get.SetDepondNet(true);
        Button_Get.onClick = () => OnClickButton?.Invoke(index, this);
    }
}
