using System.IO.Compression;

namespace Game.Core;

public sealed partial class ZipUtility
{
    /// <summary>Packs files and whole folders. False when one of them is missing or cannot be read; then there is no archive.</summary>
    public static bool Zip(string[] _fileOrDirectoryArray, string _outputPathName, ZipCallback? _zipCallback = null)
    {
        var done = false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_outputPathName))!);
            using (var archive = new ZipArchive(File.Create(_outputPathName), ZipArchiveMode.Create))
                foreach (var item in _fileOrDirectoryArray)
                    if (Directory.Exists(item))
                        ZipDirectory(item, "", archive, _zipCallback);
                    else
                        ZipFile(item, "", archive, _zipCallback);
            return done = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"{_outputPathName} could not be packed: {e.Message}");
            File.Delete(_outputPathName);
            return false;
        }
        finally
        {
            _zipCallback?.OnFinished(done);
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

    /// <summary>Chooses what is packed, by the names in the archive, and learns of the end.</summary>
    public abstract class ZipCallback
    {
        public bool zipCompleted { get; private set; }

        public virtual bool OnPreZip(string _entry) => true;

        public virtual void OnPostZip(string _entry)
        {
        }

        public virtual void OnFinished(bool _result) => zipCompleted = _result;
    }

    /// <summary>How far an archive is unpacked. The worker writes it, the game reads it in each frame.</summary>
    public abstract class UnzipCallback
    {
        private long total;
        private long done;
        private volatile bool completed;

        public long totalSize => Interlocked.Read(ref total);

        public long unzipSize => Interlocked.Read(ref done);

        public bool unzipCompleted => completed;

        public virtual void OnPreUnzipAll(Stream _inputStream) => Interlocked.Exchange(ref total, _inputStream.Length);

        /// <summary>Answers whether to unpack an entry.</summary>
        public virtual bool OnPreUnzip(ZipArchiveEntry _entry) => true;

        public virtual void OnPostUnzip(ZipArchiveEntry _entry) => Interlocked.Add(ref done, _entry.CompressedLength);

        public virtual void OnFinished(bool _result) => completed = _result;

        internal void Reset()
        {
            Interlocked.Exchange(ref total, 0);
            Interlocked.Exchange(ref done, 0);
            completed = false;
        }
    }
}
