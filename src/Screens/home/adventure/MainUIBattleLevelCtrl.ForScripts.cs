namespace Screens.Home;

public sealed partial class MainUIBattleLevelCtrl
{
    public void UpdateLevel()
    {
        var level = Save.GetLevel();
        SetLevel(level);
        SetExp(Save.GetExp(), Save.GetExpByLevel(level));
    }

    public void SetLevel(int level) => Text_Level.Text = level.ToString();

    public void SetExp(long current, long needed) => mProgress.Value = needed > 0 ? current / (float)needed : 1;
}
