namespace ClientNet.Common.Collection;

/// <summary>A record that can be sent, also as a part of a list.</summary>
public interface ICustomArray
{
    void CleanUp();

    /// <summary>Takes over the fields of another record. One of another class changes nothing.</summary>
    void CopyFrom(ICustomArray source);

    uint GetPacketSize();

    void Read(PacketStream stream);

    void Write(PacketStream stream);

    /// <summary>Whether two records would be sent as the same bytes.</summary>
    static bool AreSame(ICustomArray? a, ICustomArray? b)
    {
        if (ReferenceEquals(a, b))
            return true;
        return a is not null && b is not null && ToBytes(a).AsSpan().SequenceEqual(ToBytes(b));
    }

    private static byte[] ToBytes(ICustomArray record)
    {
        var bytes = new byte[record.GetPacketSize()];
        var stream = new PacketStream();
        stream.Init(bytes, bytes.Length);
        record.Write(stream);
        return bytes;
    }
}
