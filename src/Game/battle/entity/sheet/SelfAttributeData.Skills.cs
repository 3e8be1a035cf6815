namespace Game.Battle;

/// <summary>What the player's belongings teach the hero at the start of a battle.</summary>
public sealed partial class SelfAttributeData
{
    public void InitCardSkill()
    {
        foreach (var card in Save.Talents.Learnt())
            if (card.data is { SkillID: not 0 and not -1, Cid: not 201 and not 206 } row)
                Teach(row.SkillID);
    }

    /// <summary>The worn fashion, or that of the season, and those that assist it.</summary>
    public void InitFashionSkill()
    {
        var worn = WornFashion();
        if (worn != -1)
        {
            if (Tables.Fashion_fashion.GetBeanById(worn) is not { } row)
                return;
            Teach(row.PlayerSkill);
        }

        foreach (var helper in Run.FashionBox.AssistList.AsSpan())
            if (helper != -1 && Save.BattleIn?.mUsedFashionIDList.Contains(helper) != true)
                Teach(Tables.Fashion_fashion.GetBeanById(helper)?.PlayerSkill);
    }

    public void UpdateBabyWakeLevelSkill()
    {
        foreach (var (row, pet) in Pets())
            if (pet.WakeLevel > 0)
                foreach (var skill in Tables.Character_Baby.GetBabyWakeLevelSkill(row.BabyID, pet.Wake2Level))
                    GameLogic.Self?.AddSkillBaby(skill.IntValue, 1);
    }

    /// <summary>Suits teach more with each piece.</summary>
    public void EquipSuit_Skill()
    {
        var room = Save.Wearing().Room;
        foreach (var (suit, pieces) in Save.Wearing(IsOtherPlayer).Suits)
            for (var tier = 2; tier <= 7 && pieces >= Save.Wearing().PiecesFor(tier, room); tier++)
                Teach(Tables.Equip_equipSult.GetBeanById(suit)?.Skill.ElementAtOrDefault(tier - 2));
    }

    public void BabySoul_SKill()
    {
        foreach (var (row, level) in Souls())
            if (row.SoulSkill > 0)
                Teach(row.SoulSkill, level);
    }

    public void InitSeasonSkill()
    {
        foreach (var skill in SeasonRow()?.SkillSet ?? [])
            Teach(skill);
    }

    /// <summary>What pets give their master: numbers, skills, or both.</summary>
    /// <param name="isCombat">The hero learns the skills too.</param>
    public void InitBabies(bool isCombat)
    {
        if (isCombat)
            foreach (var pet in Save.PetCare.Tokens)
                GameLogic.Self?.AddSkillBaby(pet.EquipID, 1, pet);
        foreach (var (row, pet) in Pets())
            foreach (var talent in row.PlayerSkill ?? [])
            {
                if (pet.Star < talent.KeyInt)
                    continue;
                var level = talent.IntArray is null or [< 0, _, ..] ? pet.Star : pet.Up2Level;
                if (level < 1)
                    continue;
                var kind = talent.IntArray is [_, var second, ..] ? second : 0;
                if (kind is 1 or 2)
                    AddUIBabyAttribute(talent.IntValue, level);
                if (kind != 1 && isCombat)
                    GameLogic.Self?.AddSkillBaby(talent.IntValue, level);
            }
    }

    /// <summary>Notes in the record of the run that it has had its first values.</summary>
    public void InitTalent()
    {
        if (Save.BattleIn is { InitBaseValue: false } run)
            run.InitBaseValue = true;
    }

    /// <summary>Adds what the week card gives to a run.</summary>
    public void InitCardPrivilege()
    {
        if (!Save.Cards.HasWeekCard(PaidCard.Week))
            return;
        foreach (var row in LogicClientConfig.Instance.GetTable("CardPrivilege")?.AllData ?? [])
            if (row.GetInt("GroupID", -1) == 1)
                foreach (var drop in Qel.Util.Utils.ParseStringToString(row.GetString("Attributes")) ?? [])
                    if (drop != "")
                        Save.Modify_drop(drop);
    }

    private int WornFashion()
    {
        if (IsOtherPlayer || !Save.IsSeaSonModel())
            return Run.FashionBox.UseFashionID;
        if (Save.SaiJiFashionID >= 0)
            return Save.SaiJiFashionID;
        return Save.BattleIn is { SelfCurWearFashionID: >= 0 and var kept } ? kept : Run.FashionBox.UseFashionID;
    }

    private void Teach(DBCKeyValue[]? skills)
    {
        foreach (var skill in skills ?? [])
            Teach(skill.IntValue);
    }

    private void Teach([IdOf("Skill_skill")] int skill, int level = 1)
    {
        if (!IsUIProp)
            GameLogic.Self?.AddSkill(skill, level);
    }
}
