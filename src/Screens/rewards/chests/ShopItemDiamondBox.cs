using Screens.Shared;

namespace Screens.Rewards;

/// <summary>A plain chest with its price. What a press does is up to its owner.</summary>
public sealed partial class ShopItemDiamondBox : Component
{
    [View] private Label Text_Title = null!, Text_Free = null!;
    [View] private Image Image_BG = null!;
    [View] private ButtonCtrl Button_Get = null!;
    [View] private GoldTextCtrl mGoldCtrl = null!;
    [View] private CountDownCtrl mCountDownCtrl = null!;

    private int index;

    public Action<int, ShopItemDiamondBox>? OnClickButton { get; set; }

    protected override void Awake() => Button_Get.onClick = () => OnClickButton?.Invoke(index, this);
}
