using Game.Services;

namespace Game.Battle;

/// <summary>The nine skills on the turntable, drawn by weight.</summary>
public partial class EntityHero
{
    private const int OfferedCount = 9;

    /// <summary>The skills that can be offered. Those that were drawn last stand at the end.</summary>
    private readonly List<Skill_slotin> skillList = [];

    public int WeightAll { get; private set; }

    /// <summary>Fills the list, without the skills that the hero already has from its weapon, cards and equipment.</summary>
    public void InitSkillList()
    {
        skillList.Clear();
        WeightAll = 0;
        var weaponSkill = GetSkillOfWeapon(LocalModelManager.Instance.Equip_equip.GetBeanById(Save.Equipment().WeaponModel)?.Type);
        foreach (var row in LocalModelManager.Instance.Skill_slotin.GetAllBeans())
        {
            var isOwned = row.SkillID == weaponSkill || equipSkills.Contains(row.SkillID) || IsCardSkill(row.SkillID);
            if (isOwned || row.Weight < 1 || Run.Level_CurrentStage < row.UnlockStage)
                continue;
            skillList.Add(row);
            WeightAll += row.Weight;
        }
    }

    public List<int> GetSkill9() => DrawNine(FindUsefulSlots(), movesDrawnToEnd: true);

    /// <summary>The first offer of a run comes from a list of its own.</summary>
    public List<int> GetFirstSkill9()
    {
        var rows = new List<Skill_slotin>();
        foreach (var first in LocalModelManager.Instance.Skill_slotfirst.GetAllBeans())
            if (LocalModelManager.Instance.Skill_slotin.GetBeanById(first.SkillID) is { } row)
                rows.Add(row);
        var drawn = DrawNine(rows, movesDrawnToEnd: false);
        if (drawn.Count != OfferedCount)
            SdkManager.CrashReport("EntityHero_Skill", $"GetFirstSkill9 count = {drawn.Count}");
        return drawn;
    }

    /// <summary>Draws a skill that is of use to the hero; 0 when none is left.</summary>
    public int GetRandomSkill()
    {
        var slots = FindUsefulSlots();
        return slots.Count == 0 ? 0 : slots[GameRandom.Range(0, slots.Count)].SkillID;
    }

    private List<Skill_slotin> FindUsefulSlots()
    {
        var blocked = GetBlockedSkills();
        var learned = GetLearnedSkills();
        return skillList.FindAll(row => CanGain(row.SkillID, blocked, learned));
    }

    /// <summary>The skill that each type of weapon has by itself; -1 for none.</summary>
    private static int GetSkillOfWeapon(int? type) => type switch
    {
        101 => 1000036,
        102 => 1000033,
        103 => 1000032,
        104 => 1000031,
        _ => -1,
    };

    /// <summary>Draws nine skills without repetition, by the battle's chance.</summary>
    /// <param name="movesDrawnToEnd">Whether drawn skills go to the end of the list.</param>
    private List<int> DrawNine(List<Skill_slotin> rows, bool movesDrawnToEnd)
    {
        var drawn = new List<int>();
        var weight = rows.Sum(row => row.Weight);
        for (var i = 0; i < OfferedCount && weight > 0; i++)
        {
            var draw = GameLogic.Random(0, weight);
            var index = 0;
            while (draw >= rows[index].Weight)
            {
                draw -= rows[index].Weight;
                index++;
            }

            var row = rows[index];
            rows.RemoveAt(index);
            weight -= row.Weight;
            drawn.Add(row.SkillID);
            if (!movesDrawnToEnd)
                continue;
            skillList.Remove(row);
            skillList.Add(row);
        }

        return drawn;
    }

    private void RemoveFromSlots(int skillID)
    {
        if (skillList.Find(row => row.SkillID == skillID) is not { } row)
            return;
        skillList.Remove(row);
        WeightAll -= row.Weight;
    }
}
