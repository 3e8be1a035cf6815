namespace Game.Save;

/// <summary>What has begun where the player cannot see it from the middle of the island.</summary>
public sealed partial class Badges
{
    /// <summary>The season that is open for a player whose square stands; null for none.</summary>
    public SeasonEdition? SeasonNow => ShowsSeasons && save.Village.Has(Building.SeasonSquare) ? SeasonEdition.Now : null;

    /// <summary>The defence that is open for a player whose lookout stands; null for none.</summary>
    public DefenceEdition? DefenceNow => LocalSave.GameConfigValue(Tuning.HasNoDefence) != 1
        && save.Village.Has(Building.Lookout) && DefenceEdition.Now is { IsOpen: true } defence
        ? defence
        : null;
}
