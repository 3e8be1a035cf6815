using System.Numerics;

namespace Game.Battle;

/// <summary>A fireball that flies from one fighter to another. From there another ball may fly on to the nearest comrade.</summary>
public sealed class FireballMoveCtr : Component, IUpdate
{
    [IdOf("Curve_curve", Use = "height")] private const int HeightCurve = 10007043;

    private Transform? child;
    private EntityBase? from, to;
    private float flightSeconds, elapsedSeconds;

    /// <summary>The part of the attack for each jump.</summary>
    private float hitRatio1, hitRatio2, hitRatio3, hitRatio4, hitRatio5;
    private float maxHeight = 5;
    private Action<EntityBase, EntityBase>? onLanded;
    private bool hasShownLanding, hasFlownOn;
    [IdOf("Fx_fx")] private int landingEffect;
    private int nextBallEffect, count, maxCount;
    private float range, baseHitRatio, extraHitRatioBaseCount;
    private List<EntityBase>? excludeList;

    private static Curve? Height => LocalModelManager.Instance.Curve_curve.GetCurve(HeightCurve);

    /// <summary>Lets it fly from one fighter to another.</summary>
    /// <param name="flightSeconds">Seconds of the flight; 0 to land at once.</param>
    public void UpdateEntity(EntityBase from, EntityBase to, float flightSeconds)
    {
        this.from = from;
        this.to = to;
        this.flightSeconds = flightSeconds;
        elapsedSeconds = 0;
        if (SceneObject.GetComponent<AutoDespawn>() is { } despawn)
            despawn.Enabled = flightSeconds <= 0;
        Update();
    }

    /// <summary>The part of the attack for each of its jumps.</summary>
    public void SetValue(float hitRatio1, float hitRatio2, float hitRatio3, float hitRatio4, float hitRatio5)
    {
        this.hitRatio1 = hitRatio1;
        this.hitRatio2 = hitRatio2;
        this.hitRatio3 = hitRatio3;
        this.hitRatio4 = hitRatio4;
        this.hitRatio5 = hitRatio5;
    }

    /// <summary>The part of the attack with which the ball hits after that many jumps.</summary>
    public float SetCount(int count) => count switch { 1 => hitRatio2, 2 => hitRatio3, 4 => hitRatio5, _ => hitRatio4 };

    public void SetJumpMaxHeight(float height) => maxHeight = height;

    /// <param name="call">Called once when it lands.</param>
    /// <param name="id">The effect there; 0 for none.</param>
    public void SetFireballCompleteCallBack(Action<EntityBase, EntityBase>? call, [IdOf("Fx_fx")] int id)
    {
        onLanded = call;
        landingEffect = id;
    }

    /// <summary>Sets how the chain goes on from the fighter on whom this ball lands.</summary>
    /// <param name="nextBallEffect">The effect of the next ball; 0 when this is the last one.</param>
    /// <param name="count">The number of this ball in the chain, from 1.</param>
    /// <param name="maxCount">How many balls the chain has at most.</param>
    /// <param name="excludeList">The fighters that the fireballs of this chain have reached.</param>
    public void SetAutoFireballParam(int nextBallEffect, float range, int count, int maxCount,
        float baseHitRatio, float extraHitRatioBaseCount, List<EntityBase> excludeList)
    {
        this.nextBallEffect = nextBallEffect;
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
        elapsedSeconds = Math.Min(flightSeconds, elapsedSeconds + GameTime.Delta);
        var progress = flightSeconds > 0 ? elapsedSeconds / flightSeconds : 1;
        Transform.Position = fromPosition;
        if (toPosition != fromPosition)
            Transform.Forward = toPosition - fromPosition;
        child.LocalScale = Vector3.One;
        child.LocalPosition = new(0, flightSeconds > 0 ? GetHeight(progress) : 1, Vector3.Distance(fromPosition, toPosition) * progress);
        if (progress >= 1)
            Land(from, to);
    }

    /// <summary>Sends the next one from where this one has landed.</summary>
    public void AutoFireballOnce()
    {
        var isChainOver = nextBallEffect == 0 || count < 1 || count >= maxCount;
        if (isChainOver || hasFlownOn || to is not { } landedOn)
            return;
        hasFlownOn = true;
        count++;
        if (GameLogic.Release.Entity.GetNearTarget(landedOn, range, sameTeam: true, excludeList) is not { } nextTarget)
            return;
        excludeList?.Add(nextTarget);
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(nextBallEffect) is not { Path: { } path } row)
            return;
        var damage = count is >= 2 and <= 4 ? GameLogic.GetHeroAttackBase(baseHitRatio * SetCount(count)) : 0;
        if (GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: true).GetComponent<FireballMoveCtr>() is not { } ball)
            return;
        ball.SetValue(hitRatio1, hitRatio2, hitRatio3, hitRatio4, hitRatio5);
        ball.SetFireballCompleteCallBack((source, target) => Hit(source, target, damage), landingEffect);
        ball.SetAutoFireballParam(nextBallEffect, range, count, maxCount, baseHitRatio, extraHitRatioBaseCount, excludeList ?? []);
        ball.SetJumpMaxHeight(maxHeight);
        ball.UpdateEntity(landedOn, nextTarget, flightSeconds);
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
        nextBallEffect = 0;
        count = 0;
        maxCount = 0;
        baseHitRatio = 0;
        extraHitRatioBaseCount = 0;
        landingEffect = 0;
        hasFlownOn = false;
        hasShownLanding = false;
    }
}
