using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Keeps its place beside the fighter that it belongs to, until it has a target.</summary>
public sealed class AIMove1003 : AIMoveBase
{
    public AIMove1003(EntityCallBase entity) : base(entity) => ConditionUpdate = () => entity.m_HatredTarget is not null;

    protected override void OnInitBase() => AIMoveStart();

    protected override void OnUpdate(float interpolation)
    {
        Aim(m_Entity!.GetParent().GetRotateFollowPosition(m_Entity) - m_Entity.position);
        AIMoving();
    }

    protected override void OnEnd() => AIMoveEnd();
}

/// <summary>A pet runs after its owner; near one that rests it rests, too.</summary>
/// <param name="fardis">How far from its owner it may stay.</param>
/// <param name="max">-1 for exactly the first number of milliseconds.</param>
public sealed class AIMove1010(EntityBase entity, EntityBase? parent, float fardis, int min, int max) : AIMoveBase(entity)
{
    private const float Haste = 1.5f, Rest = 2;

    private float speed = 1;

    private float Distance => parent.Exists() ? Vector3.Distance(parent.position, m_Entity!.position) : float.MaxValue;

    protected override void OnInitBase()
    {
        if (!parent.Exists() || (parent.m_MoveCtrl?.GetMoving() == false && Distance < fardis + Rest))
        {
            End();
            return;
        }

        speed = parent.m_EntityData.GetSpeed() / Math.Max(0.1f, m_Entity!.m_EntityData.GetSpeed()) * Haste;
        EndAfter(min, max == -1 ? min : max);
        Follow();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        Follow();
        AIMoving();
        if (Distance < fardis / 2)
            End();
    }

    protected override void OnEnd()
    {
        AIMoveEnd();
        m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
    }

    private void Follow()
    {
        if (parent.Exists())
            Aim(parent.position - m_Entity!.position, speed);
    }
}

/// <summary>Comes up to a line before the hero, slower and slower.</summary>
public sealed class AIMove1001(EntityBase entity) : AIMoveBase(entity)
{
    private const float Line = -1;

    private float startX;
    private Vector3 heading;

    protected override void OnInitBase()
    {
        startX = m_Entity!.Transform.LocalPosition.X;
        heading = Utils.GetDirection(GameLogic.Self is { } hero ? Utils.getAngle(hero.position - m_Entity.position) : 0);
        Aim(heading);
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        AIMoving();
        m_MoveData.direction = heading * PartLeft();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>Pushed out beyond its start, it does not run faster than at first.</summary>
    private float PartLeft()
    {
        if (startX <= Line)
            return 0;
        var left = Math.Max(m_Entity!.Transform.LocalPosition.X, Line) - Line;
        return Math.Min(1, left / (startX - Line));
    }
}
