namespace Game.Battle;

/// <summary>Critical hits, with the skills that make them likelier or stronger.</summary>
public sealed partial class EntityData
{
    /// <summary>The body of an enemy who was turned into a frog.</summary>
    public const int FrogPreyId = 5104;

    private const int ChameleonId = 1040150;
    private const int GraveCubId = 1040151;
    private const int FrogId = 1040128;
    private const int CurseBuff = 6000;
    private const int TongueBuff = 1021037;

    private const string ColdNoseSkill = "SkillAlone9000514";
    private const string IcePickSkill = "SkillAlone9004037";
    private const string BrittleSkill = "SkillAlone9000515";
    private const string BadOmenSkill = "SkillAlone9004089";
    private const string SittingDuckSkill = "SkillAlone9004101";
    private const string BigSnapSkill = "SkillAlone9004084";
    private const string NoEscapeSkill = "SkillAlone9004085";
    private const string TallTalesSkill = "SkillAlone4100010";
    private const string FirstImpressionSuitSkill = "SkillAlone9003009";
    private const string EasyTargetSkill = "SkillAlone9004053";
    private const string BullseyePieSkill = "SkillAlone9004093";
    private const string ThirdTimeLuckySkill = "SkillAlone1009617";

    private bool hasDrawnHeadShot, diesAtOnce;

    /// <summary>Whether any hit kills this soldier at once. That is drawn at the first question, and then stays.</summary>
    public bool GetHeadShot()
    {
        if (m_Entity.Type != EntityType.Soldier || GameLogic.Self is not { } hero)
            return false;
        if (!hasDrawnHeadShot)
        {
            hasDrawnHeadShot = true;
            diesAtOnce = GameLogic.Random(0f, 1f) < hero.m_EntityData.attribute.HeadShot.Value;
        }

        return diesAtOnce;
    }

    /// <summary>By how much a critical hit multiplies the damage.</summary>
    public float GetCritValue(in HitStruct hit)
    {
        var source = hit.source!;
        var value = source.m_EntityData.attribute.CritValue.Value;
        if (source != GameLogic.Self)
        {
            Get9004085CritHitratio(hit, ref value);
            return value;
        }

        if (m_Entity.HaveBuff(HeroArgs<int>(ColdNoseSkill, "coldBuffID")))
            value += HeroArgs<float>(IcePickSkill, "morehitpecent") + HeroArgs<float>(BrittleSkill, "morehitpecent");
        if (GetKill4100010Hitrate(hit, out var bossBonus))
            value += bossBonus;
        Get9004084CritHitratio(hit, ref value);
        return value;
    }

    /// <summary>The skill Bad Omen: the grave cub hits cursed fighters critically more often.</summary>
    public void Get9004089CritRate(in HitStruct data, ref float critRate)
    {
        if (data.source!.GetCurCharID() == GraveCubId && m_Entity.HaveBuff(CurseBuff))
            critRate += Math.Max(0, HeroArgs<float>(BadOmenSkill, "critRate"));
    }

    /// <summary>The skill Sitting Duck: its pet hits fighters that have its buff critically more often.</summary>
    public void Get9004101CritRate(in HitStruct data, ref float critRate)
    {
        if (data.source!.GetCurCharID() == HeroArgs<int>(SittingDuckSkill, "babyid")
            && m_Entity.HaveBuff(HeroArgs<int>(SittingDuckSkill, "buffid")))
            critRate += Math.Max(0, HeroArgs<float>(SittingDuckSkill, "critRate"));
    }

    /// <summary>The skill Big Snap: critical hits on fighters that have its buff are stronger.</summary>
    public void Get9004084CritHitratio(in HitStruct data, ref float critHitRatio)
    {
        var buffID = HeroArgs<int>(BigSnapSkill, "buffid");
        if (buffID > 0 && m_Entity.HaveBuff(buffID))
            critHitRatio += Math.Max(0, HeroArgs<float>(BigSnapSkill, "critHitratio"));
    }

    /// <summary>The skill No Escape: critical hits of the chameleon are stronger on fighters that its tongue has caught.</summary>
    public void Get9004085CritHitratio(in HitStruct data, ref float critHitRatio)
    {
        if (data.source!.GetCurCharID() == ChameleonId && m_Entity.HaveBuff(TongueBuff))
            critHitRatio += Math.Max(0, HeroArgs<float>(NoEscapeSkill, "hitratio"));
    }

    /// <summary>Whether the skill Tall Tales makes a critical hit on this boss stronger, and by how much.</summary>
    public bool GetKill4100010Hitrate(in HitStruct data, out float hitRatio)
    {
        hitRatio = m_Entity.IsBoos ? data.source!.m_EntityData.GetArgs<float>(TallTalesSkill, "hitratio") : 0;
        return hitRatio > 0;
    }

    /// <summary>Whether the hit is critical because of a fashion: the hero's first hit on an unhurt enemy.</summary>
    public bool CanFashionCrit() =>
        HeroArgs<bool>(FirstImpressionSuitSkill, "learned") && !m_Entity.IsSelf
            && (m_Entity.IsShield ? Shield_CurrentHitValue : CurrentHP) == MaxHP;

    /// <summary>Sets this fighter on fire after a critical hit, if the hero wears the fashion that does so.</summary>
    public void CanFashionFire()
    {
        var buffID = HeroArgs<int>(FirstImpressionSuitSkill, "buffid");
        if (buffID > 0)
            GameLogic.SendBuff(m_Entity, GameLogic.Self, buffID, Math.Max(1, HeroArgs<int>(FirstImpressionSuitSkill, "level")));
    }

    /// <summary>Draws whether a hit is critical, and returns its damage.</summary>
    private float ApplyCrit(ref HitStruct hit, EntityBase source, float damage)
    {
        var attacker = source.m_EntityData.attribute;
        var isSure = IsSureCrit(source);
        if (GameLogic.Random(0f, 1f) < attacker.CritSuperRate.Value)
        {
            hit.type = HitType.Crit;
            damage *= attacker.CritSuperValue.Value;
        }
        else
        {
            var rate = attacker.CritRate.Value - attribute.CritDefRate.Value;
            Get9004089CritRate(hit, ref rate);
            Get9004101CritRate(hit, ref rate);
            if (GameLogic.Random(0f, 1f) < attribute.ByCritRate.Value + rate || isSure)
            {
                hit.type = HitType.Crit;
                damage *= GetCritValue(hit);
            }
        }

        if (hit.type != HitType.Crit && CanFashionCrit())
        {
            hit.type = HitType.Crit;
            damage *= GetCritValue(hit);
        }

        if (hit.type != HitType.Crit || source != GameLogic.Self)
            return damage;
        CanFashionFire();
        return damage * attribute.ByCritValue.Value;
    }

    private bool IsSureCrit(EntityBase source)
    {
        var pet = source.GetBabyID();
        if (pet == FrogId && m_Entity.GetCurCharID() == FrogPreyId && HeroArgs<int>(EasyTargetSkill, "isLearn") == 1)
            return true;
        if (pet == HeroArgs<int>(BullseyePieSkill, "babyid") && m_Entity.HaveBuff(HeroArgs<int>(BullseyePieSkill, "buffid")))
            return true;
        return source.IsSelf && HeroArgs<bool>(ThirdTimeLuckySkill, "mustCrit");
    }
}
