using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A part of a shield that decides which bullets the shield stops. A bullet of the other side is stopped when all parts agree. A shield
/// without such parts stops them all.
/// </summary>
public abstract class BulletResistModifier : Component
{
    public abstract bool CanResistBullet(BulletBase bullet);
}

/// <summary>Lets through what one kind of fighter shoots.</summary>
public sealed class ExcludeEntityTypeBRModifier : BulletResistModifier
{
    public EntityType ExcludeEntityType { get; set; }

    public override bool CanResistBullet(BulletBase bullet) => bullet.m_Entity?.Type != ExcludeEntityType;
}

/// <summary>Stops only what one kind of fighter shoots.</summary>
public sealed class ResistEntityTypeBRModifier : BulletResistModifier
{
    public EntityType ResistEntityType { get; set; }

    public override bool CanResistBullet(BulletBase bullet) => bullet.m_Entity?.Type == ResistEntityType;
}

/// <summary>Heals the hero now and then when it stops an enemy's bullet.</summary>
public sealed class SkillAlone1009621Modifier : BulletResistModifier
{
    private const string BulletSoupSkill = "SkillAlone1009621";

    private float lastHealTime;

    /// <summary>Seconds between two heals; 0 as long as the hero has not learned to be healed.</summary>
    public float CD => GameLogic.GetEntityDataArgs<float>(BulletSoupSkill, "cd");

    /// <summary>Begins the pause until the next heal, if the hero can be healed now. Returns whether he can.</summary>
    public bool CanHit()
    {
        if (CD == 0 || CD >= Updater.AliveTime - lastHealTime)
            return false;
        lastHealTime = Updater.AliveTime;
        return true;
    }

    public override bool CanResistBullet(BulletBase bullet)
    {
        if (!CanHit())
            return true;
        var healRatio = GameLogic.GetEntityDataArgs<int>(BulletSoupSkill, "recoverRatio");
        var isFromEnemy = bullet is { m_Entity.IsSelf: false } && !bullet.IsSpecialBullet();
        if (healRatio > 0 && isFromEnemy && GameLogic.Self is { } hero && !hero.GetIsDead())
            GameLogic.ModifyAttributes(hero, $"HPRecoverFixed% + {healRatio}", undo: false, force: false);
        return true;
    }
}
