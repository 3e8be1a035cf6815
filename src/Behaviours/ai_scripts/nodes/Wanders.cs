using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Wanders in a random direction as long as it has no target.</summary>
public sealed class AIMove10062(EntityBase entity, int min, int max) : StraightWalk(entity, min, max)
{
    private const float Far = 100;

    protected override Vector3 FindPlace() => m_Entity!.position + Far * new Vector3(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f));

    protected override void OnInitBase()
    {
        if (m_Entity!.m_HatredTarget is null)
            base.OnInitBase();
        else
            End();
    }

    protected override void OnUpdate(float m_fInterpolationt)
    {
        if (m_Entity!.m_HatredTarget is null)
            base.OnUpdate(m_fInterpolationt);
        else
            End();
    }
}

/// <summary>Runs askew through the room and bounces off what stands there, for good.</summary>
public sealed class AIMove1007(EntityBase entity) : AIMoveBase(entity)
{
    private const float Ahead = 0.15f;

    private readonly List<CastHit> hits = [];
    private Vector3 way;

    protected override void OnInitBase()
    {
        way = new(GameLogic.Random(0, 2) != 0 ? -1 : 1, 0, GameLogic.Random(0, 2) != 0 ? -1 : 1);
        Face();
        StartWalk();
    }

    protected override void OnUpdate(float m_fInterpolationt)
    {
        Bounce();
        Face();
        GoOn();
    }

    protected override void OnEnd() => Stand();

    private void Bounce()
    {
        var walls = m_Entity!.GetFlying() ? 1u << LayerManager.MapOutWall : LayerManager.MapAllInt;
        if (Singletons.Get<CollisionWorld>().SphereCast(m_Entity.GetCollidersSize(), m_Entity.position, Vector3.Normalize(way), Ahead, walls, hits) == 0)
            return;
        // Only a wall that it runs against turns it.
        var wall = hits[0].Normal;
        if (Vector3.Dot(wall, way) < 0)
            way = Vector3.Normalize(MathF.Abs(wall.Z) > MathF.Abs(wall.X) ? way with { Z = -way.Z } : way with { X = -way.X });
    }

    /// <summary>It turns at once.</summary>
    private void Face()
    {
        (m_MoveData.direction, m_MoveData.angle) = (way, Utils.getAngle(way));
        m_Entity!.m_AttackCtrl?.SetRotate(m_MoveData.angle);
    }
}

/// <summary>Stands still until something else ends it.</summary>
public sealed class AIMove1020(EntityBase entity) : AIMoveBase(entity)
{
    protected override void OnInitBase()
    {
    }
}
