using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Sends enemies to the hero when both sides cannot reach each other, because of stones or of the distance.
public sealed partial class EntityManager
{
    private const float SecondsWithoutActivity = 2.5f;
    private const float NearDistance = 7;

    private float lastActivityTime;

    /// <summary>Notes that a fighter has been hurt, or has come into the room.</summary>
    public void NoteActivity() => lastActivityTime = Updater.AliveTime;

    /// <summary>
    /// Whether an enemy has to go to the hero now, because nobody has been hurt for a while and the hero cannot hit it from afar.
    /// </summary>
    public bool ShouldSeekHero(EntityBase enemy)
    {
        if (Updater.AliveTime - lastActivityTime <= SecondsWithoutActivity || !Self.IsAlive() || !CanSeekHero(enemy))
            return false;
        return Vector3.Distance(enemy.position, Self.position) >= NearDistance || !GameLogic.CanArrowFly(Self.position, enemy.position);
    }

    /// <summary>
    /// Whether an enemy can go to the hero. Treasure monsters that run away and monsters with another goal
    /// do not, nor those in the air, under the ground, or out of reach for good.
    /// </summary>
    private bool CanSeekHero(EntityBase enemy)
    {
        if (enemy is not EntityMonsterBase { m_Data.Speed: > 0, position.Y: 0 } monster || !monster.Exists())
            return false;
        if (monster.IsTargetEntity() || (monster.IsTreasure && monster.m_EntityData.GetHPPercent() < 1))
            return false;
        return monster.GetMeshShow() && monster.GetColliderEnable() && !GameLogic.IsSameTeam(monster, Self);
    }
}
