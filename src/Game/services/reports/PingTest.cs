using System.Net.NetworkInformation;

namespace Game.Services;

/// <summary>Measures again and again how long an address takes to answer. It helps to find faults of the network.</summary>
public sealed class PingTest : Component, IUpdate
{
    private const int TimeoutMs = 3000;

    /// <summary>The delay that stands for a missing answer.</summary>
    private const int NoAnswerMs = 999;

    private Task<PingReply>? request;
    private double nextRequestTime;

    /// <summary>The address. While it is empty nothing is measured.</summary>
    public string IP { get; set; } = "";

    /// <summary>The last delay in milliseconds.</summary>
    public float delayTime { get; private set; }

    public void Update()
    {
        if (request is { IsCompleted: true })
        {
            var hasAnswered = request is { IsCompletedSuccessfully: true, Result.Status: IPStatus.Success };
            delayTime = hasAnswered ? request.Result.RoundtripTime : NoAnswerMs;
            Debugger.Log(hasAnswered ? $"Network delay : {delayTime}ms" : "No network!");
            request = null;
            nextRequestTime = GameTime.RealNow + 1;
        }
        else if (request is null && IP.Length > 0 && GameTime.RealNow >= nextRequestTime)
            request = SendPing(IP);
    }

    private static async Task<PingReply> SendPing(string address)
    {
        using var ping = new Ping();
        return await ping.SendPingAsync(address, TimeoutMs).ConfigureAwait(false);
    }
}
