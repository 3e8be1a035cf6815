namespace Assets.Scripts.Utility;

/// <summary>Small helpers for paths, values, times and lists.</summary>
[ForScripts]
public static partial class Toolkit
{
    /// <summary>The extension with its dot.</summary>
    public static string GetExtension(string path) => Path.GetExtension(path);

    public static string GetFileNameWithoutExtension(string path) => Path.GetFileNameWithoutExtension(path);

    public static string GetFileName(string path) => Path.GetFileName(path);

    public static string? GetDirectoryName(string path) => Path.GetDirectoryName(path);

    public static string GetDirectoryNameEx(string path) => GetDirectoryName(path) + "/";

    public static string GetFullPath(string path) => Path.GetFullPath(path);

    public static string? GetPathRoot(string path) => Path.GetPathRoot(path);

    public static string GetRandomFileName() => Path.GetRandomFileName();

    /// <summary>Makes a new, empty file and returns its name.</summary>
    public static string GetTempFileName() => Path.GetTempFileName();

    public static string GetTempPath() => Path.GetTempPath();

    public static bool HasExtension(string path) => Path.HasExtension(path);

    public static bool IsPathRooted(string path) => Path.IsPathRooted(path);

    /// <summary>The text before its last dot.</summary>
    public static string RemoveExtensionName(string text)
    {
        var dot = text.LastIndexOf('.');
        return dot < 0 ? text : text[..dot];
    }

    /// <summary>The text after its last slash.</summary>
    public static string RemovePath(string text) => text[(text.LastIndexOf('/') + 1)..];
}
