namespace ClientNet.Network;

/// <summary>Passes packets to their handlers.</summary>
public abstract class IPacketEventContainerBase
{
    /// <summary>The answer for a packet without a handler.</summary>
    public const int NoHandler = 1;

    public virtual void RegisterChildPacketEvents(IPacketEventContainerBase? child) => child?.RegisterPacketEventList();

    public abstract int DefaultHandler(uint eventID, Packet? packet);

    public abstract bool HasHandler(uint eventID);

    public abstract int DoEvent(uint eventID, Packet? packet, Args? args);

    /// <summary>The lowest packet id that has a handler.</summary>
    public abstract uint GetMinPEID();

    /// <summary>The number after the highest packet id that has a handler.</summary>
    public abstract uint GetMaxPEID();

    /// <summary>Registers the handlers of a table. It is called once, when another table takes them over.</summary>
    protected virtual void RegisterPacketEventList()
    {
    }
}
