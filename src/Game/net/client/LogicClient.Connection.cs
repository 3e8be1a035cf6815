using ClientLogic.Logic;

namespace ClientLogic;

/// <summary>Tells the player's record, the modules and the presentation what happens to the connection.</summary>
public sealed partial class LogicClient
{
    private const int Success = 0;
    private const int Failure = 1;

    private int OnConnectSuccess(uint eventID, Packet? packet, Args? args)
    {
        player.SetIsConnected(true);
        modules.GetLogic<BaseLogic>().OnConnect(Success);
        graphics.OnConnect(Success);
        return 0;
    }

    private int OnConnectFail(uint eventID, Packet? packet, Args? args)
    {
        Stop((int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP);
        player.SetAccountIsLogin(false);
        player.SetIsConnected(false);
        graphics.OnConnect(Failure);
        return 0;
    }

    private int OnDisconnect(uint eventID, Packet? packet, Args? args)
    {
        var reason = 0;
        (args as NetEventArgs)?.DisconnectPakcetEvent_GetArgs(out reason, out _);
        player.OnDisconnect();
        Outbox.OnDisconnect();
        objects.OnDisconnect();
        graphics.OnDisconnect(reason);
        return 0;
    }

    /// <summary>Handles a packet. Whatever comes shows that the connection still works.</summary>
    private int OnRecvPacket(uint eventID, Packet? packet, Args? args)
    {
        Handle(packet!);
        modules.GetLogic<BaseLogic>().ResetSendPintTime();
        return 0;
    }

    private void Handle(Packet packet)
    {
        IsReceiving = true;
        try
        {
            modules.DoEvent(packet.PacketID, packet, null);
        }
        finally
        {
            IsReceiving = false;
            packet.QuickDispose();
        }
    }
}
