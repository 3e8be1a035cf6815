using ClientLogic.Data;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Trials;

/// <summary>What a skill needs to work: a weapon of its kind, or the thing that it belongs to.</summary>
public static class Outfit
{
    /// <summary>One gift of each kind: what others make better.</summary>
    public static readonly int[] Arsenal =
    [
        1000023, 1000024, 1000200, 1000201, 1000202, 1000205, 1000206, 1000207, 1000304, 1000307, 1000308,
        1000314, 1000316, 1000500, 1000502, 1000601, 1000606, 1000611, 1000613, 1000700, 1000704,
        1000707, 1000800, 1000805, 1000811, 1000919, 1001100, 1001102, 1001103, 1001104, 1013, 1014, 9000373, 60101,
    ];

    /// <summary>The plainest weapon with which all these skills work; null when any will do.</summary>
    public static DItem? WeaponFor(IEnumerable<int> skills) =>
        skills.Select(LocalModelManager.Instance.Skill_skill.GetBeanById)
            .FirstOrDefault(static row => row?.EquipLimit.Length > 0)?.EquipLimit[0] is { } kind
            ? WeaponOf(kind)
            : null;

    /// <summary>The plainest weapon of a kind.</summary>
    public static DItem WeaponOf(int kind) =>
        Make(LocalModelManager.Instance.Equip_equip.GetAllBeans().First(row => row.Position == 0 && row.Type == kind));

    /// <summary>
    /// The hero wears the plainest thing that has the skill, for how strong the skill is
    /// there: nothing else of it counts once he is in battle. A pet that he calls is his own.
    /// </summary>
    public static void Lend(int skill)
    {
        if (LocalModelManager.Instance.Character_Baby.GetAllBeans().Find(pet => pet.UnlockCostItemID == skill) is { } called)
            LocalSave.Instance.RunData.BabyList.Add(new DPlayerBabyInfo { BabyID = called.BabyID, Level = 1, Star = 1 });
        if (SlotOf(skill) is { } slot and >= 0
            && LocalModelManager.Instance.Equip_equip.GetAllBeans()
                .FirstOrDefault(row => row.Position == slot && row.AdditionSkillIds.Contains(skill)) is { } piece)
            LocalSave.Instance.mEquip.equipsuit_box.Add(Make(piece), (uint)slot);
    }

    /// <summary>What a skill builds on: others, the pet that has it, and what fewer pieces of its suit give.</summary>
    public static int[] First(int skill)
    {
        var tables = LocalModelManager.Instance;
        if (tables.Skill_skill.GetBeanById(skill)!.IsBrought)
            foreach (var suit in tables.Equip_equipSult.GetAllBeans())
            {
                int[] suitSkills = [.. suit.Tiers.SelectMany(suit.SkillsOf)];
                if (suitSkills.Contains(skill))
                    return [.. suitSkills.TakeWhile(other => other != skill)];
            }

        foreach (var pet in tables.Character_Baby.GetAllBeans())
        {
            int[] petSkills = [.. (pet.PlayerSkill ?? []).Select(static entry => entry.IntValue)];
            if (petSkills.Contains(skill))
                return [pet.UnlockCostItemID, .. FoundationsOf(skill).Union(petSkills.TakeWhile(other => other != skill))];
            if (tables.Character_BabyWake.GetBeanById(pet.WakeID)?.SkillSet?.Any(entry => entry.IntValue == skill) == true)
                return [pet.UnlockCostItemID, .. FoundationsOf(skill).Union(petSkills)];
        }

        return Needed(skill);
    }

    /// <summary>The skills that one needs. Of so few, one is needed; longer lists only keep a skill from coming too early.</summary>
    public static int[] Needed(int skill)
    {
        const int Few = 2;
        var row = LocalModelManager.Instance.Skill_skill.GetBeanById(skill)!;
        return [.. row.PrevSkills, .. row.PrevSkills2.Length <= Few ? row.PrevSkills2.Take(1) : []];
    }

    /// <summary>The skills that one needs, and before each of them those that it needs itself.</summary>
    private static IEnumerable<int> FoundationsOf(int skill) =>
        Needed(skill).SelectMany(static needed => FoundationsOf(needed).Append(needed));

    /// <summary>A skill and those that it builds on, in the order in which he gets them: things give theirs before a run begins.</summary>
    public static int[] With(int skill, int[] first) => SlotOf(skill) >= 0 ? [skill, .. first] : [.. first, skill];

    /// <summary>A talent's skill takes its numbers from the player's sheet: the hero has all of its points.</summary>
    public static void Train(EntityHero hero, int skill)
    {
        if (LocalModelManager.Instance.Skill_slotout.GetAllBeans().FirstOrDefault(row => row.SkillID == skill) is { } talent)
            foreach (var text in talent.GetAttributesByLevel(talent.LevelLimit) ?? [])
                hero.m_EntityData.ExcuteAttributes(text);
    }

    private static int SlotOf(int skill) =>
        LocalModelManager.Instance.Skill_skill.GetBeanById(skill)?.GetInputParamInt(1, "slotindex", -1) ?? -1;

    private static DItem Make(Equip_equip row)
    {
        var item = new DItem { ItemGUID = 1, ItemID = (uint)row.Id, StackCount = 1 };
        foreach (var (index, strength) in row.Strengths.Index())
            item.Skills.SkillParam[index] = strength;
        return item;
    }
}
