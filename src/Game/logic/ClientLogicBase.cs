namespace ClientLogic.Logic;

/// <summary>A module of the client's logic. It deals with some of the server's packets and keeps what they say.</summary>
public abstract class ClientLogicBase : IPacketEventContainer
{
    private LogicClient? client;

    public LogicClient GetLogicClient() => client ?? throw new InvalidOperationException($"{GetType().Name} stands in no client.");

    public void Init(LogicClient logic_client) => client = logic_client;

    /// <summary>Sends a packet and gives it back to its pool. Without a connection it is lost.</summary>
    protected void SendPacket(Packet pack) => GetLogicClient().SendPacket(pack);

    /// <summary>The player has logged out: forgets all about them.</summary>
    public virtual void CleanUp()
    {
    }

    /// <summary>Once a game frame, with the tick of <see cref="TimeAPI"/>.</summary>
    public virtual void HeartBeat(uint tick)
    {
    }

    public virtual void OnConnect(bool isSuccess)
    {
    }

    /// <summary>Something has come from the server, so it is still there.</summary>
    public virtual void OnReceived()
    {
    }

    /// <summary>The flag is 1 when the player comes into the world, 0 between two scenes.</summary>
    public virtual void OnPreEnterScene(int flag)
    {
    }

    /// <summary>The flag is 1 when the player leaves the world, 0 between two scenes.</summary>
    public virtual void OnLeaveScene(int flag)
    {
    }
}
