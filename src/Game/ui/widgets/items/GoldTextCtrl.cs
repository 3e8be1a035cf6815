using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>An amount of a currency: an icon and a number side by side, in the middle of the node. The node is as wide as both.</summary>
public sealed partial class GoldTextCtrl : Component
{
    /// <summary>The colour of prices that the player cannot pay. It is readable on every background.</summary>
    public static readonly Color redColor = new(1, 77 / 255f, 77 / 255f);

    [View] public Label Text = null!;
    [View] public Image Image = null!;
    [View] public float Interval = 4;
    [View] public bool bIconFront = true;

    private Color? textColor;
    private int gold;
    private CurrencyType type;
    private bool useTextRed;
    private float fullWidth;

    private bool IsTooExpensive => LocalSave.Instance.Purse.Gold() < gold;

    public void SetCurrencyType(CurrencyType value)
    {
        type = value;
        SpriteManager.GetUICommonCurrency(value, Image);
    }

    public void SetCurrencyType(int value) => SetCurrencyType((CurrencyType)value);

    public void SetValue(int value)
    {
        gold = value;
        SetValue("x" + value);
    }

    public void SetValue(float value) => SetValue(value.ToString("R"));

    public void SetValue(string value)
    {
        Show(value);
        ShowRed();
    }

    /// <summary>Shows a price, in red while the player cannot pay it.</summary>
    /// <param name="currency">The currency's place in the player's purse.</param>
    public void SetPrice(int currency, long price)
    {
        SetCurrencyType(LocalSave.Instance.GetCurrencyID(currency));
        Show(price.ToString());
        SetTextRed(LocalSave.Instance.CurrencyData[currency] < price);
    }

    public void SetAdd(int value) => Show("+" + value);

    public void SetButtonEnable(bool value) => SetTextRed(value && IsTooExpensive);

    public void SetTextRed(bool isRed) => SetTextRed2(isRed, redColor);

    public void SetTextRed2(bool isRed, Color redColor)
    {
        textColor ??= Text.Color;
        Text.Color = isRed ? redColor : textColor.Value;
    }

    private void ShowRed()
    {
        if (useTextRed && type is (CurrencyType.Gold or CurrencyType.Diamond))
            SetTextRed(type == CurrencyType.Gold && IsTooExpensive);
    }

    private void Show(string value)
    {
        Text.Text = value;
        var iconWidth = Image.SceneObject.ActiveSelf ? Image.Rect.Size.X + Interval : 0;
        var textWidth = Text.PreferredWidth;
        fullWidth = iconWidth + textWidth;
        var leftEdge = -fullWidth / 2;
        ((RectTransform)Transform).Size = new(fullWidth, Image.Rect.Size.Y);
        Text.Rect.Size = Text.Rect.Size with { X = textWidth };
        SetLeftEdge(Image.Rect, bIconFront ? leftEdge : leftEdge + textWidth + Interval);
        SetLeftEdge(Text.Rect, bIconFront ? leftEdge + iconWidth : leftEdge);
    }

    private static void SetLeftEdge(RectTransform part, float leftEdge) =>
        part.LocalPosition = part.LocalPosition with { X = leftEdge + part.Size.X * part.Pivot.X };
}
