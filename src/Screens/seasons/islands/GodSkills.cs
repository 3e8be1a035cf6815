namespace Screens.Seasons;

/// <summary>Describes the skills of a season, with the numbers of their level.</summary>
internal static class GodSkills
{
    private const int PercentType = 2, Endless = 3, TwoNumbersType = 4;

    /// <summary>The type of the god who gives a skill; 0 if no god does.</summary>
    public static int GetSkillGodType(int skill) => Tables.Skill_gods.GetAllBeans().Find(row => row.SkillID == skill)?.GodType ?? 0;

    /// <summary>The text for a level that has no number of its own.</summary>
    public static string GetDefaultValue(int type) => type switch
    {
        Endless => "∞",
        PercentType or TwoNumbersType => "0%",
        _ => "0",
    };

    public static string Describe(int skill, int level)
    {
        var words = LanguageManager.Instance;
        var type = GetSkillGodType(skill);
        var row = Tables.Skill_skill.GetBeanById(skill);
        if (row?.ArgsDescText.GetValueOrDefault(level) is { } numbers)
            return words.GetSkillDesc(skill, numbers);
        var values = row?.ArgsComText.GetValueOrDefault(level) ?? [];
        var first = values.ElementAtOrDefault(0) ?? GetDefaultValue(type);
        return type == TwoNumbersType
            ? words.GetSkillDesc(skill, first, values.ElementAtOrDefault(1) ?? $"{level}%")
            : words.GetSkillDesc(skill, first);
    }
}
