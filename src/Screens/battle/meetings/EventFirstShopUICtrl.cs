using Game.Battle;
using Qel.Util;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>The lemonade stand at the beginning of a run. It sells two cups, each once.</summary>
[Window(WindowID.WindowID_EventFirstShop, "EventFirstShopUIPanel", Layer = eInGame, State = WindowState.InBattle)]
public sealed partial class EventFirstShopUICtrl() : MeetingWindow(WindowID.WindowID_EventFirstShop)
{
    private const int CupCount = 2;

    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Shadow = null!;
    [View] private SceneObject itemsparent = null!;
    [View] private FirstItemOnectrl copyitem = null!;

    private CopiedCells<FirstItemOnectrl> cells = null!;

    public override void OnLanguageChange() => Text_Title.Text = Text("初始商店标题");

    public override void OnHandleNotification(INotification notification)
    {
        foreach (var cell in cells.Shown)
            cell.Refresh();
    }

    protected override void OnInit()
    {
        Button_Close.onClick = Button_Shadow.onClick = CloseSelf;
        cells = new(copyitem, itemsparent);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        WindowUI.ShowCurrency(WindowID.WindowID_Currency);
        var bought = Save.BattleIn?.firstshopbuy ?? [false, false];
        cells.Show([.. Tables.Shop_ReadyShop.GetAllBeans().Take(CupCount).Index()],
            (cell, offer) => cell.Init(offer.Index, offer.Item, bought[offer.Index]));
    }

    protected override void OnClose()
    {
        WindowUI.CloseCurrency();
        base.OnClose();
    }
}

/// <summary>A cup of lemonade. Its effect lasts for the whole run.</summary>
public sealed partial class FirstItemOnectrl : Component
{
    private const int Gold = 1, Diamonds = 2; // types of prices

    [View] private ButtonGoldCtrl Button_Buy = null!;
    [View] private SceneObject alreadybuy = null!;
    [View] private Image Image_Icon = null!;
    [View] private Label Text_Content = null!;

    private Shop_ReadyShop data = new();
    private bool isSold;
    private int index, potionID;

    /// <summary>The currency of the price; null for a cup that is free.</summary>
    private int? PriceCurrency => data.PriceType switch { Gold => Currency.Gold, Diamonds => Currency.Diamonds, _ => null };

    /// <summary>Gives the hero all effects of a potion.</summary>
    [ForScripts]
    public static void GetOnePotion(IEnumerable<string> effectArgs)
    {
        foreach (var text in effectArgs)
            GameLogic.Self?.m_EntityData.ExcuteAttributes(text);
    }

    public void Init(int index, Shop_ReadyShop shopData, bool isBought)
    {
        this.index = index;
        data = shopData;
        potionID = DrawPotion(shopData.ProductId);
        Text_Content.Text = Text($"药水效果描述{data.ProductId}");
        SpriteManager.GetBattle($"ShopStart_{data.ProductId}", Image_Icon);
        SetBuy(isBought);
    }

    /// <summary>Updates whether the hero has drunk the cup.</summary>
    public void Refresh() => SetBuy(Save.BattleIn?.firstshopbuy?[index] == true);

    /// <summary>Shows the price of the cup, or that the hero has drunk it.</summary>
    public void SetBuy(bool isBought)
    {
        isSold = isBought;
        alreadybuy.SetActive(isBought);
        Button_Buy.SceneObject.SetActive(!isBought);
        Button_Buy.SetCurrency(data.PriceType == Diamonds ? CurrencyType.Diamond : CurrencyType.Gold);
        Button_Buy.mGoldCtrl?.Image.SceneObject.SetActive(PriceCurrency is not null);
        if (PriceCurrency is null)
            Button_Buy.mGoldCtrl?.SetValue(Text("免费"));
        else
            Button_Buy.SetGold(data.Price);
    }

    protected override void Awake() => Button_Buy.onClick = BuyOrDrink;

    private void BuyOrDrink()
    {
        if (isSold)
            TipsUIManager.Instance.Show(ETips.Tips_AlreadyBuy);
        else if (PriceCurrency is not { } currency)
            Save.base_lg.Game_DrinkCup(index, potionID);
        else if (Save.IsCovered(new((int)PropType.eCurrency, currency, data.Price)))
            Save.base_lg.Game_BuyCup(currency, data.Price, index, potionID);
        else if (currency == Currency.Diamonds)
            WindowUI.ShowShopSingle(ShopSingleProxy.SingleType.eDiamond);
        else
            WindowUI.ShowGoldBuy(CoinExchangeSource.EFIRST_SHOP, data.Price - Save.CurrencyData[currency], _ => BuyOrDrink());
    }

    /// <summary>The potion that a product gives. Some products give one of several potions, which is drawn here.</summary>
    private static int DrawPotion(int productID)
    {
        var chances = new WeightRandom();
        foreach (var (weight, potionID) in Tables.Shop_item.GetBeanById(productID)?.Choices ?? [])
            chances.Add(potionID, weight);
        return chances.GetAllWeight() > 0 ? chances.GetRandom() : productID;
    }
}
