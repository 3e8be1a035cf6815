using System.Numerics;
using Game.Core;
using Game.Services;

namespace Game.Battle;

/// <summary>Effects, and the other things that battles use again and again. Objects come at once; their user sends them back.</summary>
public static partial class GameLogic
{
    public static int EffectGet(string key, Action<SceneObject>? onLoaded, bool active = true) => Release.Effect.Get(key, onLoaded, active);

    public static void EffectStopGet(string key, int callBackKey) => Release.Effect.StopGet(key, callBackKey);

    /// <summary>Sends back an effect, wherever it came from. One that was sent back already stays there.</summary>
    public static void EffectCache(SceneObject? o)
    {
        if (!o.Exists())
            return;
        if (o.GetComponent<AutoDespawn>() is { } auto)
        {
            if (auto.Enabled && auto.IsDisable())
                return;
            auto.OnDisabled();
        }

        if (Release.MapEffect.check_is_map_effect(o))
            Release.MapEffect.Cache(o);
        else
            Release.Effect.Cache(o);
    }

    /// <summary>Sends back an effect after some seconds. One that has no end of its own has none the next time either.</summary>
    public static void EffectCache(SceneObject? o, float seconds)
    {
        if (!o.Exists() || !o.ActiveInHierarchy)
        {
            EffectCache(o);
            return;
        }

        var end = o.GetComponent<AutoDespawn>();
        if (end is null)
        {
            end = o.AddComponent<AutoDespawn>();
            end.SetDespawnTime(float.PositiveInfinity);
        }

        end.LastFor(seconds);
    }

    /// <summary>Whether something on a fighter is no part of it. What comes from a pool is named by its path.</summary>
    public static bool IsFromPool(SceneObject part) => part.Name.Contains('/');

    /// <summary>
    /// Sends back all effects that hang somewhere on a fighter. Shots that went with it fly on alone; its model has a pool of its own.
    /// </summary>
    public static void EffectCacheBelow(Transform node)
    {
        for (var i = node.ChildCount - 1; i >= 0; i--)
        {
            var part = node.GetChild(i);
            if (!IsFromPool(part.SceneObject))
                EffectCacheBelow(part);
            else if (part.SceneObject.GetComponent<BulletBase>() is not null)
                part.SetParent(GameNode.m_PoolParent);
            else if (part.SceneObject.GetComponent<BodyMask>() is null)
                EffectCache(part.SceneObject);
        }
    }

    /// <summary>Ends an effect after some seconds, but no other use of it: what has no end of its own goes back to its pool.</summary>
    public static void EffectAutoDestroy(SceneObject? o, float delay)
    {
        if (!o.Exists())
            return;
        if (o.GetComponent<AutoDestroy>() is { } end)
        {
            end.SetDestroyTime(delay);
            return;
        }

        var effect = new OwnEffect();
        effect.ShowInRoom(o);
        Tweens.After(delay, effect.End);
    }

    public static void EffectAutoDespawn(SceneObject? o, float delay) => o.TryGetComponent<AutoDespawn>()?.SetDespawnTime(delay);

    /// <summary>What happens instead when the effect's time is over.</summary>
    public static void TrySetAutoDespawnFunc(SceneObject? go, Action? action)
    {
        if (action is not null)
            go?.GetComponent<AutoDespawn>()?.SetDespawnFunc(action);
    }

    public static void PreLoadEffect([IdOf("Fx_fx")] int fxId)
    {
        if (Fx(fxId)?.Path is { } path)
            EffectGet(path, static o => EffectCache(o));
    }

    /// <summary>Shows an effect in the room, with its sound. It goes by itself, at the latest with the room.</summary>
    /// <param name="effectGo">One that the caller has already.</param>
    public static SceneObject? PlayEffect([IdOf("Fx_fx")] int fxId, Vector3 position,
        SceneObject? effectGo = null, bool playSound = true, Action<SceneObject>? onLoaded = null)
    {
        var row = Fx(fxId);
        var effect = effectGo ?? (row?.Path is { } path ? Release.MapEffect.Get(path, null) : null);
        if (!effect.Exists())
            return null;
        if (playSound && row is not null)
            PlayEffectSound(row.SoundID, position, effect);
        effect.Transform.Position = position;
        effect.SetActive(true);
        onLoaded?.Invoke(effect);
        return effect;
    }

    public static void PlayEffectSound([IdOf("Sound_sound")] int soundid, Vector3 position,
        SceneObject? owner = null, Action<SceneObject?>? onLoaded = null) =>
        SoundManager.Instance?.PlayAtPos(soundid, position, owner, onLoaded);

    public static void PlayEffectSoundByFxid([IdOf("Fx_fx")] int fxID, Vector3 position,
        SceneObject? owner = null, Action<SceneObject?>? onLoaded = null)
    {
        if (Fx(fxID) is { } row)
            PlayEffectSound(row.SoundID, position, owner, onLoaded);
    }

    /// <summary>Shows an effect in a window.</summary>
    /// <param name="onLoaded">Also told whether the effect is new.</param>
    public static int PlayUIEffect([IdOf("Fx_fx")] int fxId, Transform? parent, SceneObject? effectGo,
        bool isShow, bool playSound, Action<SceneObject, bool>? onLoaded = null)
    {
        if (Fx(fxId) is not { Path: { } path } row)
            return BattleTemplates.Answered;
        var effect = effectGo ?? Release.Effect.Take(path, parent, active: true);
        GameTools.SetParentNormal(effect, parent.Exists() ? parent : GameNode.m_PoolParent);
        if (playSound)
            SoundManager.Instance?.PlayUI(row.SoundID, effect);
        if (!isShow)
            effect.SetActive(false);
        onLoaded?.Invoke(effect, effectGo is null);
        return BattleTemplates.Answered;
    }

    public static void StopLoadUIEffect([IdOf("Fx_fx")] int fxID, int callBackID)
    {
        if (Fx(fxID)?.Path is { } path)
            EffectStopGet(path, callBackID);
    }

    private static Fx_fx? Fx(int id) => LocalModelManager.Instance.Fx_fx.GetBeanById(id);
}
