using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Dashes some way in a random direction, and stops before anything that stands in the way.</summary>
public sealed class AIMove1004(EntityBase entity, float minLength = 5, float maxLength = 7) : AIMoveBase(entity)
{
    private const float MinDashLength = 2, Gap = 0.1f, SlimFactor = 0.6f;
    private const int MaxDraws = 6;

    private readonly List<CastHit> hits = [];
    private Vector3 direction;
    private float dashedLength, dashLength;

    protected override void OnInitBase()
    {
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        // That clip is shorter than most dashes. It runs after it.
        m_Entity.m_AniCtrl?.SetBool(AnimationCtrlBase.TouchMoveJoy, true);
        ChooseDirection();
        m_Entity.m_AttackCtrl?.RotateHero(Angles.Heading(direction));
    }

    protected override void OnUpdate(float interpolation)
    {
        var step = Math.Min(m_Entity!.m_EntityData.GetSpeed() * Updater.delta, dashLength - dashedLength);
        dashedLength += step;
        m_Entity.SetPositionBy(direction * step);
        if (dashedLength >= dashLength)
            End();
    }

    protected override void OnEnd()
    {
        m_Entity?.m_AniCtrl?.SetBool(AnimationCtrlBase.TouchMoveJoy, false);
        m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: false, playSound: true);
    }

    /// <summary>Draws directions until one is free far enough; else it takes the one that is free farthest.</summary>
    private void ChooseDirection()
    {
        dashedLength = 0;
        dashLength = -1;
        for (var draw = 0; draw < MaxDraws && dashLength < MinDashLength; draw++)
        {
            var drawnDirection = Angles.Direction(GameLogic.Random(0f, 360f));
            var freeDistance = FreeDistance(drawnDirection, GameLogic.Random(minLength, maxLength));
            if (freeDistance > dashLength)
            {
                direction = drawnDirection;
                dashLength = freeDistance;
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
        var castRadius = size * SlimFactor;
        var hitCount = Singletons.Get<CollisionWorld>()
            .SphereCast(castRadius, m_Entity.position, heading, length + size - castRadius, (uint)LayerManager.MapAllInt, hits);
        return hitCount == 0 ? length : Math.Max(0, hits[0].Distance - (size - castRadius) - Gap);
    }
}
