using System.Text;

namespace ClientNet.Network;

/// <summary>Texts with their length in UTF-8 bytes before them. Packets carry theirs in the wire containers.</summary>
public sealed partial class PacketStream
{
    public bool WriteString(string value) => WriteText(value, int.MaxValue, n => Write(n));

    /// <summary>At most 255 bytes.</summary>
    public bool WriteByteString(string value) => WriteText(value, byte.MaxValue, n => Write((byte)n));

    /// <summary>At most 65,535 bytes.</summary>
    public bool WriteUShortString(string value) => WriteText(value, ushort.MaxValue, n => Write((ushort)n));

    /// <summary>False, with the text unchanged, when there is none.</summary>
    public bool ReadString(ref string value)
    {
        var length = 0;
        return Read(ref length) && ReadText(length, ref value);
    }

    public bool ReadByteString(ref string value)
    {
        byte length = 0;
        return Read(ref length) && ReadText(length, ref value);
    }

    public bool ReadUShortString(ref string value)
    {
        ushort length = 0;
        return Read(ref length) && ReadText(length, ref value);
    }

    private bool WriteText(string value, int max, Func<int, bool> writeLength)
    {
        var bytes = Encoding.UTF8.GetBytes(value);
        var length = Math.Min(bytes.Length, max);
        return writeLength(length) && Write(bytes.AsSpan(0, length));
    }

    private bool ReadText(int length, ref string value)
    {
        if (length < 1 || !HasLeft(length))
            return false;
        value = Encoding.UTF8.GetString(buffer, readAt, length);
        readAt += length;
        return true;
    }
}
