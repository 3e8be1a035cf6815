using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Two sides that do not find each other: stones lie between them, or half the room.
public sealed partial class EntityManager
{
    private const float SecondsWithoutWound = 4, Near = 7;

    private float stirred;

    /// <summary>Notes that somebody has been hurt or has come.</summary>
    public void Stir() => stirred = Updater.AliveTime;

    /// <summary>
    /// Whether an enemy is to go to the hero now: nobody has been hurt for a while, and the hero cannot hit it where it is.
    /// </summary>
    public bool IsSeeking(EntityBase who)
    {
        if (Updater.AliveTime - stirred <= SecondsWithoutWound || !Self.Exists() || Self.GetIsDead() || !CanSeek(who))
            return false;
        return Vector3.Distance(who.position, Self.position) >= Near || !GameLogic.IsOpen(Self.position, who.position);
    }

    /// <summary>
    /// Not those who run away with a treasure since they were hit, or have another goal,
    /// nor anybody in the air or under the ground, or out of his reach for good.
    /// </summary>
    private bool CanSeek(EntityBase who)
    {
        if (who is not EntityMonsterBase { m_Data.Speed: > 0, position.Y: 0 } monster || !monster.Exists())
            return false;
        if (monster.IsTargetEntity() || (monster.IsTreasure && monster.m_EntityData.GetHPPercent() < 1))
            return false;
        return monster.GetMeshShow() && monster.GetColliderEnable() && !GameLogic.IsSameTeam(monster, Self);
    }
}
