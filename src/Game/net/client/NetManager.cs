using System.Net.NetworkInformation;

namespace Qel.Net;

/// <summary>Whether the game can reach its servers, and what time it was there at the login.</summary>
public static partial class NetManager
{
    private static LoginTime Login => Singletons.Get<LoginTime>();

    /// <summary>Whether the game can reach its servers. An open connection is enough: the server may be on the same machine.</summary>
    public static bool IsNetConnect =>
        Singletons.Find<LogicClient>()?.GetNetHandler().SocketConnected() == true || NetworkInterface.GetIsNetworkAvailable();

    /// <summary>The server's time at the login in seconds since 1970, or 0.</summary>
    public static long NetTime => Login.Net;

    /// <summary>The server's time when it was first asked for here.</summary>
    public static long LocalTime
    {
        get
        {
            if (Login.FirstServerTime == 0)
                Login.FirstServerTime = TimeAPI.GetTime();
            return Login.FirstServerTime;
        }
    }

    public static void SetNetTime(long time)
    {
        Login.Net = time;
        Login.ClockTime = GameTime.Elapsed;
    }

    private sealed class LoginTime
    {
        public bool IsReachable { get; set; } = true;

        public long Net { get; set; }

        public long FirstServerTime { get; set; }

        /// <summary>What the game's clock showed when the server's time was set, in seconds.</summary>
        public double ClockTime { get; set; }
    }
}
