using ClientLogic.Data;

namespace Game.Battle;

/// <summary>The skills that the hero gets from the player's belongings at the start of a battle.</summary>
public sealed partial class SelfAttributeData
{
    // What a talent of a pet gives its master. Any other number stands for the skill alone.
    private const int AttributesOnly = 1;
    private const int AttributesAndSkill = 2;

    /// <summary>The smallest number of pieces for which a suit has a skill, and the largest.</summary>
    private const int FirstSuitTier = 2, LastSuitTier = 7;

    public void InitCardSkill()
    {
        foreach (var card in Save.Talents.LearntCards())
            // Cards of the classes 201 and 206 teach no skill at the start of a battle.
            if (card.data is { SkillID: not 0 and not -1, Cid: not 201 and not 206 } row)
                GiveSkills(row.SkillID);
    }

    /// <summary>Teaches the skill of the worn fashion, or of that for the season, and those of the fashions that assist it.</summary>
    public void InitFashionSkill()
    {
        var wornFashionID = GetWornFashion();
        if (wornFashionID != NoFashion)
        {
            if (Tables.Fashion_fashion.GetBeanById(wornFashionID) is not { } row)
                return;
            GiveSkills(row.PlayerSkill);
        }

        foreach (var helperFashionID in Run.FashionBox.AssistList.AsSpan())
            if (helperFashionID != NoFashion && Save.BattleIn?.mUsedFashionIDList.Contains(helperFashionID) != true)
                GiveSkills(Tables.Fashion_fashion.GetBeanById(helperFashionID)?.PlayerSkill);
    }

    public void UpdateBabyWakeLevelSkill()
    {
        foreach (var (row, pet) in GetBattlePets())
            if (pet.WakeLevel > 0)
                foreach (var skill in Tables.Character_Baby.GetBabyWakeLevelSkill(row.BabyID, pet.Wake2Level))
                    GameLogic.Self?.AddSkillBaby(skill.IntValue, skillLevel: 1);
    }

    /// <summary>Suits teach another skill with each piece that is worn.</summary>
    public void EquipSuit_Skill()
    {
        var equipment = Save.Equipment(IsOtherPlayer);
        var room = equipment.Room;
        foreach (var (suitID, pieceCount) in equipment.PiecesBySuit)
            for (var tier = FirstSuitTier; tier <= LastSuitTier && pieceCount >= equipment.PiecesNeeded(tier, room); tier++)
                GiveSkills(Tables.Equip_equipSult.GetBeanById(suitID)?.Skill.ElementAtOrDefault(tier - FirstSuitTier));
    }

    public void BabySoul_SKill()
    {
        foreach (var (row, level) in GetRaisedSouls())
            if (row.SoulSkill > 0)
                GiveSkills(row.SoulSkill, level);
    }

    public void InitSeasonSkill()
    {
        foreach (var skill in FindSeasonRow()?.SkillSet ?? [])
            GiveSkills(skill);
    }

    /// <summary>What pets give their master: attributes, skills, or both.</summary>
    /// <param name="isCombat">Whether the hero learns the skills too.</param>
    public void InitBabies(bool isCombat)
    {
        if (isCombat)
            foreach (var pet in Save.PetCare.FightingPetItems)
                GameLogic.Self?.AddSkillBaby(pet.EquipID, skillLevel: 1, pet);
        foreach (var (row, pet) in GetBattlePets())
            foreach (var talent in row.PlayerSkill ?? [])
                if (pet.Star >= talent.KeyInt)
                    GiveTalent(talent, pet, isCombat);
    }

    /// <summary>Notes in the record of the run that its first values are set.</summary>
    public void InitTalent()
    {
        if (Save.BattleIn is { InitBaseValue: false } run)
            run.InitBaseValue = true;
    }

    /// <summary>Adds what the week card gives for a run.</summary>
    public void InitCardPrivilege()
    {
        if (!Save.Cards.HasWeekCard(PaidCard.Week))
            return;
        foreach (var row in LogicClientConfig.Instance.GetTable("CardPrivilege")?.AllData ?? [])
            if (row.GetInt("GroupID", -1) == 1)
                foreach (var entry in row.GetDBCList("Attributes") ?? [])
                    foreach (var drop in Qel.Util.Utils.ParseStringToString(entry.StrValue) ?? [])
                        Save.Modify_drop(drop);
    }

    /// <summary>Gives what one talent of a pet brings its master: attributes, a skill, or both.</summary>
    private void GiveTalent(DBCKeyValue talent, DPlayerBabyInfo pet, bool isCombat)
    {
        var growsWithStars = talent.IntArray is null or [< 0, _, ..];
        var level = growsWithStars ? pet.Star : pet.Up2Level;
        if (level < 1)
            return;
        var kind = talent.IntArray is [_, var givenKind, ..] ? givenKind : 0;
        if (kind is AttributesOnly or AttributesAndSkill)
            AddUIBabyAttribute(talent.IntValue, level);
        if (kind != AttributesOnly && isCombat)
            GameLogic.Self?.AddSkillBaby(talent.IntValue, level);
    }

    private int GetWornFashion()
    {
        if (IsOtherPlayer || !Save.IsSeaSonModel())
            return Run.FashionBox.UseFashionID;
        if (Save.SaiJiFashionID >= 0)
            return Save.SaiJiFashionID;
        return Save.BattleIn is { SelfCurWearFashionID: >= 0 and var kept } ? kept : Run.FashionBox.UseFashionID;
    }

    private void GiveSkills(DBCKeyValue[]? skills)
    {
        foreach (var skill in skills ?? [])
            GiveSkills(skill.IntValue);
    }

    private void GiveSkills([IdOf("Skill_skill")] int skill, int level = 1)
    {
        if (!IsUIProp)
            GameLogic.Self?.AddSkill(skill, level);
    }
}
