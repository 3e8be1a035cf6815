namespace Screens.Defence;

/// <summary>
/// What the tribe wants to see before it hands out booty: some comes to those it knows well, some on a later day of a wave.
/// </summary>
internal static class Spoils
{
    private const int Truce = 2;

    public static bool IsKnownEnough(FestivalShop offer) => Save.Badges.GiftsForRenown() >= offer.Renown;

    /// <summary>How well the tribe must know the player; null where that does not matter.</summary>
    /// <param name="showsCurrent">Set: who is not known well enough reads also how well he is known.</param>
    public static string? Renown(FestivalShop offer, bool showsCurrent = false)
    {
        if (offer.NeedWeek?.FirstOrDefault(static need => need.KeyStr == "[部落名望]") is not { } need)
            return null;
        var outpost = Text($"哨站名称_{need.GetArg(0, 0)}");
        var level = Text($"哨站名望等级_{offer.Renown}");
        var isKnown = IsKnownEnough(offer);
        if (showsCurrent && !isKnown)
            return Text("%s1名望：%s2 当前名望：%s3", outpost, Red(level), Text($"哨站名望等级_{Save.Badges.GiftsForRenown()}"));
        return Text("%s1名望：%s2", outpost, isKnown ? level : Red(level));
    }

    /// <summary>When it comes; null when it is there.</summary>
    public static string? Day(FestivalShop offer)
    {
        if (offer.WaveDay < 1)
            return null;
        if (Save.RunData.GuardTribe.ProcessType == Truce)
            return Red(Text("已结束"));
        return SecondsUntil(offer) is > 0 and var seconds ? Red(Text("%s1后可购买", Amounts.TimeLeft(seconds, true))) : null;
    }

    /// <summary>Marks what keeps the player from having it.</summary>
    public static string Red(string words) => $"<color=#f54c4c>{words}</color>";

    /// <summary>Below 1 when it is there.</summary>
    public static int SecondsUntil(FestivalShop offer) =>
        offer.WaveDay > 0 ? AttackDays.GetShaoZhanNeedTime(offer.WaveDay, offer.CarnivalID) : -1;
}
