namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>When the last stage was won, in seconds of the server.</summary>
    public int GameEndTime { get; set; }

    // LATER: what seasons add to a run
    public bool IsSeasonRotaryTableOpen() => false;

    public bool IsOpenSaiJiNewSkill() => false;
}
