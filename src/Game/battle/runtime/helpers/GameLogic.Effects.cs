using System.Numerics;
using Engine.Models;
using Engine.Ui;
using Game.Core;
using Game.Services;

namespace Game.Battle;

/// <summary>Plays effects, and gives them back to their pools.</summary>
public static partial class GameLogic
{
    public static int EffectGet(string key, Action<SceneObject>? onLoaded, bool active = true) => Release.Effect.Get(key, onLoaded, active);

    public static void EffectStopGet(string key, int callBackKey) => Release.Effect.StopGet(key, callBackKey);

    /// <summary>Gives an effect back to the pool from which it came. One that was given back already is left alone.</summary>
    public static void EffectCache(SceneObject? effect)
    {
        if (!effect.Exists())
            return;
        if (effect.GetComponent<UiEffect>() is not null)
        {
            effect.Destroy();
            return;
        }

        if (effect.GetComponent<AutoDespawn>() is { } auto)
        {
            if (auto.Enabled && auto.IsDisable())
                return;
            auto.OnDisabled();
        }

        if (Release.MapEffect.check_is_map_effect(effect))
            Release.MapEffect.Cache(effect);
        else if (!Release.MapEffect.IsIdle(effect))
            Release.Effect.Cache(effect);
    }

    /// <summary>Gives an effect back after some seconds. That counts only for this time: the next time it lasts as long as usual.</summary>
    public static void EffectCache(SceneObject? effect, float seconds)
    {
        if (!effect.Exists() || !effect.ActiveInHierarchy)
        {
            EffectCache(effect);
            return;
        }

        var countdown = effect.GetComponent<AutoDespawn>();
        if (countdown is null)
        {
            countdown = effect.AddComponent<AutoDespawn>();
            countdown.SetDespawnTime(float.PositiveInfinity);
        }

        countdown.SetSecondsLeft(seconds);
    }

    /// <summary>Whether an object comes from a pool. Such an object has a path as its name.</summary>
    public static bool IsFromPool(SceneObject part) => part.Name.Contains('/');

    /// <summary>
    /// Gives back all effects that hang on a fighter. Bullets that hung on it fly on alone, and its model has a pool of its own.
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

    /// <summary>Ends an effect after some seconds, unless it has been given back and used again before that.</summary>
    public static void EffectAutoDestroy(SceneObject? effect, float seconds)
    {
        if (!effect.Exists())
            return;
        if (effect.GetComponent<AutoDestroy>() is { } countdown)
        {
            countdown.SetDestroyTime(seconds);
            return;
        }

        var ownEffect = new OwnEffect();
        ownEffect.ShowInRoom(effect);
        Tweens.After(seconds, ownEffect.End);
    }

    public static void EffectAutoDespawn(SceneObject? effect, float seconds) =>
        effect.TryGetComponent<AutoDespawn>()?.SetDespawnTime(seconds);

    /// <summary>Sets what happens when the effect's time is over, in place of giving it back.</summary>
    public static void TrySetAutoDespawnFunc(SceneObject? sceneObject, Action? action)
    {
        if (action is not null)
            sceneObject?.GetComponent<AutoDespawn>()?.SetDespawnFunc(action);
    }

    public static void PreLoadEffect([IdOf("Fx_fx")] int fxId)
    {
        if (FindFxRow(fxId)?.Path is { } path)
            EffectGet(path, static effect => EffectCache(effect));
    }

    /// <summary>Shows an effect in the room, with its sound. It ends by itself, at the latest with the room.</summary>
    /// <param name="effectGo">An effect that exists already and is shown in place of a new one.</param>
    public static SceneObject? PlayEffect([IdOf("Fx_fx")] int fxId, Vector3 position,
        SceneObject? effectGo = null, bool playSound = true, Action<SceneObject>? onLoaded = null)
    {
        var row = FindFxRow(fxId);
        var effect = effectGo;
        if (effect is null && row?.Path is { } path)
            effect = Release.MapEffect.Get(path, onLoaded: null);
        if (!effect.Exists())
            return null;
        if (playSound && row is not null)
            PlayEffectSound(row.SoundID, position, effect);
        effect.Transform.Position = position;
        effect.SetActive(true);
        onLoaded?.Invoke(effect);
        return effect;
    }

    /// <summary>The same for an effect that a fighter has caused.</summary>
    public static SceneObject? PlayEffectOf(EntityBase? owner, [IdOf("Fx_fx")] int fxId, Vector3 position,
        bool playSound = true, Action<SceneObject>? onLoaded = null)
    {
        var effect = PlayEffect(fxId, position, effectGo: null, playSound, onLoaded);
        ShowSide(effect, owner);
        return effect;
    }

    /// <summary>Lets an effect look as one of its owner's side: those of the hero hide no danger.</summary>
    public static void ShowSide(SceneObject? effect, EntityBase? owner) =>
        effect?.GetComponentInParent<Figure>()?.IsFriendly = IsSameTeam(owner, Self);

    public static void PlayEffectSound([IdOf("Sound_sound")] int soundID, Vector3 position,
        SceneObject? owner = null, Action<SceneObject?>? onLoaded = null) =>
        SoundManager.Instance?.PlayAtPos(soundID, position, owner, onLoaded);

    public static void PlayEffectSoundByFxid([IdOf("Fx_fx")] int fxID, Vector3 position,
        SceneObject? owner = null, Action<SceneObject?>? onLoaded = null)
    {
        if (FindFxRow(fxID) is { } row)
            PlayEffectSound(row.SoundID, position, owner, onLoaded);
    }

    /// <summary>Shows an effect in a window.</summary>
    /// <param name="onLoaded">Called with the effect and whether it is new.</param>
    public static int PlayUIEffect([IdOf("Fx_fx")] int fxId, Transform? parent, SceneObject? effectGo,
        bool isShow, bool playSound, Action<SceneObject, bool>? onLoaded = null)
    {
        if (FindFxRow(fxId) is not { Path: { } path } row)
            return BattleTemplates.AnsweredAtOnce;
        var isNew = !effectGo.Exists();
        if (isNew && !parent.Exists())
            return BattleTemplates.AnsweredAtOnce; // the window has closed: the effect would lie in the room
        var effect = isNew ? MakeUIEffect(path, parent) : effectGo!;
        GameTools.SetParentNormal(effect, parent.Exists() ? parent : GameNode.m_PoolParent);
        if (playSound)
            SoundManager.Instance?.PlayUI(row.SoundID, effect);
        if (!isShow)
            effect.SetActive(false);
        onLoaded?.Invoke(effect, isNew);
        return BattleTemplates.AnsweredAtOnce;
    }

    /// <summary>A window draws sparks and rings by itself: what stands in the room does not show there.</summary>
    private static SceneObject MakeUIEffect(string path, Transform? parent) =>
        parent is RectTransform && Singletons.Get<ModelLibrary>().Find(path) is not null
            ? new SceneObject(path, new RectTransform()).AddComponent(new UiEffect { Recipe = path, EndsItself = true }).SceneObject
            : Release.Effect.Take(path, parent, active: true);

    public static void StopLoadUIEffect([IdOf("Fx_fx")] int fxID, int callBackID)
    {
        if (FindFxRow(fxID)?.Path is { } path)
            EffectStopGet(path, callBackID);
    }

    private static Fx_fx? FindFxRow(int id) => LocalModelManager.Instance.Fx_fx.GetBeanById(id);
}
