using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Pings tell a connection that is dead without saying so. Whatever the server sends counts as an answer.</summary>
public sealed partial class BaseLogic
{
    private const uint PingPeriod = 2000;
    private const int MaxPingsConstant = 230;

    private readonly TickTimer m_SendPingTimer = new();
    private uint m_LastPingResult = 50;
    private uint m_SendPingTick;
    private uint m_SendPingTime;
    private bool m_IsSendPing;

    /// <summary>Milliseconds from the last ping to its answer.</summary>
    public uint GetLastPingResult() => m_LastPingResult;

    public void ResetSendPintTime() => m_SendPingTime = 0;

    private void CleanUpPing()
    {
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
        var packet = PacketPool.GetSingleton().NewPacket((ushort)GAME_PACKET_LIST.PE_PING_CG)!;
        ((PDPing)packet.Data).Result = (int)now;
        SendPacket(packet);
    }

    private void OnPing_OnResult(PDPingResult answer)
    {
        m_SendPingTime = 0;
        m_IsSendPing = false;
        m_LastPingResult = TimeAPI.GetTick() - (uint)answer.Result;
    }
}
