using System.Numerics;

namespace Game.Battle;

/// <summary>Bodies that a fighter summons to fight for it. Also whether it is the last monster, and what it drops.</summary>
public abstract partial class EntityBase
{
    private readonly Dictionary<int, PartBodyData> partBodies = [];

    /// <summary>Summons a body, unless the fighter already has as many of its kind as it may.</summary>
    /// <param name="time">Seconds that the body lives; 0 for no limit.</param>
    public void CreatePartBody([IdOf("PartBody")] int partBodyID, Vector3 spawnPosition,
        float time, int skillLevel, Action<EntityPartBodyBase>? onLoaded = null)
    {
        if (LocalModelManager.Instance.PartBody.GetBeanById(partBodyID) is not { } row)
            return;
        var kind = GetPartBodyData(partBodyID, row);
        if (!kind.CanAdd())
            return;
        kind.Add();
        CreatePartBody(row.ResName ?? "", spawnPosition, model =>
        {
            var name = row.ScriptName;
            var part = string.IsNullOrEmpty(name) ? model.GetComponent<EntityPartBodyBase>() : FindOrAddBody(model, name);
            if (part is null)
            {
                Debug.LogWarning($"创建召唤物,异常 {partBodyID}");
                kind.Remove();
                model.Destroy();
                return;
            }

            part.SetParent(this);
            part.FxID = row.FxID;
            part.Init(row.CharID, skillLevel);
            if (time > 0)
                part.SetAliveTime(time);
            GameLogic.Release.Entity.Add(part);
            part.OnRemoveEvent = OnPartBodyRemove;
            onLoaded?.Invoke(part);
            part.EntityCreateComplete();
        });
    }

    /// <summary>Summons a body with an attack of its own.</summary>
    public void CreatePartBody([IdOf("PartBody")] int partBodyID, Vector3 spawnPosition, float time,
        long attack, int skillLevel, Action<EntityPartBodyBase>? onPartBodyLoaded = null) =>
        CreatePartBody(partBodyID, spawnPosition, time, skillLevel, part =>
        {
            part.SetEntityType(EntityType.PartBody);
            GameLogic.ModifyAttributes(part, $"Attack + {attack}", undo: false, force: false);
            onPartBodyLoaded?.Invoke(part);
        });

    /// <summary>Makes an object of the battle from a template. Returns the fighter's own object.</summary>
    public SceneObject CreatePartBody(string path, Vector3 spawnPosition, Action<SceneObject>? onLoaded)
    {
        Singletons.Get<Templates>().Load(path, model =>
        {
            model.SetActive(false);
            GameTools.SetParentNormal(model, GameNode.m_Battle);
            model.Transform.LocalPosition = spawnPosition;
            model.SetActive(true);
            onLoaded?.Invoke(model);
        });
        return SceneObject;
    }

    public void OnPartBodyRemove(int partBodyID)
    {
        if (partBodies.TryGetValue(partBodyID, out var kind))
            kind.Remove();
    }

    public void ChangePartBodyMaxNum([IdOf("PartBody")] int partBodyID, int maxCount)
    {
        if (partBodies.TryGetValue(partBodyID, out var kind))
            kind.maxcount = maxCount;
        else if (LocalModelManager.Instance.PartBody.GetBeanById(partBodyID) is not null)
            partBodies[partBodyID] = new(maxCount);
    }

    /// <summary>Whether no monster is left, and none is to come.</summary>
    public bool IsLastMonster() =>
        GameLogic.Release.Entity.GetActiveEntityCount() == 0
        && LocalModelManager.Instance.Level_monsterMain.GetRanCount() == 0
        && (GameLogic.Release.MapCreatorCtrl?.GetInCreateEntityCount() ?? 0) == 0;

    /// <summary>Whether no other piece of a boss is left, and none is just breaking off.</summary>
    private static bool IsLastPiece() =>
        !GameLogic.Release.Entity.HavePieceOfBossInRoom() && (GameLogic.Release.MapCreatorCtrl?.GetInCreateEntityCount() ?? 0) == 0;

    /// <summary>The goods that the fighter drops when it dies.</summary>
    public virtual List<BattleDropData> OnGetGoodList() => [];

    private PartBodyData GetPartBodyData(int id, SummonedBody row)
    {
        if (!partBodies.TryGetValue(id, out var kind))
            partBodies[id] = kind = new(row.MaxCount);
        return kind;
    }

    private static EntityPartBodyBase? FindOrAddBody(SceneObject model, string name)
    {
        foreach (var component in model.Components)
            if (component is EntityPartBodyBase part && part.GetType().Name == name)
                return part;
        return model.AddComponent(name) as EntityPartBodyBase;
    }
}
