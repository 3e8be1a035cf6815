namespace Screens.Tribe;

/// <summary>How long something at a building still takes.</summary>
internal static class BuildingTime
{
    /// <summary>The time with a label before it.</summary>
    public static string Write(string label, long seconds)
    {
        var words = Text(label);
        var time = Amounts.TimeLeft(seconds);
        return LanguageManager.Instance.IsNeedRightToLeft ? time + words : words + time;
    }

    /// <summary>The seconds until a moment of the server's clock; below 0 when it has passed.</summary>
    public static int SecondsUntil(int serverTime) => serverTime - (int)TimeAPI.GetTime();
}
