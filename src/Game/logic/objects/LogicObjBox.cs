using ClientLogic.Common;

namespace ClientLogic.Logic;

/// <summary>The objects of the server scene in which the player is, by their ids.</summary>
public sealed partial class LogicObjBox(LogicClient client)
{
    /// <summary>How many idle objects of each kind are kept.</summary>
    private const int PLAYER_POOL_NUM = 30, MONSTER_POOL_NUM = 100, SPECIAL_POOL_NUM = 200, DISPLAY_BOX_POOL_NUM = 100;

    private const uint PoolPeriodMs = 5000;

    private readonly Dictionary<long, ClientObj> objects = [];
    private readonly ClientObjectPool<ClientPlayer> players = new(PLAYER_POOL_NUM, isFilled: false, keepSize: 1);
    private readonly ClientObjectPool<ClientMonster> monsters = new(MONSTER_POOL_NUM, isFilled: false, keepSize: 1);
    private readonly ClientObjectPool<ClientSpecialObj> specialObjects = new(SPECIAL_POOL_NUM, isFilled: false, keepSize: 1);
    private readonly ClientObjectPool<ClientDisplayBox> displayBoxes = new(DISPLAY_BOX_POOL_NUM, isFilled: false, keepSize: 1);
    private readonly TickTimer poolTimer = new();

    public ClientObj? GetClientObj(long objID) => objects.GetValueOrDefault(objID);

    public ClientLogicObj? GetClientLogicObj(uint objID) => GetClientObj(objID) as ClientLogicObj;

    public ClientPlayer? GetClientPlayer(long objID) => GetClientObj(objID) as ClientPlayer;

    public ClientMonster? GetClientMonster(uint objID) => GetClientObj(objID) as ClientMonster;

    /// <summary>An object to fill and register; null for a kind that the client does not make.</summary>
    public ClientObj? NewClientObj(OBJ_TYPE objType) => objType switch
    {
        OBJ_TYPE.OBJ_PLAYER => players.New(),
        OBJ_TYPE.OBJ_MONSTER => monsters.New(),
        OBJ_TYPE.OBJ_SPECIAL_OBJ => specialObjects.New(),
        OBJ_TYPE.OBJ_DISPLAY_BOX => displayBoxes.New(),
        _ => null,
    };

    /// <summary>Adds an object to the scene. If its id is taken, the earlier object stays.</summary>
    public void RegisterClientObj(ClientObj clientObject) => objects.TryAdd(clientObject.GetCharGUID(), clientObject);

    public void HeartBeat(uint tick)
    {
        foreach (var (_, clientObject) in objects)
            clientObject.HeartBeat(tick);
        if (!poolTimer.IsTimeout(tick, PoolPeriodMs, autoReset: true))
            return;
        players.HeartBeat(tick);
        monsters.HeartBeat(tick);
        specialObjects.HeartBeat(tick);
        displayBoxes.HeartBeat(tick);
    }

    public void CleanUp()
    {
        objects.Clear();
        players.CleanUp();
        monsters.CleanUp();
        specialObjects.CleanUp();
        displayBoxes.CleanUp();
    }

    public void OnEnterScene(int flag) => CleanUp();

    /// <summary>Forgets the objects of the scene; when the player leaves the world, his data too.</summary>
    public void OnLeaveScene(int flag)
    {
        CleanUp();
        if (flag != ClientLogicBase.SceneChange)
            client.GetMainPlayer().CleanUp();
    }

    public void OnDisconnect() => CleanUp();
}
