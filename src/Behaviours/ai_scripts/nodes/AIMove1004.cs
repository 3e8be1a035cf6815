using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Dashes some way in a random direction, and stops before what stands there.</summary>
public sealed class AIMove1004(EntityBase entity, float min = 5, float max = 7) : AIMoveBase(entity)
{
    private const float ShortestDistance = 2, Gap = 0.1f, SlimFactor = 0.6f;
    private const int MostDraws = 6;

    private readonly List<CastHit> hits = [];
    private Vector3 direction;
    private float dashed, dashLength;

    protected override void OnInitBase()
    {
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        DrawDirection();
        m_Entity.m_AttackCtrl?.RotateHero(Angles.Heading(direction));
    }

    protected override void OnUpdate(float interpolation)
    {
        var step = Math.Min(m_Entity!.m_EntityData.GetSpeed() * Updater.delta, dashLength - dashed);
        dashed += step;
        m_Entity.SetPositionBy(direction * step);
        if (dashed >= dashLength)
            End();
    }

    /// <summary>Draws directions until one is free far enough; else it takes the one that is free farthest.</summary>
    private void DrawDirection()
    {
        dashed = 0;
        dashLength = -1;
        for (var draw = 0; draw < MostDraws && dashLength < ShortestDistance; draw++)
        {
            var drawnDirection = Angles.Direction(GameLogic.Random(0f, 360f));
            var free = FreeDistance(drawnDirection, GameLogic.Random(min, max));
            if (free > dashLength)
            {
                direction = drawnDirection;
                dashLength = free;
            }
        }
    }

    /// <summary>
    /// How far it can dash until something stands in the way. The cast is slimmer than the body: a wall that it touches already must
    /// not hold it for good.
    /// </summary>
    private float FreeDistance(Vector3 heading, float length)
    {
        var size = m_Entity!.GetCollidersSize();
        var slim = size * SlimFactor;
        var hitCount = Singletons.Get<CollisionWorld>()
            .SphereCast(slim, m_Entity.position, heading, length + size - slim, (uint)LayerManager.MapAllInt, hits);
        return hitCount == 0 ? length : Math.Max(0, hits[0].Distance - (size - slim) - Gap);
    }
}
