using System.Security.Cryptography;
using Com.Config;
using Engine;
using Game.Core;

namespace Com.Res;

/// <summary>Fetches the files of an update. What fails is tried again; a time without a network does not count as a try.</summary>
internal sealed class UpdateDownload(UpdateState state)
{
    private const int ListTries = 7;
    private const int FileTries = 4;
    private const int LongestList = 64 << 20;

    private readonly TimeSpan limit = TimeSpan.FromMilliseconds(int.TryParse(ServerConfig.GetGameConfig("RES_DOWN_TIMEOUT"), out var time) ? time : 3600000);

    /// <summary>A list or a record, in memory.</summary>
    public async Task<byte[]> Get(string url, string failure)
    {
        byte[] bytes = [];
        await Try(ListTries, failure, async stop =>
        {
            using var answer = await Open(url, stop).ConfigureAwait(false);
            state.TotalBytesToReceive = answer.Content.Headers.ContentLength ?? 0;
            if (state.TotalBytesToReceive > LongestList)
                throw new InvalidDataException($"{url} is too long for a list");
            await answer.Content.LoadIntoBufferAsync(LongestList, stop).ConfigureAwait(false);
            bytes = await answer.Content.ReadAsByteArrayAsync(stop).ConfigureAwait(false);
            state.BytesReceived = bytes.Length;
        }).ConfigureAwait(false);
        return bytes;
    }

    /// <summary>A file, which is there only when it is what the record says.</summary>
    public Task Fetch(string url, string path, RecordInfo expected) => Try(FileTries, "Not down load all complete", async stop =>
    {
        var loaded = 0L;
        try
        {
            using var answer = await Open(url, stop).ConfigureAwait(false);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            DiskSteps.Next();
            using (var file = File.Create(path + ".part"))
            using (var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256))
            using (var from = await answer.Content.ReadAsStreamAsync(stop).ConfigureAwait(false))
            {
                var buffer = new byte[81920];
                for (int read; (read = await from.ReadAsync(buffer, stop).ConfigureAwait(false)) > 0;)
                {
                    if ((loaded += read) > expected.Size)
                        break;
                    state.AddLoaded(read);
                    sum.AppendData(buffer, 0, read);
                    await file.WriteAsync(buffer.AsMemory(0, read), stop).ConfigureAwait(false);
                }

                if (loaded != expected.Size || Convert.ToHexStringLower(sum.GetHashAndReset()) != expected.M)
                    throw new InvalidDataException($"{url} is not what the update's record says");
                file.Flush(flushToDisk: true);
            }

            DiskSteps.Next();
            File.Move(path + ".part", path, overwrite: true);
            state.DownLoadedCount++;
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            state.AddLoaded(-Math.Min(loaded, expected.Size));
            throw;
        }
    });

    private async Task<HttpResponseMessage> Open(string url, CancellationToken stop)
    {
        var answer = await Singletons.Get<WebAccess>().Client.GetAsync(WithParameter(url), HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
        return answer.EnsureSuccessStatusCode();
    }

    private async Task Try(int tries, string failure, Func<CancellationToken, Task> load)
    {
        for (var left = tries; ; left--)
        {
            await UntilNetwork().ConfigureAwait(false);
            using var time = CancellationTokenSource.CreateLinkedTokenSource(state.Stop.Token);
            time.CancelAfter(limit);
            try
            {
                await load(time.Token).ConfigureAwait(false);
                return;
            }
            catch (Exception e) when (e is HttpRequestException or IOException or InvalidDataException || e is OperationCanceledException && !state.Stop.IsCancellationRequested)
            {
                if (left <= 1)
                    throw new UpdateException($"{failure}: {e.Message}");
                Debug.LogWarning($"An update's file is tried again: {e.Message}");
            }

            await Task.Delay(state.RetryPause, state.Stop.Token).ConfigureAwait(false);
        }
    }

    private async Task UntilNetwork()
    {
        while (state.NetWorkState == 0)
        {
            state.NetWorkDown = true;
            if (state.NetWorkDownTime >= ResUpdateManager.NetWorkDownMaxTime)
            {
                state.IsNetWorkDownOverTime = true;
                throw new UpdateException("network overtime");
            }

            await Task.Delay(state.RetryPause, state.Stop.Token).ConfigureAwait(false);
        }

        (state.NetWorkDown, state.NetWorkDownTime) = (false, 0);
    }

    /// <summary>Keeps old copies out that lie between the server and the game.</summary>
    private static string WithParameter(string url)
    {
        var parameter = ServerOption.DownFileAppendParam;
        if (parameter.Length == 0)
            parameter = ServerConfig.ServerAppVersion;
        return parameter == "rmparam" ? url : $"{url}?v={(parameter.Length > 0 ? parameter : DateTime.UtcNow.Ticks)}";
    }
}
