using System.IO.Compression;

namespace Game.Core;

public sealed partial class ZipUtility
{
    public static bool UnzipFile(string _filePathName, string _outputPath, UnzipCallback? _unzipCallback = null) =>
        Unzip(_filePathName, _outputPath, _unzipCallback, CancellationToken.None);

    public static bool UnzipFile(byte[] _fileBytes, string _outputPath, UnzipCallback? _unzipCallback = null) =>
        Unzip(() => new MemoryStream(_fileBytes), name: "", _outputPath, _unzipCallback, CancellationToken.None);

    /// <summary>Unpacks all entries that the callback wants. An entry that would land outside the folder is refused.</summary>
    public static bool UnzipFile(Stream _inputStream, string _outputPath, UnzipCallback? _unzipCallback = null) =>
        Unzip(() => _inputStream, name: "", _outputPath, _unzipCallback, CancellationToken.None);

    /// <summary>Packs files and whole folders. False when one of them is missing or cannot be read; then there is no archive.</summary>
    public static bool Zip(string[] _fileOrDirectoryArray, string _outputPathName, ZipCallback? _zipCallback = null)
    {
        var isComplete = false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_outputPathName))!);
            using (var archive = new ZipArchive(File.Create(_outputPathName), ZipArchiveMode.Create))
                foreach (var item in _fileOrDirectoryArray)
                    if (Directory.Exists(item))
                        ZipDirectory(item, parent: "", archive, _zipCallback);
                    else
                        ZipFile(item, parent: "", archive, _zipCallback);
            return isComplete = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Debug.LogError("[ZipUtility.ZipFile]: " + e.Message);
            if (File.Exists(_outputPathName))
                File.Delete(_outputPathName);
            return false;
        }
        finally
        {
            _zipCallback?.OnFinished(isComplete);
        }
    }

    private static void ZipFile(string file, string parent, ZipArchive archive, ZipCallback? callback)
    {
        var name = parent + Path.GetFileName(file);
        if (callback?.OnPreZip(name) == false)
            return;
        archive.CreateEntryFromFile(file, name);
        callback?.OnPostZip(name);
    }

    private static void ZipDirectory(string folder, string parent, ZipArchive archive, ZipCallback? callback)
    {
        var name = $"{parent}{Path.GetFileName(folder.TrimEnd('/'))}/";
        if (callback?.OnPreZip(name) == false)
            return;
        archive.CreateEntry(name);
        foreach (var file in Directory.EnumerateFiles(folder).Order(StringComparer.Ordinal))
            ZipFile(file, name, archive, callback);
        foreach (var inner in Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal))
            ZipDirectory(inner, name, archive, callback);
        callback?.OnPostZip(name);
    }
}
