namespace Game.Battle;

/// <summary>Effects that belong to a room. It knows those in use, so that the next room begins without any.</summary>
public sealed class MapEffectManager
{
    /// <summary>As many of one effect as a large fight shows at once: what goes beyond is made anew each time.</summary>
    private const int perCount = 99;

    private readonly IdleObjects<string> effectList = new();
    private readonly List<SceneObject> useList = [];

    public SceneObject Get(string key, Action<SceneObject>? onLoaded) => Get(key, GameNode.m_PoolMapParent, onLoaded);

    public SceneObject Get(string key, Transform parent, Action<SceneObject>? onLoaded)
    {
        if (!effectList.TryTake(key, out var effect))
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
        effectList.Put(o.Name, o, parent, perCount);
        SkillAloneAttrGoodBase.Renew(o);
    }

    public void UseSet(string key, SceneObject o) => useList.Add(o);

    public void UseRemove(SceneObject o) => useList.Remove(o);

    public bool check_is_map_effect(SceneObject? o) => o.Exists() && useList.Contains(o);

    /// <summary>Takes back everything that is in use.</summary>
    public void MapCache()
    {
        for (var i = useList.Count - 1; i >= 0; i--)
            Cache(useList[i], GameNode.m_PoolMapParent, false);
        useList.Clear();
    }

    /// <summary>The hero goes on to another room.</summary>
    public void Clear() => MapCache();

    public void Release()
    {
        MapCache();
        effectList.Clear();
        GameTools.DestroyChildren(GameNode.m_PoolMapParent);
    }
}
