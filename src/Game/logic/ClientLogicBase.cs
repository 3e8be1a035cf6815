using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>What the client asks of each module of its logic.</summary>
public interface IClientLogic
{
    void Init();

    void CleanUp();

    void HeartBeat_Slow(uint tick);

    void HeartBeat(uint tick);

    void OnPreEnterScene(int flag);

    void OnLeaveScene(int flag);
}

/// <summary>A module of the client's logic. It deals with some of the server's packets and keeps what they say.</summary>
public abstract class ClientLogicBase : IPacketEventContainer, IClientLogic
{
    /// <summary>The flags of a change: from one scene to another, or into the world and out of it.</summary>
    public const int SceneChange = 0, WorldChange = 1;

    private LogicClient? client;

    public LogicClient GetLogicClient() => client ?? throw new InvalidOperationException($"{GetType().Name} stands in no client.");

    public ClientMainPlayer GetMainPlayer() => GetLogicClient().GetMainPlayer();

    public LogicObjBox GetObjBox() => GetLogicClient().GetObjBox();

    public LogicBox GetLogicBox() => GetLogicClient().GetLogicBox();

    public LogicClientConfig GetClientConfig() => GetLogicClient().GetClientConfig();

    public GraphicInterface GetGraphicInterface() => GetLogicClient().GetGraphicInterface();

    public void Init(LogicClient logicClient) => client = logicClient;

    /// <summary>Called once, when all modules are there and can listen to the main player's events.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Forgets all about a player who has logged out.</summary>
    public virtual void CleanUp()
    {
    }

    /// <summary>Never called: modules with little to do look at the tick of HeartBeat themselves.</summary>
    [ForScripts]
    public virtual void HeartBeat_Slow(uint tick)
    {
    }

    /// <summary>Called in each frame, with the tick of <see cref="TimeAPI"/>.</summary>
    public virtual void HeartBeat(uint tick)
    {
    }

    /// <summary>Called before the player enters a scene.</summary>
    /// <param name="flag"><see cref="WorldChange"/> when he comes into the world, else <see cref="SceneChange"/>.</param>
    public virtual void OnPreEnterScene(int flag)
    {
    }

    /// <summary>Called when the player leaves a scene.</summary>
    /// <param name="flag"><see cref="WorldChange"/> when he leaves the world, else <see cref="SceneChange"/>.</param>
    public virtual void OnLeaveScene(int flag)
    {
        if (flag == WorldChange)
            CleanUp();
    }

    /// <summary>Sends a packet and gives it back to its pool. Without a connection the packet is lost.</summary>
    protected void SendPacket(Packet packet) => GetLogicClient().SendPacket(packet);

    /// <summary>Makes a packet, has it filled, and sends it. Nothing happens for an id that is not registered.</summary>
    protected void Send<T>(GAME_PACKET_LIST id, Action<T>? fill = null) where T : class, IPacket
    {
        if (PacketPool.GetSingleton().NewPacket((ushort)id) is not { } packet)
            return;
        fill?.Invoke((T)packet.Data);
        SendPacket(packet);
    }
}
