using System.Text;

namespace ClientNet.Common.Collection;

/// <summary>
/// A text that is sent as its length (as wide as <typeparamref name="T"/>: byte, ushort or int) and at most a fixed number of UTF-8
/// bytes. Received bytes are only turned into a text when the text is read.
/// </summary>
public sealed class FixedString<T>(int maxNum) : IWireList where T : unmanaged
{
    private readonly CountField countField = new(typeof(T), maxNum);
    private string? text = "";
    private byte[] bytes = [];
    private int length;

    /// <summary>How many of the bytes are sent: a longer text is cut off.</summary>
    private int SentLength => Math.Min(length, maxNum);

    Array IWireList.AllSlots => new byte[maxNum];

    int IWireList.CountBytes => countField.Width;

    public string GetString() => text ??= Encoding.UTF8.GetString(bytes, 0, length);

    /// <summary>Sets the text. One that is too long is cut off when it is sent, not here.</summary>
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

    public void CopyFrom(FixedString<T> source)
    {
        text = source.text;
        length = source.length;
        MakeRoom(length);
        source.bytes.AsSpan(0, length).CopyTo(bytes);
    }

    public uint GetPacketSize() => (uint)(countField.Width + SentLength);

    /// <summary>Reads the text. An impossible length gives an empty one.</summary>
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
        countField.Write(stream, SentLength);
        stream.Write(bytes.AsSpan(0, SentLength));
    }

    private void MakeRoom(int count)
    {
        if (bytes.Length < count)
            bytes = new byte[Math.Max(count, Math.Min(maxNum, 2 * bytes.Length))];
    }
}
