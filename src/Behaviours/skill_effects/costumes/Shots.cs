using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// What clothes shoot beside the hero's weapon.

/// <summary>A shot that leaves at once, and counts as a skill.</summary>
public sealed class SkillAlone9003016() : CostumeShot(9003004, 1, 0.2f);

/// <summary>A shot of its own, now and then, with a part of the weapon's strength.</summary>
/// <param name="pause">Seconds until the next one.</param>
public abstract class CostumeShot([IdOf("Weapon_weapon")] int bullet, float pause, float ratio) : LuckyShots(When.Attack, bullet)
{
    protected override (float Chance, float Strength) Numbers => (100 * GetFloat("ratio", ratio), GetHiratio(0.5f));

    protected override void OnInitData()
    {
        base.OnInitData();
        mHitTime = GetFloat("time", pause);
    }

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.mBulletTransmit?.SetAttack(GameLogic.GetHeroBeforehit(Strength, true));
    }

    /// <summary>Fires as the weapon does: what weapons bring, it brings.</summary>
    protected void Fire(Vector3 from, float heading, Action<BulletBase>? more = null) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, from, heading, bullet =>
        {
            Prepare(bullet);
            more?.Invoke(bullet);
        });
}

/// <summary>A shot that gathers at the muzzle before it leaves.</summary>
public sealed class SkillAlone9003004() : CostumeShot(9003004, 1, 0.2f)
{
    private const float Charge = 0.5f;

    protected override void CreateBullet(float currentAngle)
    {
        var from = Muzzle;
        GameLogic.EffectCache(GameLogic.PlayEffect(GetInt("effectid", 3500070), from), Charge);
        After(Charge, () =>
        {
            if (!m_Entity.GetIsDead())
                Fire(from, currentAngle);
        });
    }
}

/// <summary>A shot that bursts on the ground.</summary>
public sealed class SkillAlone9003005() : CostumeShot(9003005, 5, 1)
{
    protected override void CreateBullet(float currentAngle) => Fire(Muzzle, currentAngle, bullet =>
        bullet.OnBulletCache = () => bullet.ShowDeadEffect(GetFloat("size", 1),
            static burst => burst.Transform.LocalPosition = burst.Transform.LocalPosition with { Y = 0 }));
}

/// <summary>A mark around the target, and then waves of fireworks fall into it.</summary>
public sealed class SkillAlone9003008() : RolledShot(9003008, 60, 1, pause: 10)
{
    private const float Height = 3;

    protected override (float Chance, float Strength) Numbers => (GetFloat("maxratio", 60), GetHiratio(1));

    protected override bool Fits(EntityBase? target, in HitStruct hit) => target.Exists();

    protected override void CreateBullets()
    {
        if (m_Entity.m_HatredTarget is not { } target)
            return;
        var position = target.position;
        var seconds = GetFloat("time", 1);
        var waves = GetInt("wave", 3);
        if (GameLogic.PlayEffect(GetInt("effectid", 1000935), position) is { } mark)
        {
            mark.Transform.LocalScale = new(GetRange(3));
            GameLogic.EffectCache(mark, seconds);
        }

        for (var wave = 1; wave <= waves; wave++)
        {
            var count = GetRatioInt(GetInt("mincount", 6), GetInt("maxcount", 10));
            for (var shot = 1; shot <= count; shot++)
                After(seconds * wave / waves + seconds * shot / count, () => Drop(position));
        }
    }

    private void Drop(Vector3 around)
    {
        if (m_Entity.GetIsDead())
            return;
        var reach = GetRange(3) - GetFloat("offset", 1);
        var goal = new Vector3(around.X + GetRatioFloat(-reach, reach), 0, around.Z + GetRatioFloat(-reach, reach));
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, Muzzle, Utils.getAngle(goal - Muzzle), bullet =>
        {
            Prepare(bullet);
            bullet.SetParabolaMaxHeight(Height);
            bullet.SetEndPos(goal, 1);
            bullet.SetTarget(null);
            if (bullet.mBulletTransmit is { } shot)
            {
                shot.mSkillLevel = mSkillLevel;
                shot.mSkillType = mSkillType;
            }
        });
    }
}
