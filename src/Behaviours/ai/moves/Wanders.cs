using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Wanders in a random direction as long as it has no target.</summary>
public sealed class AIMove10062(EntityBase entity, int minMs, int maxMs) : StraightWalk(entity, minMs, maxMs)
{
    private const float WanderDistance = 100;

    protected override Vector3 FindDestination() =>
        m_Entity!.position + WanderDistance * new Vector3(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f));

    protected override void OnInitBase()
    {
        if (m_Entity!.m_HatredTarget is null)
            base.OnInitBase();
        else
            End();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (m_Entity!.m_HatredTarget is null)
            base.OnUpdate(interpolation);
        else
            End();
    }
}

/// <summary>Runs straight on, and bounces off what stands there.</summary>
public abstract class BouncingRun(EntityBase entity) : AIMoveBase(entity)
{
    /// <summary>How far ahead it looks for walls: farther than bodies keep away from them, also on a diagonal.</summary>
    private const float ProbeDistance = 0.25f;

    /// <summary>Between walls that are nearer to each other it would only tremble.</summary>
    private const float BounceDistance = 0.7f;

    /// <summary>By how much a body is slimmer than its collider when it slides past something.</summary>
    private const float SlidingGap = 0.15f;

    private readonly List<CastHit> walls = [];

    protected Vector3 Direction { get; set; }

    protected abstract uint WallLayers { get; }

    /// <summary>How many times as fast as it walks.</summary>
    protected virtual float SpeedFactor => 1;

    /// <summary>Called when it runs against a wall; false when the wall does not turn it.</summary>
    protected virtual bool TryBounce(Collider wall) => true;

    protected override void OnUpdate(float interpolation)
    {
        FindWalls(Direction, ProbeDistance);
        foreach (var wall in walls)
        {
            if (!TryBounce(wall.Collider))
                continue;
            Direction = Vector3.Normalize(Bounce(wall.Normal));
            break;
        }

        TurnToHeading();
        AIMoving();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>Turns the fighter to where it runs, without the time that turning takes.</summary>
    protected void TurnToHeading()
    {
        m_MoveData.direction = Direction * SpeedFactor;
        m_MoveData.angle = Utils.getAngle(Direction);
        m_Entity!.m_AttackCtrl?.SetRotate(m_MoveData.angle);
    }

    /// <summary>Finds what it would run against within a distance.</summary>
    private void FindWalls(Vector3 direction, float distance, float gap = 0)
    {
        var radius = m_Entity!.ObstacleRadius - gap;
        Singletons.Get<CollisionWorld>()
            .SphereCast(radius, m_Entity.position, Vector3.Normalize(direction), distance, WallLayers, walls);
        for (var i = walls.Count - 1; i >= 0; i--)
            if (Vector3.Dot(walls[i].Normal, direction) >= 0)
                walls.RemoveAt(i);
    }

    private bool IsFree(Vector3 direction, float distance, float gap = 0)
    {
        FindWalls(direction, distance, gap);
        return walls.Count == 0;
    }

    /// <summary>Where it goes on from a wall. Where it has no room to bounce it slides along, and out of a corner it turns back.</summary>
    private Vector3 Bounce(Vector3 wall)
    {
        var mirrored = Mirror(Direction, wall);
        if (IsFree(mirrored, BounceDistance))
            return mirrored;
        var alongWall = Direction + mirrored;
        return IsFree(alongWall, ProbeDistance, SlidingGap) ? Direction : -Direction;
    }

    private static Vector3 Mirror(Vector3 direction, Vector3 wall)
    {
        var isAcross = MathF.Abs(wall.Z) > MathF.Abs(wall.X);
        return isAcross ? direction with { Z = -direction.Z } : direction with { X = -direction.X };
    }
}

/// <summary>Runs diagonally through the room until something else ends it.</summary>
public sealed class AIMove1007(EntityBase entity) : BouncingRun(entity)
{
    public override bool IsAimless => true;

    protected override uint WallLayers => m_Entity!.GetFlying() ? 1u << LayerManager.MapOutWall : LayerManager.MapAllInt;

    protected override void OnInitBase()
    {
        Direction = new(RandomSign(), 0, RandomSign());
        TurnToHeading();
        AIMoveStart();
    }

    private static int RandomSign() => GameLogic.Random(0, 2) != 0 ? -1 : 1;
}

/// <summary>Rolls at its target, bounces off three walls, slower after each, and comes to rest.</summary>
public sealed class AIMove1028(EntityBase entity) : BouncingRun(entity)
{
    private const int MaxBounces = 3, LastRunMs = 1000;
    private const float FirstSpeedFactor = 3, SlowdownPerBounce = 0.4f;

    private Collider? lastWall;
    private int bounceCount;
    private bool isRolling;

    protected override uint WallLayers => 1u << LayerManager.MapOutWall | 1u << LayerManager.Stone;

    protected override float SpeedFactor => FirstSpeedFactor - SlowdownPerBounce * bounceCount;

    protected override void OnInitBase()
    {
        lastWall = null;
        bounceCount = 0;
        isRolling = false;
        if (m_Entity!.m_HatredTarget is { } target)
            m_Entity.m_AttackCtrl?.RotateHero(Utils.getAngle(target.position - m_Entity.position));
        else
            End();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!isRolling && m_Entity!.m_AttackCtrl?.RotateOver() == false)
            return;
        if (!isRolling)
            Begin();
        base.OnUpdate(interpolation);
    }

    /// <summary>Bounces off a wall, but not twice in a row off the same one. The fourth wall ends the run.</summary>
    protected override bool TryBounce(Collider wall)
    {
        if (wall == lastWall)
            return false;
        if (bounceCount == MaxBounces)
        {
            End();
            return false;
        }

        lastWall = wall;
        bounceCount++;
        if (bounceCount == MaxBounces)
            EndAfter(LastRunMs, LastRunMs);
        return true;
    }

    protected override void OnEnd()
    {
        m_Entity?.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, "");
        base.OnEnd();
    }

    private void Begin()
    {
        isRolling = true;
        Direction = Utils.GetDirection(m_Entity!.eulerAngles.Y);
        TurnToHeading();
        AIMoveStart();
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, AnimationCtrlBase.Hitted);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }
}

/// <summary>Stands still until something else ends it.</summary>
public sealed class AIMove1020(EntityBase entity) : AIMoveBase(entity)
{
    protected override void OnInitBase()
    {
    }
}
