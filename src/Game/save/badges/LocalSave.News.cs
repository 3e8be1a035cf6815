namespace Game.Save;

/// <summary>What has begun where the player cannot see it from the middle of the island.</summary>
public sealed partial class LocalSave
{
    /// <summary>The season that is open for a player whose square stands; null for none.</summary>
    public SeasonEdition? SeasonNow => ShowsSeasons && GetBuildIsOpen(Building.SeasonSquare) ? SeasonEdition.Now : null;

    /// <summary>The same for the defence, once the attackers are there.</summary>
    public DefenceEdition? DefenceNow => GameConfigValue(Tuning.HasNoDefence) != 1 && GetBuildIsOpen(Building.Lookout) && DefenceEdition.Now is { IsOpen: true } defence ? defence : null;
}
