namespace ClientNet.Network;

public sealed partial class PacketParseBuffer
{
    public bool IsEmpty() => TotalLen == 0;

    /// <summary>Takes all bytes or none.</summary>
    public bool Write(ReadOnlySpan<byte> input)
    {
        if (!input.TryCopyTo(Bytes.AsSpan(TotalLen)))
            return false;
        TotalLen += input.Length;
        return true;
    }

    /// <summary>Puts bytes before all that is in it; what has been dealt with counts as new.</summary>
    public void InsertBuf(ReadOnlySpan<byte> buf)
    {
        var stored = Bytes[..TotalLen];
        CleanUp();
        Write(buf);
        Write(stored);
    }
}
