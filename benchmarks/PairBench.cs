/*
 * Checks that a server's store survives damage to both its files. Run first starts each harmed
 * file without the other, which tells what it can yield alone, and then starts every pair of
 * harmed files and compares. Start does one trial in a temporary copy of the folder: it harms the
 * files, opens the store, adds a character, reads all records and opens the store again. A pair is
 * a fault when it does not start, loses a record or does not keep the new character.
 */
using System.Diagnostics;
using Engine;
using LocalServer;
using Microsoft.Data.Sqlite;

namespace Benchmarks;

/// <summary>
/// Harms the server's file and its copy together, each in all ways. Whatever they look like, the server starts, has what one of them
/// still holds, and stores what comes next.
/// </summary>
public static class PairBench
{
    private const int Page = 4096;
    /// <summary>
    /// Makes one text of each record, so that sets of them can be compared: data that has changed
    /// counts as a lost record.
    /// </summary>
    private const string Everything = """
        select name || ' ' || character || ' ' || hex(data) from part where character <> 0
        union all select 'mail ' || id || ' ' || hex(data) from mail
        """;

    /// <summary>
    /// The sound entry must stay first: Run takes the full number of records from it and leaves it
    /// out of the pairs.
    /// </summary>
    private static readonly (string Name, Action<string> Do)[] harms =
    [
        ("sound", static _ => { }),
        ("gone", File.Delete),
        ("empty", static file => Change(file, static _ => [])),
        ("a byte less", static file => Change(file, static all => all[..^1])),
        ("a page less", static file => Change(file, static all => all[..^Page])),
        ("half", static file => Change(file, static all => all[..(all.Length / 2)])),
        ("noise at its head", static file => Change(file, static all => Noise(all, 0))),
        ("noise in its midst", static file => Change(file, static all => Noise(all, all.Length / 2 / Page * Page))),
        ("noise at its end", static file => Change(file, static all => Noise(all, all.Length - Page))),
        ("zeros", static file => Change(file, static all => new byte[all.Length])),
        ("a flipped bit", static file => Change(file, static all => Flip(all))),
        ("another database", Replace),
        ("a folder", static file =>
        {
            // The folder cannot take the name while the file is there.
            File.Delete(file);
            Directory.CreateDirectory(file);
        }),
        ("no rights", static file =>
        {
            // On Windows nothing happens, so the file stays sound there.
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(file, UnixFileMode.None);
        }),
    ];

    /// <param name="folder">Of a game that has been played.</param>
    /// <returns>How many pairs lose something.</returns>
    public static int Run(string folder)
    {
        var faults = 0;
        // What each file holds when it is all that is left.
        var held = harms.Select(harm =>
            (First: Start(folder, harm.Do, File.Delete, out _), Second: Start(folder, File.Delete, harm.Do, out _))).ToArray();
        var whole = held[0].First!.Count;
        var kept = new SortedDictionary<int, int>();
        foreach (var (i, first) in harms.Index().Skip(1))
            foreach (var (j, second) in harms.Index().Skip(1))
            {
                var found = Start(folder, first.Do, second.Do, out var isStored);
                // A pair must yield whatever either file yielded alone. If the first held A and B,
                // the second B and C, and the server finds A and B, then C is lost.
                var lost = found is null ? null : held[i].First?.Union(held[j].Second ?? []).Except(found).ToList();
                // Tallies the pairs by how many records they found; -1 stands for no start.
                kept[found?.Count ?? -1] = kept.GetValueOrDefault(found?.Count ?? -1) + 1;
                if (lost is { Count: 0 } && isStored)
                    continue;
                faults++;
                Console.WriteLine($"server.db: {first.Name}, its copy: {second.Name}: {Describe(lost, isStored)}");
            }

        // Of 14 entries 13 do harm, which makes 13 * 13 = 169 pairs.
        var pairs = (harms.Length - 1) * (harms.Length - 1);
        var left = string.Join(", ", kept.Select(static tally => $"{tally.Key} in {tally.Value}"));
        Console.WriteLine($"{pairs} pairs of harmed files, {faults} faults; records left of {whole}: {left}");
        return faults;
    }

    private static string Describe(List<string>? lost, bool isStored)
    {
        if (lost is null)
            return "no start";
        return isStored ? $"lost {string.Join(", ", lost)}" : "the next game is not stored";
    }

    /// <summary>What a server finds, or null when it does not start. Then it stores something, and starts again.</summary>
    private static HashSet<string>? Start(string folder, Action<string> harm, Action<string> harmCopy, out bool isStored)
    {
        // Set at once, because a failure below leaves through the catch.
        isStored = false;
        var workingFolder = Directory.CreateTempSubdirectory("mirel-pair-");
        try
        {
            var file = Path.Combine(workingFolder.FullName, "server.db");
            foreach (var name in new[] { file, file + ".good" })
                File.Copy(Path.Combine(folder, Path.GetFileName(name)), name);
            harm(file);
            harmCopy(file + ".good");
            HashSet<string> found;
            using (var store = new Store(file))
            {
                // Plays the part of the next game. The catch does not take this exception, so a
                // null here ends the whole run.
                _ = new Characters(store, TimeProvider.System).Create("next", "next") ?? throw new UnreachableException();
                found = [.. store.List(Everything, static row => row.GetString(0))];
            }

            // Opened afresh after the first store is closed, so the name must come from the disk.
            // If this start fails, the result is null too, even though records were found.
            using (var store = new Store(file))
                isStored = store.Find<string>("select name from character where account = 'next'") == "next";
            return found;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Console.WriteLine(e);
            return null;
        }
        finally
        {
            workingFolder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Replaces the whole content, so a shorter array shortens the file.
    /// </summary>
    private static void Change(string file, Func<byte[], byte[]> change) => File.WriteAllBytes(file, change(File.ReadAllBytes(file)));

    /// <summary>
    /// Needs a full page from the given place on. The midst is rounded down to the start of a page:
    /// of 45,056 bytes half is 22,528, so the noise begins at 5 * 4096 = 20,480.
    /// </summary>
    private static byte[] Noise(byte[] all, int from)
    {
        for (var i = from; i < from + Page; i++)
            all[i] = (byte)GameRandom.Range(0, 256);
        return all;
    }

    private static byte[] Flip(byte[] all)
    {
        // Turns over a single bit, so 0 becomes 4 and 4 becomes 0, while the length stays.
        all[all.Length / 3] ^= 4;
        return all;
    }

    private static void Replace(string file)
    {
        File.Delete(file);
        // Without pooling the file is closed together with the connection, and does not stay open
        // while the store works with it.
        using var other = new SqliteConnection($"Data Source={file};Pooling=false");
        other.Open();
        using var command = other.CreateCommand();
        // A valid database whose character table lacks the account column that Start asks for.
        command.CommandText = "create table character(name text); insert into character values('somebody else')";
        command.ExecuteNonQuery();
    }
}
