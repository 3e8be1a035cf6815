namespace Screens.Seasons;

/// <summary>Describes the skills of a season, with the numbers of their level.</summary>
internal static class GodSkills
{
    private const int PercentType = 2, EndlessType = 3, TwoNumbersType = 4;

    /// <summary>The type of the god who gives a skill; 0 if no god does.</summary>
    public static int GetSkillGodType(int skillID) => Tables.Skill_gods.GetAllBeans().Find(row => row.SkillID == skillID)?.GodType ?? 0;

    /// <summary>The text for a level that has no number of its own.</summary>
    public static string GetDefaultValue(int type) => type switch
    {
        EndlessType => "∞",
        PercentType or TwoNumbersType => "0%",
        _ => "0",
    };

    public static string Describe(int skillID, int level)
    {
        var words = LanguageManager.Instance;
        var type = GetSkillGodType(skillID);
        var row = Tables.Skill_skill.GetBeanById(skillID);
        if (row?.ArgsDescText.GetValueOrDefault(level) is { } numbers)
            return words.GetSkillDesc(skillID, numbers);
        var values = row?.ArgsComText.GetValueOrDefault(level) ?? [];
        var first = values.ElementAtOrDefault(0) ?? GetDefaultValue(type);
        return type == TwoNumbersType
            ? words.GetSkillDesc(skillID, first, values.ElementAtOrDefault(1) ?? $"{level}%")
            : words.GetSkillDesc(skillID, first);
    }
}
