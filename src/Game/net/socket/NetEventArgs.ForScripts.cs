namespace ClientNet.Network;

public sealed partial class NetEventArgs
{
    public void ConnectResultEvent_SetArgs(out bool IsSuccess) => IsSuccess = m_List[0].AVBool;

    public void RecvErrorPacketEvent_GetArgs(out ushort pack_id, out uint pack_size) => (pack_id, pack_size) = (m_List[0].AVUshort, m_List[1].AVUInt);

    public void SendPacketEvent_GetArgs(out ushort pack_id) => pack_id = m_List[0].AVUshort;
}
