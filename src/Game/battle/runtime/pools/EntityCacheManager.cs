namespace Game.Battle;

/// <summary>
/// The pool of fighters' objects, by the path from which they were made. Each use adds a new component for the fighter, so nothing
/// of the last one is left, and references to the last one see that it is gone.
/// </summary>
public sealed class EntityCacheManager
{
    private readonly IdleObjects<string> idle = new();

    /// <summary>Hands out an object, which the caller places.</summary>
    public int Get(string path, Action<SceneObject>? callback)
    {
        if (idle.TryTake(path, out var idleObject))
        {
            idleObject.Transform.Position = BattleTemplates.OutOfSight;
            UnitTemplates.AddFighter(path, idleObject);
            // The caller prepares the object before it is switched on.
            callback?.Invoke(idleObject);
            idleObject.SetActive(true);
        }
        else
        {
            callback?.Invoke(BattleTemplates.Make(path));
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
    public void Cache(SceneObject? effect, int maxCount)
    {
        if (!effect.Exists())
            return;
        GameLogic.EffectCacheBelow(effect.Transform);
        idle.Put(effect.Name, effect, GameNode.m_PoolParent, Math.Max(1, maxCount));
    }

    public void Release() => idle.Clear();
}
