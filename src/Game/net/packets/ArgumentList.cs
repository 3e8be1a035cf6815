namespace ClientLogic.NetPacket;

/// <summary>
/// A packet with numbered arguments, each kept in 64 bits. Setting one also sends those before it; an argument that is
/// not there reads as the packet clears it, one beyond the last possible as 0.
/// </summary>
public abstract partial class ArgumentList
{
    protected abstract CustomArrayValue<long> Arguments { get; }

    public void SetArg(byte arg_idx, int arg_val) => Arguments.Set(arg_idx, arg_val);

    public void SetArg_INT64(byte arg_idx, long arg_val) => Arguments.Set(arg_idx, arg_val);

    public int GetArg(byte arg_idx) => (int)Arguments[arg_idx];

    public byte GetArg_BYTE(byte arg_idx) => (byte)Arguments[arg_idx];

    public long GetArg_INT64(byte arg_idx) => Arguments[arg_idx];
}
