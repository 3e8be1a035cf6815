namespace Game.Save;

/// <summary>Something that the device keeps between two runs of the game.</summary>
public abstract class LocalSaveBase
{
    /// <summary>Call it after each change that must outlive the game.</summary>
    public void Refresh() => OnRefresh();

    /// <summary>Most records live in the one save file, which is written soon after.</summary>
    protected virtual void OnRefresh() => FileUtils.WriteXml("localsave.txt", this);
}
