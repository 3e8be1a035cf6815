using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Skills of clothes that fire shots beside those of the weapon

/// <summary>Some attacks fire another shot, which leaves at once and counts as a skill's.</summary>
public sealed class SkillAlone9003016() : CostumeShot(9003004, pauseSeconds: 1, chance: 0.2f);

/// <summary>Some attacks fire another shot, with a part of the weapon's strength.</summary>
/// <param name="pauseSeconds">Seconds until the next one.</param>
/// <param name="chance">How often an attack fires one, from 0 to 1, unless the skill has a "ratio".</param>
public abstract class CostumeShot([IdOf("Weapon_weapon")] int bullet, float pauseSeconds, float chance) : LuckyShots(When.Attack, bullet)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100 * GetFloat("ratio", chance), GetHiratio(0.5f));

    protected override void OnInitData()
    {
        base.OnInitData();
        mHitTime = GetFloat("time", pauseSeconds);
    }

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.mBulletTransmit?.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
    }

    /// <summary>Fires a shot that counts as one of the weapon, and not as a skill's.</summary>
    protected void Fire(Vector3 from, float heading, Action<BulletBase>? configure = null) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, from, heading, bullet =>
        {
            Prepare(bullet);
            configure?.Invoke(bullet);
        });
}

/// <summary>Some attacks fire another shot, which gathers at the muzzle before it leaves.</summary>
public sealed class SkillAlone9003004() : CostumeShot(9003004, pauseSeconds: 1, chance: 0.2f)
{
    private const float ChargeSeconds = 0.5f;

    protected override void CreateBullet(float currentAngle)
    {
        var from = Muzzle;
        GameLogic.EffectCache(PlayEffect(GetInt("effectid", 3500070), from), ChargeSeconds);
        After(ChargeSeconds, () =>
        {
            if (!m_Entity.GetIsDead())
                Fire(from, currentAngle);
        });
    }
}

/// <summary>Attacks fire another shot, which bursts on the ground.</summary>
public sealed class SkillAlone9003005() : CostumeShot(9003005, pauseSeconds: 5, chance: 1)
{
    protected override void CreateBullet(float currentAngle) => Fire(Muzzle, currentAngle, bullet =>
        bullet.OnBulletCache = () => bullet.ShowDeadEffect(GetFloat("size", 1),
            static burst => burst.Transform.LocalPosition = burst.Transform.LocalPosition with { Y = 0 }));
}

/// <summary>Some attacks mark the ground around the target. Waves of fireworks fall there.</summary>
public sealed class SkillAlone9003008() : RolledShot(bullet: 9003008, chance: 60, ratio: 1, pause: 10)
{
    private const float ArcHeight = 3;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("maxratio", 60), GetHiratio(1));

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target.Exists();

    protected override void CreateBullets()
    {
        if (m_Entity.m_HatredTarget is not { } target)
            return;
        var position = target.position;
        var seconds = GetFloat("time", 1);
        var waveCount = GetInt("wave", 3);
        if (PlayEffect(GetInt("effectid", 1000935), position) is { } mark)
        {
            mark.Transform.LocalScale = new(GetRange(3));
            GameLogic.EffectCache(mark, seconds);
        }

        for (var wave = 1; wave <= waveCount; wave++)
            After(seconds * wave / waveCount, () => StartWave(position, seconds));
    }

    /// <summary>Spreads the shots of a wave over some seconds. When nobody is left to aim at, the wave does not come.</summary>
    private void StartWave(Vector3 center, float seconds)
    {
        if (!m_Entity.m_HatredTarget.Exists())
            return;
        var count = GetRatioInt(GetInt("mincount", 6), GetInt("maxcount", 10));
        for (var shot = 1; shot <= count; shot++)
            After(seconds * shot / count, () => Drop(center));
    }

    private void Drop(Vector3 center)
    {
        if (m_Entity.GetIsDead())
            return;
        var reach = GetRange(3) - GetFloat("offset", 1);
        var goal = new Vector3(center.X + GetRatioFloat(-reach, reach), 0, center.Z + GetRatioFloat(-reach, reach));
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, Muzzle, Utils.getAngle(goal - Muzzle), bullet =>
        {
            Prepare(bullet);
            bullet.SetParabolaMaxHeight(ArcHeight);
            bullet.SetEndPos(goal, size: 1);
            if (bullet.mBulletTransmit is { } shot)
            {
                shot.mSkillLevel = mSkillLevel;
                shot.mSkillType = mSkillType;
            }
        });
    }
}
