using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>Draws the goods of entries in the table of drops.</summary>
public static class Drops
{
    /// <summary>The drop of a journey has the number of the plain drop times this, plus that of the journey.</summary>
    private const int JourneyStep = 10;

    public static IEnumerable<RewardData> Open(Request request, int id) =>
        request.Server.Rules.Drop_Drop.GetBeanById(id)?.Open(request.Player.Draw) ?? [];

    /// <summary>Draws the goods of a drop, or of the one that replaces it in the player's highest journey.</summary>
    public static IEnumerable<RewardData> OpenInJourney(Request request, int id)
    {
        var dropOfJourney = id * JourneyStep + request.Player.Run.GetMaxWeeks(Station.Story);
        return Open(request, request.Server.Rules.Drop_Drop.GetBeanById(dropOfJourney) is null ? id : dropOfJourney);
    }
}
