namespace ClientLogic.NetPacket;

/// <summary>
/// A packet with numbered arguments, each kept in 64 bits. Setting one also sends all before it. An argument that was not sent has
/// the value that it has in an empty packet. An index beyond the last argument reads 0.
/// </summary>
public abstract partial class ArgumentList
{
    protected abstract CustomArrayValue<long> Arguments { get; }

    public void SetArg(byte argIndex, int argValue) => Arguments.Set(argIndex, argValue);

    public void SetArg_INT64(byte argIndex, long argValue) => Arguments.Set(argIndex, argValue);

    public int GetArg(byte argIndex) => (int)Arguments[argIndex];

    public byte GetArg_BYTE(byte argIndex) => (byte)Arguments[argIndex];

    public long GetArg_INT64(byte argIndex) => Arguments[argIndex];
}
