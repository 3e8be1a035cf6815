using Game.App;
using Utility;

/// <summary>Texts by lines, and the names of files. A line that begins with # is a remark.</summary>
public static partial class ConfigFunction
{
    private const string DataName = "Assets";

    private static string DataFolder => AssetsPath.dataPath.TrimEnd('/');

    /// <summary>The lines of a file, or of all text files below a folder, without remarks of either form (# and //) and empty ones.</summary>
    public static string[]? GetLineString(string path)
    {
        if (TextFiles(path) is { Count: > 0 } files)
            return [.. files.SelectMany(static file => Lines(FileEncoder.Decode(File.ReadAllBytes(file))).Where(static line => !line.StartsWith("//", StringComparison.Ordinal)))];
        Debug.LogWarning(path);
        return null;
    }

    public static string[] GetLineFromString(string text) => [.. Lines(text)];

    public static string[]? GetSingleStringFromFile(string path) =>
        TextFiles(path) is { Count: > 0 } files ? [.. files.SelectMany(static file => GetSingleString(File.ReadAllText(file)) ?? [])] : null;

    /// <summary>The cells of a text, without remarks.</summary>
    public static string[]? GetSingleString(string text) => Cells(text) is { } cells ? Array.ConvertAll(cells, RemoveInvalidString) : null;

    /// <summary>Cuts a remark off; a text with a coloured word keeps all it has.</summary>
    public static string RemoveInvalidString(string text) => text.IndexOf('#') is >= 0 and var at && !text.Contains("color=#") ? text[..at] : text;

    public static float[]? GetSingleFloat(string text) => Cells(text) is { } cells ? Array.ConvertAll(cells, static cell => Utility.Convert.Get<float>(cell)) : null;

    /// <summary>The names of the files below a folder; without what follows their first point, unless that is wanted.</summary>
    public static string[]? GetDirectoryFileName(string path, string pattern, bool includeExtension) =>
        Directory.Exists(path) && Directory.GetFiles(path, pattern, SearchOption.AllDirectories) is { Length: > 0 } files
            ? Array.ConvertAll(files, file => includeExtension ? Path.GetFileName(file) : Path.GetFileName(file).Split('.')[0])
            : null;

    /// <summary>The paths of the files below a folder that fit a pattern; without a pattern of those right in it.</summary>
    public static string[]? GetDirectoryFilePath(string path, string pattern, bool includeExtension) =>
        !Directory.Exists(path) ? null : pattern.Length == 0 ? Directory.GetFiles(path) : Directory.GetFiles(path, pattern, SearchOption.AllDirectories);

    public static string ConvertFullPathToEnginePath(string path) => path.Replace(DataFolder, DataName);

    public static string ConvertEnginePathToFullPath(string path) => path.Replace(DataName, DataFolder);

    private static List<string> TextFiles(string path) =>
        Directory.Exists(path) ? [.. Directory.GetFiles(path, "*.txt", SearchOption.AllDirectories)] : File.Exists(path) ? [path] : [];

    private static IEnumerable<string> Lines(string text) => text.ReplaceLineEndings("\n").Split('\n').Select(static line => line.Trim()).Where(static line => line.Length > 0 && line[0] != '#');

    private static string[]? Cells(string text) =>
        text.Split(['\r', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } cells ? Array.FindAll(cells, static cell => cell[0] != '#') : null;
}
