namespace Game.Battle;

/// <summary>What skills add to the hits of the hero's pets and summoned bodies.</summary>
public sealed partial class EntityLifeCtrl
{
    private const int DetachedWeapon = 5139;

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
        return Add(data.real_hit, ratio);
    }

    /// <summary>Skills that were made for a single pet.</summary>
    private float OfOnePet(int pet) => pet switch
    {
        1040116 when IsSlow(m_Entity) => HeroArgs<float>("SkillAlone9004048", "hitratio"),
        1040126 when HasBuffOf("SkillAlone9000509") || m_Entity.HaveBuff(1082) || m_Entity.HaveBuff(1085) || m_Entity.HaveBuff(1056) =>
            HeroArgs<float>("SkillAlone9004035", "morehitpecent"),
        1040129 when m_Entity.HaveBuff(HeroArgs<int>("SkillAlone9000514", "coldBuffID")) =>
            HeroArgs<float>("SkillAlone9004038", "morehitpecent"),
        1040142 when HeroArgs<int>("AI1812", "liveNum") >= 1 => HeroArgs<float>("SkillAlone9004042", "morehitpecent"),
        1040143 when m_Entity.HaveBuff(9013) => HeroArgs<float>("SkillAlone9004057", "moreHit") / 100,
        1040146 when m_Entity.HaveBuff(9049) => HeroArgs<float>("SkillAlone9004067", "moreHit") / 100,
        1040148 when HeroArgs<int>("SkillAlone9000530", "enchantmentDamageBuffID") is > 0 and var mark && m_Entity.HaveBuff(mark) =>
            HeroArgs<float>("SkillAlone9004077", "moreDamage"),
        1040149 when Data.GetHPPercent() < HeroArgs<float>("SkillAlone9004079", "workHpPecent") =>
            HeroArgs<float>("SkillAlone9004079", "moreDamage"),
        _ => 0,
    };

    /// <summary>A body may be gone when its last shot lands.</summary>
    private long AddMorePartAttack(in HitStruct data)
    {
        var isGone = data.source is not null && !data.source.Exists() && data.bulletdata?.weapon?.WeaponID == DetachedWeapon;
        if (!isGone && (!IsOwned(data, EntityType.PartBody) || data.real_hit >= 0))
            return data.real_hit;
        if (data.source!.GetCurCharID() != HeroArgs<int>("SkillAlone9004100", "babyid"))
            return data.real_hit;
        var marks = Math.Max(0, TargetArgs("SkillAlone9000542", "count"));
        return Add(data.real_hit, HeroArgs<float>("SkillAlone9004100", "hitratio") * marks);
    }

    private bool IsOwned(in HitStruct data, EntityType type) =>
        data.source.Exists() && data.source != GameLogic.Self && data.source.Type == type && m_Entity != GameLogic.Self;
}
