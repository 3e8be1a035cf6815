namespace Net.Tests;

/// <summary>A record with everything that can travel.</summary>
[DataRecord]
public sealed partial class Sample
{
    [Wire, Key] public ushort Id = ushort.MaxValue;
    [Wire] public bool IsNew = false;
    [Wire] public long Time = -1;
    [Wire] public readonly FixedString<byte> Name = new(5);
    [Wire] public readonly CustomArrayValue<int> Levels = new(4, typeof(ushort));
    [Wire] public float Share = 0.5f;
    [Wire] public readonly CArray<short> Slots = new(2, 7);
    [Wire] public DayOfWeek Day = DayOfWeek.Friday;

    public int Computed = -1;

    partial void OnCopied(Sample source) => Computed = -1;
}

[DataRecord]
public partial class SampleBase
{
    [Wire] public byte First = 1;
}

[DataRecord]
public sealed partial class SampleMore : SampleBase
{
    [Wire] public byte Second = 2;
}

[PacketBody]
public sealed partial class SampleList
{
    [Wire] public bool IsLast = true;
    [Wire] public readonly CustomArray<Sample> List = new(3);
    [Wire] public readonly CustomBitArray Flags = new(10);
    [Wire] public readonly CustomArrayByte Raw = new(4);
}

public sealed class WireTests
{
    private readonly PacketStream stream = new();
    private readonly byte[] buffer = new byte[256];

    private string Written(Action<PacketStream> write)
    {
        stream.Init(buffer, buffer.Length);
        write(stream);
        return Convert.ToHexString(buffer, 0, stream.GetWriteSize());
    }

    private PacketStream Over(string hex)
    {
        var bytes = Convert.FromHexString(hex);
        stream.Init(bytes, bytes.Length);
        return stream;
    }

    [Fact]
    public void A_record_writes_its_fields_in_order_and_reads_them_back()
    {
        var sample = new Sample { Id = 0x1234, IsNew = true, Time = -2, Day = DayOfWeek.Tuesday };
        sample.Name.SetString("é1");
        sample.Levels.Add(9);

        var hex = Written(sample.Write);

        Assert.Equal("341201FEFFFFFFFFFFFFFF" + "03C3A931" + "010009000000" + "0000003F" + "07000700" + "02000000", hex);
        // The declared size counts a bool as four bytes.
        Assert.Equal((uint)hex.Length / 2 + 3, sample.GetPacketSize());
        var read = new Sample();
        read.Read(Over(hex));
        Assert.Equal("é1", read.Name.GetString());
        Assert.Equal(hex, Written(read.Write));
        read.CleanUp();
        Assert.Equal(Written(new Sample().Write), Written(read.Write));
    }

    [Fact]
    public void A_copy_shares_nothing_and_forgets_what_was_computed()
    {
        var source = new Sample { Id = 5, Computed = 3 };
        source.Levels.Add(1);
        var copy = new Sample { Computed = 8 };
        copy.CopyFrom(source);
        source.Levels[0] = 2;

        Assert.Equal((5, -1, 1), (copy.Id, copy.Computed, copy.Levels[0]));
        Assert.True(copy.Equals(source) && copy.IsValid() && !new Sample().IsValid());
    }

    [Fact]
    public void A_record_can_continue_another()
    {
        var list = new CustomArray<SampleMore>(2);
        list.Add(new SampleMore { First = 7, Second = 8 });
        Assert.Equal("010708", Written(list.Write));
        Assert.Equal(3u, list.GetPacketSize());
        list[0].CleanUp();
        Assert.Equal("010102", Written(list.Write));
        // Without a key no place is free, whether it was used or not.
        Assert.Equal(2, list.GetValidNum());
    }

    [Fact]
    public void A_body_holds_records_flags_and_raw_bytes()
    {
        var list = new SampleList();
        list.List.Add(new Sample { Id = 1 });
        list.Flags[0] = list.Flags[9] = list.Flags[10] = true;
        list.Raw.SetString("abcdef");

        var hex = Written(list.Write);

        Assert.StartsWith("01" + "01" + "0100" + "00", hex);
        Assert.EndsWith("0102" + "61626364", hex);
        var read = new SampleList();
        read.Read(Over(hex));
        Assert.Equal("abcd", read.Raw.GetString());
        Assert.Equal(hex, Written(read.Write));
    }

    [Fact]
    public void Reading_past_the_end_takes_nothing_and_fails_until_the_next_start()
    {
        Over("01000000020000000304");
        Assert.Equal(1, stream.ReadInt());
        var kept = 7L;
        Assert.False(stream.Read(ref kept));
        Assert.Equal((7L, 4, (byte)255, (ushort)0, false),
            (kept, stream.GetReadSize(), stream.ReadByte(), stream.ReadUShort(), stream.IsSuccess()));
        Assert.False(stream.Write(Array.Empty<byte>()));
    }

    [Fact]
    public void A_write_that_does_not_fit_is_left_out_and_told()
    {
        stream.Init(new byte[6], 6);
        Assert.True(stream.Write(1));
        Assert.False(stream.Write(2));
        Assert.True(stream.Write((ushort)3));
        Assert.Equal((6, true, true), (stream.GetWriteSize(), stream.IsSuccess(), stream.HasOverflowed));
    }

    [Theory]
    [InlineData("00000000", 4, true)]
    [InlineData("FFFFFFFF61", 4, true)]
    [InlineData("64000000616263", 4, false)]
    public void A_text_without_sense_is_left_out(string hex, int consumed, bool sound)
    {
        var text = "old";
        Assert.False(Over(hex).ReadString(ref text));
        Assert.Equal(("old", consumed, sound), (text, stream.GetReadSize(), stream.IsSuccess()));
    }

    [Theory]
    [InlineData("05" + "01000000")]
    [InlineData("00" + "01000000")]
    public void A_count_that_cannot_be_leaves_the_list_empty(string hex)
    {
        var list = new CustomArrayValue<int>(4);
        list.Add(3);
        list.Read(Over(hex));
        Assert.Equal((0, 1), (list.GetSize(), stream.GetReadSize()));
    }

    [Fact]
    public void A_text_too_long_for_its_field_is_cut_on_the_wire()
    {
        var text = new FixedString<byte>(51);
        text.SetString(new string('é', 30));
        Assert.Equal("33" + string.Concat(Enumerable.Repeat("C3A9", 25)) + "C3", Written(text.Write));
        Assert.Equal(30, text.GetString().Length);

        var wider = new FixedString<byte>(60);
        wider.CopyFrom(text);
        Assert.Equal("3C" + string.Concat(Enumerable.Repeat("C3A9", 30)), Written(wider.Write));
    }

    [Fact]
    public void Removed_entries_leave_holes_that_are_filled_or_closed()
    {
        var values = new CustomArrayValue<int>(4);
        foreach (var value in (int[])[5, 6, 7])
            values.Add(value);
        values.Remove(6);
        Assert.Equal((3, 1), (values.GetSize(), values.Add(9)));

        var records = new CustomArray<Sample>(4);
        for (ushort id = 1; id <= 3; id++)
            records.Add(new Sample { Id = id });
        records.Remove(new Sample { Id = 2 });
        Assert.Equal((3, 2, 1, -1), (records.GetSize(), records.GetValidNum(), records.FindEmpty(), records.Find(new Sample())));
        records.Shrink();
        Assert.Equal((2, 3), (records.GetSize(), records[1].Id));
        Assert.False(records[2].IsValid());
    }

    [Fact]
    public void A_list_can_have_its_own_idea_of_equal_values()
    {
        var lastDigit = Comparer<int>.Create(static (x, y) => (x % 10).CompareTo(y % 10));
        var values = new CustomArrayValue<int>(3, typeof(ushort), lastDigit);
        var slots = new CArray<int>(2, lastDigit, -1);
        foreach (var value in (int[])[15, 26])
            Assert.Equal((values.GetSize(), slots.Add(value)), (values.Add(value), values.GetSize() - 1));
        Assert.Equal((0, 1, -1), (values.Find(5), slots.Find(6), values.Find(7)));
        Assert.True(slots.IsFull());
        values.Remove(105);
        Assert.Equal("0200" + "FFFFFFFF" + "1A000000", Written(values.Write));
    }

    [Fact]
    public void Flags_are_cleared_by_whole_bytes()
    {
        var flags = new CustomBitArray(32);
        flags.CleanUp(255);
        flags.CleanUp(9, 17);
        Assert.Equal((16, unchecked((int)0xFF0000FF), true, false), (flags.GetValidNum(), flags.ToInt(), flags.Get(32, true), flags[8]));
    }

    [Theory]
    [InlineData(" -2.5 ", -2.5f)]
    [InlineData("5-", -5f)]
    [InlineData("1,000.5", 1000.5f)]
    [InlineData("1e5", null)]
    [InlineData("0x10", null)]
    public void Numbers_in_tables_read_the_same_everywhere(string text, float? expected)
    {
        Assert.Equal(expected is not null, ValueHelper.ConvertFloat(text, out var value));
        Assert.Equal(expected ?? 0, value);
    }
}
