using ClientLogic.NetPacket;

namespace ClientNet.Network;

/// <summary>A table that leads each kind of packet to who deals with it. Tables can stand in others.</summary>
public abstract class IPacketEventContainer(int maxEventNum = NetDefine.MAX_PACKET_ID) : IPacketEventContainerBase
{
    private readonly Route[] routes = new Route[maxEventNum];
    private uint minEventID = (uint)maxEventNum;
    private uint maxEventID;

    private readonly record struct Route(PacketEventHandler? Handler, bool IsChild);

    public override uint GetMinPEID() => minEventID;

    public override uint GetMaxPEID() => maxEventID;

    /// <summary>Of two handlers for one packet the first counts; one for the table itself goes before that of a child so far.</summary>
    public bool RegisterPacketEvent(uint eventID, PacketEventHandler func)
    {
        if (eventID >= routes.Length)
            return false;
        ref var route = ref routes[eventID];
        if (route.Handler is null || route.IsChild)
            route = new(func, false);
        minEventID = Math.Min(minEventID, eventID);
        maxEventID = Math.Max(maxEventID, eventID + 1);
        return true;
    }

    /// <summary>Registers a handler that needs no more than the body.</summary>
    protected void RegisterPacketEvent<T>(GAME_PACKET_LIST eventID, Action<T> func) where T : IPacket
    {
        RegisterPacketEvent((uint)eventID, (_, packet, _) =>
        {
            func((T)packet!.Data);
            return 0;
        });
    }

    /// <summary>Takes over what the child deals with itself, except for what an earlier child does.</summary>
    public override void RegisterChildPacketEvents(IPacketEventContainerBase? child)
    {
        base.RegisterChildPacketEvents(child);
        if (child is null)
            return;
        for (var id = child.GetMinPEID(); id < Math.Min(child.GetMaxPEID(), routes.Length); id++)
            if (child.HasHandler(id) && !routes[id].IsChild)
                routes[id] = new(child.DoEvent, true);
    }

    public override int DefaultHandler(uint eventID, Packet? pack) => 0;

    public override bool HasHandler(uint eventID) => eventID < routes.Length && routes[eventID].Handler is not null;

    public override int DoEvent(uint eventID, Packet? pack, Args? args) =>
        HasHandler(eventID) ? routes[eventID].Handler!(eventID, pack, args) : NoHandler;
}
