using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Shots beside those of the weapon. The item that carries the skill has rolled how often they come, and how hard they hit.
public sealed class SkillAlone1004000() : RolledShot(bullet: 1004000);

/// <summary>Some attacks also fire a bullet that hits with a part of the hero's attack.</summary>
public abstract class RolledShot([IdOf("Weapon_weapon")] int bullet, float chance = 0,
    float ratio = 0, int count = 1, float spread = 0, float pause = 5)
    : LuckyShots(When.Attack, bullet, count, spread, pause: pause)
{
    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength =>
        RolledChanceAndStrength(GetFloat("maxratio", chance), GetHiratio(ratio));

    protected virtual Vector3 Start => Muzzle;

    protected override void CreateBullet(float currentAngle) => ShootAsAttack(Bullet, Start, currentAngle, Strength, Prepare);

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.mBulletTransmit?.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
    }

    /// <summary>Fires in a random direction ahead.</summary>
    /// <param name="maxDegrees">How far to each side, in degrees.</param>
    protected void ShootAtRandomAngle(float maxDegrees) => CreateBullet(Heading + GetRatioFloat(-maxDegrees, maxDegrees));
}

/// <summary>
/// Fires five shots to each side. An enemy who is hit by several of them takes less: "par" lists the part of the damage for each hit.
/// </summary>
public sealed class SkillAlone1004100() : RolledShot(bullet: 1004000)
{
    private const int ShotsPerSide = 5, StepDegrees = 10;

    protected override void OnInstall()
    {
        var ratios = GetStr("par", "par:1|0.5|0.1|0.1|0.1|0.1|0.1|0.1|0.1|0.1|0.1|0.1").Split('|');
        for (var i = 0; i < ratios.Length; i++)
            Publish($"hitratio_{i}", ValueHelper.ConvertFloat(ratios[i], out var ratio) ? ratio : 0, fighter: m_Entity);
        base.OnInstall();
    }

    protected override void CreateBullets()
    {
        for (var i = 1; i <= ShotsPerSide; i++)
        {
            CreateBullet(Heading + i * StepDegrees);
            CreateBullet(Heading - i * StepDegrees);
        }
    }

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.mBulletTransmit?.SetBulletReduce(true);
    }
}

/// <summary>Fires a shot that seeks its target and leaves an area with a buff.</summary>
public sealed class SkillAlone1004600() : RolledShot(bullet: 1004600)
{
    protected override void CreateBullets() => ShootAtRandomAngle(60);

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetArgs(Strength, GetBuffID(1079), 1, GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        if (m_Entity.m_HatredTarget is not { } target)
            return;
        bullet.SetTarget(target);
        bullet.Follow(target);
    }
}

/// <summary>Throws a snowball, whose hits fire others.</summary>
public sealed class SkillAlone1007400() : RolledShot(bullet: 1007400)
{
    protected override (float Chance, float Strength) ChanceAndStrength =>
        (GetFloat("maxratio", 15), RolledNumbers(GetHiratio(100)).first / 100);

    protected override void CreateBullets() => CreateBullet(Heading);

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetArgs(Strength, RolledNumbers(second: GetFloat("newhitratio", 1)).second / 100, GetFloat("count", 5));
    }
}

/// <summary>Fires a ball of lightning in a random direction ahead.</summary>
public sealed class SkillAlone1007500() : RolledShot(bullet: 1007500, chance: 60, ratio: 100)
{
    protected override Vector3 Start => m_Entity.position;

    protected override void CreateBullets() => ShootAtRandomAngle(60);

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetArgs(Strength, GetFloat("delta", 0.5f), GetInt("effectid", 1000938), GetRange(6), GetFloat("time", 0.15f));
    }
}

/// <summary>Some attacks let the ground under the target give way.</summary>
public sealed class SkillAlone1007600() : LuckyArea(When.Attack, effectId: 1000942, buff: 1078, pause: 10, seconds: 3)
{
    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength =>
        RolledChanceAndStrength(GetFloat("maxratio", 60), GetHiratio(100));

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target.Exists();
}

/// <summary>Lets stones fall around the target, one after the other.</summary>
public sealed class SkillAlone1007700() : RolledShot(bullet: 1007700, chance: 60, ratio: 100, pause: 10)
{
    private const int MarkEffect = 1000935;

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target.Exists();

    protected override void CreateBullets()
    {
        if (m_Entity.m_HatredTarget is not { } target)
            return;
        var goal = target.position;
        var range = GetRange(3);
        var seconds = GetFloat("time", 1);
        ShowMark(goal, range, seconds);
        var minCount = GetInt("mincount", 6);
        var maxCount = GetInt("maxcount", 10);
        var stoneCount = minCount < maxCount ? GetRatioInt(minCount, maxCount) : minCount;
        var firstAngle = Heading;
        var reach = range - GetFloat("offset", 1);
        Drop(0, () => firstAngle);
        for (var i = 1; i < stoneCount; i++)
        {
            var beside = goal + new Vector3(GetRatioFloat(-reach, reach), 0, GetRatioFloat(-reach, reach));
            Drop(seconds * i / stoneCount, () => Utils.getAngle(beside - m_Entity.position));
        }

        void Drop(float delay, Func<float> heading) => After(delay, () =>
        {
            if (!m_Entity.GetIsDead())
                CreateBullet(heading());
        });
    }

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        if (m_Entity.m_HatredTarget is { } target && target.Exists())
            bullet.SetTarget(target);
    }

    private void ShowMark(Vector3 position, float range, float seconds)
    {
        if (PlayEffect(GetInt("effectid", MarkEffect), position) is not { } mark)
            return;
        mark.Transform.LocalScale = new(range);
        GameLogic.EffectCache(mark, seconds);
    }
}

/// <summary>Fires a fan of shots over the floor.</summary>
public sealed class SkillAlone1007800() : RolledShot(bullet: 1007800, chance: 60, ratio: 100, count: 3, spread: 105)
{
    protected override Vector3 Start => Muzzle with { Y = 0 };
}

/// <summary>Throws two blades, which bow out to either side and come back.</summary>
public sealed class SkillAlone1000919() : RolledShot(bullet: 1000919)
{
    private const int MaxBlades = 2;
    private const string StrongerStringSkill = "SkillAlone1009627";

    private int side;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("maxratio", 50), GetHiratio(1));

    protected override void CreateBullets()
    {
        var strengthFactor = 1 + Math.Max(0, GameLogic.GetEntityDataArgs<float>(StrongerStringSkill, "hitratio"));
        Strength = GetHiratio(1) * strengthFactor;
        for (side = 0; side < Math.Min(MaxBlades, GetCount(MaxBlades)); side++)
            CreateBullet(Heading);
    }

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetTarget(m_Entity.m_HatredTarget);
        bullet.SetArgs(Strength, Muzzle.X, Muzzle.Z, side);
    }
}

/// <summary>Some attacks also strike all enemies who are near.</summary>
/// <param name="growsWithRange">Whether its effect grows with its range.</param>
public abstract class RolledBurst([IdOf("Fx_fx")] int effectId, bool growsWithRange) : LuckyEffect(When.Attack, pause: 5)
{
    private const int TemplateRange = 3;

    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => RolledChanceAndStrength(chance: 0, strength: 0);

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var range = GetInt("range", TemplateRange);
        m_Entity.PlayEffect(GetInt("effectid", effectId), m_Entity.position, onLoaded: burst =>
        {
            if (growsWithRange && burst is not null)
                burst.Transform.LocalScale = new(range / TemplateRange);
        });
        var damage = GameLogic.GetHeroBeforehit(Strength, checkWeapon: true);
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, range, sameTeam: false))
            GameLogic.SendHit_Skill(enemy, m_Entity, -damage, mSkillType);
    }
}

public sealed class SkillAlone1005000() : RolledBurst(effectId: 1001082, growsWithRange: true);
public sealed class SkillAlone1005200() : RolledBurst(effectId: 10007050, growsWithRange: false);
