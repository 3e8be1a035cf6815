using System.Buffers.Binary;

namespace LocalServer;

/// <summary>
/// Writes the records of another version in the form of this program: what they
/// lack is as in a new record, what this program does not know is left out.
/// </summary>
internal sealed class RecordRewriter(RecordForms old, ProgramForms now)
{
    private readonly MemoryStream made = new();
    private byte[] data = [];
    private int position;

    /// <summary>Null when the record cannot be read in its form, or has nothing to do with that of now.</summary>
    public byte[]? Rewrite(string kind, byte[] record)
    {
        if (old.ClassOf(kind) is not { } had || now.ClassOf(kind) is not { } has || !old.CanBecome(had, now, has))
            return null;
        data = record;
        position = 0;
        made.SetLength(0);
        try
        {
            Record(had, has);
        }
        catch (EndOfStreamException)
        {
            return null;
        }

        return position == data.Length ? made.ToArray() : null;
    }

    private void Record(string had, string? has)
    {
        var older = old.Classes[had];
        var newer = has is null ? [] : now.Classes[has];
        var index = 0;
        // Versions before the first form may have ended sooner.
        for (; index < older.Count && position < data.Length; index++)
            Field(older[index], newer.ElementAtOrDefault(index), kept => now.Blank(has!, index, kept));
        for (; index < newer.Count; index++)
            made.Write(now.Blank(has!, index, 0));
    }

    /// <param name="blank">What a new record has there from one of its items on.</param>
    private void Field(RecordField had, RecordField? has, Func<int, ReadOnlySpan<byte>> blank)
    {
        var count = had.IsCounted ? (int)Number(RecordField.WidthOf(had.Count)) : had.Most;
        var kept = Math.Min(count, has?.Most ?? 0);
        if (has is { IsCounted: true })
            Put(kept, RecordField.WidthOf(has.Count));
        if (had.Count == RecordField.Places)
        {
            var taken = Take(had.HeadWidth - RecordField.WidthOf(had.Count));
            if (has is not null)
                made.Write([.. taken, .. new byte[has.HeadWidth - had.HeadWidth]]);
        }

        for (var i = 0; i < count; i++)
            Item(had.Item, i < kept ? has!.Item : null);
        if (has is { IsCounted: false } && kept < has.Most)
            made.Write(blank(kept));
    }

    private void Item(string had, string? has)
    {
        if (old.Classes.ContainsKey(had))
        {
            Record(had, has);
            return;
        }

        var number = Take(RecordField.WidthOf(had));
        if (has is not null)
            made.Write(number);
    }

    private long Number(int width)
    {
        Span<byte> wide = stackalloc byte[sizeof(long)];
        Take(width).CopyTo(wide);
        return BinaryPrimitives.ReadInt64LittleEndian(wide);
    }

    private void Put(long number, int width)
    {
        Span<byte> wide = stackalloc byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(wide, number);
        made.Write(wide[..width]);
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count > data.Length - position)
            throw new EndOfStreamException();
        position += count;
        return data.AsSpan(position - count, count);
    }
}
