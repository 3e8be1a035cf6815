using System.Text.RegularExpressions;
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using TableTool;

namespace Battle.Tests;

/// <summary>Whoever plays long enough meets everything that can be learned.</summary>
public sealed partial class SkillSourceTests : BattleTest
{
    private static readonly string[] givers =
    [
        "Skill_slotfirst", "Skill_slotin", "Skill_slotout", "Skill_gods", "God_Spring",
        "Equip_equip", "Equip_equipSult", "Character_Baby", "Character_BabyWake",
        "BabySoul", "Fashion", "Season", "Wardrobe", "Wing", "Room_eventangelskill", "Room_eventdemontext2skill", "Room_eventgameturn",
    ];

    /// <summary>Given by rules of their own, or by nobody: they do nothing, or wait for a button that the hero does not have yet.</summary>
    private static readonly int[] others =
    [
        1100001, 1100003, 1100012, 1100014, 9000548, 9000549, 9000550, 9000551, 9000552, 9900000,
        9000200, 9000201, 9000202, 9002004, 9002007, 9002011,
    ];

    [Fact]
    public void Each_skill_is_given_by_something()
    {
        var skills = LocalModelManager.Instance.Skill_skill.GetAllBeans();
        var ownSkills = LocalModelManager.Instance.Character_Char.GetAllBeans().SelectMany(static fighter => fighter.Skills ?? []);
        // Gods and monsters draw theirs by its type.
        var given = givers.SelectMany(Numbers).Concat(ownSkills).Concat(others).ToHashSet();
        Assert.Empty(skills.Where(skill => skill.SkillType == 0 && !given.Contains(skill.SkillID))
            .Select(static skill => $"{skill.SkillID} {skill.SkillName}"));
    }

    private static IEnumerable<int> Numbers(string text)
    {
        if (LogicClientConfig.Instance.GetTable(text) is { } table)
            return table.AllData.SelectMany(row => table.ColHeader.SelectMany(column => Numbers(row, column.valueName)));
        return Number().Matches(text).Select(static found => int.Parse(found.Value));
    }

    private static IEnumerable<int> Numbers(RowData row, string column) =>
    [
        row.GetInt(column, 0), .. Numbers(row.GetString(column) ?? "-"),
        .. (row.GetObject<DBCKeyValue[]>(column)
            ?? []).SelectMany(static entry => (int[])[entry.IntValue, .. entry.IntArray ?? [], .. Numbers(entry.StrValue ?? "-")]),
    ];

    [GeneratedRegex(@"(?<!\d)\d{3,9}(?!\d)")]
    private static partial Regex Number();
}
