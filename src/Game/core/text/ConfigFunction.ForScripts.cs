/*
 * Turns the texts of tables and settings into arrays, vectors, lines and cells, and finds the
 * files that hold them. Number lists go through SplitPieces, then Read, which leaves faulty pieces
 * out, then NullIfEmpty, so that a list without values is null. Vectors are cut by Parts and must
 * have the exact count of numbers. File readers get their paths from TextFiles and cut the content
 * with Lines or Cells. No state is kept between calls.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Assets.Scripts.Utility;
using ClientLogic.Common.Base;
using Game.App;
using Utility;

public static partial class ConfigFunction
{
    private const string DataName = "Assets";

    /// <summary>A faulty number is 0 in its place.</summary>
    /// <param name="otherSplitFlag">Separates in place of <see cref="NUMBER_COMBINE"/>, unless it is empty.</param>
    public static int[]? GetIntFromCombineStr(string s, string otherSplitFlag = "")
    {
        if (s == NullText)
            return null;
        // The other separator is matched as a whole string, not as a set of characters as
        // NUMBER_COMBINE is.
        var pieces = otherSplitFlag.Length > 0 ? s.Split(otherSplitFlag, StringSplitOptions.RemoveEmptyEntries) : SplitPieces(s);
        // Places are kept, unlike in the readers that use Read: "1|x;3" gives 1, 0, 3.
        return NullIfEmpty(Array.ConvertAll(pieces, static piece => int.TryParse(piece, out var value) ? value : 0));
    }

    /// <summary>Only when all can be read.</summary>
    public static bool TryConvertIntArray(string s, out int[]? values)
    {
        // The word "null" succeeds with null values, so a caller must expect null even after true.
        values = null;
        if (s == NullText)
            return true;
        var read = Read<int>(s, int.TryParse);
        // Read drops what it cannot parse, so a shorter result betrays a faulty piece: "1|x;3" has
        // three pieces but two numbers, and fails. An empty text fails too, because Read gives
        // null and null is not equal to 0.
        if (read?.Length != SplitPieces(s).Length)
            return false;
        values = read;
        return true;
    }

    /// <summary>
    /// A faulty piece is dropped and later ones move up: "1|-2|3" gives 1, 3. An index into the
    /// result need not be an index into the text.
    /// </summary>
    public static uint[]? GetUInt32FromCombineStr(string s) => Read<uint>(s, uint.TryParse);

    public static float[]? GetFloatFromCombineStr(string s) => Read<float>(s, ValueHelper.ConvertFloat);

    public static double[]? GetDoubleFromCombineStr(string s) => Read<double>(s, double.TryParse);

    /// <summary>
    /// A piece that is neither true nor false becomes false and keeps its place: "1|x|true" gives
    /// true, false, true.
    /// </summary>
    public static bool[]? GetBooltFromCombineStr(string s) =>
        s == NullText ? null : NullIfEmpty(Array.ConvertAll(SplitPieces(s), GetBoolFromStr));

    /// <summary>Classes of the program by their full names; nothing in the place of one that there is not.</summary>
    public static Type?[]? GetTypetFromCombineStr(string s) =>
        s == NullText ? null : NullIfEmpty(Array.ConvertAll(SplitPieces(s), Toolkit.FindClass));

    /// <summary>
    /// An empty text gives an empty array here, not null; only the word "null" gives null.
    /// </summary>
    public static string[]? GetStringFromCombineStr(string s, char splitFlag) =>
        s == NullText ? null : s.Split(splitFlag, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// With "|", "," and "-" as the last three arguments, "1,2|-|3" gives the groups 1, 2 and 3
    /// alone. Pieces equal to the empty flag are skipped, while a piece "null" stays in the list as
    /// a null entry.
    /// </summary>
    public static List<int[]?> GetIntLstFromCombineStr(string line, string split0, string split1, string emptyFlag) =>
        [.. line.Split(split0, StringSplitOptions.RemoveEmptyEntries).Where(piece => piece != emptyFlag)
            .Select(piece => GetIntFromCombineStr(piece, split1))];

    /// <summary>Cuts "(1,2),(3,4)" into its groups.</summary>
    public static List<string> SplitStringWithComma(string line)
    {
        // The cut swallows the closing bracket of each group but the last: "(1,2),(3,4)" becomes
        // "(1,2" and "(3,4)". The next step puts the lost bracket back, and leaves the last group
        // as it is.
        var groups = line.Split("),", StringSplitOptions.RemoveEmptyEntries);
        return [.. groups.Select((group, i) => i < groups.Length - 1 ? group + ")" : group)];
    }

    /// <summary>
    /// An unreadable text is false as well; TryConvertBool tells the two apart.
    /// </summary>
    public static bool GetBoolFromStr(string s) => TryConvertBool(s, out var value) && value;

    /// <summary>Looks at how the text begins: with 1 or true, with 0 or false.</summary>
    public static bool TryConvertBool(string s, out bool value)
    {
        // The value says whether the text is true, the result whether it could be read at all.
        // Only the beginning counts, so "10" is true and "0.5" is a readable false. Nothing is
        // trimmed, so a leading space makes the text unreadable.
        value = s.StartsWith('1') || s.StartsWith("true", StringComparison.OrdinalIgnoreCase);
        return value || s.StartsWith('0') || s.StartsWith("false", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Replaces a backslash followed by the letter n, as typed in a table, with a real line break.
    /// </summary>
    public static string RepalaceTextEnter(string s) => s.Replace("\\n", "\n");

    /// <summary>What stands before a faulty part is taken over all the same.</summary>
    public static bool TryGetFloat3([NotNullWhen(true)] string? s, ref Float3 value)
    {
        if (string.IsNullOrEmpty(s) || Parts(s) is not { Length: 3 } parts)
            return false;
        for (var i = 0; i < 3; i++)
        {
            if (!ValueHelper.ConvertFloat(parts[i], out var part))
                return false;
            // Each part is written at once, so "(1,x,3)" sets the first component to 1, leaves the
            // other two as the caller had them, and returns false.
            value[i] = part;
        }

        return true;
    }

    public static Float3 ConverToFloat3(string? s)
    {
        // Starting from zero decides what a faulty text gives: "(1,x,3)" becomes (1, 0, 0),
        // whereas GetVector3FromStr gives a zero vector for it.
        var value = Float3.zero;
        TryGetFloat3(s, ref value);
        return value;
    }

    public static bool TryGetVector2(string s, out Vector2 value)
    {
        var isThere = TryRead(s, 2, out var parts);
        // The vector is built only after the count was checked, since its constructor throws on
        // too few numbers.
        value = isThere ? new(parts) : default;
        return isThere;
    }

    public static bool TryGetVector3(string s, out Vector3 value)
    {
        var isThere = TryRead(s, 3, out var parts);
        value = isThere ? new(parts) : default;
        return isThere;
    }

    public static bool TryGetVector4(string s, out Vector4 value)
    {
        var isThere = TryRead(s, 4, out var parts);
        value = isThere ? new(parts) : default;
        return isThere;
    }

    public static Vector2 GetVector2FromStr(string s) => TryGetVector2(s, out var value) ? value : default;

    public static Vector3 GetVector3FromStr(string s) => TryGetVector3(s, out var value) ? value : default;

    public static Vector4 GetVector4FromStr(string s) => TryGetVector4(s, out var value) ? value : default;

    /// <summary>
    /// Only "|" separates here, because the commas belong to the vectors. A faulty vector is left
    /// out: "(1,0,2)|(3,0)" gives one. The word "null" needs no test of its own, as it fails as a
    /// vector and leaves nothing.
    /// </summary>
    public static Vector3[]? GetVector3FromCombineStr(string s) =>
        NullIfEmpty(Read<Vector3>(s.Split('|', StringSplitOptions.RemoveEmptyEntries), TryGetVector3));

    public static Float3[]? GetFloat3FromCombineStr(string s) =>
        GetVector3FromCombineStr(s) is { } vectors ? Array.ConvertAll(vectors, static v => (Float3)v) : null;

    /// <summary>
    /// The lines of a file, or of all text files below a folder, without remarks of either form (# and //) and empty ones.
    /// </summary>
    public static string[]? GetLineString(string path)
    {
        var files = TextFiles(path);
        if (files.Count == 0)
        {
            Debug.LogWarning(path);
            return null;
        }

        var lines = files.SelectMany(static file => Lines(FileEncoder.Decode(File.ReadAllBytes(file))));
        // Lines has already trimmed each line, so an indented // is recognised too. Other callers
        // of Lines keep such lines.
        return [.. lines.Where(static line => !line.StartsWith("//", StringComparison.Ordinal))];
    }

    public static string[] GetLineFromString(string text) => [.. Lines(text)];

    /// <summary>
    /// A file without cells adds nothing. Null means that no file was found; files without any
    /// cells give an empty array.
    /// </summary>
    public static string[]? GetSingleStringFromFile(string path) =>
        TextFiles(path) is { Count: > 0 } files
            ? [.. files.SelectMany(static file => GetSingleString(File.ReadAllText(file)) ?? [])]
            : null;

    /// <summary>The cells of a text, without remarks.</summary>
    public static string[]? GetSingleString(string text) => Cells(text) is { } cells ? Array.ConvertAll(cells, RemoveInvalidString) : null;

    /// <summary>Cuts a remark off; a text with a coloured word keeps all it has.</summary>
    public static string RemoveInvalidString(string text)
    {
        // The first # decides: "abc#note" becomes "abc". With "color=#" anywhere in the text
        // nothing is cut, not even a remark after it.
        var remark = text.IndexOf('#');
        return remark >= 0 && !text.Contains("color=#") ? text[..remark] : text;
    }

    /// <summary>
    /// A cell that is no number becomes 0 and keeps its place, with the exception in the log.
    /// </summary>
    public static float[]? GetSingleFloat(string text) =>
        Cells(text) is { } cells ? Array.ConvertAll(cells, static cell => Utility.Convert.Get<float>(cell)) : null;

    /// <summary>The names of the files below a folder; without what follows their first point, unless that is wanted.</summary>
    public static string[]? GetDirectoryFileName(string path, string pattern, bool includeExtension)
    {
        // Asked first because GetFiles throws on a folder that does not exist.
        if (!Directory.Exists(path))
            return null;
        var files = Directory.GetFiles(path, pattern, SearchOption.AllDirectories);
        // "a.b.txt" becomes "a", not "a.b". A folder without matching files gives null.
        return NullIfEmpty(Array.ConvertAll(files,
            file => includeExtension ? Path.GetFileName(file) : Path.GetFileName(file).Split('.')[0]));
    }

    /// <summary>The paths of the files below a folder that fit a pattern; without a pattern of those right in it.</summary>
    public static string[]? GetDirectoryFilePath(string path, string pattern, bool includeExtension)
    {
        if (!Directory.Exists(path))
            return null;
        // GetFiles builds its results on the path it is given, so a full path here makes the
        // results full paths even for a relative argument. No matching file gives an empty array,
        // not null.
        var folder = Path.GetFullPath(path);
        return pattern.Length == 0 ? Directory.GetFiles(folder) : Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);
    }

    public static string ConvertFullPathToEnginePath(string path) => path.Replace(DataFolder, DataName);

    public static string ConvertEnginePathToFullPath(string path) => path.Replace(DataName, DataFolder);

    /// <summary>
    /// Brackets count as separators and empty pieces go, so "(1,0,2)" and "1,0,2" both give three
    /// parts.
    /// </summary>
    private static string[] Parts(string s) => s.Split([',', '(', ')'], StringSplitOptions.RemoveEmptyEntries);

    private static bool TryRead(string s, int count, out float[] values)
    {
        var parts = Parts(s);
        values = Read<float>(parts, ValueHelper.ConvertFloat);
        // Both counts are needed. For a vector of two, "1,x,2" yields two readable numbers, but
        // its three parts rule it out; "1,x" has two parts but only one number.
        return parts.Length == count && values.Length == count;
    }

    /// <summary>
    /// Without the slash at its end, the one that follows the folder in a path survives the
    /// replacement: with "/game/Assets" as the folder, "/game/Assets/a.txt" becomes "Assets/a.txt".
    /// </summary>
    private static string DataFolder => AssetsPath.dataPath.TrimEnd('/');

    /// <summary>
    /// A single file may have any ending; below a folder only *.txt counts. A path that leads
    /// nowhere gives an empty list, which callers test by its count.
    /// </summary>
    private static List<string> TextFiles(string path)
    {
        if (Directory.Exists(path))
            return [.. Directory.GetFiles(path, "*.txt", SearchOption.AllDirectories)];
        return File.Exists(path) ? [path] : [];
    }

    /// <summary>
    /// A Windows line end yields an extra empty piece, which the filter drops. Trimming comes
    /// before the filter, so blank lines and indented remarks go as well.
    /// </summary>
    private static IEnumerable<string> Lines(string text) =>
        text.Split(['\r', '\n']).Select(static line => line.Trim())
            .Where(static line => line.Length > 0 && line[0] != '#');

    /// <summary>
    /// Null when the text has no cells at all, but an empty array when all of them are remarks.
    /// Cells are not trimmed, so only a # in the very first place drops one.
    /// </summary>
    private static string[]? Cells(string text) =>
        text.Split(['\r', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } cells
            ? Array.FindAll(cells, static cell => cell[0] != '#')
            : null;
}
