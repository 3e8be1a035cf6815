using System.Text;

namespace ClientNet.Common.Collection;

/// <summary>
/// A text on the wire: its length (as wide as <typeparamref name="T"/>: byte, ushort or int), then at most a fixed number
/// of UTF-8 bytes. It keeps text and bytes, each made from the other when asked for.
/// </summary>
public sealed class FixedString<T>(int maxNum) : IWireList where T : unmanaged
{
    private readonly CountField countField = new(typeof(T), maxNum);
    private string? text = "";
    private byte[] bytes = [];
    private int length;

    /// <summary>As many bytes as the field holds.</summary>
    private int Sent => Math.Min(length, maxNum);

    public string GetString() => text ??= Encoding.UTF8.GetString(bytes, 0, length);

    /// <summary>What is longer than the field is cut on the wire, not here.</summary>
    public void SetString(string? value)
    {
        text = value ?? "";
        length = Encoding.UTF8.GetByteCount(text);
        MakeRoom(length);
        Encoding.UTF8.GetBytes(text, bytes);
    }

    public void CleanUp()
    {
        text = "";
        length = 0;
    }

    public void CopyFrom(FixedString<T> src)
    {
        text = src.text;
        length = src.length;
        MakeRoom(length);
        src.bytes.AsSpan(0, length).CopyTo(bytes);
    }

    Array IWireList.Places => new byte[maxNum];

    int IWireList.CountWidth => countField.Width;

    public uint GetPacketSize() => (uint)(countField.Width + Sent);

    /// <summary>A length that cannot be gives the empty text.</summary>
    public void Read(PacketStream stream)
    {
        CleanUp();
        var announced = countField.Read(stream);
        MakeRoom(announced);
        if (announced > 0 && stream.Read(bytes.AsSpan(0, announced)))
        {
            length = announced;
            text = null;
        }
    }

    public void Write(PacketStream stream)
    {
        countField.Write(stream, Sent);
        stream.Write(bytes.AsSpan(0, Sent));
    }

    private void MakeRoom(int count)
    {
        if (bytes.Length < count)
            bytes = new byte[Math.Max(count, Math.Min(maxNum, 2 * bytes.Length))];
    }
}
