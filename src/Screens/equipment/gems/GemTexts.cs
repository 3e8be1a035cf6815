using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>What gems give, for the player to read.</summary>
public static class GemTexts
{
    /// <summary>Kinds of gems from this one on are bright ones: they have attributes and skills of their own.</summary>
    private const int FirstBright = 4;

    private const string New = "2E8B1E";

    public static bool IsBright(Equip_equip? gem) => gem is { Type: >= FirstBright };

    /// <summary>The later sockets of a piece take bright gems too, once it has come far enough.</summary>
    public static bool TakesBright(int socket, int stage) => socket >= 2 && stage >= 5;

    /// <summary>The attributes of a bright gem, then its skills, with an empty line between them.</summary>
    public static string OfBright(Equip_equip gem)
    {
        var attributes = AttributeTexts.Lines(gem.Attributes);
        var skills = string.Join('\n', Tables.Equip_equip.GetSkillAttributesFormLocal(new() { EquipID = gem.Id }));
        return string.Join("\n\n", new[] { attributes, skills }.Where(text => text.Length > 0));
    }

    /// <summary>What a gem gives after it has become another one: changes behind an arrow, and all that is new in green.</summary>
    public static string GetColorfulGemAttrStr(Equip_equip next, Equip_equip now)
    {
        var old = GetGoodDatas(now.Attributes).ToDictionary(static good => good.goodType);
        var lines = new List<string>();
        foreach (var good in GetGoodDatas(next.Attributes))
        {
            var shown = GetGoodShowData(good);
            lines.Add(AttributeTexts.GetIcon(shown.goodDataType)
                + (!old.TryGetValue(good.goodType, out var before) ? Green(shown.ToString())
                : before.value == good.value ? shown.ToString() : Text("属性变化", GetGoodShowData(before), Green(shown.value))));
        }

        foreach (var skill in next.AdditionSkillIds)
        {
            var numbers = NumbersOf(skill, next);
            var had = now.AdditionSkillIds.Contains(skill) ? NumbersOf(skill, now) : null;
            var text = Text($"技能描述{skill}",
                [.. numbers.Select((number, index) =>
                    had?.ElementAtOrDefault(index) is { } was && was != number ? Text("属性变化", was, Green(number)) : number)]);
            lines.Add(had is null ? Green(text) : text);
        }

        return string.Join('\n', lines);
    }

    private static string[] NumbersOf(int skill, Equip_equip gem) =>
        Tables.Skill_skill.GetBeanById(skill)?.ArgsDescText.GetValueOrDefault(gem.StepLevel) ?? [];

    private static string Green(string text) => AttributeTexts.GetStringColor(text, New);
}
