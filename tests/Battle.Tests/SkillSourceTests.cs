using TableTool;

namespace Battle.Tests;

/// <summary>Whoever plays long enough meets everything that can be learned.</summary>
public sealed class SkillSourceTests : BattleTest
{
    /// <summary>Skills that no table gives, and who does.</summary>
    private static readonly (string Giver, int[] Skills)[] others =
    [
        ("the wheel of a room, for a heart", [1100001]),
        ("the genie's wishes", [9000548, 9000549, 9000550, 9000551, 9000552]),
        ("a room of wonders", [9900000]),
        ("nobody: no look has these stunts for its button", [9000200, 9000201, 9000202]),
        ("nobody: these do nothing", [9002004, 9002007, 9002011]),
    ];

    private static LocalModelManager Tables => LocalModelManager.Instance;

    [Fact]
    public void Each_skill_is_given_by_something()
    {
        var given = Given().ToHashSet();
        var exempt = others.SelectMany(static other => other.Skills).ToList();
        // Gods and monsters draw theirs by its type.
        var plain = Tables.Skill_skill.GetAllBeans().Where(static skill => skill.SkillType == 0).ToList();
        Assert.Empty(plain.Where(skill => !given.Contains(skill.SkillID) && !exempt.Contains(skill.SkillID))
            .Select(static skill => $"{skill.SkillID} {skill.SkillName}"));
        Assert.DoesNotContain(exempt, id => given.Contains(id) || !plain.Exists(skill => skill.SkillID == id));
    }

    /// <summary>What the player's things, pets, looks and talents bring, what is found in rooms, and what fighters have of their own.</summary>
    private static IEnumerable<int> Given() =>
    [
        .. Tables.Skill_slotfirst.GetAllBeans().Select(static row => row.SkillID),
        .. Tables.Skill_slotin.GetAllBeans().Select(static row => row.SkillID),
        .. Tables.Skill_slotout.GetAllBeans().Select(static row => row.SkillID),
        .. Tables.Skill_gods.GetAllBeans().Select(static row => row.SkillID),
        .. Tables.God_Spring.GetAllBeans().Select(static row => row.SkillID),
        .. Tables.Room_eventangelskill.GetAllBeans().Select(static row => row.GetID),
        .. Tables.Room_eventgameturn.GetAllBeans().Select(static row => row.GetID),
        .. Tables.Room_eventdemontext2skill.GetAllBeans().Select(static row => row.GetID),
        .. Tables.Season.GetAllBeans().SelectMany(static row => row.SkillSet),
        .. Tables.Equip_equip.GetAllBeans().SelectMany(static row => row.AdditionSkillIds),
        .. Tables.Equip_equipSult.GetAllBeans().SelectMany(static row => row.Tiers.SelectMany(row.SkillsOf)),
        .. Tables.Fashion_fashion.GetAllBeans().SelectMany(static row => row.PlayerSkill ?? []).Select(static skill => skill.IntValue),
        // A pet comes by the skill that has the number of its item.
        .. Tables.Character_Baby.GetAllBeans().Select(static row => row.UnlockCostItemID),
        .. Tables.Character_Baby.GetAllBeans().SelectMany(static row => row.PlayerSkill ?? []).Select(static skill => skill.IntValue),
        .. Tables.Character_BabyWake.GetAllBeans().SelectMany(static row => row.SkillSet ?? []).Select(static skill => skill.IntValue),
        .. Tables.BabySoul.GetAllBeans().Select(static row => row.SoulSkill),
        .. Tables.Character_Char.GetAllBeans().SelectMany(static row => row.Skills ?? []),
    ];
}
