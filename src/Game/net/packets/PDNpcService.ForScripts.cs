/*
 * Forwards the script names to the class's own argument accessors with the same index; GetArg_uint
 * instead casts the result of the general GetArg.
 */
namespace ClientLogic.NetPacket;

public partial class PDNpcService
{
    // The names that services have for them.

    public void SetArg_Byte(byte index, byte value) => SetArg_BYTE(index, value);

    public void SetArg_Long(byte index, long value) => SetArg_INT64(index, value);

    public byte GetArg_Byte(byte index) => GetArg_BYTE(index);

    public long GetArg_Long(byte index) => GetArg_INT64(index);

    public uint GetArg_uint(byte index) => (uint)GetArg(index);
}
