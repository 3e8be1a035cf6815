using SkiaSharp;

namespace ContentBuild;

/// <summary>A picture for the atlases, and where it came to lie.</summary>
public sealed class Piece(SKBitmap picture)
{
    public SKBitmap Picture => picture;

    /// <summary>Page, x, y, width and height in pixels.</summary>
    public string Place { get; set; } = "";
}

/// <summary>Lays pictures on pages and writes these with their smaller forms, ready for the graphics card.</summary>
public static class Atlas
{
    /// <summary>The same numbers stand in Engine.Ui.Pages.</summary>
    private const int Size = 2048;
    private const int Levels = 3;

    /// <summary>Room around each picture, so that its smaller forms take nothing from its neighbours.</summary>
    private const int Edge = 4;

    public static void Write(IReadOnlyList<Piece> pieces, string folder)
    {
        var packer = new SkylinePacker(Size);
        var pages = new List<byte[]>();
        foreach (var piece in pieces.OrderByDescending(static p => p.Picture.Height).ThenByDescending(static p => p.Picture.Width))
        {
            var (width, height) = (piece.Picture.Width, piece.Picture.Height);
            // A full page has no neighbours and needs no room around it.
            var edge = Math.Min(Edge, (Size - Math.Max(width, height)) / 2);
            var (page, x, y) = packer.Add(Round(width + 2 * edge), Round(height + 2 * edge));
            while (pages.Count <= page)
                pages.Add(new byte[Size * Size * 4]);
            Copy(piece.Picture, pages[page], x + edge, y + edge, edge);
            piece.Place = $"{page},{x + edge},{y + edge},{width},{height}";
        }

        Parallel.For(0, pages.Count, i => Write(pages[i], Path.Combine(folder, $"page{i}.bin")));
    }

    /// <summary>Places are multiples of the coarsest pixel, so that every form is cut at the same lines.</summary>
    private static int Round(int length) => Math.Min(Size, (length + Edge - 1) / Edge * Edge);

    /// <summary>The edge of a picture goes on into the room around it.</summary>
    private static void Copy(SKBitmap from, byte[] page, int left, int top, int edge)
    {
        var source = from.GetPixelSpan();
        for (var y = -edge; y < from.Height + edge; y++)
            for (var x = -edge; x < from.Width + edge; x++)
            {
                var at = (Math.Clamp(y, 0, from.Height - 1) * from.Width + Math.Clamp(x, 0, from.Width - 1)) * 4;
                source.Slice(at, 4).CopyTo(page.AsSpan(((top + y) * Size + left + x) * 4));
            }
    }

    private static void Write(byte[] pixels, string file)
    {
        using var stream = File.Create(file);
        for (var (level, size) = (0, Size); level < Levels; level++, size /= 2)
        {
            stream.Write(pixels);
            pixels = Half(pixels, size);
        }
    }

    private static byte[] Half(byte[] pixels, int size)
    {
        var half = new byte[pixels.Length / 4];
        for (var y = 0; y < size / 2; y++)
            for (var x = 0; x < size / 2; x++)
                for (var part = 0; part < 4; part++)
                {
                    var at = (y * 2 * size + x * 2) * 4 + part;
                    half[(y * size / 2 + x) * 4 + part] = (byte)((pixels[at] + pixels[at + 4] + pixels[at + size * 4] + pixels[at + size * 4 + 4] + 2) / 4);
                }

        return half;
    }
}
