using System.Text;

namespace Com.Res;

/// <summary>One file in a pack, and where its bytes lie there.</summary>
public readonly record struct PackEntry(string Name, int Start, int Length);

/// <summary>
/// Writes and reads packs: files that hold many others. A pack begins with the size of a number (4) and the count of its entries.
/// Each entry has the length of its name, the name, and where the file starts and how long it is; an entry named #FFEE# ends the
/// table. The files follow without gaps.
/// </summary>
public static class PackFile
{
    public const string HeadDataEnd = "#FFEE#";

    private const int NumberSize = 4;

    /// <summary>Writes files under their names, in their order.</summary>
    [ForScripts]
    public static void Write(string path, IReadOnlyList<(string Name, string Source)> files)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var pack = File.Create(path);
        using var writer = new BinaryWriter(pack);
        writer.Write(NumberSize);
        writer.Write(files.Count + 1);
        var start = 2 * NumberSize + files.Sum(static file => EntryLength(file.Name)) + EntryLength(HeadDataEnd);
        foreach (var (name, source) in files)
        {
            var length = checked((int)new FileInfo(source).Length);
            WriteEntry(writer, name, start, length);
            start = checked(start + length);
        }

        WriteEntry(writer, HeadDataEnd, start: 0, length: 0);
        foreach (var (_, source) in files)
            using (var file = File.OpenRead(source))
                file.CopyTo(pack);
    }

    /// <summary>The table of a pack.</summary>
    /// <exception cref="InvalidDataException">It is damaged, or the pack is shorter than its table says.</exception>
    public static List<PackEntry> ReadTable(Stream pack)
    {
        using var reader = new BinaryReader(pack, Encoding.UTF8, leaveOpen: true);
        try
        {
            pack.Position = 0;
            var numberSize = reader.ReadInt32();
            if (numberSize != NumberSize)
                throw new InvalidDataException($"The pack has numbers of {numberSize} bytes.");
            var entries = new List<PackEntry>();
            for (var entriesLeft = reader.ReadInt32(); entriesLeft > 0; entriesLeft--)
            {
                var name = Encoding.UTF8.GetString(ReadExactly(reader, reader.ReadInt32()));
                var entry = new PackEntry(name, reader.ReadInt32(), reader.ReadInt32());
                if (name.Contains(HeadDataEnd))
                    break;
                if (entry.Start < 0 || entry.Length < 0 || (long)entry.Start + entry.Length > pack.Length)
                    throw new InvalidDataException($"The pack ends before its file '{name}' does.");
                entries.Add(entry);
            }

            return entries;
        }
        catch (EndOfStreamException)
        {
            throw new InvalidDataException("The pack ends within its table.");
        }
    }

    private static byte[] ReadExactly(BinaryReader reader, int count)
    {
        // A damaged length must not ask for gigabytes.
        if (count < 0 || count > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new EndOfStreamException();
        return reader.ReadBytes(count);
    }

    private static int EntryLength(string name) => 3 * NumberSize + Encoding.UTF8.GetByteCount(name);

    private static void WriteEntry(BinaryWriter writer, string name, int start, int length)
    {
        var bytes = Encoding.UTF8.GetBytes(name);
        writer.Write(bytes.Length);
        writer.Write(bytes);
        writer.Write(start);
        writer.Write(length);
    }
}
