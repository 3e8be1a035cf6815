using ClientNet.Common.Base;
using static ClientNet.Common.ValueHelper;

namespace Net.Tests;

public sealed class ValueHelperTests
{
    private record struct Place(uint Index, byte Box);

    private record struct Wide(byte Kind, long Id, bool IsNew);

    [Fact]
    public void Values_become_others_without_a_check_or_with_one()
    {
        Assert.Equal((44, -1, 1, 0x00020007u), (INT64_TO_BYTE(300), INT_TO_SHORT(65535), UINT64_TO_INT(4294967297), ToMaskUint(7, 2)));
        Assert.Equal((4294967295L, -1, 65535), (new AutoVar(-1).AVLong, new AutoVar(-1).AVInt, new AutoVar((short)-1).AVInt));
        Assert.Equal((9, 200, (ushort)7), (GetValue(null, 9), GetValue("200", 0), GetValue(7L, (ushort)0)));
        Assert.Throws<OverflowException>(() => GetValue<byte>(300, 0));
        Assert.Equal((1.5f, 7u, (byte)3), (new AutoVar(1.5f).AVFloat, new AutoVar(7).Var(0u), new AutoVar(7).Var((byte)3)));
        FloatToInt.FloatToIntHelper.DoInt = 0x3F800000;
        Assert.Equal(1f, FloatToInt.FloatToIntHelper.DoFloat);
        Assert.Throws<KeyNotFoundException>(() => INVALID_ID_LIST[typeof(double)]);
    }

    [Fact]
    public void Bytes_hold_whole_values_or_none()
    {
        Assert.Equal((0u, 0u, 0x04030201u, 0ul), (ToUInt([1, 2, 3]), ToUInt(null), ToUInt([1, 2, 3, 4]), ToULong([1, 2, 3, 4])));
        Assert.Equal([-1, 1], BytesTo<short>([0xFF, 0xFF, 1, 0])!);
        Assert.Equal([0xFF, 0xFF, 1, 0], ToBytes<short>([-1, 1]));
        Assert.Equal((null, null, null), (BytesTo<short>([1, 2, 3]), BytesToUints(new byte[6]), BytesToInts([])));

        var bytes = new byte[3];
        Assert.Throws<IndexOutOfRangeException>(() => UIntToByte(bytes, 0x04030201));
        Assert.Equal([1, 2, 3], bytes);
    }

    [Fact]
    public void Stretches_of_arrays_are_filled_and_compared()
    {
        var values = new int[10];
        Memset(values, 9, 5, 2);
        Memset(values, 8, 2, 5);
        Assert.Equal([0, 0, 9, 9, 9, 0, 0, 0, 0, 0], values);
        byte[] a = [1, 2, 3], b = [0, 2, 3];
        Assert.Equal((true, false, false, true),
            (Memcmp_Byte(a, 1, b, 1, 2), Memcmp_Byte(a, 1, b, 1, 3), Memcmp_Byte(a, 0, b, 0, 2), Memcmp_Byte(a, 0, b, 0, 0)));
    }

    [Fact]
    public void A_record_lies_in_memory_with_zeros_between_its_fields()
    {
        var first = GetObjectToByte(new Place(uint.MaxValue, 2), 0);
        Assert.Equal("FFFFFFFF02000000", Convert.ToHexString(first));
        Assert.Same(first, GetObjectToByte(new Place(1, 3), 0));
        Assert.Equal(new Place(1, 3), GetByteToObject<Place>(first, 8));
        Assert.Equal("0700000000000000FEFFFFFFFFFFFFFF0100000000000000", Convert.ToHexString(GetObjectToByte(new Wide(7, -2, true), 1)));
    }

    [Fact]
    public void Arrays_travel_without_their_number()
    {
        var stream = new PacketStream();
        stream.Init([1, 0, 0, 0, 2, 0, 0, 0, 3], 9);
        uint[] whole = [9, 9], cut = whole;
        Assert.True(stream.Read(ref whole));
        Assert.False(stream.Read(ref cut));
        Assert.Equal<uint>([1, 2, 0, 0], [.. whole, .. cut]);
    }
}
