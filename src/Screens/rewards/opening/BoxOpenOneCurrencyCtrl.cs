namespace Screens.Rewards;

/// <summary>Shows an amount of a currency that came out of a chest.</summary>
public sealed partial class BoxOpenOneCurrencyCtrl : Component
{
    [View] private Image Image_Icon = null!;
    [View] private Label Text_Count = null!, Text_Content = null!, Text_Gift = null!;
    [View] private Transform child = null!;
    [View] private SceneObject fx_open = null!, gift = null!;

    public Sequence Init(DropData drop)
    {
        DeInit();
        Growing.Shrink(child);
        gift.SetActive(false);
        var isRevival = drop.id == (int)CurrencyType.Reborn;
        Text_Gift.Text = Text("Box_Gift");
        Text_Count.Text = $"x{drop.count}";
        Text_Content.Text = isRevival ? Text("currency_reborn") : "";
        Image_Icon.SceneObject.SetActive(!isRevival);
        if (!isRevival)
            SpriteManager.GetUICommonCurrency((CurrencyType)drop.id, Image_Icon);
        fx_open.SetActive(true);
        return Tweens.New().Grow(child);
    }

    public void DeInit() => fx_open.SetActive(false);
}
