using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Where an object comes from and where it goes.</summary>
public sealed class MovingInfo
{
    /// <summary>When the object set out.</summary>
    public uint StartTick { get; set; }

    public POS SrcPos { get; } = new();

    public POS DestPos { get; } = new();

    [ForScripts]
    public bool IsValid() => DestPos.IsValid();

    public void CleanUp()
    {
        StartTick = 0;
        SrcPos.CleanUp();
        DestPos.CleanUp();
    }
}
