namespace Game.Ui;

public sealed partial class UILineCtrl
{
    public void SetColor(Color color) => DoWhenLoaded(heading => heading.SetColor(color));

    public void SetFontSize(int size) => DoWhenLoaded(heading => heading.SetFontSize(size));

    public void SetInterval(float interval) => DoWhenLoaded(heading => heading.SetInterval(interval));

    public void SetOutInterval(float outinterval) => DoWhenLoaded(heading => heading.SetOutInterval(outinterval));
}
