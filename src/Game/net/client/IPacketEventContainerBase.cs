namespace ClientNet.Network;

/// <summary>Leads packets to who deals with them.</summary>
public abstract class IPacketEventContainerBase
{
    /// <summary>The answer for a packet that nobody deals with.</summary>
    public const int NoHandler = 1;

    /// <summary>Where a table names its handlers. It is called once, when the table is put into another.</summary>
    protected virtual void RegisterPacketEventList()
    {
    }

    public virtual void RegisterChildPacketEvents(IPacketEventContainerBase? pChild) => pChild?.RegisterPacketEventList();

    public abstract int DefaultHandler(uint eventID, Packet? pack);

    public abstract bool HasHandler(uint eventID);

    public abstract int DoEvent(uint eventID, Packet? pack, Args? args);

    /// <summary>The table's own handlers deal with ids from the least to before the most.</summary>
    public abstract uint GetMinPEID();

    public abstract uint GetMaxPEID();
}
