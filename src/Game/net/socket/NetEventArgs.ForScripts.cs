/*
 * Reads back by position what the matching setters stored; the next event may overwrite it, so
 * read it inside the handler.
 */
namespace ClientNet.Network;

public sealed partial class NetEventArgs
{
    public void ConnectResultEvent_SetArgs(out bool IsSuccess) => IsSuccess = values[0].AVBool;

    public void RecvErrorPacketEvent_GetArgs(out ushort pack_id, out uint pack_size)
    {
        pack_id = values[0].AVUshort;
        pack_size = values[1].AVUInt;
    }

    public void SendPacketEvent_GetArgs(out ushort pack_id) => pack_id = values[0].AVUshort;
}
