using System.Numerics;

namespace Game.Battle;

/// <summary>Hurries to the hero around the obstacles, for fighters that have not found him for a while.</summary>
public sealed class SearchWalk(EntityBase entity) : PathWalk(entity)
{
    /// <summary>The least speed, in hundredths of a unit a second. Faster fighters keep their own.</summary>
    private const float MinSpeed = 300;

    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        findDelay = 0.5f;
        Find();
        AIMoveStart();
    }

    protected override void UpdateDirection(Vector3 direction) => Aim(direction, Math.Max(1, MinSpeed / m_Entity!.m_Data!.Speed));

    protected override void OnUpdate(float interpolation)
    {
        UpdateFindPath();
        UpdateMoveData();
        StayAt(target);
        AIMoving();
    }
}
