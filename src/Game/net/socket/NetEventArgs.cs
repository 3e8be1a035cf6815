using ClientNet.Common.Base;

namespace ClientNet.Network;

/// <summary>What a connection tells.</summary>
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

    /// <summary>The head of a packet names none that there is, or too large a one.</summary>
    EV_PACKET_ID_ERROR,
    EV_PACKET_ID_INVALID,
    NET_EV_NUM,
}

/// <summary>More about an event. One object serves all events of a connection: who wants to keep something copies it.</summary>
public sealed partial class NetEventArgs : Args
{
    public static int NET_EVENT_ARGS_NUM => 3;

    private readonly AutoVar[] m_List = new AutoVar[NET_EVENT_ARGS_NUM];
    private uint m_SockID = uint.MaxValue;

    public void CleanUp() => m_SockID = uint.MaxValue;

    public void ConnectResultEvent_SetArgs(bool IsSuccess) => m_List[0] = new(IsSuccess);

    public void DisconnectPakcetEvent_SetArgs(int reason, uint socket_id) => (m_List[0], m_SockID) = (new(reason), socket_id);

    public void DisconnectPakcetEvent_GetArgs(out int reason, out uint socket_id) => (reason, socket_id) = (m_List[0].AVInt, m_SockID);

    public void RecvErrorPacketEvent_SetArgs(ushort pack_id, uint pack_size) => (m_List[0], m_List[1]) = (new(pack_id), new(pack_size));

    public void SendPacketEvent_SetArgs(ushort pack_id) => m_List[0] = new(pack_id);
}
