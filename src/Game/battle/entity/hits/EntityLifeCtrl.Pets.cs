/*
 * Works out the extra damage that the hero's skills give when a pet or a summoned body strikes a
 * fighter. Damage is a negative number here. ApplyPetBonuses and ApplySummonBonuses first check
 * who struck, then build a ratio from two places: the hero's skill values, and the state of the
 * struck fighter, such as its health and buffs. WithBonus turns that ratio into the returned
 * damage. The hit itself is passed read-only, so the caller must use the result, and nothing is
 * remembered between hits.
 */
namespace Game.Battle;

/// <summary>What skills add to the hits of the hero's pets and summoned bodies.</summary>
public sealed partial class EntityLifeCtrl
{
    /// <summary>
    /// A shot of this weapon can still earn the summon bonus after its shooter has ceased to exist.
    /// </summary>
    private const int DetachedWeapon = 5139;

    /// <summary>
    /// Compared with the attacker's GetBabyID, so each number must equal the pet's own ID.
    /// </summary>
    private const int Snail = 1040116;
    private const int Woodpecker = 1040126;
    private const int SnowFox = 1040129;
    private const int Sheepdog = 1040142;
    private const int Squirrel = 1040143;
    private const int Skunk = 1040146;
    private const int Chipmunk = 1040148;
    private const int WolfCub = 1040149;

    /// <summary>
    /// Looked up on the struck fighter, not on the pet or the hero.
    /// </summary>
    private const int ScratchBuff = 1082;
    private const int DeepScratchBuff = 1085;
    private const int BleedingBuff = 1056;
    private const int ChargedBuff = 9013;
    private const int SprayedBuff = 9049;

    /// <summary>
    /// These strings are lookup keys for the values of skills and buffs, so a changed letter would
    /// cut a bonus off from its numbers.
    /// </summary>
    private const string RoastTogetherSkill = "SkillAlone9004016";
    private const string HuntTogetherSkill = "SkillAlone9004008";
    private const string GarlicFriendSkill = "SkillAlone9004029";
    private const string RoomForTwoSkill = "SkillAlone9004032";
    private const string CrowsDelightSkill = "SkillAlone9004099";
    private const string FullMarksSkill = "SkillAlone4200011";
    private const string MudWrestlerSkill = "SkillAlone9004091";
    private const string FollowTheSmellSkill = "SkillAlone9004097";
    private const string FeatherDusterSkill = "SkillAlone9004105";
    private const string SlowpokeHunterSkill = "SkillAlone9004048";
    private const string WoodpeckerFamilySkill = "SkillAlone9000509";
    private const string PeckingPartySkill = "SkillAlone9004035";
    private const string ColdNoseSkill = "SkillAlone9000514";
    private const string SnowballFightSkill = "SkillAlone9004038";
    private const string HerdDogSkill = "SkillAlone9004042";
    private const string LightTheFuseSkill = "SkillAlone9004057";
    private const string HoldYourNoseSkill = "SkillAlone9004067";
    private const string SeedBomberSkill = "SkillAlone9000530";
    private const string BeeLineSkill = "SkillAlone9004077";
    private const string PileOnSkill = "SkillAlone9004079";
    private const string PracticeDummySkill = "SkillAlone9004100";
    private const string ScarecrowSkill = "SkillAlone9000542";

    /// <summary>Skills that help one pet against fighters that have the skill's buff.</summary>
    private static readonly string[] petSkills =
        [RoastTogetherSkill, HuntTogetherSkill, GarlicFriendSkill, RoomForTwoSkill, CrowsDelightSkill];

    /// <summary>
    /// Raises the caller's ratio in place and never lowers it, since a negative hitratio counts as
    /// 0.
    /// </summary>
    public void AddMoreBabyAttack_Skill4200011(ref float ratio)
    {
        // The test is exact: a fighter that lacks a single point of health gives no bonus.
        if (Data.CurrentHP == Data.MaxHP)
            ratio += Math.Max(0, HeroArgs<float>(FullMarksSkill, "hitratio"));
    }

    /// <summary>
    /// Ratios of different skills are summed and applied once, not multiplied one after another:
    /// 0.2 and 0.3 give 0.5.
    /// </summary>
    private long ApplyPetBonuses(in HitStruct data)
    {
        // Healing and zero hits keep their value, as do hits from anything but a pet.
        if (!IsHitBy(data, EntityType.Baby) || data.real_hit >= 0)
            return data.real_hit;
        // IsHitBy has just confirmed that the source exists, so it cannot be null here.
        var petID = data.source!.GetBabyID();
        // At most one arm of the switch applies, and a pet whose condition fails gets 0. Squirrel
        // and Skunk skills hold percents, so a moreHit of 25 becomes 0.25, while the other arms
        // use the value as it is.
        var ratio = GetPetSkillBonus(petID);
        foreach (var skill in petSkills)
            if (HeroArgs<int>(skill, "babyid") == petID && HasBuffOf(skill))
                ratio += HeroArgs<float>(skill, "hitratio");
        // The count is read from the hero's values, unlike the two buffCount checks below, which
        // ask the struck fighter.
        if (HeroArgs<int>(MudWrestlerSkill, "babyid") == petID && HeroArgs<int>("BuffAlone6008", "count") >= 1)
            ratio += HeroArgs<float>(MudWrestlerSkill, "hitratio");
        // Grows with the count on the target: a hitratio of 0.1 and a buffCount of 3 add 0.3. A
        // count below zero adds nothing.
        if (HeroArgs<int>(FollowTheSmellSkill, "babyid") == petID)
            ratio += HeroArgs<float>(FollowTheSmellSkill, "hitratio") * Math.Max(0, TargetArgs("BuffAlone6011", "buffCount"));
        // Either condition is enough, and meeting both still adds the ratio only once.
        if (HeroArgs<int>(FeatherDusterSkill, "babyid") == petID
            && (HasBuffOf(FeatherDusterSkill) || TargetArgs("BuffAlone1056", "buffCount") >= 1))
            ratio += HeroArgs<float>(FeatherDusterSkill, "hitratio");
        AddMoreBabyAttack_Skill4200011(ref ratio);
        return WithBonus(data.real_hit, ratio);
    }

    /// <summary>Skills that were made for a single pet.</summary>
    private float GetPetSkillBonus(int petID) => petID switch
    {
        Snail when IsSlow(m_Entity) => HeroArgs<float>(SlowpokeHunterSkill, "hitratio"),
        Woodpecker when HasBuffOf(WoodpeckerFamilySkill) || m_Entity.HaveBuff(ScratchBuff)
            || m_Entity.HaveBuff(DeepScratchBuff) || m_Entity.HaveBuff(BleedingBuff) =>
            HeroArgs<float>(PeckingPartySkill, "morehitpecent"),
        SnowFox when m_Entity.HaveBuff(HeroArgs<int>(ColdNoseSkill, "coldBuffID")) =>
            HeroArgs<float>(SnowballFightSkill, "morehitpecent"),
        Sheepdog when HeroArgs<int>("AI1812", "liveNum") >= 1 => HeroArgs<float>(HerdDogSkill, "morehitpecent"),
        Squirrel when m_Entity.HaveBuff(ChargedBuff) => HeroArgs<float>(LightTheFuseSkill, "moreHit") / 100,
        Skunk when m_Entity.HaveBuff(SprayedBuff) => HeroArgs<float>(HoldYourNoseSkill, "moreHit") / 100,
        Chipmunk when HeroArgs<int>(SeedBomberSkill, "enchantmentDamageBuffID") is > 0 and var mark && m_Entity.HaveBuff(mark) =>
            HeroArgs<float>(BeeLineSkill, "moreDamage"),
        WolfCub when Data.GetHPPercent() < HeroArgs<float>(PileOnSkill, "workHpPecent") =>
            HeroArgs<float>(PileOnSkill, "moreDamage"),
        _ => 0,
    };

    /// <summary>What a skill adds to the hits of summoned bodies. Such a body may be gone when its last shot lands.</summary>
    private long ApplySummonBonuses(in HitStruct data)
    {
        // IsHitBy demands an existing source and would turn such a shot away, so this case is
        // recognised by its weapon instead.
        var isShooterGone = data.source is not null && !data.source.Exists() && data.bulletdata?.weapon?.WeaponID == DetachedWeapon;
        if (!isShooterGone && (!IsHitBy(data, EntityType.PartBody) || data.real_hit >= 0))
            return data.real_hit;
        // Both ways past the check above leave a source that is not null, even if it no longer
        // exists.
        if (data.source!.GetCurCharID() != HeroArgs<int>(PracticeDummySkill, "babyid"))
            return data.real_hit;
        // The count is kept on the target under one skill, the ratio on the hero under another. A
        // hitratio of 0.2 with 3 marks gives 0.6, and no marks give 0.
        var markCount = Math.Max(0, TargetArgs(ScarecrowSkill, "count"));
        return WithBonus(data.real_hit, HeroArgs<float>(PracticeDummySkill, "hitratio") * markCount);
    }

    /// <summary>
    /// The existence check comes first because the later ones read the source. Hits by the hero
    /// himself, and hits on him, never qualify.
    /// </summary>
    private bool IsHitBy(in HitStruct data, EntityType type) =>
        data.source.Exists() && data.source != GameLogic.Self && data.source.Type == type && m_Entity != GameLogic.Self;
}
