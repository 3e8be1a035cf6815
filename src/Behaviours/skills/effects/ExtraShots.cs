using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Fires bullets whose hits count as those of a skill.</summary>
public abstract class SkillShots : SkillAloneBase
{
    protected float Heading => m_Entity.m_AttackCtrl?.GetCurrentAngle() ?? 0;

    protected Vector3 Muzzle => (m_Entity.m_Body?.LeftBullet ?? m_Entity.Transform).Position;

    /// <param name="hitRatio">The part of the hero's attack.</param>
    protected BulletBase? Shoot([IdOf("Weapon_weapon")] int weapon, Vector3 from,
        float heading, float hitRatio, Action<BulletBase>? configure = null) =>
        ShootAsAttack(weapon, from, heading, hitRatio, bullet =>
        {
            bullet.DamageType = DamageKind.Skill;
            configure?.Invoke(bullet);
        });

    /// <summary>Fires a bullet whose hits count as those of attacks, and not as those of a skill: they may be critical.</summary>
    protected BulletBase? ShootAsAttack([IdOf("Weapon_weapon")] int weapon, Vector3 from,
        float heading, float hitRatio, Action<BulletBase> configure) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, from, heading, bullet =>
        {
            bullet.mBulletTransmit?.SetAttack(GameLogic.GetHeroAttackBase(hitRatio));
            configure(bullet);
        });
}

/// <summary>An attack also sends a bullet after another enemy near by.</summary>
public sealed class SkillAlone1009578 : SkillShots
{
    protected override void OnInstall() => On(fighter => ref fighter.Event_OnAttack, OnAttack);

    private void OnAttack()
    {
        var range = GetInt("range", 10);
        foreach (var other in GameLogic.Release.Entity.GetRoundEntities(m_Entity, range, includesSelf: false))
        {
            if (other == m_Entity.m_HatredTarget)
                continue;
            if (!CanHit())
                return;
            Shoot(GetInt("bulletid", 3266), Muzzle, Utils.getAngle(other.position - Muzzle), RolledNumbers().first / 100, bullet =>
            {
                bullet.Follow(other);
                bullet.SetRadius(range);
            });
        }
    }
}

/// <summary>Some hits make the fighter shoot back.</summary>
public sealed class SkillAlone1009600 : SkillShots
{
    private const int FlashEffect = 3500173;

    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (_, _, hit) =>
    {
        var (chance, hitPercent, _) = RolledNumbers();
        if (hit.before_hit >= 0 || !GetRatioIntResult((int)chance) || !CanHit() || m_Entity.GetIsDead())
            return;
        var from = m_Entity.position + Vector3.UnitY + Utils.GetDirection(Heading);
        PlayEffect(FlashEffect, from);
        Shoot(GetInt("bulletID", 1009600), from, Heading, hitPercent / 100);
    });
}

/// <summary>The fighter hits harder, but at another speed, and some attacks also fire a strong bullet.</summary>
public sealed class SkillAlone1009581 : SkillShots
{
    protected override void OnInitData() => mHitTime = GetFloat("hittime", 5);

    protected override void OnInstall()
    {
        var (attackPercent, strongShotPercent, _) = RolledNumbers(GetFloat("attackPowerIncrease", 10), GetFloat("additionaDamage", 50));
        var setStronger = Switch($"Attack% + {ValueHelper.ConvertToString(attackPercent)}");
        setStronger(true);
        AtEnd(UpdateAttackSpeed);
        Publish("speedAttenuationValue", GetFloat("mas2"), fighter: m_Entity);
        Publish("isLearn", 1, fighter: m_Entity);
        UpdateAttackSpeed();
        On(fighter => ref fighter.Event_OnAttack, () =>
        {
            if (GetRatioInt(0, 100) <= GetFloat("ratio", 20) && m_Entity.m_Body is not null && CanHit())
                Shoot(GetInt("bulletid", 6296), Muzzle, Heading, strongShotPercent / 100,
                    bullet => bullet.mBulletTransmit!.bulletHitArgs = ["offsetY:30"]);
        });
    }

    /// <summary>Computes the speed of attacks again, from the numbers that this skill has published.</summary>
    private void UpdateAttackSpeed()
    {
        Data.attribute.AttackSpeed.UpdateValueCount(0);
        Data.UpdateAttackAnimatorSpeed();
    }
}
