using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Dashes some way in a random direction, and stops before what stands there.</summary>
public sealed class AIMove1004(EntityBase entity, float min = 5, float max = 7) : AIMoveBase(entity)
{
    private const float Gap = 0.1f;
    private const float ShortestDistance = 2, Slim = 0.6f;
    private const int Draws = 6;

    private readonly List<CastHit> hits = [];
    private Vector3 direction;
    private float movedis, alldis;

    protected override void OnInitBase()
    {
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        RandomNextMoveLoop();
        m_Entity.m_AttackCtrl?.RotateHero(Angles.Heading(direction));
    }

    protected override void OnUpdate(float interpolation)
    {
        var step = Math.Min(m_Entity!.m_EntityData.GetSpeed() * Updater.delta, alldis - movedis);
        movedis += step;
        m_Entity.SetPositionBy(direction * step);
        if (movedis >= alldis)
            End();
    }

    /// <summary>Draws ways until one is free far enough; else it takes the longest of them.</summary>
    private void RandomNextMoveLoop()
    {
        movedis = 0;
        alldis = -1;
        for (var draw = 0; draw < Draws && alldis < ShortestDistance; draw++)
        {
            var drawnDirection = Angles.Direction(GameLogic.Random(0f, 360f));
            var free = FreeDistance(drawnDirection, GameLogic.Random(min, max));
            if (free > alldis)
            {
                direction = drawnDirection;
                alldis = free;
            }
        }
    }

    /// <summary>
    /// Up to what stands in the way. The cast is slimmer than the body: a wall at which it leans must not hold it for good.
    /// </summary>
    private float FreeDistance(Vector3 heading, float length)
    {
        var size = m_Entity!.GetCollidersSize();
        var slim = m_Entity.GetCollidersSize() * Slim;
        return Singletons.Get<CollisionWorld>()
            .SphereCast(slim, m_Entity.position, heading, length + size - slim, (uint)LayerManager.MapAllInt, hits) == 0
            ? length : Math.Max(0, hits[0].Distance - (size - slim) - Gap);
    }
}
