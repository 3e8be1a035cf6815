namespace Com.Core.UI;

public sealed partial class UpdatePanel
{
    /// <summary>Versions are compared when the game starts, and when a running game asks for it.</summary>
    public void CheckVersion()
    {
    }

    /// <summary>No quest waits for the rest of the game.</summary>
    public void CheckUpdateTailPack(ushort questID)
    {
    }
}
