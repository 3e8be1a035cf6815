namespace Screens.Defence;

/// <summary>Tells when the tribe sells booty. Some pieces need renown, and some are sold only from a later day of a wave on.</summary>
internal static class Spoils
{
    private const int TrucePhase = 2;

    public static bool HasRenownFor(FestivalShop offer) => Save.Badges.RenownGiftCount() >= offer.NeededRenown;

    /// <summary>The text for the renown that a piece asks for; null when it asks for none.</summary>
    /// <param name="showsCurrent">Whether a player with too little renown also reads how much he has.</param>
    public static string? RenownText(FestivalShop offer, bool showsCurrent = false)
    {
        if (offer.NeedWeek?.FirstOrDefault(static need => need.KeyStr == "[部落名望]") is not { } need)
            return null;
        var outpost = Text($"哨站名称_{need.GetArg(0, 0)}");
        var level = Text($"哨站名望等级_{offer.NeededRenown}");
        var hasEnough = HasRenownFor(offer);
        if (showsCurrent && !hasEnough)
            return Text("%s1名望：%s2 当前名望：%s3", outpost, MarkRed(level), Text($"哨站名望等级_{Save.Badges.RenownGiftCount()}"));
        return Text("%s1名望：%s2", outpost, hasEnough ? level : MarkRed(level));
    }

    /// <summary>The text for when a piece is sold; null when it is sold now.</summary>
    public static string? SaleTimeText(FestivalShop offer)
    {
        if (offer.NeededWaveDay < 1)
            return null;
        if (Save.RunData.GuardTribe.ProcessType == TrucePhase)
            return MarkRed(Text("已结束"));
        var seconds = SecondsUntil(offer);
        return seconds > 0 ? MarkRed(Text("%s1后可购买", Amounts.TimeLeft(seconds, isShort: true))) : null;
    }

    /// <summary>Writes in red what keeps the player from buying.</summary>
    public static string MarkRed(string text) => $"<color=#f54c4c>{text}</color>";

    /// <summary>Seconds until a piece is sold; below 1 when it is sold now.</summary>
    public static int SecondsUntil(FestivalShop offer) =>
        offer.NeededWaveDay > 0 ? AttackDays.GetShaoZhanNeedTime(offer.NeededWaveDay, offer.CarnivalID) : -1;
}
