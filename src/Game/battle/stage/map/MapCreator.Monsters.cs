using System.Numerics;

namespace Game.Battle;

// Creates monsters. Each begins as a request, and becomes a fighter when its object is ready.
public sealed partial class MapCreator
{
    /// <summary>Callers that wait for a monster that a command of the battle creates.</summary>
    private readonly Dictionary<int, Action<EntityBase>> createMonsterCallBack = [];
    private int createCallBackIndex;

    /// <summary>How many monsters are still being created.</summary>
    private int inCreateEntityCount;

    /// <summary>How many monsters the map of the room has.</summary>
    public int entityCount { get; set; }

    /// <summary>A request for a monster.</summary>
    public sealed class CreateData
    {
        public EntityBase? parent; // the fighter that splits or summons it
        [IdOf("Character_Char")] public int entityid;
        public RoomCell v; // the cell
        public float x;
        public float y; // the z coordinate
        public bool m_bElite;
        public bool bDivide;
        public bool bCall;
        public bool bShield;
        public bool bTreasure;
        public int CallBackIndex = -1; // the caller that waits for the monster; -1 for none
        public int m_DoorIndex = -1; // the door of the room through which it comes; -1 for none
        public int m_idx; // its number among the treasure monsters of the room

        /// <summary>The path of the monster's template.</summary>
        public string path => GetGoodType(entityid) switch
        {
            MapGoodType.Boss => "Game/Boss/BossNode",
            MapGoodType.Tower => "Game/Tower/TowerNode",
            _ => "Game/Soldier/SoldierNode",
        } + entityid;
    }

    public void CreateEntityOneWorld(CreateData data, Action<EntityBase>? callback = null)
    {
        if (callback is not null)
        {
            data.CallBackIndex = GetCreateCallBackIndex();
            createMonsterCallBack.TryAdd(data.CallBackIndex, callback);
        }

        CreateEntityAtPlace(data, callback);
    }

    /// <summary>Creates a monster for a command of the battle, and tells the caller that waits for it.</summary>
    public void ServerCreateEntityOneWorld(CreateData data)
    {
        createMonsterCallBack.Remove(data.CallBackIndex, out var callback);
        CreateEntityAtPlace(data, callback);
    }

    public void CreateEntity(CreateData data, Action<EntityBase> callback)
    {
        inCreateEntityCount++;
        try
        {
            GameLogic.EntityGet(data.path, newObject =>
            {
                if (newObject is null || newObject.GetComponent<EntityBase>() is not { } entity)
                    Debug.LogWarning($"not load res path:{data.path}");
                else
                {
                    InitMonster(entity, data);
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
        [IdOf("Character_Char")] int entityID, float x, float y, Action<EntityMonsterBase?>? callback, bool shield = false)
    {
        var data = new CreateData { entityid = entityID, x = x, y = y, v = GetRoomXY(x, y), bCall = true, bShield = shield };
        CreateEntityOneWorld(data, entity =>
        {
            var monster = entity as EntityMonsterBase;
            monster?.StartCall();
            callback?.Invoke(monster);
        });
    }

    public void CreateDivideEntity(
        EntityBase parent, [IdOf("Character_Char")] int entityID, float x, float y, Action<EntityBase>? callback)
    {
        var data = new CreateData { parent = parent, entityid = entityID, x = x, y = y, v = GetRoomXY(x, y), bDivide = true };
        CreateEntityOneWorld(data, callback ?? (static _ => { }));
    }

    public int GetInCreateEntityCount() => inCreateEntityCount;

    public void ResetInCreateEntityCount() => inCreateEntityCount = 0;

    private void CreateEntityAtPlace(CreateData data, Action<EntityBase>? callback) => CreateEntity(data, entity =>
    {
        entity.SetPosition(new Vector3(data.x, 0, data.y));
        callback?.Invoke(entity);
    });

    private void InitMonster(EntityBase entity, CreateData data)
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
        entity.Init(data.entityid, skillLevel: 1);
    }

    private void EndCreation() => inCreateEntityCount = Math.Max(0, inCreateEntityCount - 1);
}
