using Engine;
using Utility;
using Convert = System.Convert;

namespace Core.Tests;

public sealed class QuickLZTests
{
    /// <summary>Each way to tell of a copy, both headers, data that were left as they are, and more than one word of control bits.</summary>
    public static TheoryData<string, string> Packed => new()
    {
        { "4C0502 6162", "ab" },
        { "4E0B000000 02000000 6162", "ab" },
        { "4D0B06 08000080 616263 0C", "abcabc" },
        { "4D0C06 08000080 616263 0D00", "abcabc" },
        { "4D0A13 02000080 61 7E00", new('a', 19) },
        { "4D0B22 02000080 61 FF0000", new('a', 34) },
        { "4F12000000 03010000 02000080 61 83FF0000", new('a', 259) },
        { $"4D2D24 00000080 {string.Concat(Enumerable.Repeat("62", 31))} 02000080 61 4600", new string('b', 31) + "aaaaa" },
    };

    [Theory]
    [MemberData(nameof(Packed))]
    public void What_was_packed_comes_back(string packed, string expected) => Assert.Equal(expected, string.Concat(QuickLZ.Decompress(Bytes(packed)).Select(one => (char)one)));

    [Theory]
    [InlineData("", "too early")]
    [InlineData("4D0A13 02000080 61 7E", "9 bytes, not 10")]
    [InlineData("4D0913 02000080 61 7E", "too early")]
    [InlineData("4D0A12 02000080 61 7E00", "no copy of 18")]
    [InlineData("4D0A13 02000080 61 BE00", "from 2 before")]
    [InlineData("4D0A13 02000080 61 3E00", "from 0 before")]
    [InlineData("450A13 02000080 61 7E00", "level 1")]
    [InlineData("4C0503 6162", "2 bytes lie there, not 3")]
    [InlineData("4F0E000000 FFFFFFFF 00000080 61", "too early")]
    public void Damaged_data_are_refused_and_cost_nothing(string packed, string expected)
    {
        var bytes = Bytes(packed);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var error = Record.Exception(() => QuickLZ.Decompress(bytes));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
        Assert.Contains(expected, Assert.IsType<InvalidDataException>(error).Message);
    }

    [Fact]
    public void Whatever_comes_does_no_harm()
    {
        GameRandom.Seed(1);
        var sound = Packed.Select(static row => Bytes(row.Data.Item1)).ToArray();
        var refused = 0;
        for (var i = 0; i < 50_000; i++)
        {
            var bytes = sound[i % sound.Length].ToArray();
            for (var changes = GameRandom.Range(1, 4); changes > 0; changes--)
                bytes[GameRandom.Range(0, bytes.Length)] = (byte)GameRandom.Range(0, 256);
            try
            {
                // No copy is longer than 258 bytes or told of in less than one.
                Assert.InRange(QuickLZ.Decompress(bytes).Length, 0, bytes.Length * 258);
            }
            catch (InvalidDataException)
            {
                refused++;
            }
        }

        Assert.InRange(refused, 10_000, 49_999);
    }

    private static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}
