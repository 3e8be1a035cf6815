using ClientLogic.NetPacket;

namespace ClientNet.Network;

/// <summary>A table that leads each kind of packet to who deals with it. Tables can stand in others.</summary>
public abstract class IPacketEventContainer(int max_event_num = NetDefine.MAX_PACKET_ID) : IPacketEventContainerBase
{
    private readonly Route[] routes = new Route[max_event_num];
    private uint m_MinEventID = (uint)max_event_num;
    private uint m_MaxEventID;

    private readonly record struct Route(PacketEventHandler? Handler, bool IsChild);

    public override uint GetMinPEID() => m_MinEventID;

    public override uint GetMaxPEID() => m_MaxEventID;

    /// <summary>Of two handlers for one packet the first counts; one for the table itself goes before that of a child so far.</summary>
    public bool RegisterPacketEvent(uint event_id, PacketEventHandler func)
    {
        if (event_id >= routes.Length)
            return false;
        ref var route = ref routes[event_id];
        if (route.Handler is null || route.IsChild)
            route = new(func, false);
        (m_MinEventID, m_MaxEventID) = (Math.Min(m_MinEventID, event_id), Math.Max(m_MaxEventID, event_id + 1));
        return true;
    }

    /// <summary>The same for a handler that needs no more than the body.</summary>
    protected void RegisterPacketEvent<T>(GAME_PACKET_LIST event_id, Action<T> func) where T : IPacket => RegisterPacketEvent((uint)event_id, (_, packet, _) =>
    {
        func((T)packet!.Data);
        return 0;
    });

    /// <summary>Takes over what the child deals with itself, except for what an earlier child does.</summary>
    public override void RegisterChildPacketEvents(IPacketEventContainerBase? child)
    {
        base.RegisterChildPacketEvents(child);
        for (var id = child?.GetMinPEID() ?? uint.MaxValue; id < Math.Min(child?.GetMaxPEID() ?? 0, routes.Length); id++)
            if (child!.HasHandler(id) && !routes[id].IsChild)
                routes[id] = new(child.DoEvent, true);
    }

    public override int DefaultHandler(uint event_id, Packet? pack) => 0;

    public override bool HasHandler(uint event_id) => event_id < routes.Length && routes[event_id].Handler is not null;

    public override int DoEvent(uint event_id, Packet? pack, Args? args) => HasHandler(event_id) ? routes[event_id].Handler!(event_id, pack, args) : NoHandler;
}
