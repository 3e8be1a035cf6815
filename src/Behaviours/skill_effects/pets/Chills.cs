/*
 * Lets bullet hits and critical hits chill, freeze, mark, transform or hold their target. Some
 * skills listen to the fighter's OnHitTarget themselves; the others build on the lucky base
 * classes and only supply their conditions, numbers and effects. The skills know each other
 * through published numbers: one publishes a value under a key, and another looks it up by the
 * class name of the first, so class names and keys must stay the same on both sides. The frog
 * skill also keeps state on its targets, which its change and reset callbacks write and read in
 * pairs.
 */
using Game.Services;
using Qel.Util;

namespace Game.Battle;

// Skills that let bullets and critical hits do more to their target than hurt it

/// <summary>Bullets chill their target. The skill also publishes the buff of chilled enemies, since other skills look for it.</summary>
public sealed class SkillAlone9000514 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var coldBuff = GetBuffID(7000);
        var secondBuff = GetInt("newbuffid", 7001);
        // Other skills get the ID that is really sent, after GetBuffID has chosen it, and so need
        // not repeat the 7000.
        Publish("coldBuffID", coldBuff);
        On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
        {
            // Only living targets of real bullet hits go on; a hit without bullet data chills
            // nobody.
            if (target.GetIsDead() || hit is not { sourcetype: HitSourceType.eBullet, bulletdata: not null })
                return;
            GameLogic.SendBuff(target, m_Entity, coldBuff);
            GameLogic.SendBuff(target, m_Entity, secondBuff, mSkillLevel);
        });
    }
}

/// <summary>Chilled enemies take more damage. Their buff reads the attribute text, and hits read the number.</summary>
public sealed class SkillAlone9000515() : OwnNumbers(Percentage("morehitpecent", 10f))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Publish("att", GetStr("att", "ByCritRate% + 10"), fighter: m_Entity);
    }
}

/// <summary>Critical hits may freeze chilled enemies.</summary>
public sealed class SkillAlone9004039() : LuckyBuff(When.Crit, buff: 9002, chance: 20)
{
    /// <summary>
    /// Has to equal the class name of the chilling skill, which is where "coldBuffID" is looked up.
    /// </summary>
    private const string ColdNoseSkill = "SkillAlone9000514";

    /// <summary>
    /// The ID is looked up at each check and not kept from installation, so the chilling skill may
    /// also be learned later.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.Exists() && target.HaveBuff(GameLogic.GetEntityDataArgs<int>(ColdNoseSkill, "coldBuffID"));
}

/// <summary>Critical hits may give a buff. The hero hits enemies who have it harder.</summary>
public sealed class SkillAlone9000518() : LuckyEffect(When.Crit, chance: 10, pause: 0)
{
    [IdOf("Buff_alone")] private int MarkBuff => GetInt("buffID", 8006);

    protected override void OnInstall()
    {
        // Both numbers are published before the base class begins to listen for hits, so they are
        // there when the first mark is given.
        Publish("BuffID", MarkBuff, fighter: m_Entity);
        Publish("DeepDamagePecnet", GetFloat("deepDamagePecent", 1), fighter: m_Entity);
        base.OnInstall();
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        if (target.IsAlive())
            GameLogic.SendBuff(target, GameLogic.Self, MarkBuff);
    }
}

/// <summary>
/// A critical hit of a bullet may turn its target into a frog for some seconds. A frog does not fly, and before it dies it is itself
/// again.
/// </summary>
public sealed class SkillAlone9000519 : SkillAloneBase
{
    private const string StoneKey = "flyStone", WaterKey = "flyWater", WallKey = "flyWall";
    private const string FrogFluSkill = "SkillAlone9004052";

    private float lastBossTime;

    [IdOf("Fx_fx")] private int ChangeEffect => GetInt("EffectID", 1000984);

    private int Frog => GetInt("CharID", 5104);

    [IdOf("Buff_alone")] private int MarkBuff => GetInt("debuffid", 9031);

    protected override void OnInstall()
    {
        // Starts the bosses' pause at installation: with the default of 10 seconds, a skill
        // installed at 3 can't turn a boss before 13 has passed.
        lastBossTime = Updater.AliveTime;
        On(fighter => ref fighter.OnHitTarget, OnHitTarget);
    }

    private void OnHitTarget(EntityBase target, long damage, HitStruct hit)
    {
        // The value is a signed change of health: a hit for 40 arrives as -40. Healing stops here,
        // while zero goes on.
        if (damage >= 1)
            return;
        // With 100 health left, -100 is the last hit and -99 is not. A dead fighter counts the
        // same way, so its late bullets end frogs but make no new ones.
        var isLast = m_Entity.GetIsDead() || Math.Abs(damage) >= target.m_EntityData.CurrentHP;
        if (target.IsChargeBody())
        {
            // The last hit ends the frog without a draw, so the target has its own body back
            // before it dies; other hits need luck.
            if (isLast || GetRatioIntResult(GetInt("breakratio")))
                EndFrog(target);
        }
        else if (!isLast && hit.type == HitType.Crit && IsBulletAttack(hit.bulletdata))
        {
            TryTurnIntoFrog(target);
        }
    }

    private void EndFrog(EntityBase target)
    {
        // The timed reset is cancelled first, so it can't follow this early one. The same callback
        // as in the timed case then undoes buff and flight flags.
        target.ClearAutoResetBody();
        target.RestoreEntityBody(target.ClassID, ResetBodyComplete);
    }

    private void TryTurnIntoFrog(EntityBase target)
    {
        // Limit and luck come before the pause, so a refused attempt doesn't use the pause up.
        if (CountFrogs() >= GetInt("changemaxnum", 1) || !GetRatioIntResult(GetInt("ratio", 50)))
            return;
        // Bosses have a pause of their own; the others share the one of CanHit.
        var isReady = target.IsBoos ? TryTakeBossTurn() : CanHit();
        if (!isReady)
            return;
        // Immunity is checked last, so an immune target has used up the pause too.
        if (target.GetImmuneTransformation())
            target.ShowTipsByHpChnager(LanguageManager.Instance.GetLanguageByTID("免疫变形"));
        else
            target.EntityChangeBody(Frog, ChangeBodyComplete, GetFloat("hodTime", 5), ResetBodyComplete);
    }

    /// <summary>
    /// Counts living entities by their current body, whoever gave it to them.
    /// </summary>
    private int CountFrogs()
    {
        var count = 0;
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            if (!entity.GetIsDead() && entity.GetCurCharID() == Frog)
                count++;
        return count;
    }

    /// <summary>Begins the pause until the next boss can turn into a frog; false while the last such pause lasts.</summary>
    private bool TryTakeBossTurn()
    {
        // Exactly at the end of the pause the answer is still no; a refusal leaves the start time
        // as it was.
        if (Updater.AliveTime - lastBossTime <= GetFloat("hittimeboss", 10))
            return false;
        lastBossTime = Updater.AliveTime;
        return true;
    }

    private void ChangeBodyComplete(EntityBase target)
    {
        GameLogic.SendBuff(target, m_Entity, MarkBuff);
        GameLogic.PlayEffect(ChangeEffect, target.position);
        // The flags must be saved before SetFly clears them, or the target could not fly again
        // after its reset.
        SaveFlag(target, StoneKey, target.GetFlying());
        SaveFlag(target, WaterKey, target.GetFlyWater());
        SaveFlag(target, WallKey, target.GetFlyWall());
        SetFly(target, stone: false, water: false, wall: false);
    }

    /// <summary>
    /// Runs after a timed end as well as after an early one, and undoes what ChangeBodyComplete
    /// did.
    /// </summary>
    private void ResetBodyComplete(EntityBase target)
    {
        GameLogic.SendRemoveBuff(target, m_Entity, MarkBuff);
        GameLogic.PlayEffect(ChangeEffect, target.position);
        SetFly(target, GetSavedFlag(target, StoneKey), GetSavedFlag(target, WaterKey), GetSavedFlag(target, WallKey));
        // An ID above zero from the other skill gives the former frog one more buff.
        var buff = GameLogic.GetEntityDataArgs<int>(FrogFluSkill, "buffID");
        if (buff > 0)
            GameLogic.SendBuff(target, GameLogic.Self, buff);
    }

    private static void SetFly(EntityBase target, bool stone, bool water, bool wall)
    {
        target.SetFlyStone(stone);
        target.SetFlyWater(water);
        target.SetFlyWall(wall);
    }

    /// <summary>
    /// Stored per target, so several frogs don't mix their flags; replacing lets a second change
    /// overwrite the values of the first.
    /// </summary>
    private void SaveFlag(EntityBase target, string key, bool value) =>
        GameLogic.SetEntityDataArgs(target, ClassName, key, value, replace: true);

    private bool GetSavedFlag(EntityBase target, string key) => GameLogic.GetEntityDataArgs<bool>(target, ClassName, key);
}

/// <summary>A pet is stronger while there is a frog in the room.</summary>
public sealed class SkillAlone9004051() : SharedNumbers(("morePecent", 30f))
{
    /// <summary>
    /// The frog number must match the body which the frog skill gives, 5104 by default.
    /// </summary>
    private const int Pet = 1040128, Frog = 5104;

    protected override void OnInstall()
    {
        base.OnInstall();
        var attribute = $"Attack% + {ValueHelper.ConvertToString(GetFloat("morePecent", 30))}";
        // The check runs each frame, so this relies on Switch to call only when the answer
        // changes; otherwise the bonus would pile up. A negative sign takes it back.
        var setStronger = Switch(sign => GameLogic.ModifyAttributes(Data.GetBaby(Pet), attribute, sign < 0, force: true));
        EachFrame(_ => setStronger(IsFrogThere()));
    }

    private static bool IsFrogThere()
    {
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            if (!entity.GetIsDead() && entity.GetCurCharID() == Frog)
                return true;
        return false;
    }
}

/// <summary>Some hits hold their target in place with a sticky tongue.</summary>
public sealed class SkillAlone9000534() : LuckyBuff(When.PlainBulletHit, buff: 1021037, pause: 2)
{
    private const string StickierTongueSkill = "SkillAlone9004082";

    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("random", 25), GetHiratio(1));

    protected override int BuffType => mSkillType;

    /// <summary>
    /// Computed anew for each buff, so a bonus published later by the other skill counts from then
    /// on.
    /// </summary>
    protected override float[] BuffArgs => [Strength + GameLogic.GetEntityDataArgs<float>(m_Entity, StickierTongueSkill, "hitratio")];

    /// <summary>
    /// The target has to outlive the hit: with 100 health, a hit of 100 is refused. Nor is one who
    /// is already held taken again.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && Math.Abs(hit.real_hit) < target.m_EntityData.CurrentHP
            && !target.HaveBuff(GetBuffID(1021037));
}

/// <summary>Hits on enemies who are held by a tongue burst, and weaken all around.</summary>
public sealed class SkillAlone9000535() : LuckyArea(When.PlainBulletHit, effectId: 10009098, buff: 1021038, size: 3, pause: 0)
{
    private const string BigSnapSkill = "SkillAlone9004084";

    protected override int Effect => GetInt("fxId", 10009098);

    protected override int Buff => 1021038;

    protected override (float Chance, float Strength) ChanceAndStrength => (100, 1);

    protected override long Damage
    {
        get
        {
            // The cast cuts the fraction off before the lower limit applies: 2.9 gives 2, and 0.5
            // becomes 0 and then 1, so the damage never falls below its plain value.
            var damageFactor = Math.Max(1, (long)GameLogic.GetEntityDataArgs<float>(BigSnapSkill, "hitratio"));
            return GameLogic.GetHeroAttackBase(GetHiratio(0.1f)) * damageFactor;
        }
    }

    /// <summary>
    /// A deadly hit sets off no burst. The buff ID has to be the one the tongue skill gives.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && Math.Abs(hit.real_hit) < target.m_EntityData.CurrentHP
            && target.HaveBuff(GetBuffID(1021037));

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}
