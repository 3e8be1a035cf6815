namespace Game.Battle;

/// <summary>
/// The pool of fighters' objects, by the path from which they were made. Each use adds a new component for the fighter, so nothing
/// of the last one is left, and references to the last one see that it is gone.
/// </summary>
public sealed class EntityCacheManager
{
    private readonly IdleObjects<string> idleEntities = new();

    /// <summary>Hands out an object, which the caller places.</summary>
    public int Get(string path, Action<SceneObject>? callback)
    {
        if (idleEntities.TryTake(path, out var idleEntity))
        {
            idleEntity.Transform.Position = BattleTemplates.HiddenPosition;
            UnitTemplates.AddFighter(path, idleEntity);
            // The caller prepares the object before it is switched on.
            callback?.Invoke(idleEntity);
            idleEntity.SetActive(true);
        }
        else
        {
            var newEntity = BattleTemplates.Make(path);
            callback?.Invoke(newEntity);
        }

        return BattleTemplates.AnsweredAtOnce;
    }

    public void StopGet(string path, int request)
    {
    }

    /// <summary>
    /// Takes an object back. The effects on it go to their own pool, because otherwise they would play and hurt again with the next use.
    /// At least one object of each kind is kept.
    /// </summary>
    public void Cache(SceneObject? instance, int maxCount)
    {
        if (!instance.Exists())
            return;
        GameLogic.EffectCacheBelow(instance.Transform);
        idleEntities.Put(instance.Name, instance, GameNode.m_PoolParent, Math.Max(1, maxCount));
    }

    public void Release() => idleEntities.Clear();
}
