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

    /// <summary>The hero's main weapon hits harder with the levels of all that is worn.</summary>
    public long AddMoreOtherHit(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || !IsMainWeapon(data))
            return data.other_hit;
        return data.other_hit - Math.Max(0, GameLogic.SelfAttribute.EquipEnhancement.ValueCount * GameLogic.Self!.GetEquipTotalSlotLevel());
    }

    /// <summary>The hit with everything that multiplies it.</summary>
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
        if (!IsHeroOnEnemy(data) || (shieldHitValue < 1 && data.real_hit >= 0)
            || !IsShot(data) || !IsMainWeapon(data) || !data.bulletdata!.bullet.Exists())
            return;
        var hero = GameLogic.Self!.m_EntityData;
        var extra = (long)(HeroArgs<float>("SkillAlone1021013", "hitratio") * hero.CurrentHP);
        var revenge = (long)(HeroArgs<float>("SkillAlone4100011", "hitratio") * (hero.MaxHP - hero.CurrentHP));
        extra = Math.Max(0, extra) + Math.Max(0, revenge);
        data.real_hit -= extra;
        data.other_hit -= extra;
    }

    /// <summary>Against enemies that carry certain buffs.</summary>
    public void CountTargetBuff2MoreAttack(ref float ratio)
    {
        ratio = 0;
        foreach (var (buff, more) in GameLogic.Self!.m_EntityData.TargetHaveBuff_AddMoreAttackDic)
            if (m_Entity.HaveBuff(buff))
                ratio += more;
    }

    public void CountWonderfulSkillMoreAttack(ref float ratio) =>
        ratio += Math.Max(0, HeroArgs<float>(EntityHero.WonderfulSkillHitratio, "hitratio"));

    private static long Add(long hit, float ratio) => ratio == 0 ? hit : hit + (long)(ratio * hit);

    private static bool IsShot(in HitStruct data) => data.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2;

    private static bool IsMainWeapon(in HitStruct data) =>
        data.bulletdata?.weapon is { } weapon && weapon.WeaponID == GameLogic.Self?.m_Weapon?.m_Data?.WeaponID;

    private bool IsHeroOnEnemy(in HitStruct data) => data.source.Exists() && data.source == GameLogic.Self && m_Entity != data.source;

    private float DistanceTo(EntityBase other) => Vector3.Distance(m_Entity.position, other.position);

    private static bool IsSlow(EntityBase entity) => entity.GetSpeedType() == -1;

    private bool HasBuffOf(string skill) => HeroArgs<int>(skill, "buffid") is not 0 and var buff && m_Entity.HaveBuff(buff);

    private int TargetArgs(string buff, string key) => Data.GetArgs<int>(buff, key);

    /// <summary>What the hero suffers. Two of the skills protect once, and have to be earned again.</summary>
    private long AddMoreAttack(in HitStruct data)
    {
        if (m_Entity != GameLogic.Self || data.source == m_Entity || data.real_hit >= 0)
            return data.real_hit;
        var ratio = HeroArgs<float>("SkillAlone9002000", "hitratio");
        if (HeroArgs<float>("SkillAlone1008100", "hppercent") is > 0 and var hurt && Data.GetHPPercent() <= hurt)
            ratio -= HeroArgs<float>("SkillAlone1008100", "hitratio");
        ratio += TakeOnce("SkillAlone1009500", "hitratio");
        if (data.source.Exists())
        {
            if (HeroArgs<float>("SkillAlone9004025", "range") is not 0 and var range
                && DistanceTo(data.source) >= range && IsSlow(data.source))
                ratio -= HeroArgs<float>("SkillAlone9004025", "hitratio");
            if (HeroArgs<int>("SkillAlone9004031", "buffid") is not 0 and var buff && data.source.HaveBuff(buff))
                ratio -= HeroArgs<float>("SkillAlone9004031", "hitratio");
        }

        return (long)((1 - TakeOnce("SkillAlone1009535", "DamageReductionVal")) * Add(data.real_hit, ratio));
    }

    private float TakeOnce(string skill, string key)
    {
        var value = HeroArgs<float>(skill, key);
        if (value != 0)
            Data.SetArgs(skill, key, 0f, over: true);
        return value;
    }

    /// <summary>The hero's hits from afar.</summary>
    private long CheckDisAttack(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || data.real_hit >= 0)
            return data.real_hit;
        var distance = DistanceTo(data.source!);
        var ratio = 0f;
        if (HeroArgs<float>("SkillAlone9000370", "range") is not 0 and var far && distance >= far)
            ratio += HeroArgs<float>("SkillAlone9000370", "hitratio");
        if (HeroArgs<float>("SkillAlone9004024", "range") is not 0 and var slow && distance >= slow && IsSlow(m_Entity))
            ratio += HeroArgs<float>("SkillAlone9004024", "hitratio");
        return Add(data.real_hit, ratio);
    }

    private long AddMoreHeroAttack(in HitStruct data)
    {
        if (!IsHeroOnEnemy(data) || data.real_hit >= 0)
            return data.real_hit;
        var ratio = 0f;
        CountTargetBuff2MoreAttack(ref ratio);
        CountWonderfulSkillMoreAttack(ref ratio);
        var health = Data.GetHPPercent();
        if (HeroArgs<float>("SkillAlone1007900", "hppercent") is > 0 and var weak && health < weak)
            ratio += HeroArgs<float>("SkillAlone1007900", "hitratio");
        if (HeroArgs<float>("SkillAlone1009100", "hppercent") is > 0 and var strong && health > strong)
            ratio += HeroArgs<float>("SkillAlone1009100", "hitratio");
        ratio += HeroArgs<float>("SkillAlone9000313", "hitratio") + HeroArgs<float>("SkillAlone1002013", "extraDmgPecent");
        if (IsShot(data) && IsMainWeapon(data))
            ratio += WithMainWeapon(data);
        ratio += WithWeaponType(data) + AgainstMarks(data);
        if (HeroArgs<int>("AI1812", "liveNum") is >= 1 and var alive)
            ratio += HeroArgs<float>("SkillAlone9004043", "morehitpecent") * alive;
        return Add(data.real_hit, ratio);
    }

    private float WithMainWeapon(in HitStruct data)
    {
        var ratio = data.bulletdata!.bullet.Exists() ? Data.GetArgs<float>("BuffAlone6000", "hitratio") : 0;
        if (data.element is EElementType.eFire or EElementType.ePoison)
            return ratio;
        return ratio + HeroArgs<float>("SkillAlone1000917", "hitratio") * Math.Max(0, HeroArgs<int>("continue_hit", "hitcount"))
            + HeroArgs<float>("SkillAlone9800005", "hitratio") * m_Entity.GetBuffCount(1021050);
    }

    private float WithWeaponType(in HitStruct data)
    {
        var sheet = GameLogic.SelfAttribute;
        switch (LocalSave.Instance.Wearing().WeaponKind)
        {
            case Crossbow:
                return sheet.CrossbowDmgPecent.Value;
            case Spear:
                var near = DistanceTo(data.source!) is <= 8 and var distance && IsMainWeapon(data) ? Math.Min((8 - distance) / 5, 1) : 0;
                return sheet.SpearDmgPecent.Value + near * Math.Max(0, sheet.BloodthirstySpear.ValuePercent / 10000f);
            default:
                return 0;
        }
    }

    private float AgainstMarks(in HitStruct data)
    {
        var ratio = 0f;
        if (HeroArgs<int>("SkillAlone9000518", "BuffID") is not 0 and var deep && m_Entity.HaveBuff(deep))
            ratio += HeroArgs<float>("SkillAlone9000518", "DeepDamagePecnet") / 100
                + HeroArgs<float>("SkillAlone9004050", "morePecent") / 100;
        if (data.bulletdata?.weapon is { } weapon
            && weapon.BulletID == HeroArgs<int>("SkillAlone1000704", "BulletID") && m_Entity.HaveBuff(10007000))
            ratio += Math.Max(0, HeroArgs<float>("SkillAlone1009614", "DeepDamagePecent"));
        if (m_Entity.GetBuffCount(9051) is > 0 and var dragons)
            ratio += HeroArgs<float>("SkillAlone9004072", "moreHit") / 100 * dragons;
        if (HeroArgs<int>("SkillAlone9000553", "flagBuffID") is > 0 and var flag && m_Entity.HaveBuff(flag))
            ratio += Math.Max(0, HeroArgs<int>("SkillAlone9000553", "deepDamagePct")
                + Math.Max(0, HeroArgs<int>("SkillAlone9000554", "deepDamagePct"))
                + Math.Max(0, HeroArgs<int>("SkillAlone9004108", "deepDamagePct"))) / 100f;
        return ratio;
    }
}
