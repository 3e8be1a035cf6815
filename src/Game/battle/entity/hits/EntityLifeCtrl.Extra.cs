/*
 * Works out how skills, equipment and buffs change one hit, where damage is a negative number and
 * a harder hit lies further below 0. AddMoreRealHit passes the hit through its steps in turn, and
 * each starts from the result of the one before. Ratios are added up inside a step and multiply
 * between steps. AddMoreOtherHit and AddMoreRealFixedHit subtract amounts instead of applying
 * ratios. The rules mostly just read stored values, but the protections that work once also clear
 * theirs, so working out the same hit twice can give two results.
 */
using System.Numerics;
using Game.Save;

namespace Game.Battle;

/// <summary>
/// What skills add to a hit. A skill leaves its numbers in the hero's store under its own class, and each rule here reads them;
/// what no skill has left reads as 0 and adds nothing.
/// </summary>
public sealed partial class EntityLifeCtrl
{
    private const int CrossbowKind = 102;
    private const int SpearKind = 103;
    private const int BurningBuff = 10007000;
    private const int StubbornHitBuff = 1021050;

    /// <summary>
    /// These texts are lookup keys. A mistyped one raises no error: its value reads as 0 and the
    /// bonus silently disappears.
    /// </summary>
    private const string BigBonedSkill = "SkillAlone1021013";
    private const string HurtTogetherSkill = "SkillAlone4100011";
    private const string ThinSkinSkill = "SkillAlone9002000";
    private const string LuckyVestSkill = "SkillAlone1008100";
    private const string GlassArmourSkill = "SkillAlone1009500";
    private const string TooFarToBiteSkill = "SkillAlone9004025";
    private const string CosyDomeSkill = "SkillAlone9004031";
    private const string PardonMeSkill = "SkillAlone1009535";
    private const string BirdsEyeSkill = "SkillAlone9000370";
    private const string CatchTheSlowSkill = "SkillAlone9004024";
    private const string DigDeeperSkill = "SkillAlone1007900";
    private const string BullySkill = "SkillAlone1009100";
    private const string BackseatDriverSkill = "SkillAlone9000313";
    private const string PictureOfHealthSkill = "SkillAlone1002013";
    private const string StrengthInNumbersSkill = "SkillAlone9004043";
    private const string RhythmSkill = "SkillAlone1000917";
    private const string StubbornAgateSkill = "SkillAlone9800005";
    private const string SoreSpotSkill = "SkillAlone9000518";
    private const string RightThereSkill = "SkillAlone9004050";
    private const string SunEchoSkill = "SkillAlone1000704";
    private const string DeepBurnSkill = "SkillAlone1009614";
    private const string ReadTheSignsSkill = "SkillAlone9004072";
    private const string FlagPlanterSkill = "SkillAlone9000553";
    private const string MoreFlagsSkill = "SkillAlone9000554";
    private const string RedFlagSkill = "SkillAlone9004108";

    /// <summary>The hero's main weapon hits harder with the levels of all that is worn.</summary>
    public long AddMoreOtherHit(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || !IsMainWeapon(data))
            return data.other_hit;
        // The extra is subtracted because damage is negative: with 2 per level and 30 levels, a
        // hit of -100 becomes -160. A negative product counts as 0, so it cannot soften the hit.
        var extra = GameLogic.SelfAttribute.EquipEnhancement.ValueCount * GameLogic.Self!.GetEquipTotalSlotLevel();
        return data.other_hit - Math.Max(0, extra);
    }

    /// <summary>The damage of a hit with every bonus that multiplies it.</summary>
    public long AddMoreRealHit(HitStruct data)
    {
        // The record is a copy, so the caller's hit stays as it was. Each result must be written
        // back before the next step, which reads real_hit again. Two steps of 0.5 each turn -100
        // into -150 and then -225, not -200.
        data.real_hit = ApplyHeroProtection(data);
        data.real_hit = ApplyDistanceBonuses(data);
        data.real_hit = ApplyHeroBonuses(data);
        data.real_hit = ApplyPetBonuses(data);
        return ApplySummonBonuses(data);
    }

    /// <summary>Two skills add a fixed part to the main weapon's hits: of the health that the hero has, and of what it has lost.</summary>
    public void AddMoreRealFixedHit(ref HitStruct data, long shieldHitValue)
    {
        if (!IsHeroOnEnemy(data) || !IsShot(data) || !IsMainWeapon(data) || !data.bulletdata!.bullet.Exists())
            return;
        // A hit that does no damage still goes on if the shield took at least 1 of it.
        if (shieldHitValue < 1 && data.real_hit >= 0)
            return;
        var hero = GameLogic.Self!.m_EntityData;
        var healthDamage = (long)(HeroArgs<float>(BigBonedSkill, "hitratio") * hero.CurrentHP);
        // With a ratio of 0.1 and 300 of 1000 health left, this part is 70 and the one above is
        // 30, so 100 is taken from both real_hit and other_hit.
        var woundDamage = (long)(HeroArgs<float>(HurtTogetherSkill, "hitratio") * (hero.MaxHP - hero.CurrentHP));
        var extra = Math.Max(0, healthDamage) + Math.Max(0, woundDamage);
        data.real_hit -= extra;
        data.other_hit -= extra;
    }

    /// <summary>What the hero's hits gain against enemies that carry certain buffs.</summary>
    public void CountTargetBuff2MoreAttack(ref float ratio)
    {
        // This sets the ratio anew, while CountWonderfulSkillMoreAttack adds to it. Called in the
        // other order, the latter's share would be lost.
        ratio = 0;
        foreach (var (buff, bonus) in GameLogic.Self!.m_EntityData.TargetHaveBuff_AddMoreAttackDic)
            if (m_Entity.HaveBuff(buff))
                ratio += bonus;
    }

    public void CountWonderfulSkillMoreAttack(ref float ratio) =>
        ratio += Math.Max(0, HeroArgs<float>(EntityHero.WonderfulSkillHitratio, "hitratio"));

    /// <summary>
    /// The sign of the hit is kept for ratios above -1: -200 with 0.25 becomes -250, and with -0.25
    /// it becomes -150. The cast drops the fraction of the bonus.
    /// </summary>
    private static long WithBonus(long hit, float ratio) => ratio == 0 ? hit : hit + (long)(ratio * hit);

    private static bool IsShot(in HitStruct data) => data.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2;

    /// <summary>
    /// True only if the hit has bullet data with a weapon, so callers may use bulletdata without a
    /// null check afterwards. Weapons are compared by ID, not by object.
    /// </summary>
    private static bool IsMainWeapon(in HitStruct data) =>
        data.bulletdata?.weapon is { } weapon && weapon.WeaponID == GameLogic.Self?.m_Weapon?.m_Data?.WeaponID;

    /// <summary>
    /// True only if the source exists, which lets the steps behind this check use it without a null
    /// check. Harm that the hero does to himself is left out.
    /// </summary>
    private bool IsHeroOnEnemy(in HitStruct data) => data.source.Exists() && data.source == GameLogic.Self && m_Entity != data.source;

    private float DistanceTo(EntityBase other) => Vector3.Distance(m_Entity.position, other.position);

    private static bool IsSlow(EntityBase entity) => entity.GetSpeedType() == -1;

    /// <summary>Whether the target carries the buff that a skill of the hero gives.</summary>
    private bool HasBuffOf(string skill, string key = "buffid") => HasBuff(m_Entity, HeroArgs<int>(skill, key));

    /// <summary>
    /// An ID of 0 means that no skill has left one, so the fighter is not asked for it.
    /// </summary>
    private static bool HasBuff(EntityBase fighter, int buff) => buff != 0 && fighter.HaveBuff(buff);

    /// <summary>
    /// Reads the store of the fighter that is hit, whereas HeroArgs reads the hero's.
    /// </summary>
    private int TargetArgs(string buff, string key) => Data.GetArgs<int>(buff, key);

    /// <summary>The damage of a hit on the hero, after the skills that protect him. Two of them protect only once.</summary>
    private long ApplyHeroProtection(in HitStruct data)
    {
        // Returning here also keeps the one-time protections for later: healing, or a hit on
        // somebody else, does not use them up.
        if (m_Entity != GameLogic.Self || data.source == m_Entity || data.real_hit >= 0)
            return data.real_hit;
        // In this sum a positive ratio makes the hit on the hero worse and a negative one makes it
        // milder.
        var ratio = HeroArgs<float>(ThinSkinSkill, "hitratio");
        var lowHealth = HeroArgs<float>(LuckyVestSkill, "hppercent");
        if (lowHealth > 0 && Data.GetHPPercent() <= lowHealth)
            ratio -= HeroArgs<float>(LuckyVestSkill, "hitratio");
        ratio += TakeOneTimeValue(GlassArmourSkill, "hitratio");
        if (data.source.Exists())
        {
            var range = HeroArgs<float>(TooFarToBiteSkill, "range");
            if (range != 0 && DistanceTo(data.source) >= range && IsSlow(data.source))
                ratio -= HeroArgs<float>(TooFarToBiteSkill, "hitratio");
            if (HasBuff(data.source, HeroArgs<int>(CosyDomeSkill, "buffid")))
                ratio -= HeroArgs<float>(CosyDomeSkill, "hitratio");
        }

        // The last protection scales what the ratio has left. A hit of -200 with a ratio of -0.25
        // becomes -150, and a reduction of 0.5 then makes it -75.
        return (long)((1 - TakeOneTimeValue(PardonMeSkill, "DamageReductionVal")) * WithBonus(data.real_hit, ratio));
    }

    /// <summary>Reads a value that counts for one hit, and sets it back to 0.</summary>
    private float TakeOneTimeValue(string skill, string key)
    {
        var value = HeroArgs<float>(skill, key);
        // The value is read from the hero's store but cleared through the store of the fighter
        // that is hit. Both are the same only because ApplyHeroProtection has made sure that the
        // hero is hit. Replacing matters, since adding 0 to a number would leave it as it was.
        if (value != 0)
            Data.SetArgs(skill, key, 0f, replace: true);
        return value;
    }

    /// <summary>What skills add to the hero's hits from afar.</summary>
    private long ApplyDistanceBonuses(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || data.real_hit >= 0)
            return data.real_hit;
        var distance = DistanceTo(data.source!);
        var ratio = 0f;
        if (IsBeyondRangeOf(BirdsEyeSkill))
            ratio += HeroArgs<float>(BirdsEyeSkill, "hitratio");
        if (IsBeyondRangeOf(CatchTheSlowSkill) && IsSlow(m_Entity))
            ratio += HeroArgs<float>(CatchTheSlowSkill, "hitratio");
        return WithBonus(data.real_hit, ratio);

        bool IsBeyondRangeOf(string skill)
        {
            // Without the check for 0, a skill that the hero lacks would count as in range at
            // every distance.
            var range = HeroArgs<float>(skill, "range");
            return range != 0 && distance >= range;
        }
    }

    /// <summary>What skills and equipment add to the hero's hits on an enemy.</summary>
    private long ApplyHeroBonuses(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || data.real_hit >= 0)
            return data.real_hit;
        var ratio = 0f;
        CountTargetBuff2MoreAttack(ref ratio);
        CountWonderfulSkillMoreAttack(ref ratio);
        var targetHealth = Data.GetHPPercent();
        var weakBelow = HeroArgs<float>(DigDeeperSkill, "hppercent");
        if (weakBelow > 0 && targetHealth < weakBelow)
            ratio += HeroArgs<float>(DigDeeperSkill, "hitratio");
        // The limit itself does not count, here or above. A limit of 0 must be ruled out, or every
        // target with health left would be above it.
        var strongAbove = HeroArgs<float>(BullySkill, "hppercent");
        if (strongAbove > 0 && targetHealth > strongAbove)
            ratio += HeroArgs<float>(BullySkill, "hitratio");
        ratio += HeroArgs<float>(BackseatDriverSkill, "hitratio") + HeroArgs<float>(PictureOfHealthSkill, "extraDmgPecent");
        // Both checks must come first, because MainWeaponBonus uses the bullet data without
        // testing it for null.
        if (IsShot(data) && IsMainWeapon(data))
            ratio += MainWeaponBonus(data);
        ratio += WeaponTypeBonus(data) + MarkedTargetBonus(data);
        var sheepdogCount = HeroArgs<int>("AI1812", "liveNum");
        // The bonus grows with the count: 0.05 for each of 3 adds 0.15.
        if (sheepdogCount >= 1)
            ratio += HeroArgs<float>(StrengthInNumbersSkill, "morehitpecent") * sheepdogCount;
        return WithBonus(data.real_hit, ratio);
    }

    private float MainWeaponBonus(in HitStruct data)
    {
        // This ratio comes from the target's store, not the hero's, and is the only part that fire
        // and poison hits receive.
        var ratio = data.bulletdata!.bullet.Exists() ? Data.GetArgs<float>("BuffAlone6000", "hitratio") : 0;
        if (data.element is EElementType.eFire or EElementType.ePoison)
            return ratio;
        // One part grows with the hit count, the other with the target's stacks of the buff: 0.02
        // at 5 hits and 0.1 at 2 stacks add 0.3.
        return ratio + HeroArgs<float>(RhythmSkill, "hitratio") * Math.Max(0, HeroArgs<int>("continue_hit", "hitcount"))
            + HeroArgs<float>(StubbornAgateSkill, "hitratio") * m_Entity.GetBuffCount(StubbornHitBuff);
    }

    private float WeaponTypeBonus(in HitStruct data)
    {
        var sheet = GameLogic.SelfAttribute;
        // The equipped weapon's kind decides, not what dealt this hit, so the general crossbow or
        // spear bonus also reaches the hero's other hits.
        switch (LocalSave.Instance.Equipment().WeaponKind)
        {
            case CrossbowKind:
                return sheet.CrossbowDmgPecent.Value;
            case SpearKind:
                // The attribute is in ten-thousandths: 2500 gives 0.25. At a distance of 5.5 half
                // of that counts, so 0.125 is added to the spear's general bonus.
                var nearBonus = Math.Max(0, sheet.BloodthirstySpear.ValuePercent / (float)EntityAttributeBase.HundredPercent);
                return sheet.SpearDmgPecent.Value + SpearNearness(data) * nearBonus;
            default:
                return 0;
        }
    }

    /// <summary>How much of the spear's bonus counts: all of it up to three units from the hero, then less and less up to eight.</summary>
    private float SpearNearness(in HitStruct data)
    {
        const float Near = 3, Far = 8;
        var distance = DistanceTo(data.source!);
        // At 4 units this gives (8 - 4) / 5 = 0.8. At 1 unit it would be 1.4, which is capped at
        // 1. The limit of 8 keeps the result from going below 0.
        return distance <= Far && IsMainWeapon(data) ? Math.Min((Far - distance) / (Far - Near), 1) : 0;
    }

    /// <summary>What skills add against a target that carries their marks.</summary>
    private float MarkedTargetBonus(in HitStruct data)
    {
        var ratio = 0f;
        // These values are whole percentages, hence the division by 100. The second skill's share
        // counts only against targets that carry the first one's buff.
        if (HasBuffOf(SoreSpotSkill, "BuffID"))
            ratio += HeroArgs<float>(SoreSpotSkill, "DeepDamagePecnet") / 100
                + HeroArgs<float>(RightThereSkill, "morePecent") / 100;
        if (data.bulletdata?.weapon is { } weapon
            && weapon.BulletID == HeroArgs<int>(SunEchoSkill, "BulletID") && m_Entity.HaveBuff(BurningBuff))
            ratio += Math.Max(0, HeroArgs<float>(DeepBurnSkill, "DeepDamagePecent"));
        var dragonMarks = m_Entity.GetBuffCount(EntityBase.DragonMarkBuff);
        // Each stack counts: 5 percent with 3 marks adds 0.15.
        if (dragonMarks > 0)
            ratio += HeroArgs<float>(ReadTheSignsSkill, "moreHit") / 100 * dragonMarks;
        var flagBuffID = HeroArgs<int>(FlagPlanterSkill, "flagBuffID");
        // The other two flag skills count only if the target carries this skill's flag. Shares of
        // 10, 5 and 5 make 20, or 0.2; dividing by a float keeps the fraction that whole numbers
        // would lose.
        if (flagBuffID > 0 && m_Entity.HaveBuff(flagBuffID))
            ratio += Math.Max(0, HeroArgs<int>(FlagPlanterSkill, "deepDamagePct")
                + Math.Max(0, HeroArgs<int>(MoreFlagsSkill, "deepDamagePct"))
                + Math.Max(0, HeroArgs<int>(RedFlagSkill, "deepDamagePct"))) / 100f;
        return ratio;
    }
}
