using ClientLogic.Data;
using ClientLogic.GameCommon;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>Starts a battle of a season, for which the hero puts on one of his outfits. The first battle of a day is free.</summary>
internal static class SeasonStart
{
    /// <param name="outfit">One of the player's outfits; null to keep what the hero wears.</param>
    /// <param name="body">Which body of the outfit, if it has two.</param>
    /// <returns>False if the battle cannot begin. The player has then been told why.</returns>
    public static bool Begin(SeasonEdition season, DGameKeyValue? outfit, int body = 0)
    {
        var start = new ModeStart((STATION_TYPE)season.Mode, season.HubWindow);
        if (Save.RunData.QuestActivityGameTimes == 0)
            start = start with { Keys = 0 };
        if (!start.Begin())
            return false;
        if (outfit is not null)
            Save.SetSaiJiFashionInfo(outfit.Key, outfit.Value, body);
        return true;
    }
}
