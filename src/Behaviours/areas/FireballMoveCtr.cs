using System.Numerics;

namespace Game.Battle;

/// <summary>A fireball that flies from one fighter to another and, if it may, on to the next of its kind.</summary>
public sealed class FireballMoveCtr : Component, IUpdate
{
    [IdOf("Curve_curve", Use = "height")] private const int HeightCurve = 10007043;

    private Transform? child;
    private EntityBase? from, to;
    private float durationTime, passTime;

    /// <summary>The part of the attack for each jump.</summary>
    private float att1, att2, att3, att4, att5;
    private float maxHeight = 5;
    private Action<EntityBase, EntityBase>? onLanded;
    private bool hasShownLanding, hasFlownOn;
    [IdOf("Fx_fx")] private int landingEffect;
    private int fxID, count, maxCount;
    private float range, baseHitRatio, extraHitRatioBaseCount;
    private List<EntityBase>? excludeList;

    private static Curve? Height => LocalModelManager.Instance.Curve_curve.GetCurve(HeightCurve);

    /// <summary>Lets it fly from one fighter to another.</summary>
    /// <param name="durationTime">Seconds of the flight; 0 to land at once.</param>
    public void UpdateEntity(EntityBase from, EntityBase to, float durationTime)
    {
        this.from = from;
        this.to = to;
        this.durationTime = durationTime;
        passTime = 0;
        if (SceneObject.GetComponent<AutoDespawn>() is { } despawn)
            despawn.Enabled = durationTime <= 0;
        Update();
    }

    /// <summary>The part of the attack for each of its jumps.</summary>
    public void SetValue(float att1, float att2, float att3, float att4, float att5)
    {
        this.att1 = att1;
        this.att2 = att2;
        this.att3 = att3;
        this.att4 = att4;
        this.att5 = att5;
    }

    /// <summary>The part of the attack with which the ball hits after that many jumps.</summary>
    public float SetCount(int count) => count switch { 1 => att2, 2 => att3, 4 => att5, _ => att4 };

    public void SetJumpMaxHeight(float height) => maxHeight = height;

    /// <param name="call">Called once when it lands.</param>
    /// <param name="id">The effect there; 0 for none.</param>
    public void SetFireballCompleteCallBack(Action<EntityBase, EntityBase>? call, [IdOf("Fx_fx")] int id)
    {
        onLanded = call;
        landingEffect = id;
    }

    /// <summary>Says how it flies on from there.</summary>
    /// <param name="excludeList">The fighters that the fireballs of this chain have reached.</param>
    public void SetAutoFireballParam(int fxID, float range, int count, int maxCount,
        float baseHitRatio, float extraHitRatioBaseCount, List<EntityBase> excludeList)
    {
        this.fxID = fxID;
        this.range = range;
        this.count = count;
        this.maxCount = maxCount;
        this.baseHitRatio = baseHitRatio;
        this.extraHitRatioBaseCount = extraHitRatioBaseCount;
        this.excludeList = excludeList;
    }

    /// <summary>How high it is at a part of its way.</summary>
    public float GetHeight(float percent) => Math.Clamp((Height?.Evaluate(percent) ?? 0) * maxHeight, 0, maxHeight);

    public void Update()
    {
        if (from is null)
            return;
        if (!from.Exists() || !to.Exists())
        {
            DeInit();
            GameLogic.EffectCache(SceneObject);
            return;
        }

        if (child is null || from.m_Body is not { } start || to.m_Body is not { } end)
            return;
        var fromPosition = start.DeadNode.Position;
        var toPosition = end.DeadNode.Position;
        passTime = Math.Min(durationTime, passTime + GameTime.Delta);
        var progress = durationTime > 0 ? passTime / durationTime : 1;
        Transform.Position = fromPosition;
        if (toPosition != fromPosition)
            Transform.Forward = toPosition - fromPosition;
        child.LocalScale = Vector3.One;
        child.LocalPosition = new(0, durationTime > 0 ? GetHeight(progress) : 1, Vector3.Distance(fromPosition, toPosition) * progress);
        if (progress >= 1)
            Land(from, to);
    }

    /// <summary>Sends the next one from where this one has landed.</summary>
    public void AutoFireballOnce()
    {
        if (fxID == 0 || count < 1 || count >= maxCount || hasFlownOn || to is not { } landedOn)
            return;
        hasFlownOn = true;
        count++;
        if (GameLogic.Release.Entity.GetNearTarget(landedOn, range, sameTeam: true, excludeList) is not { } nextTarget)
            return;
        excludeList?.Add(nextTarget);
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(fxID) is not { Path: { } path } row)
            return;
        var damage = count is >= 2 and <= 4 ? GameLogic.GetHeroAttackBase(baseHitRatio * SetCount(count)) : 0;
        if (GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: true).GetComponent<FireballMoveCtr>() is not { } ball)
            return;
        ball.SetValue(att1, att2, att3, att4, att5);
        ball.SetFireballCompleteCallBack((source, target) => Hit(source, target, damage), landingEffect);
        ball.SetAutoFireballParam(fxID, range, count, maxCount, baseHitRatio, extraHitRatioBaseCount, excludeList ?? []);
        ball.SetJumpMaxHeight(maxHeight);
        ball.UpdateEntity(landedOn, nextTarget, durationTime);
        GameLogic.PlayEffectSound(row.SoundID, ball.Transform.Position);
    }

    protected override void Awake() => child = SceneObject.Find("zhenghe")?.Transform;

    protected override void OnDisable() => DeInit();

    private static void Hit(EntityBase source, EntityBase target, long damage)
    {
        if (damage != 0 && target.IsAlive())
            GameLogic.SendHit_Skill(target, source, -damage);
    }

    private void Land(EntityBase from, EntityBase to)
    {
        var call = onLanded;
        onLanded = null;
        call?.Invoke(from, to);
        if (landingEffect != 0 && !hasShownLanding)
        {
            hasShownLanding = true;
            GameLogic.PlayEffect(landingEffect, to.position);
        }

        if (SceneObject.GetComponent<AutoDespawn>() is { } despawn)
            despawn.Enabled = true;
        AutoFireballOnce();
    }

    /// <summary>Forgets the flight, so that the next one begins anew.</summary>
    private void DeInit()
    {
        from = null;
        to = null;
        excludeList = null;
        onLanded = null;
        fxID = 0;
        count = 0;
        maxCount = 0;
        baseHitRatio = 0;
        extraHitRatioBaseCount = 0;
        landingEffect = 0;
        hasFlownOn = false;
        hasShownLanding = false;
    }
}
