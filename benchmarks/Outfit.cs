using ClientLogic.Data;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Benchmarks;

/// <summary>What a skill needs to work: a weapon of its kind, or the thing that it belongs to.</summary>
public static class Outfit
{
    /// <summary>The plainest weapon with which all these skills work; null when any will do.</summary>
    public static DItem? WeaponFor(IEnumerable<int> skills) =>
        skills.Select(LocalModelManager.Instance.Skill_skill.GetBeanById)
            .FirstOrDefault(static row => row?.EquipLimit.Length > 0)?.EquipLimit[0] is { } kind ? Weapon(kind) : null;

    /// <summary>The plainest weapon of a kind.</summary>
    public static DItem Weapon(int kind) =>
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

    public static bool IsOfAThing(int skill) => SlotOf(skill) >= 0;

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
