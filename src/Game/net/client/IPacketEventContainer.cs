using ClientLogic.NetPacket;

namespace ClientNet.Network;

/// <summary>A table with the handler of each kind of packet. It can take over the handlers of other tables, its children.</summary>
public abstract class IPacketEventContainer(int maxEventNum = NetDefine.MAX_PACKET_ID) : IPacketEventContainerBase
{
    private readonly Route[] routes = new Route[maxEventNum];
    private uint minEventID = (uint)maxEventNum;
    private uint maxEventID;

    private readonly record struct Route(PacketEventHandler? Handler, bool IsChild);

    public override uint GetMinPEID() => minEventID;

    public override uint GetMaxPEID() => maxEventID;

    /// <summary>Registers a handler of the table itself. It replaces the handler of a child, but no earlier one of its own.</summary>
    public bool RegisterPacketEvent(uint eventID, PacketEventHandler handler)
    {
        if (eventID >= routes.Length)
            return false;
        ref var route = ref routes[eventID];
        if (route.Handler is null || route.IsChild)
            route = new(handler, IsChild: false);
        minEventID = Math.Min(minEventID, eventID);
        maxEventID = Math.Max(maxEventID, eventID + 1);
        return true;
    }

    /// <summary>Takes over the handlers of a child, except for packets that an earlier child handles.</summary>
    public override void RegisterChildPacketEvents(IPacketEventContainerBase? child)
    {
        base.RegisterChildPacketEvents(child);
        if (child is null)
            return;
        for (var id = child.GetMinPEID(); id < Math.Min(child.GetMaxPEID(), routes.Length); id++)
            if (child.HasHandler(id) && !routes[id].IsChild)
                routes[id] = new(child.DoEvent, IsChild: true);
    }

    public override int DefaultHandler(uint eventID, Packet? packet) => 0;

    public override bool HasHandler(uint eventID) => eventID < routes.Length && routes[eventID].Handler is not null;

    public override int DoEvent(uint eventID, Packet? packet, Args? args) =>
        HasHandler(eventID) ? routes[eventID].Handler!(eventID, packet, args) : NoHandler;

    /// <summary>Registers a handler that needs no more than the body.</summary>
    protected void RegisterPacketEvent<T>(GAME_PACKET_LIST eventID, Action<T> handler) where T : IPacket
    {
        RegisterPacketEvent((uint)eventID, (_, packet, _) =>
        {
            handler((T)packet!.Data);
            return 0;
        });
    }
}
