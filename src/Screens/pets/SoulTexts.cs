using ClientLogic.Common.ConfigBase;
using Qel.Util;

namespace Screens.Pets;

/// <summary>Texts about soul skills.</summary>
internal static class SoulTexts
{
    public static string NameText(int soul) => Text($"宠物魂技名称_{soul}");

    public static string KindText(int type) => Text($"宠物魂技类型_{type}");

    /// <summary>Describes what a soul skill gives at a level. Below level 1 all numbers are 0.</summary>
    public static string GetHunJiAttrStr(BabySoul row, int level)
    {
        var numbers = Numbers(row, Math.Max(level, 1));
        if (level < 1)
            numbers = numbers.Select(static number => number.Contains('%') ? "0%" : "0");
        return SkillTerms.AddTo(Text($"宠物魂技描述_{row.ID}", [.. numbers]), row.SoulSkill);
    }

    /// <summary>The numbers for the battle, and behind them how much the skill helps at home.</summary>
    private static IEnumerable<string> Numbers(BabySoul row, int level)
    {
        var numbers = BattleNumbers(row, level);
        return row.LevelMapSet.EntryAt(level) is { } homeBonus ? numbers.Append(homeBonus.IntValue.ToString()) : numbers;
    }

    private static IEnumerable<string> BattleNumbers(BabySoul row, int level)
    {
        if (TextsAt(row.Attributes, level) is not { Length: > 0 } attributes)
            return TextsAt(row.ShowAttributes, level) ?? SkillNumbers(row, level);
        return from text in attributes
               let words = text.Split(' ')
               where words.Length == 3
               select words[2] + (words[0].Contains('%') ? "%" : "");
    }

    private static string[] SkillNumbers(BabySoul row, int level) =>
        Tables.Skill_skill.GetBeanById(row.SoulSkill)?.ArgsDescText.GetValueOrDefault(level) ?? [];

    private static string[]? TextsAt(DBCKeyValue[]? entries, int level) => Utils.ParseStringToString(entries.EntryAt(level)?.StrValue);
}
