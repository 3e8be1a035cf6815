using ClientLogic.Logic;

namespace ClientLogic;

/// <summary>What becomes of the connection, told to the player's record, the modules and the presentation.</summary>
public sealed partial class LogicClient
{
    private const int Success = 0;
    private const int Failure = 1;

    private void OnConnectSuccess()
    {
        player.SetIsConnected(true);
        box.GetLogic<BaseLogic>().OnConnect(Success);
        graphics.OnConnect(Success);
    }

    private void OnConnectFail()
    {
        Stop((int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP);
        player.SetAccountIsLogin(false);
        player.SetIsConnected(false);
        graphics.OnConnect(Failure);
    }

    private void OnDisconnect(int reason)
    {
        player.OnDisconnect();
        objects.OnDisconnect();
        graphics.OnDisconnect(reason);
    }

    /// <summary>Whatever comes is a sign of life.</summary>
    private void OnRecvPacket(Packet packet)
    {
        Deal(packet);
        box.GetLogic<BaseLogic>().ResetSendPintTime();
    }

    private void Deal(Packet packet)
    {
        try
        {
            box.DoEvent(packet);
        }
        finally
        {
            packet.QuickDispose();
        }
    }
}
