namespace Screens.Defence;

/// <summary>
/// When the tribe sells booty: some pieces only to players whom it knows well enough, and some from a later day of a wave on.
/// </summary>
internal static class Spoils
{
    private const int Truce = 2;

    public static bool HasRenownFor(FestivalShop offer) => Save.Badges.GiftsForRenown() >= offer.Renown;

    /// <summary>The text for the renown that a piece asks for; null when it asks for none.</summary>
    /// <param name="showsCurrent">Whether a player with too little renown also reads how much he has.</param>
    public static string? Renown(FestivalShop offer, bool showsCurrent = false)
    {
        if (offer.NeedWeek?.FirstOrDefault(static need => need.KeyStr == "[部落名望]") is not { } need)
            return null;
        var outpost = Text($"哨站名称_{need.GetArg(0, 0)}");
        var level = Text($"哨站名望等级_{offer.Renown}");
        var isKnown = HasRenownFor(offer);
        if (showsCurrent && !isKnown)
            return Text("%s1名望：%s2 当前名望：%s3", outpost, Red(level), Text($"哨站名望等级_{Save.Badges.GiftsForRenown()}"));
        return Text("%s1名望：%s2", outpost, isKnown ? level : Red(level));
    }

    /// <summary>The text for when a piece is sold; null when it is sold now.</summary>
    public static string? Day(FestivalShop offer)
    {
        if (offer.WaveDay < 1)
            return null;
        if (Save.RunData.GuardTribe.ProcessType == Truce)
            return Red(Text("已结束"));
        return SecondsUntil(offer) is > 0 and var seconds ? Red(Text("%s1后可购买", Amounts.TimeLeft(seconds, isShort: true))) : null;
    }

    /// <summary>Writes in red what keeps the player from buying.</summary>
    public static string Red(string words) => $"<color=#f54c4c>{words}</color>";

    /// <summary>Seconds until a piece is sold; below 1 when it is sold now.</summary>
    public static int SecondsUntil(FestivalShop offer) =>
        offer.WaveDay > 0 ? AttackDays.GetShaoZhanNeedTime(offer.WaveDay, offer.CarnivalID) : -1;
}
