using ClientNet.Common.Base;

namespace ClientNet.Network;

/// <summary>The events of a connection.</summary>
public enum NET_EVENT_LIST
{
    EV_LISTEN_ERROR,
    EV_NOT_ENOUGH_SYSTEM_SOCKET,
    EV_NOT_ENOUGH_SOCKET,
    EV_CONNECT_RESULT,
    EV_RECV_PACKET,

    /// <summary>The body of a packet does not end where it should.</summary>
    EV_RECV_ERROR_PACKET,
    EV_DISCONNECT,
    EV_CONNECTED,

    /// <summary>The head of a packet has an unknown id or too large a size.</summary>
    EV_PACKET_ID_ERROR,
    EV_PACKET_ID_INVALID,
    NET_EV_NUM,
}

/// <summary>
/// The arguments of an event. One object serves all events of a connection, so handlers copy what they want to keep.
/// </summary>
public sealed partial class NetEventArgs : Args
{
    public static int NET_EVENT_ARGS_NUM => 3;

    private readonly AutoVar[] values = new AutoVar[NET_EVENT_ARGS_NUM];
    private uint sockID = uint.MaxValue;

    public void CleanUp() => sockID = uint.MaxValue;

    public void ConnectResultEvent_SetArgs(bool isSuccess) => values[0] = new(isSuccess);

    public void DisconnectPakcetEvent_SetArgs(int reason, uint socketID)
    {
        values[0] = new(reason);
        sockID = socketID;
    }

    public void DisconnectPakcetEvent_GetArgs(out int reason, out uint socketID)
    {
        reason = values[0].AVInt;
        socketID = sockID;
    }

    public void RecvErrorPacketEvent_SetArgs(ushort packID, uint packSize)
    {
        values[0] = new(packID);
        values[1] = new(packSize);
    }

    public void SendPacketEvent_SetArgs(ushort packID) => values[0] = new(packID);
}
