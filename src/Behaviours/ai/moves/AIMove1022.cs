using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Walks to its target until it is near and nothing stands between them; then it rests for a moment.</summary>
/// <param name="range">From which distance the target is near, in world units.</param>
/// <param name="maxSeconds">Seconds after which it gives up.</param>
public class AIMove1022(EntityBase entity, float range, float maxSeconds) : PathWalk(entity)
{
    private const float RestSeconds = 0.2f, TargetGap = 0.5f;

    private readonly List<CastHit> hits = [];
    private float secondsLeft, restSecondsLeft;
    private bool isNear;

    protected override float ReachedDistance => 1;

    protected override void OnInitBase()
    {
        isNear = false;
        secondsLeft = maxSeconds;
        restSecondsLeft = RestSeconds;
        target = m_Entity!.m_HatredTarget;
        if (target is null)
        {
            End();
            return;
        }

        findDelay = GameLogic.Random(0.5f, 0.7f);
        Find();
        AIMoveStart();
    }

    protected override void UpdateDirection(Vector3 direction) => AimExactly(direction);

    protected override void OnUpdate(float interpolation)
    {
        target = m_Entity!.m_HatredTarget;
        secondsLeft -= Updater.delta;
        if (isNear)
            restSecondsLeft -= Updater.delta;
        if (target is null || secondsLeft <= 0 || restSecondsLeft <= 0)
        {
            End();
            return;
        }

        if (isNear)
            return;
        if (IsNear(target))
        {
            isNear = true;
            AIMoveEnd();
            return;
        }

        UpdateFindPath();
        UpdateMoveData();
        AIMoving();
    }

    private bool IsNear(EntityBase target)
    {
        var toTarget = target.position - m_Entity!.position;
        var length = toTarget.Length();
        if (length >= range)
            return false;
        if (length == 0)
            return true;
        var obstacleCount = Singletons.Get<CollisionWorld>()
            .RayCast(m_Entity.position, toTarget / length, length, LayerManager.Move_Ground, hits);
        // One sees past the very edge of a stone, but shots get stuck there. The target itself may lean against a stone.
        var beforeTarget = target.position - toTarget / length * Math.Min(length, TargetGap);
        return obstacleCount == 0 && GameLogic.CanArrowFly(m_Entity.position, beforeTarget);
    }
}

/// <summary>Keeps closer to its path.</summary>
public sealed class AIMove1059(EntityBase entity, float range, float maxSeconds) : AIMove1022(entity, range, maxSeconds)
{
    protected override float ReachedDistance => 0.5f;
}
