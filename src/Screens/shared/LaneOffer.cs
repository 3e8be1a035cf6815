namespace Screens.Shared;

/// <summary>The button that sells the second lane of a pass.</summary>
public sealed class LaneOffer
{
    private readonly PassKind pass;
    [IdOf("Config_config")] private readonly int productRow;
    private readonly ButtonCtrl button;
    private readonly Label priceText;
    private readonly SceneObject energyParent;
    private readonly SceneObject? discountBadge;
    private readonly EnergyTag energy = new(layer: 0);

    public LaneOffer(PassKind pass, [IdOf("Config_config")] int productRow, ButtonCtrl button,
        Label priceText, SceneObject energyParent, SceneObject? discountBadge = null)
    {
        this.pass = pass;
        this.productRow = productRow;
        this.button = button;
        this.priceText = priceText;
        this.energyParent = energyParent;
        this.discountBadge = discountBadge;
        button.onClick = () =>
        {
            if (!pass.HasPaidLane && Product is { } offer)
                Save.OnCharge(offer.ID, (int)Com.Define.UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE);
        };
    }

    private Shop_Shop? Product => Tables.Shop_Shop.GetBeanById(Tables.Config_config.GetValue<int>(productRow));

    public void Show()
    {
        var cost = Product is { } offer ? PriceTag.Of(offer).CurrentText : "";
        priceText.Text = pass.HasPaidLane ? Text("已激活") : cost;
        button.SetEnable(!pass.HasPaidLane);
        discountBadge?.SetActive(!pass.HasPaidLane && Product is { } sold && Save.Packs.HasFallenPrice(sold.ID));
        discountBadge?.GetComponentInChildren<Label>(alsoInactive: true)?.Text = Text("折后");
        energy.Show(energyParent, pass.HasPaidLane ? null : Product?.OtherReward);
    }
}
