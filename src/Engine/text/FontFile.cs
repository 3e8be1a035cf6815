using System.Buffers.Binary;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine.Fonts;

/// <summary>
/// A font of the game. Its scale makes its letters as high as those of the others, its swell makes a light font bold and round.
/// </summary>
public sealed unsafe class FontFile
{
    private readonly stbtt_fontinfo fontInfo;

    public FontFile(string path, float scale, float swell)
    {
        Name = Path.GetFileNameWithoutExtension(path);
        Scale = scale;
        Swell = swell;
        var data = File.ReadAllBytes(path);
        fontInfo = (IsWhole(data) ? CreateFont(data, 0) : null) ?? throw new InvalidDataException("it is no whole TrueType font");
    }

    [ForScripts]
    public string Name { get; }

    public float Scale { get; }

    public float Swell { get; }

    /// <summary>The number of a character's shape, 0 when the font lacks it.</summary>
    public int IndexOf(int code) => stbtt_FindGlyphIndex(fontInfo, code);

    /// <summary>How far the pen goes on after a character, as a part of the text's size.</summary>
    public float Advance(int index)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(fontInfo, index, &advance, &bearing);
        return advance * stbtt_ScaleForMappingEmToPixels(fontInfo, 1) * Scale;
    }

    /// <summary>
    /// Paints a character at a size in pixels. Left and top say where the picture's upper left corner lies from the pen, y down.
    /// </summary>
    internal byte[] Paint(int index, float size, out int width, out int height, out int left, out int top)
    {
        var scale = stbtt_ScaleForMappingEmToPixels(fontInfo, size * Scale);
        int w = 0, h = 0, x = 0, y = 0;
        var pixels = stbtt_GetGlyphBitmap(fontInfo, scale, scale, index, &w, &h, &x, &y);
        width = w;
        height = h;
        left = x;
        top = y;
        if (pixels == null)
            return [];
        var copy = new ReadOnlySpan<byte>(pixels, w * h).ToArray();
        stbtt_FreeBitmap(pixels, null);
        return copy;
    }

    /// <summary>Whether all tables of a font lie inside its file: the library that reads them does not check that.</summary>
    private static bool IsWhole(ReadOnlySpan<byte> data)
    {
        if (data.Length < 12 || BinaryPrimitives.ReadUInt32BigEndian(data) != 0x00010000)
            return false;
        var tables = BinaryPrimitives.ReadUInt16BigEndian(data[4..]);
        if (data.Length < 12 + tables * 16)
            return false;
        for (var i = 0; i < tables; i++)
        {
            // The last eight bytes of an entry say where its table begins, and how long the table is.
            var entry = data[(12 + i * 16 + 8)..];
            long start = BinaryPrimitives.ReadUInt32BigEndian(entry);
            long length = BinaryPrimitives.ReadUInt32BigEndian(entry[4..]);
            if (start + length > data.Length)
                return false;
        }

        return true;
    }
}
