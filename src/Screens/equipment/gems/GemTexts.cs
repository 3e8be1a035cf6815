using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>The texts about what gems give.</summary>
public static class GemTexts
{
    /// <summary>Kinds of gems from this one on are bright ones: they have attributes and skills of their own.</summary>
    private const int FirstBright = 4;

    /// <summary>The first socket that takes bright gems too, and the stage that a piece must have for it.</summary>
    private const int FirstBrightSocket = 2, BrightStage = 5;

    private const string NewColor = "2E8B1E";

    public static bool IsBright(Equip_equip? gem) => gem is { Type: >= FirstBright };

    /// <summary>Whether a socket also takes bright gems.</summary>
    public static bool TakesBright(int socket, int stage) => socket >= FirstBrightSocket && stage >= BrightStage;

    /// <summary>The attributes of a bright gem, then its skills, with an empty line between them.</summary>
    public static string OfBright(Equip_equip gem)
    {
        var attributes = AttributeTexts.Lines(gem.Attributes);
        var skills = string.Join('\n', Tables.Equip_equip.GetSkillAttributesFormLocal(new() { EquipID = gem.Id }));
        return string.Join("\n\n", new[] { attributes, skills }.Where(text => text.Length > 0));
    }

    /// <summary>What a gem would give as another one. Changed numbers stand behind an arrow; all that is new is green.</summary>
    public static string GetColorfulGemAttrStr(Equip_equip next, Equip_equip now)
    {
        var old = GetGoodDatas(now.Attributes).ToDictionary(static good => good.goodType);
        var lines = new List<string>();
        foreach (var good in GetGoodDatas(next.Attributes))
            lines.Add(Change(good, old.GetValueOrDefault(good.goodType)));
        foreach (var skill in next.AdditionSkillIds)
            lines.Add(Change(skill, next, now));

        return string.Join('\n', lines);
    }

    private static string Change(GoodData good, GoodData? before)
    {
        var shown = GetGoodShowData(good);
        var icon = AttributeTexts.GetIcon(shown.goodDataType);
        if (before is null)
            return icon + Green(shown.ToString());
        return icon + (before.value == good.value ? shown.ToString() : Text("属性变化", GetGoodShowData(before), Green(shown.value)));
    }

    private static string Change(int skill, Equip_equip next, Equip_equip now)
    {
        var numbers = NumbersOf(skill, next);
        if (!now.AdditionSkillIds.Contains(skill))
            return Green(Text($"技能描述{skill}", [.. numbers]));
        var before = NumbersOf(skill, now);
        return Text($"技能描述{skill}", [.. numbers.Select((number, index) =>
            before.ElementAtOrDefault(index) is { } old && old != number ? Text("属性变化", old, Green(number)) : number)]);
    }

    private static string[] NumbersOf(int skill, Equip_equip gem) =>
        Tables.Skill_skill.GetBeanById(skill)?.ArgsDescText.GetValueOrDefault(gem.StepLevel) ?? [];

    private static string Green(string text) => AttributeTexts.GetStringColor(text, NewColor);
}
