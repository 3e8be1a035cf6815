using System.Numerics;
using Game.Save;

namespace Game.Battle;

/// <summary>
/// What skills add to a hit. A skill leaves its numbers in the hero's store under its own class, and each rule here reads them;
/// what no skill has left reads as 0 and adds nothing.
/// </summary>
public sealed partial class EntityLifeCtrl
{
    private const int Crossbow = 102;
    private const int Spear = 103;
    private const int BurningBuff = 10007000;
    private const int StubbornHitBuff = 1021050;

    /// <summary>The hero's main weapon hits harder with the levels of all that is worn.</summary>
    public long AddMoreOtherHit(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || !IsMainWeapon(data))
            return data.other_hit;
        var extra = GameLogic.SelfAttribute.EquipEnhancement.ValueCount * GameLogic.Self!.GetEquipTotalSlotLevel();
        return data.other_hit - Math.Max(0, extra);
    }

    /// <summary>The damage of a hit with every bonus that multiplies it.</summary>
    public long AddMoreRealHit(HitStruct data)
    {
        data.real_hit = AddMoreAttack(data);
        data.real_hit = CheckDisAttack(data);
        data.real_hit = AddMoreHeroAttack(data);
        data.real_hit = AddMoreBabyAttack(data);
        return AddMorePartAttack(data);
    }

    /// <summary>Two skills add a fixed part to the main weapon's hits: of the health that the hero has, and of what it has lost.</summary>
    public void AddMoreRealFixedHit(ref HitStruct data, long shieldHitValue)
    {
        if (!IsHeroOnEnemy(data) || !IsShot(data) || !IsMainWeapon(data) || !data.bulletdata!.bullet.Exists())
            return;
        if (shieldHitValue < 1 && data.real_hit >= 0)
            return;
        var hero = GameLogic.Self!.m_EntityData;
        var ofHealth = (long)(HeroArgs<float>("SkillAlone1021013", "hitratio") * hero.CurrentHP);
        var ofWounds = (long)(HeroArgs<float>("SkillAlone4100011", "hitratio") * (hero.MaxHP - hero.CurrentHP));
        var extra = Math.Max(0, ofHealth) + Math.Max(0, ofWounds);
        data.real_hit -= extra;
        data.other_hit -= extra;
    }

    /// <summary>What the hero's hits gain against enemies that carry certain buffs.</summary>
    public void CountTargetBuff2MoreAttack(ref float ratio)
    {
        ratio = 0;
        foreach (var (buff, more) in GameLogic.Self!.m_EntityData.TargetHaveBuff_AddMoreAttackDic)
            if (m_Entity.HaveBuff(buff))
                ratio += more;
    }

    public void CountWonderfulSkillMoreAttack(ref float ratio) =>
        ratio += Math.Max(0, HeroArgs<float>(EntityHero.WonderfulSkillHitratio, "hitratio"));

    private static long WithBonus(long hit, float ratio) => ratio == 0 ? hit : hit + (long)(ratio * hit);

    private static bool IsShot(in HitStruct data) => data.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2;

    private static bool IsMainWeapon(in HitStruct data) =>
        data.bulletdata?.weapon is { } weapon && weapon.WeaponID == GameLogic.Self?.m_Weapon?.m_Data?.WeaponID;

    private bool IsHeroOnEnemy(in HitStruct data) => data.source.Exists() && data.source == GameLogic.Self && m_Entity != data.source;

    private float DistanceTo(EntityBase other) => Vector3.Distance(m_Entity.position, other.position);

    private static bool IsSlow(EntityBase entity) => entity.GetSpeedType() == -1;

    /// <summary>Whether the target carries the buff that a skill of the hero gives.</summary>
    private bool HasBuffOf(string skill, string key = "buffid") => Carries(m_Entity, HeroArgs<int>(skill, key));

    private static bool Carries(EntityBase fighter, int buff) => buff != 0 && fighter.HaveBuff(buff);

    private int TargetArgs(string buff, string key) => Data.GetArgs<int>(buff, key);

    /// <summary>What a hit on the hero is worth with his skills. Two of them protect only once.</summary>
    private long AddMoreAttack(in HitStruct data)
    {
        if (m_Entity != GameLogic.Self || data.source == m_Entity || data.real_hit >= 0)
            return data.real_hit;
        var ratio = HeroArgs<float>("SkillAlone9002000", "hitratio");
        var lowHealth = HeroArgs<float>("SkillAlone1008100", "hppercent");
        if (lowHealth > 0 && Data.GetHPPercent() <= lowHealth)
            ratio -= HeroArgs<float>("SkillAlone1008100", "hitratio");
        ratio += TakeOnce("SkillAlone1009500", "hitratio");
        if (data.source.Exists())
        {
            var range = HeroArgs<float>("SkillAlone9004025", "range");
            if (range != 0 && DistanceTo(data.source) >= range && IsSlow(data.source))
                ratio -= HeroArgs<float>("SkillAlone9004025", "hitratio");
            if (Carries(data.source, HeroArgs<int>("SkillAlone9004031", "buffid")))
                ratio -= HeroArgs<float>("SkillAlone9004031", "hitratio");
        }

        return (long)((1 - TakeOnce("SkillAlone1009535", "DamageReductionVal")) * WithBonus(data.real_hit, ratio));
    }

    /// <summary>Reads a value that counts for one hit, and sets it back to 0.</summary>
    private float TakeOnce(string skill, string key)
    {
        var value = HeroArgs<float>(skill, key);
        if (value != 0)
            Data.SetArgs(skill, key, 0f, over: true);
        return value;
    }

    /// <summary>What skills add to the hero's hits from afar.</summary>
    private long CheckDisAttack(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || data.real_hit >= 0)
            return data.real_hit;
        var distance = DistanceTo(data.source!);
        var ratio = 0f;
        if (IsBeyondRangeOf("SkillAlone9000370"))
            ratio += HeroArgs<float>("SkillAlone9000370", "hitratio");
        if (IsBeyondRangeOf("SkillAlone9004024") && IsSlow(m_Entity))
            ratio += HeroArgs<float>("SkillAlone9004024", "hitratio");
        return WithBonus(data.real_hit, ratio);

        bool IsBeyondRangeOf(string skill)
        {
            var range = HeroArgs<float>(skill, "range");
            return range != 0 && distance >= range;
        }
    }

    private long AddMoreHeroAttack(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || data.real_hit >= 0)
            return data.real_hit;
        var ratio = 0f;
        CountTargetBuff2MoreAttack(ref ratio);
        CountWonderfulSkillMoreAttack(ref ratio);
        var percent = Data.GetHPPercent();
        var weakBelow = HeroArgs<float>("SkillAlone1007900", "hppercent");
        if (weakBelow > 0 && percent < weakBelow)
            ratio += HeroArgs<float>("SkillAlone1007900", "hitratio");
        var strongAbove = HeroArgs<float>("SkillAlone1009100", "hppercent");
        if (strongAbove > 0 && percent > strongAbove)
            ratio += HeroArgs<float>("SkillAlone1009100", "hitratio");
        ratio += HeroArgs<float>("SkillAlone9000313", "hitratio") + HeroArgs<float>("SkillAlone1002013", "extraDmgPecent");
        if (IsShot(data) && IsMainWeapon(data))
            ratio += WithMainWeapon(data);
        ratio += WithWeaponType(data) + AgainstMarks(data);
        var alive = HeroArgs<int>("AI1812", "liveNum");
        if (alive >= 1)
            ratio += HeroArgs<float>("SkillAlone9004043", "morehitpecent") * alive;
        return WithBonus(data.real_hit, ratio);
    }

    private float WithMainWeapon(in HitStruct data)
    {
        var ratio = data.bulletdata!.bullet.Exists() ? Data.GetArgs<float>("BuffAlone6000", "hitratio") : 0;
        if (data.element is EElementType.eFire or EElementType.ePoison)
            return ratio;
        return ratio + HeroArgs<float>("SkillAlone1000917", "hitratio") * Math.Max(0, HeroArgs<int>("continue_hit", "hitcount"))
            + HeroArgs<float>("SkillAlone9800005", "hitratio") * m_Entity.GetBuffCount(StubbornHitBuff);
    }

    private float WithWeaponType(in HitStruct data)
    {
        var sheet = GameLogic.SelfAttribute;
        return LocalSave.Instance.Wearing().WeaponKind switch
        {
            Crossbow => sheet.CrossbowDmgPecent.Value,
            Spear => sheet.SpearDmgPecent.Value + SpearNearness(data) * Math.Max(0, sheet.BloodthirstySpear.ValuePercent / 10000f),
            _ => 0,
        };
    }

    /// <summary>How much of the spear's bonus counts: all of it up to three units from the hero, then less and less up to eight.</summary>
    private float SpearNearness(in HitStruct data)
    {
        const float Near = 3, Far = 8;
        var distance = DistanceTo(data.source!);
        return distance <= Far && IsMainWeapon(data) ? Math.Min((Far - distance) / (Far - Near), 1) : 0;
    }

    private float AgainstMarks(in HitStruct data)
    {
        var ratio = 0f;
        if (HasBuffOf("SkillAlone9000518", "BuffID"))
            ratio += HeroArgs<float>("SkillAlone9000518", "DeepDamagePecnet") / 100
                + HeroArgs<float>("SkillAlone9004050", "morePecent") / 100;
        if (data.bulletdata?.weapon is { } weapon
            && weapon.BulletID == HeroArgs<int>("SkillAlone1000704", "BulletID") && m_Entity.HaveBuff(BurningBuff))
            ratio += Math.Max(0, HeroArgs<float>("SkillAlone1009614", "DeepDamagePecent"));
        var dragonMarks = m_Entity.GetBuffCount(EntityBase.DragonMark);
        if (dragonMarks > 0)
            ratio += HeroArgs<float>("SkillAlone9004072", "moreHit") / 100 * dragonMarks;
        var flag = HeroArgs<int>("SkillAlone9000553", "flagBuffID");
        if (flag > 0 && m_Entity.HaveBuff(flag))
            ratio += Math.Max(0, HeroArgs<int>("SkillAlone9000553", "deepDamagePct")
                + Math.Max(0, HeroArgs<int>("SkillAlone9000554", "deepDamagePct"))
                + Math.Max(0, HeroArgs<int>("SkillAlone9004108", "deepDamagePct"))) / 100f;
        return ratio;
    }
}
