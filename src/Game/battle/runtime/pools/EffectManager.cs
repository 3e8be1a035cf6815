using System.Diagnostics.CodeAnalysis;

namespace Game.Battle;

/// <summary>The pool of short-lived objects: effects, pickups and floating numbers.</summary>
public sealed class EffectManager
{
    private const int MaxIdle = 999;

    private readonly IdleObjects<string> idleEffects = new();

    public int Get(string key, Action<SceneObject>? onLoaded, bool active) => Get(key, GameNode.m_PoolParent, onLoaded, active);

    public int Get(string key, Transform? parent, Action<SceneObject>? onLoaded, bool active)
    {
        var effect = Take(key, parent, active);
        onLoaded?.Invoke(effect);
        return BattleTemplates.AnsweredAtOnce;
    }

    /// <summary>Hands out an object, which lies out of sight until the caller places it.</summary>
    public SceneObject Take(string key, Transform? parent, bool active)
    {
        if (!idleEffects.TryTake(key, out var effect))
        {
            effect = GetClone(key);
            effect.Transform.SetParent(parent, keepWorldPlace: false);
        }

        BattleTemplates.Hide(effect.Transform);
        effect.SetActive(active);
        return effect;
    }

    /// <summary>Hands out an object that waits for its next use; false when none does.</summary>
    public bool TryTakeIdle(string key, [NotNullWhen(true)] out SceneObject? effect) => idleEffects.TryTake(key, out effect);

    public void StopGet(string key, int callBackKey)
    {
    }

    public void Cache(SceneObject? effect) => Cache(effect, GameNode.m_PoolParent);

    public void Cache(SceneObject? effect, Transform parent)
    {
        if (!effect.Exists())
            return;
        idleEffects.Put(effect.Name, effect, parent, MaxIdle);
        SkillAloneAttrGoodBase.ResetForReuse(effect);
    }

    /// <summary>Makes a new object without asking the pool.</summary>
    public SceneObject GetClone(string key) => BattleTemplates.Make(key);

    /// <summary>Does nothing: effects stay in the pool until the battle is over.</summary>
    [ForScripts]
    public void SetLastUseTime(string key)
    {
    }

    /// <inheritdoc cref="SetLastUseTime"/>
    [ForScripts]
    public float GetLastUseTime(string key) => 0;

    /// <inheritdoc cref="SetLastUseTime"/>
    [ForScripts]
    public void OnUpdate()
    {
    }

    /// <inheritdoc cref="SetLastUseTime"/>
    [ForScripts]
    public void KillSequence()
    {
    }

    public void Release()
    {
        idleEffects.Clear();
        GameTools.DestroyChildren(GameNode.m_PoolParent);
    }
}
