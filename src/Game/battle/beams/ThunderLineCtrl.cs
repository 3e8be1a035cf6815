using System.Numerics;

namespace Game.Battle;

/// <summary>A flash that grows from one fighter to another and can jump on from there, to each enemy once.</summary>
public sealed class ThunderLineCtrl : Component, IUpdate
{
    private BeamLine line = null!;
    private EntityBase? from;
    private EntityBase? to;
    private Action<EntityBase, EntityBase>? lineCompleteCallBack;
    private float growSeconds;
    private float grownSeconds;

    private Chain? nextFlash;

    /// <param name="fxID">The effect of each further flash.</param>
    /// <param name="range">How far a flash can jump.</param>
    /// <param name="count">The number of the present flash, from 1.</param>
    /// <param name="extraHitRatioBaseCount">By how much the hit ratio rises with each flash.</param>
    /// <param name="excludeList">The fighters that have been struck already.</param>
    private sealed record Chain(int fxID, float range, int count, int maxCount,
        float baseHitRatio, float extraHitRatioBaseCount, List<EntityBase> excludeList);

    /// <summary>Lets the flash grow. Its effect begins to count down only when the flash has reached its end.</summary>
    public void UpdateEntity(EntityBase from, EntityBase to, float growSeconds)
    {
        this.from = from;
        this.to = to;
        this.growSeconds = growSeconds;
        grownSeconds = 0;
        SetDespawn(growSeconds <= 0);
        Update();
    }

    public void SetLineCompleteCallBack(Action<EntityBase, EntityBase>? callback) => lineCompleteCallBack = callback;

    public void SetAutoLineParam(int fxID, float range, int count, int maxCount,
        float baseHitRatio, float extraHitRatioBaseCount, List<EntityBase> excludeList) =>
        nextFlash = new(fxID, range, count, maxCount, baseHitRatio, extraHitRatioBaseCount, excludeList);

    public void Update()
    {
        if (from is null || to is null)
            return;
        if (!BeamLine.IsReady(from) || !BeamLine.IsReady(to))
        {
            GameLogic.EffectCache(SceneObject);
            return;
        }

        grownSeconds = Math.Min(grownSeconds + GameTime.Delta, growSeconds);
        var start = BeamLine.MiddleOf(from);
        var end = BeamLine.MiddleOf(to);
        line.Draw(start, growSeconds <= 0 ? end : Vector3.Lerp(start, end, grownSeconds / growSeconds));
        if (grownSeconds < growSeconds)
            return;
        // A flash without a duration gets here before its caller can set the callback, which then follows in the next frame.
        var call = lineCompleteCallBack;
        lineCompleteCallBack = null;
        call?.Invoke(from, to);
        SetDespawn(true);
        JumpOn();
    }

    protected override void Awake() => line = new(SceneObject);

    protected override void OnDisable()
    {
        from = null;
        to = null;
        nextFlash = null;
        lineCompleteCallBack = null;
        line.Hide();
    }

    private void SetDespawn(bool enable)
    {
        if (SceneObject.GetComponent<AutoDespawn>() is { } despawn)
            despawn.Enabled = enable;
    }

    private void JumpOn()
    {
        if (nextFlash is { fxID: not 0, count: >= 1 } chain && chain.count < chain.maxCount && to is not null)
            JumpOn(chain, to);
    }

    private void JumpOn(Chain chain, EntityBase struckEntity)
    {
        nextFlash = null;
        if (GameLogic.Release.Entity.GetNearTarget(struckEntity, chain.range, sameTeam: true, chain.excludeList) is not { } target)
            return;
        chain.excludeList.Add(target);
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(chain.fxID) is not { Path: { } path } row)
            return;
        var count = chain.count + 1;
        var seconds = growSeconds;
        var damage = GameLogic.GetHeroAttackBase(chain.baseHitRatio + chain.extraHitRatioBaseCount * count);
        GameLogic.EffectGet(path, effect =>
        {
            if (effect?.GetComponent<ThunderLineCtrl>() is not { } flash)
                return;
            flash.SetLineCompleteCallBack((source, hit) =>
            {
                if (damage != 0 && hit.IsAlive())
                    GameLogic.SendHit_Skill(hit, source, -damage);
            });
            flash.SetAutoLineParam(chain.fxID, chain.range, count, chain.maxCount,
                chain.baseHitRatio, chain.extraHitRatioBaseCount, chain.excludeList);
            flash.UpdateEntity(struckEntity, target, seconds);
            GameLogic.PlayEffectSound(row.SoundID, effect.Transform.Position, effect);
        });
    }
}
