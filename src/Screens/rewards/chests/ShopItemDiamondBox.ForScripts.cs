using Screens.Shared;

namespace Screens.Rewards;

public sealed partial class ShopItemDiamondBox
{
    private const int FirstPrice = 600, PriceStep = 4400;

    private static readonly Color gold = new(1, 0.92156863f, 0.015686275f);

    public bool GetCanFree => index == 0 && ChestKind.Wicker.IsFree;

    public void Init(int index)
    {
        this.index = index;
        Text_Title.Text = Text($"商店_宝箱{index}");
        mGoldCtrl.SetValue(index * PriceStep + FirstPrice);
        UpdateBox();
    }

    public void OnLanguageChange() => Init(index);

    public void UpdateBox()
    {
        FreeShow(GetCanFree);
        mCountDownCtrl.Show(isClock: index == 0 && !GetCanFree, isVideo: false);
    }

    public void FreeShow(bool value)
    {
        Text_Free.SceneObject.SetActive(value);
        mGoldCtrl.SceneObject.SetActive(!value);
        Image_BG.Color = value ? gold : Color.White;
        Text_Free.Text = Text("商店_免费抽取");
    }
}
