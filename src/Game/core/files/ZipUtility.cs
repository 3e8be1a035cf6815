using System.IO.Compression;

namespace Game.Core;

/// <summary>Unpacks archives on a thread of its own, while the game shows how far it is, and packs files.</summary>
public sealed partial class ZipUtility : IDisposable
{
    /// <summary>The archives that may ship with the game; they are named after these.</summary>
    public enum ZIP_TYPE
    {
        FIRST_PACK,
        SUB_PACK,
        TAIL_PACK,
        TOTAL_PACK,
    }

    private const int ChunkBytes = 10240;
    private const string StopText = "ZipThread.Abort！";

    private CancellationTokenSource cancellation = new();
    private Thread? zipThread;

    [ForScripts]
    public static ZipUtility Instance => Singletons.Get<ZipUtility>();

    /// <summary>Begins to unpack an archive. One that is still being unpacked stops where it is.</summary>
    [ForScripts]
    public void UnzipFileThread(string filePathName, string outputPath, UnzipCallback unzipCallback)
    {
        StopZipThread();
        unzipCallback.Reset();
        cancellation = new();
        var token = cancellation.Token;
        zipThread = new(() => UnzipInBackground(filePathName, outputPath, unzipCallback, token)) { IsBackground = true, Name = "Unzip" };
        zipThread.Start();
    }

    public void StopZipThread()
    {
        if (zipThread is { IsAlive: true })
            Debug.Log(StopText);
        cancellation.Cancel();
        zipThread?.Join();
        zipThread = null;
    }

    public void Dispose()
    {
        StopZipThread();
        cancellation.Dispose();
    }

    private static void UnzipInBackground(string filePathName, string outputPath, UnzipCallback unzipCallback, CancellationToken stop)
    {
        Debug.Log("ZipThreadProc started！");
        if (Unzip(filePathName, outputPath, unzipCallback, stop))
            Debug.Log(StopText);
    }

    private static bool Unzip(string filePathName, string outputPath, UnzipCallback? unzipCallback, CancellationToken stop) =>
        Unzip(() => File.OpenRead(filePathName), filePathName, outputPath, unzipCallback, stop);

    /// <param name="name">What the log calls the archive.</param>
    private static bool Unzip(Func<Stream> open, string name, string outputPath, UnzipCallback? unzipCallback, CancellationToken stop)
    {
        var isComplete = false;
        try
        {
            using var inputStream = open();
            unzipCallback?.OnPreUnzipAll(inputStream);
            Directory.CreateDirectory(outputPath);
            using var archive = new ZipArchive(inputStream, ZipArchiveMode.Read);
            foreach (var entry in archive.Entries)
            {
                if (stop.IsCancellationRequested)
                    return false;
                if (unzipCallback?.OnPreUnzip(entry) == false)
                    continue;
                if (!UnzipEntry(entry, outputPath, unzipCallback, stop))
                    return false;
            }

            isComplete = true;
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException)
        {
            Debug.LogFormat("_filePathName:{0} _outputPath:{1}", name, outputPath);
            Debug.LogException(e);
            return false;
        }
        finally
        {
            unzipCallback?.OnFinished(isComplete);
        }
    }

    /// <summary>Unpacks a file or a folder of an archive to its place. False when it was stopped on the way.</summary>
    private static bool UnzipEntry(ZipArchiveEntry entry, string outputPath, UnzipCallback? unzipCallback, CancellationToken stop)
    {
        if (!new SafeFolder(outputPath).TryResolve(entry.FullName, out var target))
        {
            Debug.LogError($"The archive's entry {entry.FullName} lies outside {outputPath} and is left out.");
            return true;
        }

        if (entry.FullName.EndsWith('/'))
        {
            Directory.CreateDirectory(target);
            return true;
        }

        if (!Extract(entry, target, stop))
            return false;
        unzipCallback?.OnPostUnzip(entry);
        return true;
    }

    /// <summary>Unpacks one file. False when it was stopped on the way.</summary>
    private static bool Extract(ZipArchiveEntry entry, string target, CancellationToken stop)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        using var source = entry.Open();
        using var destination = File.Create(target);
        var buffer = new byte[ChunkBytes];
        var checksum = 0u;
        while (true)
        {
            var byteCount = source.Read(buffer);
            if (byteCount == 0)
                break;
            if (stop.IsCancellationRequested)
                return false;
            checksum = Crc32.Of(buffer.AsSpan(0, byteCount), checksum);
            destination.Write(buffer, 0, byteCount);
        }

        // The library does not compare the checksum.
        if (checksum != entry.Crc32)
            throw new InvalidDataException($"{entry.FullName} is damaged");
        return true;
    }
}
