namespace Game.Ui;

public sealed partial class UILineCtrl
{
    public void SetColor(Color color) => ForEachLine(heading => heading.SetColor(color));

    public void SetFontSize(int size) => ForEachLine(heading => heading.SetFontSize(size));

    public void SetInterval(float interval) => ForEachLine(heading => heading.SetInterval(interval));

    public void SetOutInterval(float outinterval) => ForEachLine(heading => heading.SetOutInterval(outinterval));
}
