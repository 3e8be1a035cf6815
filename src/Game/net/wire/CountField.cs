/*
 * Reads and writes the number of items before a list, in a width chosen by type: 1 byte for null
 * or byte, 2 for ushort, 4 for any other. The constructor refuses a max that does not fit, so the
 * casts in Write keep every count from 0 to max whole.
 */
namespace ClientNet.Common.Collection;

/// <summary>The count before a list: 1, 2 or 4 bytes wide.</summary>
internal readonly struct CountField
{
    private readonly int max;

    public int Width { get; }

    public CountField(Type? type, int max)
    {
        this.max = max;
        Width = 4;
        if (type is null || type == typeof(byte))
            Width = 1;
        else if (type == typeof(ushort))
            Width = 2;
        // 300 >> 8 is 1, so one byte is too narrow; 255 >> 8 is 0 and fits.
        var isTooNarrow = Width < 4 && max >> (8 * Width) != 0;
        if (isTooNarrow)
            throw new ArgumentException($"A field of {max} needs a wider count: ushort or int.");
    }

    /// <summary>Reads a count. One that exceeds the capacity of the list counts as 0.</summary>
    public int Read(PacketStream stream)
    {
        int count;
        if (Width == 1)
        {
            byte narrow = 0;
            stream.Read(ref narrow);
            count = narrow;
        }
        else if (Width == 2)
        {
            count = stream.ReadUShort();
        }
        else
        {
            count = 0;
            stream.Read(ref count);
        }

        // As a uint, a negative count also exceeds max and becomes 0.
        return (uint)count <= (uint)max ? count : 0;
    }

    public void Write(PacketStream stream, int count)
    {
        if (Width == 1)
            stream.Write((byte)count);
        else if (Width == 2)
            stream.Write((ushort)count);
        else
            stream.Write(count);
    }
}
