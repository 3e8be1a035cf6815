using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>Effects on a fighter. An effect that is loaded before the fighter's body waits for the body.</summary>
public abstract partial class EntityBase
{
    private readonly List<EffectRequest> effectRequests = [];
    private readonly List<EffectLoad> effectLoads = [];
    private readonly Stack<EffectLoad> spareLoads = [];

    /// <summary>Effects that hang on the fighter and go back to their pool with it.</summary>
    public List<SceneObject> bloodEffectList { get; } = [];

    /// <summary>An effect that an area skill has hung on the fighter.</summary>
    public SceneObject? effectGo { get; set; }

    /// <summary>The effect that plays where the fighter dies.</summary>
    [IdOf("Fx_fx")] public int DeadEffectId { get; set; } = 2100006;

    /// <summary>Plays an effect on the fighter, at the place on its body that the effect's row names, else where it stands.</summary>
    /// <param name="useMap">Whether the effect ends with the room; otherwise whoever plays it gives it back.</param>
    /// <param name="existingEffect">An effect that exists already and is shown in place of a new one.</param>
    public void PlayEffect([IdOf("Fx_fx")] int fxId, bool useMap = true,
        SceneObject? existingEffect = null, bool playSound = true, Action<SceneObject?>? onLoaded = null) =>
        PlayEffect(fxId, position, Quaternion.Identity, useMap, existingEffect, playSound, onLoaded);

    public void PlayEffect([IdOf("Fx_fx")] int fxId, Vector3 effectPosition, SceneObject? existingEffect = null,
        bool playSound = true, Action<SceneObject?>? onLoaded = null) =>
        PlayEffect(fxId, effectPosition, Quaternion.Identity, useMap: true, existingEffect, playSound, onLoaded);

    public void PlayEffect([IdOf("Fx_fx")] int fxId, Vector3 effectPosition, Quaternion rotation, bool useMap = true,
        SceneObject? existingEffect = null, bool playSound = true, Action<SceneObject?>? onLoaded = null)
    {
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(fxId) is not { Path: { } path } row)
        {
            SdkManager.CrashReport("EntityBase_Ctrl", $"PlayEffect[{fxId}] is null.");
            return;
        }

        if (playSound)
            GameLogic.PlayEffectSound(row.SoundID, effectPosition);
        if (existingEffect is not null)
        {
            OnEffectLoaded(row, effectPosition, rotation, existingEffect, onLoaded);
            ReturnWhenOver(existingEffect);
            return;
        }

        var load = spareLoads.TryPop(out var spare) ? spare : new(this);
        effectLoads.Add(load);
        load.Start(row, path, effectPosition, rotation, useMap, onLoaded);
    }

    /// <summary>Puts an effect in its place.</summary>
    public void OnEffectLoaded(Fx_fx row, Vector3 effectPosition, Quaternion rotation, SceneObject? effect, Action<SceneObject?>? onLoaded)
    {
        if (effect is null)
        {
            SdkManager.CrashReport("EntityBase_Ctrl", $"PlayEffect[{row.FxID}] is null.");
            onLoaded?.Invoke(null);
            return;
        }

        effect.SetActive(false);
        var node = GetKetNode(row.Node);
        var mustWaitForBody = node is null && IsInit && row.Node > 0 && m_Body is null;
        if (mustWaitForBody)
        {
            effectRequests.Add(new(this, row, effectPosition, rotation, effect, onLoaded ?? Ignore));
            return;
        }

        PlaceEffect(effect.Transform, node, effectPosition, rotation);
        m_Body?.Dye(effect);
        GameLogic.ShowSide(effect, this);
        effect.SetActive(true);
        onLoaded?.Invoke(effect);
    }

    /// <summary>Plays an effect that is an area or deals damage, and hands over its area.</summary>
    public void PlayAttrEffect([IdOf("Fx_fx")] int fxId, Vector3 effectPosition,
        Action<SceneObject?>? onLoaded, int skillLevel, int skillType, params object[] args) =>
        PlayEffect(fxId, effectPosition, onLoaded: effect =>
        {
            var area = GetAttrGood(effect, skillLevel, skillType, args);
            onLoaded?.Invoke(area?.SceneObject);
        });

    /// <summary>Starts the areas of an effect for this fighter.</summary>
    public SkillAloneAttrGoodBase? GetAttrGood(SceneObject? effect, int skillLevel, int skillType, params object[] args)
    {
        if (effect is null)
            return null;
        var areas = new List<SkillAloneAttrGoodBase>();
        effect.GetComponentsInChildren(areas, alsoInactive: true);
        for (var i = areas.Count - 1; i >= 0; i--)
            areas[i].Init(this, skillLevel, skillType, args);
        return areas.FirstOrDefault();
    }

    public void EffectCache(SceneObject? effect)
    {
        if (effect.Exists())
            GameLogic.EffectCache(effect);
    }

    /// <summary>Stops the effects that are still being loaded, so that they are not shown.</summary>
    public void StopPlayEffect()
    {
        for (var i = effectLoads.Count - 1; i >= 0; i--)
            effectLoads[i].Stop();
    }

    /// <summary>Puts an effect on a node of the body, or at a position in the room if it has none.</summary>
    private static void PlaceEffect(Transform effect, Transform? node, Vector3 effectPosition, Quaternion rotation)
    {
        effect.SetParent(node ?? GameNode.m_PoolParent, keepWorldPlace: false);
        if (node is not null)
        {
            effect.LocalScale = Vector3.One;
            effect.LocalPosition = Vector3.Zero;
            effect.LocalRotation = rotation;
        }
        else
        {
            effect.Position = effectPosition;
            effect.Rotation = rotation;
        }
    }

    private void ShowWaitingEffects()
    {
        for (var i = effectRequests.Count - 1; i >= 0; i--)
            effectRequests[i].InvokeRequest();
        effectRequests.Clear();
    }

    private void ClearEffectRequests()
    {
        foreach (var request in effectRequests)
            EffectCache(request.obj);
        effectRequests.Clear();
    }

    private static void ReturnWhenOver(SceneObject effect) =>
        GameLogic.TrySetAutoDespawnFunc(effect, () => GameLogic.EffectCache(effect));

    private static void Ignore(SceneObject? effect)
    {
    }

    /// <summary>An effect that is being loaded. These objects are used again, because hits play effects all the time.</summary>
    private sealed class EffectLoad
    {
        private readonly EntityBase owner;
        private readonly Action<SceneObject?> onArrival;
        private Fx_fx row = null!;
        private string path = "";
        private Vector3 effectPosition;
        private Quaternion rotation;
        private Action<SceneObject?>? onLoaded;
        private int key = -1;
        private bool isStopped;

        public EffectLoad(EntityBase owner) => (this.owner, onArrival) = (owner, OnLoaded);

        public void Start(Fx_fx row, string path, Vector3 effectPosition, Quaternion rotation, bool useMap, Action<SceneObject?>? onLoaded)
        {
            this.row = row;
            this.path = path;
            this.effectPosition = effectPosition;
            this.rotation = rotation;
            this.onLoaded = onLoaded;
            key = -1;
            if (useMap)
            {
                GameLogic.Release.MapEffect.Get(path, onArrival);
                return;
            }

            // An effect that is ready at once has no key, and this object may already load another one by now.
            var pending = GameLogic.Release.Effect.Get(path, onArrival, active: true);
            if (pending != -1)
                key = pending;
        }

        public void Stop()
        {
            isStopped = true;
            if (key == -1)
                return;
            GameLogic.Release.Effect.StopGet(path, key);
            Free();
        }

        private void OnLoaded(SceneObject? effect)
        {
            // Free hands this object to the next effect, so its fields are read before.
            var row = this.row;
            var effectPosition = this.effectPosition;
            var rotation = this.rotation;
            var onLoaded = this.onLoaded;
            var isUnwanted = isStopped;
            Free();
            // Loading an effect for the room cannot be stopped: it arrives, and is given back.
            if (isUnwanted)
                owner.EffectCache(effect);
            else
                owner.OnEffectLoaded(row, effectPosition, rotation, effect, onLoaded);
        }

        private void Free()
        {
            onLoaded = null;
            key = -1;
            isStopped = false;
            owner.effectLoads.Remove(this);
            owner.spareLoads.Push(this);
        }
    }
}
