using System.Buffers.Binary;

namespace LocalServer;

/// <summary>
/// Rewrites records of another version in the form of this program. Fields that a record lacks get the values of a new record, and fields
/// that this program doesn't know are left out.
/// </summary>
internal sealed class RecordRewriter(RecordForms storedForms, ProgramForms programForms)
{
    private readonly MemoryStream output = new();
    private byte[] data = [];
    private int position;

    /// <summary>Rewrites a record; null when it cannot be read in its old form, or when the new form doesn't fit the old one.</summary>
    public byte[]? Rewrite(string kind, byte[] record)
    {
        if (storedForms.ClassOf(kind) is not { } oldForm || programForms.ClassOf(kind) is not { } newForm
            || !storedForms.CanBecome(oldForm, programForms, newForm))
            return null;
        data = record;
        position = 0;
        output.SetLength(0);
        try
        {
            RewriteRecord(oldForm, newForm);
        }
        catch (EndOfStreamException)
        {
            return null;
        }

        return position == data.Length ? output.ToArray() : null;
    }

    private void RewriteRecord(string oldForm, string? newForm)
    {
        var older = storedForms.Classes[oldForm];
        var newer = newForm is null ? [] : programForms.Classes[newForm];
        var index = 0;
        // A record from before the first known form may lack its last fields.
        for (; index < older.Count && position < data.Length; index++)
            RewriteField(older[index], newer.ElementAtOrDefault(index), kept => programForms.BlankBytes(newForm!, index, kept));
        for (; index < newer.Count; index++)
            output.Write(programForms.BlankBytes(newForm!, index, 0));
    }

    /// <summary>Rewrites a field. Without a new form the field is skipped.</summary>
    /// <param name="blank">The bytes that a new record has in this field, from an item on.</param>
    private void RewriteField(RecordField oldForm, RecordField? newForm, Func<int, ReadOnlySpan<byte>> blank)
    {
        var count = oldForm.IsCounted ? (int)ReadNumber(RecordField.WidthOf(oldForm.Count)) : oldForm.MaxItems;
        var keptCount = Math.Min(count, newForm?.MaxItems ?? 0);
        if (newForm is { IsCounted: true })
            WriteNumber(keptCount, RecordField.WidthOf(newForm.Count));
        if (oldForm.Count == RecordField.Places)
        {
            // The bits that tell which places have items. The new form may have more places.
            var placeBits = ReadBytes(oldForm.HeadWidth - RecordField.WidthOf(oldForm.Count));
            if (newForm is not null)
                output.Write([.. placeBits, .. new byte[newForm.HeadWidth - oldForm.HeadWidth]]);
        }

        for (var i = 0; i < count; i++)
            RewriteItem(oldForm.Item, i < keptCount ? newForm!.Item : null);
        if (newForm is { IsCounted: false } && keptCount < newForm.MaxItems)
            output.Write(blank(keptCount));
    }

    private void RewriteItem(string oldForm, string? newForm)
    {
        if (storedForms.Classes.ContainsKey(oldForm))
        {
            RewriteRecord(oldForm, newForm);
            return;
        }

        var bytes = ReadBytes(RecordField.WidthOf(oldForm));
        if (newForm is not null)
            output.Write(bytes);
    }

    private long ReadNumber(int width)
    {
        Span<byte> wide = stackalloc byte[sizeof(long)];
        ReadBytes(width).CopyTo(wide);
        return BinaryPrimitives.ReadInt64LittleEndian(wide);
    }

    private void WriteNumber(long number, int width)
    {
        Span<byte> wide = stackalloc byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(wide, number);
        output.Write(wide[..width]);
    }

    private ReadOnlySpan<byte> ReadBytes(int count)
    {
        if (count > data.Length - position)
            throw new EndOfStreamException();
        position += count;
        return data.AsSpan(position - count, count);
    }
}
