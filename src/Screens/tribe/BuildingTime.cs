namespace Screens.Tribe;

/// <summary>How long something at a building still takes, with a word before it.</summary>
internal static class BuildingTime
{
    public static string Write(string label, long seconds)
    {
        var words = Text(label);
        var time = Amounts.TimeLeft(seconds, newStyle: false);
        return LanguageManager.Instance.IsNeedRightToLeft ? time + words : words + time;
    }

    public static int Until(int moment) => moment - (int)TimeAPI.GetTime();
}
