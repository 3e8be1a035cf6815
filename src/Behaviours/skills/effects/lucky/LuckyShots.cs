using Qel.Util;

namespace Game.Battle;

// Skills that sometimes fire bullets beside those of the weapon. Most of these bullets count as those of a skill.
public sealed class SkillAlone1009593() : LuckyFan(1009593);
public sealed class SkillAlone1009594() : LuckyFan(1009594);
public sealed class SkillAlone1009595() : LuckyFan(1009595);

/// <summary>
/// Fires a bullet or a fan of bullets where the fighter looks. With a spread of 360 degrees it is a ring, which does not depend on where
/// the fighter looks.
/// </summary>
/// <param name="spread">The width of the fan, in degrees.</param>
public abstract class LuckyShots(When when, [IdOf("Weapon_weapon")] int bullet, int count = 1,
    float spread = 0, int chance = 100, float pause = 0.3f) : LuckyEffect(when, chance, pause)
{
    private const float FullTurn = 360;

    [IdOf("Weapon_weapon")] protected virtual int Bullet => GetInt("bulletid", bullet);

    protected override void Act(EntityBase? target, in HitStruct hit) => CreateBullets();

    protected virtual void CreateBullets()
    {
        var shotCount = GetCount(count);
        for (var i = 0; i < shotCount; i++)
            CreateBullet(HeadingOf(i, shotCount));
    }

    protected virtual void CreateBullet(float currentAngle) => Shoot(Bullet, Muzzle, currentAngle, Strength, Prepare);

    /// <summary>Sets what is special about the bullet.</summary>
    protected virtual void Prepare(BulletBase bullet)
    {
        if (bullet.mBulletTransmit is { } shot)
            shot.mHitratio = Strength;
    }

    private float HeadingOf(int index, int shotCount)
    {
        if (spread >= FullTurn)
            return FullTurn * index / shotCount;
        return shotCount < 2 ? Heading : Heading + Utils.GetBulletAngle(index, shotCount, spread);
    }
}

/// <summary>Some attacks also fire a fan of bullets, which begins a cell before the fighter.</summary>
public abstract class LuckyFan([IdOf("Weapon_weapon")] int bullet)
    : LuckyShots(When.Attack, bullet, count: 3, spread: 45, chance: 50, pause: 3)
{
    protected override bool IsChanceInclusive => true;

    protected override void CreateBullet(float currentAngle) =>
        Shoot(Bullet, m_Entity.position + Utils.GetDirection(Heading), currentAngle, Strength, Prepare);

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetArgs(Strength);
    }
}

/// <summary>Some attacks also throw a bottle of dense fog.</summary>
public sealed class SkillAlone1000811() : LuckyShots(When.Attack, bullet: 1000811)
{
    private const int LightningEffect = 5000001;

    protected override void OnInitData()
    {
        Chance = GetFloat("ratio", 0.2f) * 100;
        Strength = GetHiratio(1);
        mHitTime = GetFloat("fogtime", 10);
    }

    protected override void CreateBullet(float currentAngle) => ShootAsAttack(Bullet, Muzzle, currentAngle, Strength, Prepare);

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetArgs(Strength, GetRange(1), GetFloat("time", 5),
            GetFloat("delaytime", 1), GetBuffID(1059), GetInt("effectid", LightningEffect));
        bullet.SetTarget(m_Entity.m_HatredTarget);
        if (bullet.mBulletTransmit is not { } shot)
            return;
        shot.mSkillLevel = mSkillLevel;
        shot.mSkillType = mSkillType;
        shot.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
    }
}
