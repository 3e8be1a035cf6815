/*
 * Chases the hated target along a searched path in two phases. While isNear is false, OnUpdate
 * refreshes the path and walks; once the target is close and in plain view, it stops walking and
 * just counts down the breath before End. Losing the target or running out of time ends it in
 * either phase.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Goes for its target until that is near and nothing stands between them, and takes breath.</summary>
/// <param name="nearpos">World units.</param>
/// <param name="time">Seconds after which it gives up.</param>
public class AIMove1022(EntityBase entity, float nearpos, float time) : PathWalk(entity)
{
    private const float Breath = 0.2f;

    private readonly List<CastHit> hits = [];
    private float totalTime, neardelaytime;
    private bool isNear;

    protected override float Reached => 1;

    protected override void OnInitBase()
    {
        isNear = false;
        totalTime = time;
        neardelaytime = Breath;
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
        totalTime -= Updater.delta;
        // The breath runs down only while isNear holds, since && skips the subtraction otherwise.
        if (target is null || totalTime <= 0 || (isNear && (neardelaytime -= Updater.delta) <= 0))
        {
            End();
        }
        else if (!isNear && IsNear(target))
        {
            // Stays true until the next OnInitBase, so a target that runs off now is not followed.
            isNear = true;
            AIMoveEnd();
        }
        else if (!isNear)
        {
            UpdateFindPath();
            UpdateMoveData();
            AIMoving();
        }
    }

    private bool IsNear(EntityBase target)
    {
        var toTarget = target.position - m_Entity!.position;
        // A length of 0 gives no direction to cast along, so the test below then counts the way as
        // free without a cast.
        var length = toTarget.Length();
        return length < nearpos
            && (length == 0 || Singletons.Get<CollisionWorld>()
                .RayCast(m_Entity.position, toTarget / length, length, LayerManager.Move_Ground, hits) == 0);
    }
}

public sealed class AIMove1059(EntityBase entity, float nearpos, float time) : AIMove1022(entity, nearpos, time)
{
    protected override float Reached => 0.5f;
}
