using Qel.Util;

namespace Game.Battle;

/// <summary>All bullets of a kind together hit a fighter only once in a while, whoever fired them.</summary>
/// <param name="pauseSeconds">Seconds from one hit to the next.</param>
/// <param name="showsEffect">Whether its weapon's effect is played on the fighters that it hits.</param>
public abstract class CooldownBullet(float pauseSeconds, bool showsEffect = false) : BulletBase
{
    private const string NextHitTimeKey = "nextWorkTime";

    /// <summary>Begins the next pause, if the pause since the last hit is over: only then the fighter can be hit.</summary>
    protected override bool CanHitEntity(EntityBase entity)
    {
        if (entity.m_EntityData.GetArgs<float>(ClassName, NextHitTimeKey) > Updater.AliveTime)
            return false;
        entity.m_EntityData.SetArgs(ClassName, NextHitTimeKey, Updater.AliveTime + pauseSeconds, replace: true);
        return true;
    }

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        if (showsEffect)
            ShowHitEffect(entity.position);
    }
}

public class Bullet1009593() : CooldownBullet(pauseSeconds: 1, showsEffect: true);

public class Bullet1009594() : CooldownBullet(pauseSeconds: 1, showsEffect: true);

public class Bullet1009595() : CooldownBullet(pauseSeconds: 1, showsEffect: true);

/// <summary>Some of its hits give a buff.</summary>
public class Bullet1021014() : CooldownBullet(pauseSeconds: 1)
{
    [IdOf("Buff_alone")] private int buff = 8003;
    private int buffChance = 20;

    /// <param name="chance">How many of a hundred hits give the buff.</param>
    public void SetBuff([IdOf("Buff_alone")] int buffID, int chance)
    {
        buff = buffID;
        buffChance = chance;
    }

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        if (!entity.GetIsDead() && buffChance >= GameRandom.Range(0, 100))
            GameLogic.SendBuff(entity, m_Entity, buff);
    }
}

public class Bullet1021029() : CooldownBullet(pauseSeconds: 0.5f);

/// <summary>A bullet that a wall has sent back. It hits twice.</summary>
public class Bullet1021032() : CooldownBullet(pauseSeconds: 3)
{
    private const int HitEffect = 10009141;
    private const string SoreLandingSkill = "SkillAlone1021039";

    protected override void OnDamageBefore(EntityBase entity)
    {
        base.OnDamageBefore(entity);
        var extraDamage = GameLogic.GetHeroAttackBase(GameLogic.GetEntityDataArgs<float>(SoreLandingSkill, "hitratio"));
        GameLogic.SendHit_Damage(DamageKind.Skill, entity, GameLogic.Self, -extraDamage);
        entity.PlayEffect(HitEffect);
    }
}

/// <summary>With each hit two more of its kind fly on from behind the fighter that was hit.</summary>
public class Bullet1021035() : CooldownBullet(pauseSeconds: 1)
{
    private const int HalfCount = 2;

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        if (mBulletTransmit is not { } shot || m_Data is not { } row)
            return;
        var position = entity.position + GetMoveDirection(hittedAngle) + System.Numerics.Vector3.UnitY;
        var attack = shot.GetAttack();
        for (var i = 0; i < HalfCount; i++)
        {
            var sideAngle = i == 0 ? -45 : 45;
            if (Fire(row.WeaponID, position, hittedAngle + sideAngle) is not { mBulletTransmit: { } halfShot } halfBullet)
                continue;
            halfShot.CritRate = 0;
            halfShot.CritSuperRate = 0;
            halfShot.bRebound = true;
            halfBullet.DamageType = DamageKind.Skill;
            halfShot.SetAttack(attack);
        }
    }
}

/// <summary>Plays its weapon's effect on the fighters that it hits.</summary>
public abstract class MarkingBullet : BulletBase
{
    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        ShowHitEffect(entity.position);
    }
}

public class Bullet3266 : MarkingBullet;

public class Bullet6296 : MarkingBullet;

/// <summary>Spares a fighter for a moment after a hit of its kind. Who could not be hurt is not spared.</summary>
public class Bullet6293 : MarkingBullet
{
    private const string LastHitClass = "BeBullet6293Hited", LastHitKey = "time";
    private const float PauseSeconds = 0.5f;

    protected override bool CanHitEntity(EntityBase entity) =>
        Updater.AliveTime - entity.m_EntityData.GetArgs<float>(LastHitClass, LastHitKey) >= PauseSeconds;

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        entity.m_EntityData.SetArgs(LastHitClass, LastHitKey, Updater.AliveTime, replace: true);
    }
}
