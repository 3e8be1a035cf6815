/*
 * Fires extra bullets on top of what the fighter's weapon does. Each class hands LuckyShots a
 * trigger, a default bullet and a pause, and gives its chance out of 100 and its strength in
 * ChanceAndStrength; ShouldAnswer narrows the trigger where needed. A class that only changes the
 * bullet overrides CreateBullet, which gets one angle, while a class that picks places, targets or
 * timing itself overrides CreateBullets. Strength is shared state: the bullet callbacks read it
 * when they run, so its value at that moment counts.
 */
using Qel.Util;

namespace Game.Battle;

// Skills that fire bullets beside those of the weapon, each with a trick of its own

/// <summary>Some attacks also fire a bullet whose damage the item has rolled, whatever the fighter's attack is.</summary>
public sealed class SkillAlone1009533() : LuckyShots(When.Attack, bullet: 10095330, pause: 15)
{
    protected override bool IsChanceInclusive => true;

    /// <summary>
    /// The second number stays undivided, unlike in SkillAlone1009625, because it is the attack
    /// itself and not a part of the hero's: a roll of 50 means 50 damage, not half the attack.
    /// </summary>
    protected override (float Chance, float Strength) ChanceAndStrength
    {
        get
        {
            var (chance, attack, _) = RolledNumbers(GetFloat("ratio", 50), GetHiratio(50));
            return (chance, attack);
        }
    }

    /// <summary>
    /// The cast drops any fraction, so 50.9 is set as 50.
    /// </summary>
    protected override void CreateBullet(float currentAngle) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, Muzzle, currentAngle,
            bullet => bullet.mBulletTransmit?.SetAttack((long)Strength));
}

/// <summary>Some attacks with a bow also fire a ball, which bounces through the room.</summary>
public sealed class SkillAlone1009536() : LuckyShots(When.Attack, bullet: 6257, pause: 5)
{
    /// <summary>
    /// Here "ratio" is a fraction and the strength a percentage, so both are converted: 0.5 becomes
    /// a chance of 50, and 100 becomes a strength of 1.
    /// </summary>
    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("ratio", 0.5f) * 100, GetHiratio(100) / 100);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => HoldsWeapon(HeldWeapon.Bow);

    protected override void CreateBullet(float currentAngle) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, Muzzle, currentAngle, bullet =>
        {
            if (bullet.mBulletTransmit is { } shot)
            {
                shot.mThroughEnemy = 1;
                shot.mThroughRatio = 1;
            }

            bullet.SetCanHitEnetity(false);
            // These values carry no names, so only their order tells them apart: three times,
            // three rebound numbers, then Strength as the seventh and the hit interval as the
            // eighth.
            bullet.SetArgs(GetFloat("flytimemin", 1), GetFloat("flytimemax", 5), GetFloat("waittime", 2),
                GetInt("reboundnum", 10), GetInt("reboundmin", 10), GetInt("reboundmax", 10),
                Strength, GetFloat("hitoncetime", 1));
        });
}

/// <summary>Some attacks with a crossbow also throw a row of bombs, which land around the fighter.</summary>
public sealed class SkillAlone1009537() : LuckyShots(When.Attack, bullet: 1009537, pause: 5)
{
    private const float ThrowPauseSeconds = 0.2f;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("ratio", 0.5f) * 100, GetHiratio(1) / 100);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => HoldsWeapon(HeldWeapon.Crossbow);

    protected override void CreateBullets()
    {
        var minCount = GetInt("mincount", 10);
        // The upper end is kept at least one above the lower, so the range is never empty or
        // reversed: with 10 for both, it becomes 10 to 11.
        var count = GetRatioInt(minCount, Math.Max(minCount + 1, GetInt("maxcount", 10)));
        ShowLastingEffect(GetInt("fireffectid", 1010526));
        for (var i = 0; i < count; i++)
            After(i * ThrowPauseSeconds, Throw);
        // Ends the effect together with the last throw: ten bombs leave between 0 and 1.8 seconds,
        // and the effect goes at 1.8. This also runs if the fighter died meanwhile and the throws
        // did nothing.
        After((count - 1) * ThrowPauseSeconds, RemoveEffect);
    }

    /// <summary>
    /// Runs once for each bomb, some of them well after the attack. That is why it checks again
    /// that the fighter lives, and picks a new place around where the fighter stands by then.
    /// </summary>
    private void Throw()
    {
        if (!m_Entity.IsAlive())
            return;
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(m_Entity, GetInt("range", 4), out var x, out var z);
        var goal = new System.Numerics.Vector3(x, 0, z);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, m_Entity.position, Utils.getAngle(goal - m_Entity.position), bullet =>
        {
            if (bullet is BulletParabolaFollow lob)
            {
                lob.SetAngle(GetRatioInt(0, 180), 0, GetRatioInt(0, 180));
                lob.NeedLookAtEndPos(false);
            }

            bullet.SetParabolaMaxHeight(3);
            bullet.SetEndPos(goal, size: 1);
            Prepare(bullet);
            if (bullet.mBulletTransmit is not { } shot)
                return;
            shot.mSkillLevel = mSkillLevel;
            shot.mSkillType = mSkillType;
            // Set after Prepare, so this is the attack that stays. Strength is read no earlier
            // than the throw, so a change during the row counts for the bombs still to come.
            shot.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        });
    }
}

/// <summary>When a bullet of a certain kind hits, another one is thrown at a random enemy.</summary>
public sealed class SkillAlone1009618() : LuckyShots(When.SkillBulletHit, bullet: 1009618, pause: 0)
{
    private const float Range = 100;

    [IdOf("Weapon_weapon")] protected override int Bullet => GetInt("bulletID", 1009618);

    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers().first / 100);

    /// <summary>
    /// Compares the BulletID of the weapon row, not the id of the row itself. A hit without bullet
    /// data or without a row gives null, which equals no number, so it is not answered.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && hit.bulletdata?.weapon?.BulletID == GetInt("checkBulletID", 1001102);

    protected override void CreateBullets()
    {
        // Turns away both null and an empty list, so the index drawn below has an entry to find.
        // The one that was just hit is not taken out and may be drawn again.
        if (GameLogic.Release.Entity.GetRoundEntities(m_Entity, Range, includesSelf: false) is not { Count: > 0 } nearEnemies)
            return;
        var target = nearEnemies[GetRatioInt(0, nearEnemies.Count)];
        var heading = Utils.getAngle(target.position - m_Entity.position);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, m_Entity.position, heading, bullet =>
        {
            bullet.SetParabolaMaxHeight(5);
            bullet.SetEndPos(target.position, size: 1);
            bullet.SetTarget(target);
            Prepare(bullet);
            if (bullet.mBulletTransmit is not { } shot)
                return;
            shot.mSkillLevel = mSkillLevel;
            shot.mSkillType = mSkillType;
            shot.SetAttack(GameLogic.GetHeroAttackBase(Strength));
        });
    }
}

/// <summary>
/// Some attacks also fire a plain bullet. The chance is "random", 80 if the skill has none, and the
/// rolled number is a percentage: 50 gives a strength of 0.5.
/// </summary>
public sealed class SkillAlone1009625() : LuckyShots(When.Attack, bullet: 1021035, pause: 2)
{
    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("random", 80), RolledNumbers().first / 100);
}

/// <summary>Some attacks also fire a fan of darts, which may give a buff.</summary>
public sealed class SkillAlone1021014() : LuckyShots(When.Attack, bullet: 1021014, count: 3, spread: 45, chance: 50, pause: 3)
{
    protected override bool IsChanceInclusive => true;

    /// <summary>
    /// Both numbers are used as they are: "ratio" is already out of 100, and a strength of 1.2 is
    /// already a factor.
    /// </summary>
    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("ratio", 50), GetHiratio(1.2f));

    protected override void CreateBullet(float currentAngle) => Shoot(Bullet, m_Entity.position, currentAngle, Strength, Prepare);

    /// <summary>
    /// Does the common preparation first, then adds what the darts need. Strength goes in twice,
    /// raw as an argument and turned into damage as the attack.
    /// </summary>
    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetArgs(Strength);
        bullet.mBulletTransmit?.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        (bullet as Bullet1021014)?.SetBuff(GetBuffID(8003), GetInt("buffratio", 20));
    }
}

/// <summary>
/// Some hits also fire a ring of bullets that push enemies away. Its two upgrades leave numbers, which the bullets and their buff read.
/// </summary>
public sealed class SkillAlone1021038() : LuckyShots(When.PlainBulletHit, bullet: 1021031, count: 8, spread: 360, pause: 4)
{
    private const string BouncingQuillsSkill = "SkillAlone1021040";

    protected override bool IsChanceInclusive => true;

    /// <summary>
    /// Fixed, whereas SkillAlone1009618 lets its data choose another bullet.
    /// </summary>
    protected override int Bullet => 1021031;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("random", 25), GetHiratio(1));

    /// <summary>
    /// Publishes before the base class is installed, so the numbers are there before the skill
    /// starts to answer hits. The published "hitratio" is the usual strength, without the bonus
    /// that CreateBullets adds for a volley.
    /// </summary>
    protected override void OnInstall()
    {
        Publish("hitratio", Strength, replace: true);
        Publish("backtatio", GetFloat("backtatio", 2), replace: true);
        base.OnInstall();
    }

    protected override void CreateBullets()
    {
        // The bonus of the upgrade holds for this volley only. Without putting the old value back,
        // it would pile up: a bonus of 0.5 would turn 1 into 1.5, then 2.25. A bonus of 0 leaves
        // the factor at 1. Code that reads Strength after the base call has returned gets the
        // usual value.
        var usualStrength = Strength;
        Strength *= 1 + GameLogic.GetEntityDataArgs<float>(BouncingQuillsSkill, "hitratio");
        base.CreateBullets();
        Strength = usualStrength;
    }
}
