namespace ClientLogic.NetPacket;

public abstract partial class ArgumentList
{
    public void SetArg_BYTE(byte arg_idx, byte arg_val) => Arguments.Set(arg_idx, arg_val);

    public void SetArg_Short(byte arg_idx, short arg_val) => Arguments.Set(arg_idx, arg_val);

    public short GetArg_Short(byte arg_idx) => (short)Arguments[arg_idx];
}
