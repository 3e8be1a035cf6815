using System.Net.NetworkInformation;

namespace Game.Services;

/// <summary>Measures, for those who look for faults, how long an address takes to answer: again and again, as long as it lives.</summary>
public sealed class PingTest : Component, IUpdate
{
    private const int Longest = 3000; // milliseconds
    private const int NoAnswer = 999;

    private Task<PingReply>? asking;
    private double next;

    /// <summary>The address; without one nothing is measured.</summary>
    public string IP { get; set; } = "";

    /// <summary>The last delay in milliseconds.</summary>
    public float delayTime { get; private set; }

    public void Update()
    {
        if (asking is { IsCompleted: true })
        {
            var isThere = asking is { IsCompletedSuccessfully: true, Result.Status: IPStatus.Success };
            delayTime = isThere ? asking.Result.RoundtripTime : NoAnswer;
            Debugger.Log(isThere ? $"Network delay : {delayTime}ms" : "No network!");
            asking = null;
            next = GameTime.Real + 1;
        }
        else if (asking is null && IP.Length > 0 && GameTime.Real >= next)
            asking = Ask(IP);
    }

    private static async Task<PingReply> Ask(string address)
    {
        using var ping = new Ping();
        return await ping.SendPingAsync(address, Longest).ConfigureAwait(false);
    }
}
