namespace ClientLogic.NetPacket;

/// <summary>
/// A packet with numbered arguments, each kept in 64 bits. Setting one also sends all before it. An argument that was not sent has
/// the value of an empty packet, one beyond the last possible is 0.
/// </summary>
public abstract partial class ArgumentList
{
    protected abstract CustomArrayValue<long> Arguments { get; }

    public void SetArg(byte argIdx, int argVal) => Arguments.Set(argIdx, argVal);

    public void SetArg_INT64(byte argIdx, long argVal) => Arguments.Set(argIdx, argVal);

    public int GetArg(byte argIdx) => (int)Arguments[argIdx];

    public byte GetArg_BYTE(byte argIdx) => (byte)Arguments[argIdx];

    public long GetArg_INT64(byte argIdx) => Arguments[argIdx];
}
