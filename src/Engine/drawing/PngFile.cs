using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine.Drawing;

/// <summary>Writes PNG files. It is made to be quick, so the files are larger than they could be.</summary>
public static class PngFile
{
    /// <param name="pixels">Four bytes each, from the lowest row up.</param>
    public static void Write(Stream file, ReadOnlySpan<byte> pixels, int width, int height)
    {
        file.Write([0x89, .. "PNG\r\n"u8, 0x1a, (byte)'\n']);
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        // Eight bits for each of red, green, blue and alpha.
        head[8] = 8;
        head[9] = 6;
        WriteChunk(file, "IHDR"u8, head);
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            for (var row = height - 1; row >= 0; row--)
            {
                // No filter: the row follows as it is.
                zip.WriteByte(0);
                zip.Write(pixels.Slice(row * width * 4, width * 4));
            }

        WriteChunk(file, "IDAT"u8, packed.GetBuffer().AsSpan(0, (int)packed.Length));
        WriteChunk(file, "IEND"u8, []);
    }

    /// <summary>Writes one part of the file: its length, its kind, the data, and a checksum of kind and data.</summary>
    private static void WriteChunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, Crc32.Of(data, Crc32.Of(kind)));
        file.Write(number);
    }
}
