/*
 * Checks the path of text and data to the disk and back: detecting encodings, line files, JSON,
 * tables of cells, zip archives, and names that must stay inside a folder. Most tests write a real
 * file below the test's own folder and read it again through the matching reader. Errors that the
 * code logs instead of throwing are counted through the base class.
 */
using System.IO.Compression;
using System.Text;
using Engine;
using Engine.Tests;
using Game.Core;
using Utility;
using Convert = System.Convert;

namespace Core.Tests;

public sealed class FileTests : EngineTest
{
    /// <summary>
    /// Lies one folder down so that the archive test can pack "inner" and find the same relative
    /// path after unpacking.
    /// </summary>
    private string File1 => Path.Combine(Folder, "inner/file.txt");

    /// <summary>
    /// FFFE opens both little-endian UTF-16 and little-endian UTF-32, so the four-byte mark has to
    /// be tried first. Otherwise the third row would decode as UTF-16 with zero characters around
    /// the A.
    /// </summary>
    [Theory]
    [InlineData("FEFF0041", "A")]
    [InlineData("FFFE4100", "A")]
    [InlineData("FFFE000041000000", "A")]
    [InlineData("0000FEFF00000041", "A")]
    [InlineData("EFBBBF41", "A")]
    [InlineData("E4BDA0", "你")]
    [InlineData("41", "A")]
    public void A_text_is_read_however_it_is_written(string bytes, string expected) =>
        Assert.Equal(expected, FileEncoder.Decode(Convert.FromHexString(bytes)));

    /// <summary>
    /// Without a mark, three bytes of valid UTF-8 are taken as UTF-8 with a warning. The cut-off
    /// sequence E4BD falls back to the given default in both readers, but for one byte or none the
    /// two differ: FileEncoder keeps the default and TxtBuilder says UTF-8.
    /// </summary>
    [Theory]
    [InlineData("FEFF0041", "utf-16BE", "utf-16BE", false)]
    [InlineData("FFFE000041000000", "utf-32", "utf-32", false)]
    [InlineData("EFBBBF41", "utf-8", "utf-8", false)]
    [InlineData("616263", "utf-8", "utf-8", true)]
    [InlineData("E4BD", "us-ascii", "us-ascii", false)]
    [InlineData("61", "us-ascii", "utf-8", false)]
    [InlineData("", "us-ascii", "utf-8", false)]
    public void An_open_file_tells_how_it_is_written(string bytes, string encoding, string inTable, bool isGuess)
    {
        var warnings = new List<string>();
        Singletons.Get<LogBook>().Written += (_, text) => warnings.Add(text);
        FileIO.WriteBytes(Convert.FromHexString(bytes), File1);
        using var stream = File.OpenRead(File1);
        // Starting at the end shows that detection does not rely on the caller's position; the
        // stream must be left at 0, ready for reading.
        stream.Position = stream.Length;
        Assert.Equal(encoding, FileEncoder.GetEncoding(stream, Encoding.ASCII, File1).WebName);
        Assert.Equal(inTable, TxtBuilder.GetEncoding(stream, Encoding.ASCII)!.WebName);
        Assert.Equal((0, isGuess), (stream.Position, warnings.Exists(text => text.EndsWith(File1, StringComparison.Ordinal))));
    }

    [Fact]
    public void Lines_are_written_and_read()
    {
        FileIO.WriteFileByList(["a", "#b", "", "c # d", "e"], File1);
        // Decoding the raw bytes would keep a byte order mark as a character, so this equality
        // also proves that none was written, nor a final line break.
        Assert.Equal("a\n#b\n\nc # d\ne", Encoding.UTF8.GetString(File.ReadAllBytes(File1)));
        // The filter drops empty lines and any line with a # in it, even in the middle, as in "c #
        // d".
        Assert.Equal(["a", "e"], FileIO.ReadFileByLine(File1, isFilter: true));
        Assert.Equal(["a", "#b", "", "c # d", "e", ""], FileIO.ReadFileByLine(File1, isFilter: false));
        Assert.Null(FileIO.ReadFile(Folder + "/missing"));
    }

    [Fact]
    public void Json_keeps_every_letter()
    {
        JsonIO.SaveJson(new Dictionary<string, string> { ["名"] = "ä\"\n" }, File1);
        Assert.Equal(@"{""\u540D"":""\u00E4\""\n""}", File.ReadAllText(File1));
        Assert.Equal("ä\"\n", JsonIO.ReadJson<Dictionary<string, string>>(File1)!["名"]);
        // An empty object counts as no result.
        Assert.Null(JsonIO.ToObject<Dictionary<string, string>>("{}"));
        File.WriteAllText(File1, "{ cut off");
        Assert.Null(JsonIO.ReadJson<Dictionary<string, string>>(File1));
    }

    [Fact]
    public void A_table_of_texts_comes_back()
    {
        // The tab at the end of the last line must still produce a second, empty cell.
        FileIO.WriteFile("a\tb\r\n#remark\r\n\r\nc\t", File1);
        TxtBuilder.Load(File1, isFilter: true);
        Assert.Equal(["a|b", "c|"], TxtBuilder.Strs.Select(row => string.Join('|', row)));
    }

    [Fact]
    public void An_archive_is_packed_and_unpacked()
    {
        FileIO.WriteFile(new string('x', 50000), File1);
        var progress = new Progress();
        Assert.True(ZipUtility.Zip([Folder + "/inner"], Folder + "/a.zip"));
        Assert.True(ZipUtility.UnzipFile(Folder + "/a.zip", Folder + "/out", progress));
        Assert.Equal(50000, File.ReadAllText(Folder + "/out/inner/file.txt").Length);
        Assert.True(progress.unzipCompleted);
        Assert.InRange(progress.unzipSize, 1, progress.totalSize);
        Assert.False(ZipUtility.Zip([Folder + "/missing"], Folder + "/b.zip"));
    }

    [Fact]
    public void An_entry_that_leads_out_of_the_folder_is_left_out_and_a_damaged_one_refused()
    {
        var stream = new MemoryStream();
        // The archive must be disposed before the bytes are taken, because its directory of
        // entries is written on disposal.
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var name in new[] { "../out.txt", "/out.txt", "in.txt" })
                using (var writer = new StreamWriter(archive.CreateEntry(name, CompressionLevel.NoCompression).Open()))
                    writer.Write("content");
        var bytes = stream.ToArray();
        Assert.True(ZipUtility.UnzipFile(bytes, Folder + "/to"));
        // The search covers the parent of "to" as well, where ../out.txt would have landed. The
        // two refused entries are logged as errors, yet the call still succeeds.
        Assert.Equal(["in.txt"], Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories).Select(Path.GetFileName));
        Assert.Equal(2, Errors.Count);

        // The entries are stored uncompressed, so the text can be found in the bytes. The last
        // match belongs to in.txt, the one entry that gets unpacked, and flipping a bit there
        // breaks its checksum.
        bytes[bytes.AsSpan().LastIndexOf("content"u8)] ^= 1;
        Assert.False(ZipUtility.UnzipFile(bytes, Folder + "/to"));
    }

    /// <summary>
    /// The fourth name goes down one level and up two, so looking at its beginning alone would not
    /// catch it.
    /// </summary>
    [Theory]
    [InlineData("a/b.txt", true)]
    [InlineData("a\\b.txt", true)]
    [InlineData("../b.txt", false)]
    [InlineData("a/../../b.txt", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("C:\\b.txt", false)]
    [InlineData("", false)]
    public void Names_from_outside_stay_in_their_folder(string name, bool good) =>
        Assert.Equal(good, new SafeFolder(Folder).TryResolve(name, out _));

    /// <summary>
    /// A unit is used once the size exceeds it: 1024 stays in bytes, 1536 / 1024 gives 1.5 KB, and
    /// the last row adds one byte to pass 2^30.
    /// </summary>
    [Theory]
    [InlineData(1, "0 B")]
    [InlineData(2, "2 B")]
    [InlineData(1024, "1024 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData((1L << 30) + 1, "1 GB")]
    public void Sizes_are_written_for_people(long bytes, string expected) => Assert.Equal(expected, Util.FormatBytes(bytes));

    private sealed class Progress : ZipUtility.UnzipCallback;
}
