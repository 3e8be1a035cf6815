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
        var oldFields = storedForms.Classes[oldForm];
        var newFields = newForm is null ? [] : programForms.Classes[newForm];
        var index = 0;
        // A record from before the first known form may lack its last fields.
        for (; index < oldFields.Count && position < data.Length; index++)
            RewriteField(oldFields[index], newFields.ElementAtOrDefault(index),
                firstItem => programForms.BlankBytes(newForm!, index, firstItem));
        for (; index < newFields.Count; index++)
            output.Write(programForms.BlankBytes(newForm!, index, firstItem: 0));
    }

    /// <summary>Rewrites a field. Without a new field the old one is skipped.</summary>
    /// <param name="blank">The bytes that a new record has in this field, from an item on.</param>
    private void RewriteField(RecordField oldField, RecordField? newField, Func<int, ReadOnlySpan<byte>> blank)
    {
        var count = oldField.IsCounted ? (int)ReadNumber(RecordField.WidthOf(oldField.Count)) : oldField.MaxItems;
        var keptCount = Math.Min(count, newField?.MaxItems ?? 0);
        if (newField is { IsCounted: true })
            WriteNumber(keptCount, RecordField.WidthOf(newField.Count));
        if (oldField.Count == RecordField.Places)
        {
            // The bits that tell which places have items. The new form may have more places.
            var placeBits = ReadBytes(oldField.HeadWidth - RecordField.WidthOf(oldField.Count));
            if (newField is not null)
                output.Write([.. placeBits, .. new byte[newField.HeadWidth - oldField.HeadWidth]]);
        }

        for (var i = 0; i < count; i++)
            RewriteItem(oldField.Item, i < keptCount ? newField!.Item : null);
        if (newField is { IsCounted: false } && keptCount < newField.MaxItems)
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
