using Game.Battle;

namespace Screens.Battle;

/// <summary>An offer in the snail's shop.</summary>
public sealed partial class BlackItemOnectrl : Component, IOffer
{
    private const float StampSeconds = 0.5f;

    [View] private ButtonCtrl Button_Buy = null!;
    [View] private SceneObject equipparent = null!, buyparent = null!, notbuyparent = null!, PricePlate = null!;
    [View] private Image Image_Buy = null!;
    [View] private GoldTextCtrl mGoldCtrl = null!;
    [View] private Label Text_Name = null!, Text_Sold = null!;

    private PropOneEquip? item;
    private long boughtItemGUID;

    /// <summary>Runs when the offer is pressed, as long as it is not sold.</summary>
    public Action<BlackItemOnectrl>? OnClickButton { get; set; }

    public Shop_MysticShop mData { get; private set; } = new();

    public bool IsSold { get; private set; }

    public int PriceType => mData.PriceType;

    public int Price => mData.PriceIn(GameLogic.Hold.BattleData.IsHeroMode());

    private bool IsCurrency => mData.ProductType == (int)PropType.eCurrency;

    /// <param name="equipGuid">The unique number of the item that was bought; 0 for none.</param>
    public void Init(Shop_MysticShop row, bool isSold, long equipGuid)
    {
        mData = row;
        IsSold = isSold;
        boughtItemGUID = equipGuid;
        item ??= UIResourceCreator.Instance.GetPropOneEquip(equipparent.Transform);
        item?.SetButtonEnable(false);
        item?.InitProp(new((PropType)row.ProductType, row.ProductId, row.ProductNum));
        if (IsCurrency)
        {
            var quality = Tables.Currency_Info.GetBeanById(row.ProductId)?.Quality ?? 0;
            Text_Name.Text = Text($"货币名称{row.ProductId}");
            Text_Name.Color = LocalSave.QualityColors(quality);
        }
        else
        {
            var product = CreateProductItem();
            Text_Name.Text = product.NameOnlyString;
            Text_Name.Color = LocalSave.QualityColors(product.Quality);
        }

        Text_Sold.Text = Text("blackshop_sold");
        Image_Buy.Transform.LocalScale = new(1);
        ShowSold(isSold);
        UpdateCurrency();
    }

    public void Buy()
    {
        IsSold = true;
        SetBuy(true);
    }

    /// <summary>Shows whether the offer is sold. If it is, the stamp comes down on it.</summary>
    public void SetBuy(bool isSold)
    {
        ShowSold(isSold);
        if (isSold)
            Tweens.New().InRealTime().EndWith(this)
                .Change(StampSeconds, progress => Image_Buy.Transform.LocalScale = new(progress), Ease.OutBack);
    }

    /// <summary>Sets the unique number of the item that was bought, so that the player can look at exactly this item.</summary>
    public void SetEquipGUID(long equipGuid) => boughtItemGUID = equipGuid;

    /// <summary>Shows or hides the price: some windows show it themselves.</summary>
    public void SetCurrencyShow(bool isShown) => PricePlate.SetActive(isShown);

    public void UpdateCurrency()
    {
        mGoldCtrl.SetCurrencyType(Save.GetCurrencyID(PriceType));
        mGoldCtrl.SetValue(Price.ToString());
        mGoldCtrl.SetTextRed(Save.CurrencyData.ElementAtOrDefault(PriceType) < Price);
    }

    protected override void Awake() => Button_Buy.onClick = () =>
    {
        if (!IsSold)
            OnClickButton?.Invoke(this);
        else if (IsCurrency)
            CommonNews.ExplainCurrency(mData.ProductId);
        else
            ShowProduct();
    };

    private void ShowSold(bool isSold)
    {
        buyparent.SetActive(isSold);
        notbuyparent.SetActive(!isSold);
    }

    private LocalSave.EquipOne CreateProductItem() =>
        new() { EquipID = mData.ProductId, Count = mData.ProductNum, ItemGUID = (ulong)boughtItemGUID };

    private void ShowProduct()
    {
        var bought = boughtItemGUID > 0 ? Save.item_lg.GetItemByGUID(boughtItemGUID) : null;
        WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new()
        {
            one = CreateProductItem(),
            IsOtherPlayer = true,
            ditem = bought,
            IsShowRandomAttr = bought is null,
            type = EquipInfoModuleProxy.InfoType.eClickInfo,
        }));
    }
}

/// <summary>Makes cells for the offers of the snail's shop.</summary>
public static class BlackItemOnectrlCells
{
    extension(UIResourceCreator creator)
    {
        public BlackItemOnectrl? GetBlackShopOne(Transform? parent, Action<BlackItemOnectrl?>? onLoaded = null) =>
            creator.Get("UIPanel/CharUI/BlackItemOne", parent, onLoaded);
    }
}
