using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Pings tell a connection that is dead without saying so. Whatever the server sends counts as an answer.</summary>
public sealed partial class BaseLogic
{
    private const uint PingPeriod = 2000;
    private const int MaxPingsConstant = 230;

    private readonly TickTimer m_SendPingTimer = new();

    /// <summary>Who waits for the server, each with the ping that he sent behind his question.</summary>
    private readonly List<(uint Ping, Action Then)> waiting = [];

    private uint m_LastPingResult = 50;
    private uint m_SendPingTick;
    private uint m_SendPingTime;
    private bool m_IsSendPing;

    public void ResetSendPintTime() => m_SendPingTime = 0;

    /// <summary>Calls once the server has dealt with all that was sent until now, whatever it says to it, or when the connection is lost.</summary>
    public void WhenAnswered(Action then) => waiting.Add((SendPing(), then));

    private void CleanUpPing()
    {
        Answer(waiting.Count);
        m_LastPingResult = 50;
        m_SendPingTick = m_SendPingTime = 0;
        m_IsSendPing = false;
    }

    private void Ping_OnRequest()
    {
        var now = TimeAPI.GetTick();
        if (!GetMainPlayer().GetIsConnected())
        {
            m_IsSendPing = false;
            m_SendPingTick = now;
            m_SendPingTime = 0;
            m_SendPingTimer.Start(now);
            Answer(waiting.Count);
            return;
        }

        if (m_IsSendPing)
        {
            if (now - m_SendPingTick < PingPeriod)
                return;
            var limit = LocalModelManager.Instance.Config_config.GetValue<int>(MaxPingsConstant);
            if (limit >= 1 && m_SendPingTime >= limit)
            {
                GetLogicClient().GetNetHandler().DoDisconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_PING_TIME_OUT);
                return;
            }
        }

        if (!m_SendPingTimer.IsTimeout(now, PingPeriod, true))
            return;
        m_IsSendPing = true;
        m_SendPingTick = now;
        m_SendPingTime++;
        SendPing();
    }

    private uint SendPing()
    {
        var now = TimeAPI.GetTick();
        Send<PDPing>(GAME_PACKET_LIST.PE_PING_CG, ping => ping.Result = (int)now);
        return now;
    }

    private void OnPing_OnResult(PDPingResult answer)
    {
        m_SendPingTime = 0;
        m_IsSendPing = false;
        m_LastPingResult = TimeAPI.GetTick() - (uint)answer.Result;
        Answer(waiting.TakeWhile(one => (int)((uint)answer.Result - one.Ping) >= 0).Count());
    }

    /// <summary>Tells the first of those who wait.</summary>
    private void Answer(int count)
    {
        var answered = waiting.Take(count).ToArray();
        waiting.RemoveRange(0, count);
        foreach (var (_, then) in answered)
            then();
    }
}
