namespace Screens.Shared;

/// <summary>The button that sells the second lane of a pass.</summary>
public sealed class LaneOffer
{
    private const int StoreEvent = 10;

    private readonly PassKind pass;
    [IdOf("Config_config")] private readonly int product;
    private readonly ButtonCtrl button;
    private readonly Label price;
    private readonly SceneObject energyParent;
    private readonly SceneObject? discount;
    private readonly EnergyTag energy = new(layer: 0);

    public LaneOffer(PassKind pass, [IdOf("Config_config")] int product, ButtonCtrl button,
        Label price, SceneObject energyParent, SceneObject? discount = null)
    {
        this.pass = pass;
        this.product = product;
        this.button = button;
        this.price = price;
        this.energyParent = energyParent;
        this.discount = discount;
        button.onClick = () =>
        {
            if (!pass.HasLane && Product is { } offer)
                Save.OnCharge(offer.ID, StoreEvent);
        };
    }

    private Shop_Shop? Product => Tables.Shop_Shop.GetBeanById(Tables.Config_config.GetValue<int>(product));

    public void Show()
    {
        var cost = Product is { } offer ? PriceTag.Of(offer).Now : "";
        price.Text = pass.HasLane ? Text("已激活") : cost;
        button.SetEnable(!pass.HasLane);
        discount?.SetActive(!pass.HasLane && Product is { } sold && Save.Packs.HasFallenPrice(sold.ID));
        discount?.GetComponentInChildren<Label>(alsoInactive: true)?.Text = Text("折后");
        energy.Show(energyParent, pass.HasLane ? null : Product?.OtherReward);
    }
}
