namespace Game.Battle;

/// <summary>
/// Keeps the objects of fighters for the next of their kind, by the path they were made from. The fighter itself is new each time:
/// nothing of an earlier life is left in it, and whoever still knows the old one sees that it is gone.
/// </summary>
public sealed class EntityCacheManager
{
    private readonly IdleObjects<string> idle = new();

    /// <summary>Hands out an object, which its user places.</summary>
    public int Get(string path, Action<SceneObject>? callback)
    {
        if (idle.TryTake(path, out var kept))
        {
            kept.Transform.Position = BattleTemplates.Aside;
            UnitTemplates.AddFighter(path, kept);
            // The user prepares it before it wakes.
            callback?.Invoke(kept);
            kept.SetActive(true);
        }
        else
        {
            callback?.Invoke(BattleTemplates.Make(path));
        }

        return BattleTemplates.Answered;
    }

    public void StopGet(string path, int request)
    {
    }

    /// <summary>
    /// Takes an object back. The effects on it go to their own pool: they would play again on the next of its kind, and a burst would
    /// hurt again. The first of a kind always stays.
    /// </summary>
    public void Cache(SceneObject? effect, int maxcount)
    {
        if (!effect.Exists())
            return;
        GameLogic.EffectCacheBelow(effect.Transform);
        idle.Put(effect.Name, effect, GameNode.m_PoolParent, Math.Max(1, maxcount));
    }

    public void Release() => idle.Clear();
}
