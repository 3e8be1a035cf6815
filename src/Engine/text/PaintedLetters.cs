using System.Buffers.Binary;
using System.Numerics;

namespace Engine.Fonts;

/// <summary>
/// The characters of the game's texts, painted when the content is built: nobody waits for them when a window first opens.
/// Others, such as those of players' names, are painted when they are shown.
/// </summary>
internal sealed class PaintedLetters
{
    /// <summary>The bytes before each picture: the character's code, the width, the height and the four numbers of its box.</summary>
    private const int HeadSize = 28;

    private readonly Dictionary<int, LetterPicture> letters = [];

    public PaintedLetters() : this(Singletons.Get<ContentFolder>().TryFind("fonts", "letters", out var file) ? File.ReadAllBytes(file) : [])
    {
    }

    internal PaintedLetters(ReadOnlyMemory<byte> data)
    {
        // A file that was painted with another size or reach is of no use.
        if (data.Length < 8 || !data.Span[..8].SequenceEqual(MakeSignature()))
            return;
        data = data[8..];
        while (data.Length >= HeadSize)
        {
            var head = data.Span[..HeadSize];
            var width = ReadInt(head, 4);
            var height = ReadInt(head, 8);
            var box = new Vector4(ReadFloat(head, 12), ReadFloat(head, 16), ReadFloat(head, 20), ReadFloat(head, 24));
            if ((long)width * height > data.Length - HeadSize || width < 0 || height < 0)
                return;
            letters[ReadInt(head, 0)] = new(data.Slice(HeadSize, width * height), width, height, box);
            data = data[(HeadSize + width * height)..];
        }

        static int ReadInt(ReadOnlySpan<byte> head, int offset) => BinaryPrimitives.ReadInt32LittleEndian(head[offset..]);

        static float ReadFloat(ReadOnlySpan<byte> head, int offset) => BinaryPrimitives.ReadSingleLittleEndian(head[offset..]);
    }

    public bool Has(Glyph glyph) => letters.ContainsKey(glyph.Code);

    public LetterPicture Find(Glyph glyph) => letters.TryGetValue(glyph.Code, out var painted) ? painted : LetterPicture.Paint(glyph);

    /// <summary>Paints characters into a file.</summary>
    public static void Write(string file, FontBook fonts, IEnumerable<int> codes)
    {
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write(MakeSignature());
        var glyphs = codes.Select(fonts.Find).Where(static glyph => glyph.Font is not null).ToArray();
        foreach (var (glyph, picture) in glyphs.AsParallel().AsOrdered().Select(static glyph => (glyph, LetterPicture.Paint(glyph))))
        {
            writer.Write(glyph.Code);
            writer.Write(picture.Width);
            writer.Write(picture.Height);
            for (var i = 0; i < 4; i++)
                writer.Write(picture.Box[i]);
            writer.Write(picture.Field.Span);
        }
    }

    /// <summary>The beginning of the file: how its letters were painted.</summary>
    private static byte[] MakeSignature() => [.. BitConverter.GetBytes(LetterPicture.Size), .. BitConverter.GetBytes(LetterPicture.Reach)];
}
