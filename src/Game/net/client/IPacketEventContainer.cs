using ClientLogic.NetPacket;

namespace ClientNet.Network;

/// <summary>A table that leads each kind of packet to who deals with it. Tables can stand in others.</summary>
public abstract class IPacketEventContainer
{
    private readonly Route[] routes = new Route[NetDefine.MAX_PACKET_ID];

    private readonly record struct Route(Action<Packet>? Handler, bool IsChild);

    /// <summary>Where a table names its handlers. It is called once, when the table is put into another.</summary>
    protected virtual void RegisterPacketEventList()
    {
    }

    /// <summary>Of two handlers for one packet the first counts; one for the table itself goes before that of a child so far.</summary>
    protected void RegisterPacketEvent<T>(GAME_PACKET_LIST event_id, Action<T> func) where T : IPacket
    {
        ref var route = ref routes[(int)event_id];
        if (route.Handler is null || route.IsChild)
            route = new(packet => func((T)packet.Data), false);
    }

    /// <summary>Takes over what the child deals with, except for what an earlier child does.</summary>
    public void RegisterChildPacketEvents(IPacketEventContainer child)
    {
        child.RegisterPacketEventList();
        for (var id = 0; id < routes.Length; id++)
            if (child.routes[id] is { Handler: { } handler, IsChild: false } && !routes[id].IsChild)
                routes[id] = new(handler, true);
    }

    public bool HasHandler(ushort event_id) => event_id < routes.Length && routes[event_id].Handler is not null;

    /// <summary>False when nobody deals with the packet.</summary>
    public bool DoEvent(Packet pack)
    {
        if (!HasHandler(pack.PacketID))
            return false;
        routes[pack.PacketID].Handler!(pack);
        return true;
    }
}
