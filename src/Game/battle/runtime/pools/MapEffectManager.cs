namespace Game.Battle;

/// <summary>Effects that belong to a room. It knows those in use, so that the next room begins without any.</summary>
public sealed class MapEffectManager
{
    /// <summary>As many of one effect as a large fight shows at once: what goes beyond is made anew each time.</summary>
    private const int MostIdle = 99;

    private readonly IdleObjects<string> idle = new();
    private readonly List<SceneObject> inUse = [];

    public SceneObject Get(string key, Action<SceneObject>? onLoaded) => Get(key, GameNode.m_PoolMapParent, onLoaded);

    public SceneObject Get(string key, Transform parent, Action<SceneObject>? onLoaded)
    {
        if (!idle.TryTake(key, out var effect))
        {
            effect = BattleTemplates.Make(key);
            effect.Transform.SetParent(parent, keepWorldPlace: false);
            effect.Transform.Position = BattleTemplates.Aside;
        }

        // Marks were stretched by whoever showed them last.
        effect.Transform.LocalScale = System.Numerics.Vector3.One;
        effect.SetActive(true);
        UseSet(key, effect);
        onLoaded?.Invoke(effect);
        return effect;
    }

    public void Cache(SceneObject? o) => Cache(o, GameNode.m_PoolMapParent, true);

    public void Cache(SceneObject? o, Transform parent, bool useremove)
    {
        if (!o.Exists())
            return;
        if (useremove)
            UseRemove(o);
        idle.Put(o.Name, o, parent, MostIdle);
        SkillAloneAttrGoodBase.Renew(o);
    }

    public void UseSet(string key, SceneObject o) => inUse.Add(o);

    public void UseRemove(SceneObject o) => inUse.Remove(o);

    public bool check_is_map_effect(SceneObject? o) => o.Exists() && inUse.Contains(o);

    /// <summary>Takes back everything that is in use.</summary>
    public void MapCache()
    {
        for (var i = inUse.Count - 1; i >= 0; i--)
            Cache(inUse[i], GameNode.m_PoolMapParent, false);
        inUse.Clear();
    }

    /// <summary>Takes the effects of a room back when the hero leaves it.</summary>
    public void Clear() => MapCache();

    public void Release()
    {
        MapCache();
        idle.Clear();
        GameTools.DestroyChildren(GameNode.m_PoolMapParent);
    }
}
