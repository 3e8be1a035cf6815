namespace Game.Battle;

/// <summary>The pool of effects that belong to a room. When the hero leaves the room, it takes back those in use.</summary>
public sealed class MapEffectManager
{
    /// <summary>How many of one effect are kept: as many as a large fight shows at once.</summary>
    private const int MaxIdle = 999;

    private readonly IdleObjects<string> idleEffects = new();

    /// <summary>A large fight has thousands of effects in use, and each that ends is looked for here.</summary>
    private readonly HashSet<SceneObject> inUse = [];

    public SceneObject Get(string key, Action<SceneObject>? onLoaded) => Get(key, GameNode.m_PoolMapParent, onLoaded);

    public SceneObject Get(string key, Transform parent, Action<SceneObject>? onLoaded)
    {
        if (!idleEffects.TryTake(key, out var effect))
        {
            // Effects that skills keep for longer than a room end in the other pool.
            if (!GameLogic.Release.Effect.TryTakeIdle(key, out effect))
                effect = BattleTemplates.Make(key);
            effect.Transform.SetParent(parent, keepWorldPlace: false);
        }

        BattleTemplates.Hide(effect.Transform);
        effect.SetActive(true);
        UseSet(key, effect);
        onLoaded?.Invoke(effect);
        return effect;
    }

    public void Cache(SceneObject? effect) => Cache(effect, GameNode.m_PoolMapParent, useRemove: true);

    public void Cache(SceneObject? effect, Transform parent, bool useRemove)
    {
        if (!effect.Exists())
            return;
        if (useRemove)
            UseRemove(effect);
        idleEffects.Put(effect.Name, effect, parent, MaxIdle);
        SkillAloneAttrGoodBase.ResetForReuse(effect);
    }

    public void UseSet(string key, SceneObject effect) => inUse.Add(effect);

    public void UseRemove(SceneObject effect) => inUse.Remove(effect);

    public bool check_is_map_effect(SceneObject? effect) => effect.Exists() && inUse.Contains(effect);

    /// <summary>Whether an effect has been taken back already, for example because the hero has left its room.</summary>
    public bool IsIdle(SceneObject effect) => idleEffects.Contains(effect);

    /// <summary>Takes back everything that is in use.</summary>
    public void MapCache()
    {
        // An effect may take back others when it ends.
        while (inUse.Count > 0)
        {
            foreach (var effect in inUse.Reverse().ToArray())
                if (inUse.Remove(effect))
                    Cache(effect, GameNode.m_PoolMapParent, useRemove: false);
        }
    }

    /// <summary>Takes the effects of a room back when the hero leaves it.</summary>
    public void Clear() => MapCache();

    public void Release()
    {
        MapCache();
        idleEffects.Clear();
        GameTools.DestroyChildren(GameNode.m_PoolMapParent);
    }
}
