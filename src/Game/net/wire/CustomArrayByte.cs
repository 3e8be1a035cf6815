using System.Text;

namespace ClientNet.Common.Collection;

/// <summary>A fixed number of bytes: a text in UTF-8 with zeros after it, or anything else.</summary>
public sealed partial class CustomArrayByte(int maxNum) : IWireList
{
    private readonly byte[] list = new byte[maxNum];

    Array IWireList.AllSlots => list;

    int IWireList.CountBytes => 0;

    public byte[] GetBuf() => list;

    /// <summary>Stores a text. One that is longer than the field is cut off.</summary>
    public void SetString(string? value)
    {
        CleanUp();
        CopyFrom(Encoding.UTF8.GetBytes(value ?? ""));
    }

    public string GetString()
    {
        var length = list.AsSpan().LastIndexOfAnyExcept((byte)0) + 1;
        var text = Encoding.UTF8.GetString(list, 0, length);
        return length == list.Length ? text.Trim('\0') : text;
    }

    public void CleanUp() => list.AsSpan().Clear();

    public void CopyFrom(CustomArrayByte source) => source.list.CopyTo(list, 0);

    /// <summary>Copies bytes to the start. Those behind them keep their values.</summary>
    public void CopyFrom(byte[] source) => source.AsSpan(0, Math.Min(source.Length, list.Length)).CopyTo(list);

    public uint GetPacketSize() => (uint)list.Length;

    public void Read(PacketStream stream) => stream.Read(list.AsSpan());

    public void Write(PacketStream stream) => stream.Write(list.AsSpan());
}
