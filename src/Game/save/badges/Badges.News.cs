namespace Game.Save;

/// <summary>The season and the defence of the tribe that are on now, for players who have their buildings.</summary>
public sealed partial class Badges
{
    /// <summary>The season that is open now; null for none, or while the player has no season square.</summary>
    public SeasonEdition? SeasonNow => ShowsSeasons && save.Village.Has(Building.SeasonSquare) ? SeasonEdition.Now : null;

    /// <summary>The defence that is open now; null for none, or while the player has no lookout.</summary>
    public DefenceEdition? DefenceNow
    {
        get
        {
            if (LocalSave.GameConfigValue(Tuning.HasNoDefence) == 1 || !save.Village.Has(Building.Lookout))
                return null;
            return DefenceEdition.Now is { IsOpen: true } defence ? defence : null;
        }
    }
}
