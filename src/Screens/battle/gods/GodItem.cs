using Game.Battle;

namespace Screens.Battle;

/// <summary>A gift of a god that costs offerings. While a veil covers the gift, it cannot be bought.</summary>
public abstract partial class GodItem([IdOf("Fx_fx")] int veilEffect) : Component
{
    [View] protected ButtonCtrl Button_Buy = null!;
    [View] protected SceneObject GoldParent = null!, ShadowImg = null!;
    [View] protected Label GoldNum = null!, Text_Name = null!;
    [View] protected Image IconImg = null!;

    private readonly EffectLoader shadowEffect = new();
    private Color? usualTextColor;

    protected static EntityHero? Hero => GameLogic.Self;

    protected bool IsBuy { get; private set; }

    /// <summary>
    /// The discount that the hero's skills give: the part of the price that is left, in ten-thousandths, and a fixed amount.
    /// </summary>
    protected static (int Share, int Change) Discount =>
        Hero?.m_EntityData.attribute is { } attribute
            ? ((int)attribute.DeductDiscountPct.ValueLong, (int)attribute.DeductDiscount.Value)
            : (10_000, 0);

    public void SetShadowImg(bool isShown) => ShadowImg.SetActive(isShown);

    public virtual void OnClose() => shadowEffect.StopLoad();

    /// <summary>Shows the price of the gift, or that the player has it. Then it cannot be pressed any more.</summary>
    protected virtual void ShowState(bool isBought)
    {
        IsBuy = isBought;
        GoldParent.SetActive(!isBought);
        Button_Buy.SetEnable(!isBought && !ShadowImg.ActiveSelf);
    }

    protected void ShowPrice(long price, bool canPay)
    {
        var usualColor = usualTextColor ??= GoldNum.Color;
        GoldNum.Text = price.ToString();
        GoldNum.Color = canPay ? usualColor : GoldTextCtrl.redColor;
    }

    protected void ShowVeil()
    {
        shadowEffect.StopLoad();
        if (ShadowImg.ActiveSelf)
            shadowEffect.PlayUIEffect(veilEffect, Transform);
    }

    protected static bool HasEnoughOfferings(int price) => (int)Save.Purse.Offerings() >= price;
}
