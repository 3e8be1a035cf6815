using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>Charges in the direction in which the way to the hero begins, and does not turn any more.</summary>
/// <param name="chargeMs">How long it lasts, in milliseconds.</param>
public class AIMove1014(EntityBase entity, int chargeMs) : PathWalk(entity)
{
    private const int ChargeSound = 5100001;
    private const float SpeedFactor = 5;

    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        Find();
        m_MoveData.action = AnimationCtrlBase.Skill;
        SoundManager.Instance?.PlayAtPos(ChargeSound, m_Entity!.position);
        AIMoveStart();
        EndAfter(chargeMs, chargeMs);
    }

    protected override void UpdateDirection(Vector3 direction) => Aim(direction, SpeedFactor);

    protected override void OnUpdate(float interpolation) => AIMoving();
}

public sealed class AIMove1021(EntityBase entity, int chargeMs) : AIMove1014(entity, chargeMs);

/// <summary>Flees to the quarter of the room that lies opposite the hero.</summary>
public sealed class AIMove1016(EntityBase entity) : PathWalk(entity)
{
    private Vector3 corner;

    protected override Vector3 Goal => corner;

    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        corner = FindCorner() ?? m_Entity!.position;
        Find();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        UpdateMoveData();
        AIMoving();
    }

    private Vector3? FindCorner()
    {
        if (!target.Exists())
            return null;
        var map = GameLogic.Release.MapCreatorCtrl;
        var hero = map.GetRoomXY(target.position);
        var freeCells = map.GetRoundEmpty(m_Entity!.position, Math.Max(map.width, map.height))
            .FindAll(cell => IsOpposite(cell.x, hero.x, map.width / 2) && IsOpposite(cell.y, hero.y, map.height / 2));
        return freeCells.Count == 0 ? null : map.GetWorldPosition(freeCells[GameLogic.Random(0, freeCells.Count)]);

        static bool IsOpposite(int cell, int hero, int middle) => hero <= middle ? cell > middle : cell < middle;
    }
}

/// <summary>Walks to a free place near by.</summary>
/// <param name="range">How far away at most, in cells.</param>
public class AIMove1023(EntityBase entity, int range) : PathWalk(entity)
{
    private Vector3 destination;

    protected int Range => range;

    protected override float ReachedDistance => 0.5f;

    protected override Vector3 Goal => destination;

    protected override Vector3? StraightGoal => null;

    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        destination = FindEndPosition();
        Find();
        if (IsPathDone)
            End();
        else
            AIMoveStart();
    }

    protected virtual Vector3 FindEndPosition()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItem(m_Entity, range, out var x, out var z);
        return new(x, 0, z);
    }

    protected override void OnUpdate(float interpolation)
    {
        UpdateMoveData();
        if (IsPathDone || !target.Exists())
            End();
        else
            AIMoving();
    }
}

/// <summary>Walks to a free place at a set distance in cells, or nearer where the room is too small for that.</summary>
public class AIMove1039(EntityBase entity, int range) : AIMove1023(entity, range)
{
    protected override Vector3 FindEndPosition()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSideOrNearer(m_Entity!, Range, out var x, out var z);
        return new(x, 0, z);
    }
}

/// <summary>Leaves a shot at the hero on each cell of its way.</summary>
public sealed class AIMove1025(EntityBase entity, int range, [IdOf("Weapon_weapon")] int weaponID) : AIMove1039(entity, range)
{
    private const float MuzzleHeight = 0.4f;

    protected override void OnReached(Vector3 position)
    {
        var angle = GameLogic.Self is { } hero ? Qel.Util.Utils.getAngle(hero.position - position) : 0;
        GameLogic.Release.Bullet.CreateBullet(m_Entity, weaponID, position + Vector3.UnitY * MuzzleHeight,
            angle, static bullet => bullet.SetTarget(GameLogic.Self));
    }
}

/// <summary>Runs away from the hero, on and on, for some milliseconds.</summary>
/// <param name="minMs">How long it runs at least, in milliseconds.</param>
/// <param name="maxMs">How long it runs at most; -1 for exactly <paramref name="minMs"/>.</param>
public sealed class AIMove1062(EntityBase entity, int minMs, int maxMs) : PathWalk(entity)
{
    private Vector3 refuge;

    protected override float ReachedDistance => 0.5f;

    protected override Vector3 Goal => refuge;

    protected override Vector3? StraightGoal => null;

    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        EndAfter(minMs, maxMs == -1 ? minMs : maxMs);
        FindRefuge();
        AIMoveStart();
    }

    protected override void UpdateDirection(Vector3 direction) => AimExactly(direction);

    protected override void OnUpdate(float interpolation)
    {
        if (IsPathDone)
            FindRefuge();
        if (IsPathDone)
        {
            AIMoveEnd();
            return;
        }

        UpdateMoveData();
        AIMoving();
    }

    /// <summary>Finds the way to the place half a room away that lies farthest from the hero.</summary>
    private void FindRefuge()
    {
        if (!target.Exists())
            return;
        var map = GameLogic.Release.MapCreatorCtrl;
        var here = m_Entity!.position;
        refuge = map.GetRoundSideEmpty(map.GetFindPathRect(), here, Math.Max(map.width, map.height) / 2)
            .Select(map.GetWorldPosition)
            .DefaultIfEmpty(here)
            .MaxBy(place => Vector3.Distance(place, target.position));
        Find();
    }
}

/// <summary>A pet on the ground catches up with its owner, and takes its own place beside him.</summary>
/// <param name="speedFactor">How many times as fast as it walks.</param>
public sealed class AIMoveBabyGround(EntityBase entity, int placeIndex, float speedFactor, float maxDistance) : PathWalk(entity)
{
    private float nearRange;

    /// <summary>Its place, or the nearest free cell when something stands there.</summary>
    protected override Vector3 Goal =>
        GameLogic.Release.MapCreatorCtrl.GetFreePosition(target!.position + target.GetBabyGroundPos(placeIndex));

    protected override Vector3? StraightGoal => null;

    private bool IsNear => !target.Exists() || Vector3.Distance(target.position, m_Entity!.position) < nearRange;

    protected override void OnInitBase()
    {
        var owner = m_Entity!.GetParent();
        target = owner == m_Entity ? null : owner;
        nearRange = GameLogic.Random(0.8f * maxDistance, maxDistance);
        if (!IsNear)
            Find();
        if (IsNear || IsPathDone)
            End();
        else
            AIMoveStart();
    }

    protected override void UpdateDirection(Vector3 direction) => Aim(direction, speedFactor);

    protected override void OnUpdate(float interpolation)
    {
        if (IsPathDone || IsNear)
        {
            End();
            return;
        }

        UpdateMoveData();
        AIMoving();
    }
}
