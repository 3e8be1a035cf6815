namespace Game.Battle;

/// <summary>What skills add to the hits of the hero's pets and summoned bodies.</summary>
public sealed partial class EntityLifeCtrl
{
    private const int DetachedWeapon = 5139;

    private const int Snail = 1040116;
    private const int Woodpecker = 1040126;
    private const int SnowFox = 1040129;
    private const int Sheepdog = 1040142;
    private const int Squirrel = 1040143;
    private const int Skunk = 1040146;
    private const int Chipmunk = 1040148;
    private const int WolfCub = 1040149;

    private const int ScratchBuff = 1082;
    private const int DeepScratchBuff = 1085;
    private const int BleedingBuff = 1056;
    private const int ChargedBuff = 9013;
    private const int SprayedBuff = 9049;

    /// <summary>Skills that help one pet against whoever carries their buff.</summary>
    private static readonly string[] petSkills =
        ["SkillAlone9004016", "SkillAlone9004008", "SkillAlone9004029", "SkillAlone9004032", "SkillAlone9004099"];

    public void AddMoreBabyAttack_Skill4200011(ref float ratio)
    {
        if (Data.CurrentHP == Data.MaxHP)
            ratio += Math.Max(0, HeroArgs<float>("SkillAlone4200011", "hitratio"));
    }

    private long AddMoreBabyAttack(in HitStruct data)
    {
        if (!IsOwned(data, EntityType.Baby) || data.real_hit >= 0)
            return data.real_hit;
        var pet = data.source!.GetBabyID();
        var ratio = OfOnePet(pet);
        foreach (var skill in petSkills)
            if (HeroArgs<int>(skill, "babyid") == pet && HasBuffOf(skill))
                ratio += HeroArgs<float>(skill, "hitratio");
        if (HeroArgs<int>("SkillAlone9004091", "babyid") == pet && HeroArgs<int>("BuffAlone6008", "count") >= 1)
            ratio += HeroArgs<float>("SkillAlone9004091", "hitratio");
        if (HeroArgs<int>("SkillAlone9004097", "babyid") == pet)
            ratio += HeroArgs<float>("SkillAlone9004097", "hitratio") * Math.Max(0, TargetArgs("BuffAlone6011", "buffCount"));
        if (HeroArgs<int>("SkillAlone9004105", "babyid") == pet
            && (HasBuffOf("SkillAlone9004105") || TargetArgs("BuffAlone1056", "buffCount") >= 1))
            ratio += HeroArgs<float>("SkillAlone9004105", "hitratio");
        AddMoreBabyAttack_Skill4200011(ref ratio);
        return WithBonus(data.real_hit, ratio);
    }

    /// <summary>Skills that were made for a single pet.</summary>
    private float OfOnePet(int pet) => pet switch
    {
        Snail when IsSlow(m_Entity) => HeroArgs<float>("SkillAlone9004048", "hitratio"),
        Woodpecker when HasBuffOf("SkillAlone9000509") || m_Entity.HaveBuff(ScratchBuff)
            || m_Entity.HaveBuff(DeepScratchBuff) || m_Entity.HaveBuff(BleedingBuff) =>
            HeroArgs<float>("SkillAlone9004035", "morehitpecent"),
        SnowFox when m_Entity.HaveBuff(HeroArgs<int>("SkillAlone9000514", "coldBuffID")) =>
            HeroArgs<float>("SkillAlone9004038", "morehitpecent"),
        Sheepdog when HeroArgs<int>("AI1812", "liveNum") >= 1 => HeroArgs<float>("SkillAlone9004042", "morehitpecent"),
        Squirrel when m_Entity.HaveBuff(ChargedBuff) => HeroArgs<float>("SkillAlone9004057", "moreHit") / 100,
        Skunk when m_Entity.HaveBuff(SprayedBuff) => HeroArgs<float>("SkillAlone9004067", "moreHit") / 100,
        Chipmunk when HeroArgs<int>("SkillAlone9000530", "enchantmentDamageBuffID") is > 0 and var mark && m_Entity.HaveBuff(mark) =>
            HeroArgs<float>("SkillAlone9004077", "moreDamage"),
        WolfCub when Data.GetHPPercent() < HeroArgs<float>("SkillAlone9004079", "workHpPecent") =>
            HeroArgs<float>("SkillAlone9004079", "moreDamage"),
        _ => 0,
    };

    /// <summary>What a skill adds to the hits of summoned bodies. Such a body may be gone when its last shot lands.</summary>
    private long AddMorePartAttack(in HitStruct data)
    {
        var isGone = data.source is not null && !data.source.Exists() && data.bulletdata?.weapon?.WeaponID == DetachedWeapon;
        if (!isGone && (!IsOwned(data, EntityType.PartBody) || data.real_hit >= 0))
            return data.real_hit;
        if (data.source!.GetCurCharID() != HeroArgs<int>("SkillAlone9004100", "babyid"))
            return data.real_hit;
        var marks = Math.Max(0, TargetArgs("SkillAlone9000542", "count"));
        return WithBonus(data.real_hit, HeroArgs<float>("SkillAlone9004100", "hitratio") * marks);
    }

    private bool IsOwned(in HitStruct data, EntityType type) =>
        data.source.Exists() && data.source != GameLogic.Self && data.source.Type == type && m_Entity != GameLogic.Self;
}
