namespace Game.Save;

/// <summary>The star levels of a season: its chapters again, with stronger monsters.</summary>
public sealed partial class LocalSave
{
    /// <summary>Whether the season of a mode has star levels, and the player has won all its chapters, which opens them.</summary>
    public bool IsCanOpenSaiJiStar(int mode) => SeasonEdition.Of(mode)?.HasStarLevels(LocalModelManager.Instance, RunData) == true;
}
