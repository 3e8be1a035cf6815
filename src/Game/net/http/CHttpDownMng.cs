using System.Collections.Concurrent;

namespace Game.Net;

/// <summary>
/// Downloads a list of files beside the game, several at a time and each in parts. Its events come from those threads, one after the
/// other.
/// </summary>
public sealed class CHttpDownMng : IDisposable
{
    private const long PartSize = 10_240_000;

    private readonly CancellationTokenSource cancellation = new();
    private readonly Lock eventGate = new();
    private ConcurrentQueue<DownResInfo> waitingFiles = [];
    private Task downloads = Task.CompletedTask;
    private long totalDownSize;
    private long totalNeedDownSize;
    private volatile bool isAborted;

    public event HttpProgressChangedEventHandler? DownloadProgressChanged;

    public event HttpAsyncCompletedEventHandler? DownloadFileCompleted;

    /// <summary>The limit that was given, in bytes a second. Downloads do not keep to it.</summary>
    [ForScripts]
    public long m_nLimitDownSize { get; private set; }

    /// <summary>Begins the downloads and returns at once. Each list needs a manager of its own.</summary>
    [ForScripts]
    public void StartDown(IReadOnlyCollection<DownResInfo> downList, int threadCount, long limitDownSize = 0)
    {
        m_nLimitDownSize = limitDownSize;
        waitingFiles = new(downList);
        totalNeedDownSize = downList.Sum(file => file.nFileSize);
        var taskCount = Math.Min(downList.Count, threadCount);
        downloads = Task.WhenAll(Enumerable.Range(0, taskCount).Select(_ => Task.Run(DownFiles)));
    }

    /// <summary>Ends the downloads. Aborted ones raise no more events, others end as failed.</summary>
    public void StopDown(bool isAbort, bool isWait)
    {
        isAborted |= isAbort;
        cancellation.Cancel();
        if (isWait)
            downloads.Wait();
    }

    public void Dispose() => StopDown(isAbort: true, isWait: false);

    private async Task DownFiles()
    {
        while (!cancellation.IsCancellationRequested && waitingFiles.TryDequeue(out var file))
        {
            var hasSucceeded = await DownFile(file).ConfigureAwait(false);
            lock (eventGate)
                if (!isAborted)
                    DownloadFileCompleted?.Invoke(file, new(hasSucceeded, file.Obj));
        }
    }

    private async Task<bool> DownFile(DownResInfo file)
    {
        var offset = file.nDownSize;
        FileStream? output = null;
        try
        {
            var size = file.nFileSize > 0 ? file.nFileSize : await CHttpDown.GetSize(file.url, cancellation.Token).ConfigureAwait(false);
            if (size > 0 && offset >= size)
                return true;

            // A server that cannot tell the size is asked for the whole file.
            offset = size > 0 ? offset : 0;
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file.localfile))!);
            do
            {
                var part = Math.Min(PartSize, size - offset);
                offset += await CHttpDown.DownPart(file.url, Output, offset, part, Received, cancellation.Token).ConfigureAwait(false);
            }
            while (offset < size);
            return true;
        }
        catch (Exception e) when (CHttpDown.IsFailure(e))
        {
            if (!cancellation.IsCancellationRequested)
                Debug.LogError($"文件下载失败，url:{file.url}({offset}): {e.Message}");
            return false;
        }
        finally
        {
            output?.Dispose();
        }

        Stream Output() => output ??= Open(file.localfile, offset);

        void Received(int count) => OnReceived(file, count);
    }

    private static FileStream Open(string path, long offset)
    {
        Debug.LogWarning($"开始打开文件,{path}");
        var output = new FileStream(path, offset > 0 ? FileMode.OpenOrCreate : FileMode.Create, FileAccess.Write);
        output.Seek(offset, SeekOrigin.Begin);
        return output;
    }

    private void OnReceived(DownResInfo file, int count)
    {
        lock (eventGate)
        {
            totalDownSize += count;
            if (!isAborted)
                DownloadProgressChanged?.Invoke(file, new(totalDownSize, totalNeedDownSize, file.Obj));
        }
    }
}
