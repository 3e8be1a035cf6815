using Engine.Ui;

namespace Game.Ui;

public sealed partial class UILineCtrlOne
{
    public void SetColor(Color color) => text.Color = color;

    public void SetFontSize(int size)
    {
        text.FontSize = size;
        RefreshUI();
    }

    public void SetInterval(float value)
    {
        interval = value;
        RefreshUI();
    }

    public void SetOutInterval(float value)
    {
        outerInterval = value;
        RefreshUI();
    }

    public void SetY(float y) => ((RectTransform)Transform).AnchoredPosition = new(0, y);
}
