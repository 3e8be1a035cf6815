/*
 * Fills the public fields of a record by reflection, going down through its members, so that
 * round-trip tests need no sample data for each class. Fill sets primitive fields directly and
 * passes other members to FillMember and FillList, which pick a way by type and come back to Fill
 * for nested records. Numbers come from one seeded source, so the same seed and field order give
 * the same content. Bools grows along the way and is read once Fill is done.
 */
using System.Collections;
using System.Reflection;
using ClientLogic.Data;

namespace Net.Tests;

/// <summary>Fills a record and all below it with chance, and counts the bools that will travel.</summary>
internal sealed class RecordFiller(ulong seed)
{
    private readonly Engine.RandomSource random = Seeded(seed);

    public int Bools { get; private set; }

    public void Fill(object record)
    {
        // A box is filled through its own methods instead of field by field, so that its slots and
        // counts stay in step.
        if (record is DItemBox box)
        {
            FillBox(box);
            return;
        }

        foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            // IsPrimitive covers bool and the number types. Other members are filled in place, so
            // they must be non-null objects; a struct would be changed only in its boxed copy.
            if (field.FieldType.IsPrimitive)
                field.SetValue(record, Plain(field));
            else
                FillMember(field.GetValue(record)!);
        }
    }

    private void FillMember(object member)
    {
        switch (member)
        {
            case CustomBitArray bits:
                FillBytes(bits.GetData());
                break;
            case CustomArrayByte bytes:
                FillBytes(bytes.GetBuf());
                break;
            case FixedString<byte> text:
                text.SetString($"é{Number(1000)}");
                break;
            case FixedString<ushort> text:
                text.SetString($"é{Number(1000)}");
                break;
            // Dictionaries are left as they are.
            case IDictionary:
                break;
            default:
                FillList(member);
                break;
        }
    }

    private void FillList(object member)
    {
        dynamic list = member;
        // Only the exact generic type matches. A class derived from one of these lists falls
        // through to Fill and is treated as a record.
        var kind = member.GetType().IsGenericType ? member.GetType().GetGenericTypeDefinition() : null;
        if (kind == typeof(CArray<>))
            FillValues(list.GetBuf());
        else if (kind == typeof(CArrayEx<>))
            foreach (var element in list.GetBuf())
                Fill(element);
        else if (kind == typeof(CustomArrayValue<>))
        {
            FillValues(list.ToArray());
            // Both ends can occur: 0 for an empty list and GetMaxNum for a full one.
            list.SetSize(Number(list.GetMaxNum() + 1));
        }
        else if (kind == typeof(CustomArray<>))
            for (int i = 0, num = Number(Math.Min(list.GetMaxNum(), 4) + 1); i < num; i++)
            {
                // The slot is passed to Update before its element is filled. At most four elements
                // are used, even where the list could hold more.
                list.Update(i, list[i]);
                Fill(list[i]);
            }
        else if (member is Array values)
            FillValues(values);
        else
            Fill(member);
    }

    private void FillBox(DItemBox box)
    {
        for (var i = 0; i < 3; i++)
        {
            var item = new DItem();
            Fill(item);
            // Each item keeps to its own slots: with 12 slots, item 1 can land on 1, 4, 7 or 10. A
            // box needs at least three slots, or Number would divide by zero.
            box.Update((uint)(Number(box.GetMaxNum() / 3) * 3 + i), item);
        }

        // An item that landed on another one does not travel.
        Bools -= 3 - box.GetValidNum();
        for (var i = 0; i < box.GetMaxNum(); i++)
        {
            box.SetLevel(i, Number(100));
            box.SetValidTime((uint)i, (uint)Number(100));
        }
    }

    /// <summary>
    /// Values stay small enough for the narrowest type they may meet: up to 126 for byte and sbyte,
    /// up to 29999 for the rest, which fits a short.
    /// </summary>
    private object Plain(FieldInfo field)
    {
        if (field.FieldType == typeof(bool))
        {
            // False counts too, since the gap between declared and written size does not depend on
            // the value.
            Bools++;
            return Number(2) == 1;
        }

        // A list of characters counts itself.
        return field.Name == "ValidNum"
            ? (byte)Number(9)
            : Convert.ChangeType(Number(field.FieldType == typeof(byte) || field.FieldType == typeof(sbyte) ? 127 : 30000),
                field.FieldType);
    }

    private void FillValues(Array values)
    {
        for (var i = 0; i < values.Length; i++)
            values.SetValue(Convert.ChangeType(Number(127), values.GetType().GetElementType()!), i);
    }

    private void FillBytes(byte[] bytes) => bytes.AsSpan().Fill((byte)random.Next());

    /// <summary>
    /// Gives 0 to below - 1; below must be positive.
    /// </summary>
    private int Number(int below) => (int)(random.Next() % (ulong)below);

    private static Engine.RandomSource Seeded(ulong seed)
    {
        var source = new Engine.RandomSource();
        source.Seed(seed);
        return source;
    }
}
