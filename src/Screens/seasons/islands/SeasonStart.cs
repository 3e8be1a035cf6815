using ClientLogic.Data;
using ClientLogic.GameCommon;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A battle of a season, for which the hero puts on one of his outfits. The first one of a day is free.</summary>
internal static class SeasonStart
{
    /// <param name="outfit">One of the player's; null for what he wears.</param>
    /// <param name="body">Which of its bodies, where it has two.</param>
    /// <returns>False when something is missing; the player was told.</returns>
    public static bool Begin(SeasonEdition season, DGameKeyValue? outfit, int body = 0)
    {
        var save = Save;
        var start = new ModeStart((STATION_TYPE)season.Mode, season.Hub);
        if (save.RunData.QuestActivityGameTimes == 0)
            start = start with { Keys = 0 };
        if (!start.Begin())
            return false;
        if (outfit is not null)
            save.SetSaiJiFashionInfo(outfit.Key, outfit.Value, body);
        return true;
    }
}
