using ClientLogic.Data;
using Game.App;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>Writes the talents of a pet, one in each line. A talent that the pet does not know yet says which ability it needs.</summary>
internal static class PetTalents
{
    /// <summary>The row of Config_config that lists the skills with explanations of their own.</summary>
    private const int ExplainedSkillsRow = 9013;

    private const int SecondTalentKind = 0; // a kind of talent
    private const float LineGap = 8, SmallestWords = 12;
    private const string KnownColor = "EC981C", UnknownColor = "B9B9B7";
    private const int ArrowIcon = 83, MirroredArrowIcon = 82;

    private static LanguageManager Texts => LanguageManager.Instance;

    private static string LineBreak => Texts.IsNeedRightToLeft ? "\n" : "";

    /// <param name="showsNext">Whether known talents also say how their numbers grow with the next ability.</param>
    public static void Write(IReadOnlyList<Label> lines, Character_Baby row, DPlayerBabyInfo pet, bool showsNext = false)
    {
        var canLearn = pet.Star < row.TalentMaxLevel;
        List<string> texts = [.. TalentsOf(row).Select((talent, index) => TalentText(index, talent, pet, showsNext && canLearn))];
        foreach (var (index, line) in lines.Index())
            line.Text = texts.ElementAtOrDefault(index) ?? "";
    }

    /// <summary>Makes the lines as wide as there is room, and as high as their words need.</summary>
    public static void FitLines(IReadOnlyList<Label> lines, float width)
    {
        var column = lines[0].Transform.Parent!.SceneObject.GetComponent<LayoutGroup>()!;
        column.Padding = column.Padding with { Z = Math.Max(0, column.Rect.Size.X - column.Padding.X - width) };
        foreach (var line in lines)
        {
            line.Rect.Size = line.Rect.Size with { X = width };
            line.Rect.Size = new(width, line.PreferredHeight + LineGap);
        }
    }

    /// <summary>Gives all lines the same size of words: the largest with which they fit into their column together.</summary>
    public static void FitWords(IReadOnlyList<Label> lines, float largestSize)
    {
        var column = lines[0].Transform.Parent!.SceneObject.GetComponent<LayoutGroup>()!;
        var room = column.Rect.Size.Y - column.Spacing.Y * (lines.Count - 1);
        for (var size = largestSize; size >= SmallestWords; size--)
        {
            foreach (var line in lines)
                line.FontSize = size;
            if (lines.Sum(static line => line.PreferredHeight) <= room)
                break;
        }

        foreach (var line in lines)
            line.Rect.Size = line.Rect.Size with { Y = line.PreferredHeight };
    }

    /// <summary>What a pet can learn, for a player who does not have it yet.</summary>
    public static string Describe(Character_Baby row) => string.Join("\n", TalentsOf(row).Select(static (talent, index) =>
    {
        var numbers = talent.Skill.ArgsDescText.GetValueOrDefault(1) ?? [];
        return Text("天赋%s1：", index + 1) + LineBreak + Texts.GetSkillDesc(talent.Skill.SkillID, numbers);
    }));

    /// <summary>What a pet can do from its first day on.</summary>
    public static string FirstOf(Character_Baby row)
    {
        var skill = TalentsOf(row).First().Skill;
        return Texts.GetSkillDesc(skill.SkillID, skill.ArgsDescText.GetValueOrDefault(1) ?? []);
    }

    /// <summary>The abilities from which a pet knows its talents, in the order of their lines.</summary>
    public static IEnumerable<int> NeededAbilities(Character_Baby row) => TalentsOf(row).Select(static talent => talent.Ability);

    /// <summary>The text ids that explain the first talent; null when it explains itself.</summary>
    public static (string Title, string Words)? ExplanationOf(Character_Baby row)
    {
        var skill = row.PlayerSkill is [var first, ..] ? first.IntValue : -1;
        var buff = GameConfig.GetValue<int>(Tuning.ExplainedBuff);
        if (Tables.Config_config.GetValueList(ExplainedSkillsRow).Contains(skill))
            return ($"技能{skill}说明标题", $"技能{skill}说明描述");
        var arguments = Tables.Skill_skill.GetBeanById(skill)?.Args;
        var buffParts = arguments?.FirstOrDefault(static argument => argument.Contains("buffid"))?.Split(':');
        return buffParts is [_, var id, ..] && id == $"{buff}" ? ($"Buff{buff}名称", $"Buff{buff}说明") : null;
    }

    /// <summary>Opens a sheet with the explanation of the first talent, if there is one.</summary>
    public static void ShowExplanation(Character_Baby? row, Label title, Label words, Sheet sheet)
    {
        if (row is null || ExplanationOf(row) is not { } tip)
            return;
        title.Text = Text(tip.Title);
        words.Text = Text(tip.Words);
        sheet.Open();
    }

    /// <summary>The talents of a pet, in the order of their lines. One whose skill has no row is left out.</summary>
    private static IEnumerable<(int Ability, Skill_skill Skill, bool IsSecond)> TalentsOf(Character_Baby row) =>
        from talent in Tables.Character_Baby.GetPlayerSkillDict(row.BabyID) // by ability: the skill, and the kind of the talent
        let skill = Tables.Skill_skill.GetBeanById(talent.Value[0])
        where skill is not null
        select (talent.Key, skill, talent.Value[1] == SecondTalentKind);

    private static string TalentText(int index, (int Ability, Skill_skill Skill, bool IsSecond) talent, DPlayerBabyInfo pet, bool showsNext)
    {
        var isReached = pet.Star >= talent.Ability;
        var isKnown = isReached && (!talent.IsSecond || PetRules.HasSecondTalent(pet));
        var level = Math.Max(pet.Star, talent.Ability);
        if (talent.Skill.MaxDescLevel > 0)
            level = Math.Min(level, talent.Skill.MaxDescLevel);
        var numbers = talent.Skill.ArgsDescText.GetValueOrDefault(level) ?? [];
        if (isKnown && showsNext)
        {
            var next = talent.Skill.ArgsDescText.GetValueOrDefault(level + 1);
            numbers = [.. numbers.Select((number, numberIndex) => GrowthText(number, next?.ElementAtOrDefault(numberIndex)))];
        }

        var words = Text("天赋%s1：", index + 1) + LineBreak + Texts.GetSkillDesc(talent.Skill.SkillID, numbers);
        var text = AttributeTexts.GetStringColor(words, isKnown ? KnownColor : UnknownColor);
        return isReached ? text : text + LineBreak + Text("（%s1阶解锁）", talent.Ability);
    }

    /// <summary>Writes a number, an arrow, and the number at the next ability, if it is another one.</summary>
    private static string GrowthText(string current, string? next)
    {
        if (string.IsNullOrEmpty(next) || next == current)
            return current;
        var arrow = Text("总图集图标", Texts.IsNeedRightToLeft ? MirroredArrowIcon : ArrowIcon);
        return AttributeTexts.Join(current, AttributeTexts.Join(arrow, next));
    }
}
