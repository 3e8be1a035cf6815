using System.Text.RegularExpressions;
using Game.Save;
using static Game.Services.GameTexts;

namespace Game.Services;

/// <summary>
/// Writes into the description of a skill what its row holds: numbers that the text names, such as "{holdTime}", the pause until it acts
/// again, the cards without which it does nothing, and how many rooms it lasts.
/// </summary>
public static partial class SkillTerms
{
    /// <summary>Nobody notices a shorter pause.</summary>
    private const float ShortestToldPause = 1;

    private static Skill_skillModel Skills => LocalModelManager.Instance.Skill_skill;

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex NumberName { get; }

    /// <summary>Where the pause is told: a description begins with what has it.</summary>
    [GeneratedRegex(@"[;；。]|\. |$")]
    private static partial Regex EndOfFirstPart { get; }

    /// <summary>A line does not end between a number and its seconds.</summary>
    [GeneratedRegex(@"(?<=\d) (?=s\b)")]
    private static partial Regex UnitGap { get; }

    public static string AddTo(string description, int skill)
    {
        if (Skills.GetBeanById(skill) is not { } row)
            return description;
        var text = NumberName.Replace(description, name => Format(row.GetInputParamFloat(1, name.Groups[1].Value, 0)));
        if (row.Pause >= ShortestToldPause && !TellsPause(description))
            text = text.Insert(EndOfFirstPart.Match(text).Index, Text("技能间隔", Format(row.Pause)));
        if (row.IsBrought)
            text = AddNeededCards(text, row);
        if (DoorSkills.DoorsOf(row) is > 0 and var rooms)
            text = Text(rooms == 1 ? "技能持续一个房间" : "技能持续房间", text, rooms);
        return UnitGap.Replace(text, "\u00A0");
    }

    /// <summary>What comes by the clock says so in its own words: "Every {hittime} s".</summary>
    private static bool TellsPause(string description) =>
        NumberName.Matches(description).Any(static name => Skill_skill.IsPauseName(name.Groups[1].Value));

    /// <summary>What gods teach needs no such words: they only offer it to who has learned what it builds on.</summary>
    private static string AddNeededCards(string text, Skill_skill row)
    {
        var cards = row.PrevSkills2.Where(static id => Skills.GetBeanById(id)?.IsBrought == false).Select(LanguageManager.Instance.GetSkillName);
        var names = string.Join(" / ", cards);
        return names.Length == 0 ? text : Text("技能搭配", names, text);
    }

    private static string Format(float number) => ValueHelper.ConvertToString(number);
}
