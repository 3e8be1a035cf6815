namespace Game.Ui;

public sealed partial class UILineCtrl
{
    public void SetColor(Color color) => Do(one => one.SetColor(color));

    public void SetFontSize(int size) => Do(one => one.SetFontSize(size));

    public void SetInterval(float interval) => Do(one => one.SetInterval(interval));

    public void SetOutInterval(float outinterval) => Do(one => one.SetOutInterval(outinterval));
}
