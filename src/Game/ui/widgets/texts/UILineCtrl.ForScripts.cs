namespace Game.Ui;

public sealed partial class UILineCtrl
{
    public void SetColor(Color color) => Do(heading => heading.SetColor(color));

    public void SetFontSize(int size) => Do(heading => heading.SetFontSize(size));

    public void SetInterval(float interval) => Do(heading => heading.SetInterval(interval));

    public void SetOutInterval(float outinterval) => Do(heading => heading.SetOutInterval(outinterval));
}
