namespace Game.Battle;

/// <summary>Keeps short-lived objects for their next use: effects, pickups, floating numbers.</summary>
public sealed class EffectManager
{
    private const int MostIdle = 999;

    private readonly IdleObjects<string> idle = new();

    public int Get(string key, Action<SceneObject>? onLoaded, bool active) => Get(key, GameNode.m_PoolParent, onLoaded, active);

    public int Get(string key, Transform? parent, Action<SceneObject>? onLoaded, bool active)
    {
        onLoaded?.Invoke(Take(key, parent, active));
        return BattleTemplates.Answered;
    }

    /// <summary>An object that lies aside until its user places it.</summary>
    public SceneObject Take(string key, Transform? parent, bool active)
    {
        if (!idle.TryTake(key, out var effect))
        {
            effect = GetClone(key);
            effect.Transform.SetParent(parent, keepWorldPlace: false);
        }

        effect.Transform.Position = BattleTemplates.Aside;
        effect.SetActive(active);
        return effect;
    }

    public void StopGet(string key, int callBackKey)
    {
    }

    public void Cache(SceneObject? o) => Cache(o, GameNode.m_PoolParent);

    public void Cache(SceneObject? o, Transform parent)
    {
        if (!o.Exists())
            return;
        idle.Put(o.Name, o, parent, MostIdle);
        SkillAloneAttrGoodBase.Renew(o);
    }

    /// <summary>Makes a new object without asking the pool.</summary>
    public SceneObject GetClone(string key) => BattleTemplates.Make(key);

    /// <summary>Effects wait until the battle is over, whenever they were last seen.</summary>
    [ForScripts]
    public void SetLastUseTime(string key)
    {
    }

    /// <inheritdoc cref="SetLastUseTime"/>
    [ForScripts]
    public float GetLastUseTime(string key) => 0;

    public void Release()
    {
        idle.Clear();
        GameTools.DestroyChildren(GameNode.m_PoolParent);
    }
}
