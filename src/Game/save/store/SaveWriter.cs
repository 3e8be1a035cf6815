using System.Buffers;
using System.Text;
using System.Text.Json;
using Game.Services;
using Utility;

namespace Game.Save;

/// <summary>
/// Writes save files and their copies on a thread of its own, so that no frame waits for the disk. When a file changes several times
/// before it is written, only the newest text is written. If writing fails the old file stays, and it is tried again.
/// </summary>
/// <param name="password">Encrypts the files; empty for plain text.</param>
public sealed class SaveWriter(string password) : IDisposable
{
    private static readonly TimeSpan retryPause = TimeSpan.FromSeconds(2);

    private readonly Lock gate = new();
    private readonly AutoResetEvent workArrived = new(false);
    private readonly ManualResetEventSlim idle = new(true);
    private readonly Dictionary<string, ArrayBufferWriter<byte>> waitingFiles = [];

    /// <summary>PERF: buffers that can be used again. A run is saved during fights, which must make no garbage.</summary>
    private readonly Stack<ArrayBufferWriter<byte>> spareBuffers = [];
    private readonly Utf8JsonWriter json = new(Stream.Null, new() { Encoder = SaveJson.Options.Encoder });
    private Thread? thread;
    private volatile bool isEnding;

    /// <summary>Takes a record as it is now and returns at once.</summary>
    public void Write(string path, object record)
    {
        lock (gate)
        {
            // A buffer of its own: if the record cannot be turned into text, the older text still waits unharmed.
            var content = spareBuffers.TryPop(out var used) ? used : new();
            content.ResetWrittenCount();
            json.Reset(content);
            JsonSerializer.Serialize(json, record, record.GetType(), SaveJson.Options);
            if (waitingFiles.Remove(path, out var older))
                spareBuffers.Push(older);
            waitingFiles[path] = content;
            idle.Reset();
            thread ??= Start();
            workArrived.Set();
        }
    }

    /// <summary>Waits until everything has been written, or has failed once.</summary>
    [ForScripts]
    public void Flush() => idle.Wait();

    /// <summary>Writes what is left and ends the thread.</summary>
    public void Dispose()
    {
        isEnding = true;
        workArrived.Set();
        thread?.Join();
        json.Dispose();
        workArrived.Dispose();
        idle.Dispose();
    }

    private Thread Start()
    {
        var writer = new Thread(Run) { IsBackground = true, Name = "Save files" };
        writer.Start();
        return writer;
    }

    private void Run()
    {
        while (true)
        {
            // What failed just before the end gets one more try.
            var isLast = isEnding;
            var failed = !WriteAll();
            lock (gate)
                if (failed || waitingFiles.Count == 0)
                {
                    idle.Set();
                    if (isLast)
                        return;
                }

            if (!isEnding)
                workArrived.WaitOne(failed ? retryPause : Timeout.InfiniteTimeSpan);
        }
    }

    private bool WriteAll()
    {
        var failed = new List<KeyValuePair<string, ArrayBufferWriter<byte>>>();
        while (TryTakeFile(out var file))
            if (!TryWrite(file.Key, Encoding.UTF8.GetString(file.Value.WrittenSpan)))
                failed.Add(file);
            else
                lock (gate)
                    spareBuffers.Push(file.Value);
        lock (gate)
            foreach (var (path, content) in failed)
                if (!waitingFiles.TryAdd(path, content))
                    spareBuffers.Push(content);
        return failed.Count == 0;
    }

    private bool TryTakeFile(out KeyValuePair<string, ArrayBufferWriter<byte>> file)
    {
        lock (gate)
        {
            // Without this a file that cannot be written would be tried again at once, not after the pause.
            workArrived.Reset();
            file = waitingFiles.FirstOrDefault();
            return file.Key is not null && waitingFiles.Remove(file.Key);
        }
    }

    private bool TryWrite(string path, string content)
    {
        try
        {
            var text = password.Length > 0 ? NetEncrypt.Encrypt_UTF8(content, password) : content;
            FileIO.WriteFile(text, path);
            FileIO.WriteFile(text, path + FileUtils.Copy);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogErrorOnce($"{path} cannot be written; what it held before stays, and it is tried again: {e.Message}");
            return false;
        }
    }
}
