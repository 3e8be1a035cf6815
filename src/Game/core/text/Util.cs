namespace Game.Core;

public static class Util
{
    private static readonly (string Name, long Size)[] units = [("GB", 1L << 30), ("MB", 1L << 20), ("KB", 1L << 10), ("B", 1)];

    /// <summary>A number of bytes as people read it: 1.5 KB.</summary>
    public static string FormatBytes(long bytes)
    {
        foreach (var (name, size) in units)
            if (bytes > size)
                return $"{(decimal)bytes / size:##.##} {name}";
        return "0 B";
    }
}
