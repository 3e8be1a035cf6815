using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Pings tell a connection that is dead without saying so. Whatever the server sends counts as an answer.</summary>
public sealed partial class BaseLogic
{
    private const uint PingPeriod = 2000;
    private const int MaxPingsConstant = 230;

    private readonly TickTimer sendPingTimer = new();

    /// <summary>
    /// Who waits for the server, each behind a ping: whatever it had to say to his question comes before its answer to that.
    /// </summary>
    private readonly List<Question> waiting = [];

    private uint lastPingResult = 50;
    private uint sendPingTick;
    private uint lastPing;
    private uint sendPingTime;
    private bool isSendPing;
    private long askedFrame = -1;
    private uint? sharedPing;

    public void ResetSendPintTime() => sendPingTime = 0;

    /// <summary>
    /// Calls once the server has dealt with all that was sent until now, whatever it says to it, or when the connection is lost.
    /// </summary>
    public void WhenAnswered(Action then) => waiting.Add(new(PingBehind(), then, then));

    /// <summary>
    /// Calls once the server has dealt with all that was sent until now: what it has not granted by then it has refused, for a refusal does
    /// not say of what. Never calls when the connection is lost before that: then nobody knows, until the player comes again.
    /// </summary>
    public void IfAnswered(Action then)
    {
        // The server does not listen to a player who is still on his way into the world.
        if (GetMainPlayer().GetAccountIsLogin())
            waiting.Add(new(PingBehind(), then, null));
    }

    /// <summary>Like <see cref="IfAnswered"/>, but also waits for what the game asks because of an answer.</summary>
    public void IfSettled(Action then) => IfAnswered(() => IfAnswered(then));

    private void CleanUpPing()
    {
        Lose();
        lastPingResult = 50;
        sendPingTick = sendPingTime = 0;
        isSendPing = false;
        sharedPing = null;
    }

    private void PingOnRequest()
    {
        SendSharedPing();
        var now = TimeAPI.GetTick();
        if (!GetMainPlayer().GetIsConnected())
        {
            isSendPing = false;
            sendPingTick = now;
            sendPingTime = 0;
            sendPingTimer.Start(now);
            Lose();
            return;
        }

        if (isSendPing)
        {
            if (now - sendPingTick < PingPeriod)
                return;
            var limit = LocalModelManager.Instance.Config_config.GetValue<int>(MaxPingsConstant);
            if (limit >= 1 && sendPingTime >= limit)
            {
                GetLogicClient().GetNetHandler().DoDisconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_PING_TIME_OUT);
                return;
            }
        }

        if (!sendPingTimer.IsTimeout(now, PingPeriod, true))
            return;
        isSendPing = true;
        sendPingTick = now;
        sendPingTime++;
        SendPing();
    }

    /// <summary>
    /// A ping behind all that was sent until now. The first question of a frame has one of its own. All others of that frame share the
    /// next: "upgrade all" asks some hundred times at once, and the server ends a connection that says too much.
    /// </summary>
    private uint PingBehind()
    {
        if (askedFrame == GameTime.FrameCount)
            return sharedPing ??= NextPing();
        askedFrame = GameTime.FrameCount;
        return SendPing();
    }

    private uint SendPing()
    {
        SendSharedPing();
        lastPing = NextPing();
        SendPing(lastPing);
        return lastPing;
    }

    private void SendSharedPing()
    {
        if (sharedPing is not { } ping)
            return;
        sharedPing = null;
        lastPing = ping;
        SendPing(ping);
    }

    /// <summary>Each has a number of its own, also two of one moment: else the first would be answered for both.</summary>
    private uint NextPing()
    {
        var now = TimeAPI.GetTick();
        return (int)(now - lastPing) > 0 ? now : lastPing + 1;
    }

    private void SendPing(uint number)
    {
        Send<PDPing>(GAME_PACKET_LIST.PE_PING_CG, ping => ping.Result = (int)number);
        GetLogicClient().Outbox.OnPing(number);
    }

    private void OnPingOnResult(PDPingResult answer)
    {
        sendPingTime = 0;
        isSendPing = false;
        lastPingResult = (uint)Math.Max(0, (int)(TimeAPI.GetTick() - (uint)answer.Result));
        GetLogicClient().Outbox.OnPingAnswered((uint)answer.Result);
        foreach (var question in Take(waiting.TakeWhile(asked => (int)((uint)answer.Result - asked.Ping) >= 0).Count()))
            question.Answered();
    }

    /// <summary>No answer will come any more.</summary>
    private void Lose()
    {
        foreach (var question in Take(waiting.Count))
            question.Lost?.Invoke();
    }

    /// <summary>The first of those who wait. Any of them may ask again.</summary>
    private Question[] Take(int count)
    {
        Question[] first = [.. waiting.Take(count)];
        waiting.RemoveRange(0, count);
        return first;
    }

    private readonly record struct Question(uint Ping, Action Answered, Action? Lost);
}
