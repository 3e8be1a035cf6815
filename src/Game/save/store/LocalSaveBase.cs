namespace Game.Save;

/// <summary>A record that the device keeps between two runs of the game.</summary>
public abstract class LocalSaveBase
{
    /// <summary>Has the record written. Call it after each change that must be kept.</summary>
    public void Refresh() => OnRefresh();

    /// <summary>Writes the record. Most records are a part of the one save file.</summary>
    protected virtual void OnRefresh() => FileUtils.WriteXml("localsave.txt", this);
}
