using System.Numerics;

namespace Game.Battle;

// Monsters: each begins as a request and becomes a fighter when its body has arrived.
public sealed partial class MapCreator
{
    /// <summary>The callers that wait for a monster that a command of the battle brings, and since when.</summary>
    private readonly Dictionary<int, Action<EntityBase>> createMonsterCallBack = [];
    private readonly Dictionary<int, int> createMonsterTime = [];
    private int createCallBackIndex;

    /// <summary>Monsters whose body has not arrived.</summary>
    private int inCreateEntityCount;

    /// <summary>Monsters that the room's map has brought.</summary>
    public int entityCount { get; set; }

    /// <summary>A monster that is to come.</summary>
    public sealed class CreateData
    {
        public EntityBase? parent; // who splits or summons it
        [IdOf("Character_Char")] public int entityid;
        public RoomCell v;
        public float x;
        public float y; // along z
        public bool m_bElite;
        public bool bDivide;
        public bool bCall;
        public bool bShield;
        public bool bTreasure;
        public int CallBackIndex = -1;
        public int m_DoorIndex = -1;
        public int m_idx;

        /// <summary>The template of its body.</summary>
        public string path => GetGoodType(entityid) switch
        {
            MapGoodType.Boss => "Game/Boss/BossNode",
            MapGoodType.Tower => "Game/Tower/TowerNode",
            _ => "Game/Soldier/SoldierNode",
        } + entityid;
    }

    public void CreateEntityOneWorld(CreateData data, Action<EntityBase>? callback)
    {
        if (callback is not null)
        {
            data.CallBackIndex = GetCreateCallBackIndex();
            createMonsterCallBack.TryAdd(data.CallBackIndex, callback);
            createMonsterTime.TryAdd(data.CallBackIndex, (int)TimeAPI.GetTime());
        }

        CreateEntityAtPlace(data, callback);
    }

    /// <summary>Brings a monster on the order of the battle's commands; whoever waits for it is told.</summary>
    public void ServerCreateEntityOneWorld(CreateData data)
    {
        createMonsterCallBack.Remove(data.CallBackIndex, out var callback);
        createMonsterTime.Remove(data.CallBackIndex);
        CreateEntityAtPlace(data, callback);
    }

    public void CreateEntity(CreateData data, Action<EntityBase> callback)
    {
        inCreateEntityCount++;
        try
        {
            GameLogic.EntityGet(data.path, o =>
            {
                if (o is null || o.GetComponent<EntityBase>() is not { } entity)
                    Debug.LogWarning($"not load res path:{data.path}");
                else
                {
                    Begin(entity, data);
                    callback(entity);
                }

                EndCreation();
            });
        }
        catch (Exception e)
        {
            Debug.LogError($"Monster {data.entityid} cannot be made", e);
            EndCreation();
        }
    }

    public int GetCreateCallBackIndex() => createCallBackIndex++;

    public void CreateEntityCall(
        [IdOf("Character_Char")] int entityid, float x, float y, Action<EntityMonsterBase?>? callback, bool shield = false)
    {
        var data = new CreateData { entityid = entityid, x = x, y = y, v = GetRoomXY(x, y), bCall = true, bShield = shield };
        CreateEntityOneWorld(data, entity =>
        {
            var monster = entity as EntityMonsterBase;
            monster?.StartCall();
            callback?.Invoke(monster);
        });
    }

    public void CreateDivideEntity(
        EntityBase parent, [IdOf("Character_Char")] int entityid, float x, float y, Action<EntityBase>? callback)
    {
        var data = new CreateData { parent = parent, entityid = entityid, x = x, y = y, v = GetRoomXY(x, y), bDivide = true };
        CreateEntityOneWorld(data, callback ?? (static _ => { }));
    }

    public int GetInCreateEntityCount() => inCreateEntityCount;

    public void ResetInCreateEntityCount() => inCreateEntityCount = 0;

    private void CreateEntityAtPlace(CreateData data, Action<EntityBase>? callback) => CreateEntity(data, entity =>
    {
        entity.SetPosition(new Vector3(data.x, 0, data.y));
        callback?.Invoke(entity);
    });

    private void Begin(EntityBase entity, CreateData data)
    {
        GameTools.SetParentNormal(entity.Transform, GameNode.m_Monster);
        entity.Transform.LocalPosition = new(data.x, 0, data.y);
        entity.SetTowerDoor(data.m_DoorIndex);
        entity.SetElite(data.m_bElite);
        entity.SetShield(data.bShield);
        var isTreasure = data.bTreasure || IsTreasure(data.entityid);
        if (isTreasure)
            entity.TreasureIdx = data.m_idx;
        entity.SetTreasure(isTreasure);
        entity.bCall = data.bCall;
        entity.bDivide = data.bDivide;
        entity.IsPartOfBoss = data is { bDivide: true, parent: { } whole } && (whole.IsBoos || whole.IsPartOfBoss);
        entity.Init(data.entityid, 1);
    }

    private void EndCreation() => inCreateEntityCount = Math.Max(0, inCreateEntityCount - 1);
}
