using System.Collections;
using System.Net.NetworkInformation;

namespace Game.Net;

/// <summary>Measures how long a server takes to answer. Only one measurement runs at a time.</summary>
public static class NetPing
{
    /// <summary>The timeout of all pings after the first, which has a shorter one.</summary>
    private const int LaterTimeoutSeconds = 20;

    private static PingState State => Singletons.Get<PingState>();

    /// <summary>Seconds until a server counts as silent.</summary>
    public static int Timeout
    {
        get => State.Timeout;
        set => State.Timeout = value > 0 ? value : State.Timeout;
    }

    /// <summary>Measures the time to a server. Nothing happens while another ping runs, or when nobody wants to know.</summary>
    /// <param name="callback">Gets the milliseconds; -1 when the server does not answer.</param>
    [ForScripts]
    public static void CreatePing(string ip, Action<int>? callback)
    {
        if (ip.Length > 0 && callback is not null && State.Running is not { IsDone: false })
            State.Running = Routines.Run(Measure(ip, callback));
    }

    private static IEnumerator Measure(string ip, Action<int> callback)
    {
        var echo = Send(ip, TimeSpan.FromSeconds(Timeout));
        yield return () => echo.IsCompleted;
        State.Timeout = LaterTimeoutSeconds;
        callback(echo.Result);
    }

    private static async Task<int> Send(string ip, TimeSpan limit)
    {
        try
        {
            using var ping = new Ping();
            var reply = await ping.SendPingAsync(ip, limit).ConfigureAwait(false);
            return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : -1;
        }
        catch (Exception e) when (e is PingException or PlatformNotSupportedException or ArgumentException)
        {
            return -1;
        }
    }

    private sealed class PingState
    {
        public int Timeout { get; set; } = 2;

        public Routine? Running { get; set; }
    }
}
