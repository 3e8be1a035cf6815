using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>Opens what the table of drops holds.</summary>
public static class Drops
{
    private const int Journeys = 10;

    public static IEnumerable<RewardData> Open(Request r, int id) =>
        r.Server.Rules.Drop_Drop.GetBeanById(id)?.Open(r.Player.Draw) ?? [];

    /// <summary>The same, or what stands for it in the player's highest journey: its number with that of the journey behind it.</summary>
    public static IEnumerable<RewardData> OpenInJourney(Request r, int id)
    {
        var later = id * Journeys + r.Player.Run.GetMaxWeeks(Station.Story);
        return Open(r, r.Server.Rules.Drop_Drop.GetBeanById(later) is null ? id : later);
    }
}
