/*
 * Tests QuickLZ.Decompress with packed data written out by hand, with data from a packer of its
 * own and with damaged data. Mixed makes repeatable input full of repetitions, Pack turns it into
 * the packed format without using QuickLZ, and the result must unpack to the same bytes. Damaged
 * data must end in an InvalidDataException, whether the damage is chosen by hand or made at
 * random.
 */
using Engine;
using Utility;
using Convert = System.Convert;

namespace Core.Tests;

public sealed class QuickLZTests
{
    /// <summary>
    /// Each way to tell of a copy, both headers, data that were left as they are, and more than one word of control bits.
    /// </summary>
    public static TheoryData<string, string> Packed => new()
    {
        { "4C0502 6162", "ab" },
        { "4E0B000000 02000000 6162", "ab" },
        { "4D0B06 08000080 616263 0C", "abcabc" },
        { "4D0C06 08000080 616263 0D00", "abcabc" },
        { "4D0A13 02000080 61 7E00", new('a', 19) },
        { "4D0C13 02000080 61 7E00 0000", new('a', 19) }, // some packers fill up what is very short
        { "4D0B22 02000080 61 FF0000", new('a', 34) },
        { "4F12000000 03010000 02000080 61 83FF0000", new('a', 259) },
        { $"4D2D24 00000080 {string.Concat(Enumerable.Repeat("62", 31))} 02000080 61 4600", new string('b', 31) + "aaaaa" },
    };

    /// <summary>
    /// In "4D0A13 02000080 61 7E00" the header gives 10 packed and 19 unpacked bytes. Bit 1 of the
    /// control word marks the second item as a copy. After the literal 61, the code 0x007E is 1
    /// &lt;&lt; 6 | 15 &lt;&lt; 2 | 2, which means 1 byte back and 15 + 3 = 18 bytes long, so 19 in
    /// all.
    /// </summary>
    [Theory]
    [MemberData(nameof(Packed))]
    public void What_was_packed_comes_back(string packed, string expected) =>
        Assert.Equal(expected, string.Concat(QuickLZ.Decompress(Bytes(packed)).Select(character => (char)character)));

    /// <summary>
    /// 200 fits the short header and 300 needs the long one. 250,000 allows repetitions farther
    /// back than the 131,071 bytes that a copy can reach.
    /// </summary>
    [Theory, InlineData(1), InlineData(200), InlineData(300), InlineData(250_000)]
    public void Whatever_another_program_packs_comes_back(int size)
    {
        var data = Mixed(size);
        Assert.Equal(data, QuickLZ.Decompress(Pack(data)));
    }

    /// <summary>
    /// Each row but the first breaks one thing in otherwise sound data. BE00, for instance, encodes
    /// a distance of 2 when only one byte has been unpacked, and the last row claims 0xFFFFFFFF
    /// unpacked bytes.
    /// </summary>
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
        // The limit leaves room for the exception itself but not for a buffer of the size that a
        // damaged header claims.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
        Assert.Contains(expected, Assert.IsType<InvalidDataException>(error).Message);
    }

    [Fact]
    public void Whatever_comes_does_no_harm()
    {
        GameRandom.Seed(1);
        byte[][] sound = [.. Packed.Select(static row => Bytes(row.Data.Item1)), Pack(Mixed(200)), Pack(Mixed(400))];
        var refused = 0;
        for (var i = 0; i < 50_000; i++)
        {
            // Works on a copy, because the sound samples are used again in later rounds.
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

        // Both outcomes have to occur: at least 10,000 refusals, and at least one changed input
        // that still unpacks. Any exception of another kind fails the test.
        Assert.InRange(refused, 10_000, 49_999);
    }

    /// <summary>New bytes, and stretches of earlier ones from near and far.</summary>
    private static byte[] Mixed(int size)
    {
        // Seeding with the size gives the same bytes for the same size in each run. The generator
        // is shared, so later draws of the caller go on from here.
        GameRandom.Seed((ulong)size);
        var data = new List<byte>();
        while (data.Count < size)
        {
            var from = Math.Max(0, data.Count - GameRandom.Range(1, 1 << GameRandom.Range(1, 18)));
            var length = GameRandom.Range(1, 1 << GameRandom.Range(1, 10));
            // Four new bytes come before the copy, so that even in the first round, when from is
            // 0, there is something to copy. A stretch longer than its distance goes on with bytes
            // that it has just added itself.
            data.AddRange(Enumerable.Range(0, 4).Select(static _ => (byte)GameRandom.Range(0, 256)));
            for (var i = 0; i < length; i++)
                data.Add(data[from + i]);
        }

        return [.. data.Take(size)];
    }

    /// <summary>
    /// A packer that knows only the format. Each of the five ways to tell of a copy has its turn wherever it can tell of one.
    /// </summary>
    private static byte[] Pack(byte[] data)
    {
        (int Farthest, int Longest, int Bytes, Func<int, int, long> Code)[] encodings =
        [
            (63, 3, 1, static (back, _) => back << 2), (16_383, 3, 2, static (back, _) => back << 2 | 1),
            (1023, 18, 2, static (back, length) => back << 6 | length - 3 << 2 | 2),
            (131_071, 33, 3, static (back, length) => back << 7 | length - 2 << 2 | 3),
            (131_071, 258, 4, static (back, length) => (long)back << 15 | (uint)(length - 3 << 7) | 3),
        ];
        // seen holds the latest place where an item began with the given three bytes; places
        // inside a copy are not entered.
        var packed = new List<byte>();
        var seen = new Dictionary<(byte, byte, byte), int>();
        for (int at = 0, item = 0, word = 0; at < data.Length; item++)
        {
            if (item % 31 == 0)
            {
                // A control word precedes every 31 items. Its top bit is set from the start and
                // marks its end; the other 31 bits tell literals from copies.
                word = packed.Count;
                packed.AddRange([0, 0, 0, 0x80]);
            }

            var back = 0;
            var length = 0;
            if (at + 2 < data.Length)
            {
                var next = (data[at], data[at + 1], data[at + 2]);
                // An unknown triple falls back to at itself, which gives a distance of 0 and so a
                // literal. The last two bytes get there too, as no triple starts at them.
                back = at - seen.GetValueOrDefault(next, at);
                seen[next] = at;
            }

            if (back is 0 or > 131_071)
            {
                packed.Add(data[at++]);
                continue;
            }

            // The match may run past at into the bytes being copied, as in a run of one letter
            // with a distance of 1. It is at least 3 long, because the triple matched.
            while (at + length < data.Length && data[at + length] == data[at + length - back])
                length++;
            // The last two encodings reach as far as any distance that gets here, so the choice is
            // never empty. Bits 2 to 6 tell these two apart: they are 1 to 31 in the shorter one
            // and 0 in the longer.
            var fitting = Array.FindAll(encodings, encoding => back <= encoding.Farthest);
            var (_, longest, bytes, code) = fitting[item % fitting.Length];
            length = Math.Min(length, longest);
            // Item 40 is number 9 in its word, so it sets bit 1 of byte 1.
            packed[word + item % 31 / 8] |= (byte)(1 << item % 31 % 8);
            packed.AddRange(BitConverter.GetBytes(code(back, length)).Take(bytes));
            at += length;
        }

        // The packed size counts the header too: 3 bytes if both sizes fit into one byte each,
        // otherwise 9.
        return packed.Count + 3 < 256 && data.Length < 256
            ? [0x4D, (byte)(packed.Count + 3), (byte)data.Length, .. packed]
            : [0x4F, .. BitConverter.GetBytes(packed.Count + 9), .. BitConverter.GetBytes(data.Length), .. packed];
    }

    private static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}
