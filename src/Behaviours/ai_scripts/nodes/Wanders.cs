using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Wanders in a random direction as long as it has no target.</summary>
public sealed class AIMove10062(EntityBase entity, int min, int max) : StraightWalk(entity, min, max)
{
    private const float Far = 100;

    protected override Vector3 FindPlace() =>
        m_Entity!.position + Far * new Vector3(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f));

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
    /// <summary>Farther than a body stays away from walls, also on its way askew.</summary>
    private const float Ahead = 0.25f;

    private readonly List<CastHit> hits = [];

    protected Vector3 Way { get; set; }

    protected abstract uint Walls { get; }

    /// <summary>How many times as fast as it walks.</summary>
    protected virtual float Push => 1;

    /// <summary>Whether it bounces off that one.</summary>
    protected virtual bool Bounces(Collider wall) => true;

    protected override void OnUpdate(float interpolation)
    {
        Singletons.Get<CollisionWorld>()
            .SphereCast(m_Entity!.GetCollidersSize(), m_Entity.position, Vector3.Normalize(Way), Ahead, Walls, hits);
        foreach (var hit in hits)
        {
            // Only a wall that it runs against turns it.
            var wall = hit.Normal;
            if (Vector3.Dot(wall, Way) >= 0 || !Bounces(hit.Collider))
                continue;
            Way = Vector3.Normalize(MathF.Abs(wall.Z) > MathF.Abs(wall.X) ? Way with { Z = -Way.Z } : Way with { X = -Way.X });
            break;
        }

        Face();
        AIMoving();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>Turns the fighter to where it runs, without the time that turning takes.</summary>
    protected void Face()
    {
        m_MoveData.direction = Way * Push;
        m_MoveData.angle = Utils.getAngle(Way);
        m_Entity!.m_AttackCtrl?.SetRotate(m_MoveData.angle);
    }
}

/// <summary>Runs askew through the room for good.</summary>
public sealed class AIMove1007(EntityBase entity) : BouncingRun(entity)
{
    public override bool IsAimless => true;

    protected override uint Walls => m_Entity!.GetFlying() ? 1u << LayerManager.MapOutWall : LayerManager.MapAllInt;

    protected override void OnInitBase()
    {
        Way = new(GameLogic.Random(0, 2) != 0 ? -1 : 1, 0, GameLogic.Random(0, 2) != 0 ? -1 : 1);
        Face();
        AIMoveStart();
    }
}

/// <summary>Rolls at its target, bounces off three walls, slower after each, and comes to rest.</summary>
public sealed class AIMove1028(EntityBase entity) : BouncingRun(entity)
{
    private const int MostBounces = 3, Rest = 1000;
    private const float Fastest = 3, Slower = 0.4f;

    private Collider? lastWall;
    private int bounces;
    private bool isRolling;

    protected override uint Walls => 1u << LayerManager.MapOutWall | 1u << LayerManager.Stone;

    protected override float Push => Fastest - Slower * bounces;

    protected override void OnInitBase()
    {
        lastWall = null;
        bounces = 0;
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

    /// <summary>Bounces off a wall, but not twice in a row off the same one; the fourth wall ends the walk.</summary>
    protected override bool Bounces(Collider wall)
    {
        if (wall == lastWall)
            return false;
        if (bounces == MostBounces)
        {
            End();
            return false;
        }

        lastWall = wall;
        if (++bounces == MostBounces)
            EndAfter(Rest, Rest);
        return true;
    }

    protected override void OnEnd()
    {
        ConditionUpdate = null;
        m_Entity?.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, "");
        base.OnEnd();
    }

    private void Begin()
    {
        isRolling = true;
        Way = Utils.GetDirection(m_Entity!.eulerAngles.Y);
        Face();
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
