using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>Describes the attributes and skills that gems give.</summary>
public static class GemTexts
{
    /// <summary>Gems of this kind and of all later kinds are bright ones, which have attributes and skills of their own.</summary>
    private const int FirstBrightKind = 4;

    private const string NewColor = "2E8B1E";

    public static bool IsBright(Equip_equip? gem) => gem is { Type: >= FirstBrightKind };

    /// <summary>The attributes of a bright gem, then its skills, with an empty line between them.</summary>
    public static string DescribeBright(Equip_equip gem)
    {
        var attributes = AttributeTexts.LinesOf(gem.Attributes);
        var skills = string.Join('\n', Tables.Equip_equip.GetSkillAttributesFormLocal(new() { EquipID = gem.Id }));
        return string.Join("\n\n", new[] { attributes, skills }.Where(text => text.Length > 0));
    }

    /// <summary>Describes what a gem would give after it has become another one. Everything that is new is green.</summary>
    public static string GetColorfulGemAttrStr(Equip_equip nextGem, Equip_equip currentGem)
    {
        var currentAttributes = GetGoodDatas(currentGem.Attributes).ToDictionary(static attribute => attribute.goodType);
        var lines = new List<string>();
        foreach (var attribute in GetGoodDatas(nextGem.Attributes))
            lines.Add(DescribeChange(attribute, currentAttributes.GetValueOrDefault(attribute.goodType)));
        foreach (var skill in nextGem.AdditionSkillIds)
            lines.Add(DescribeChange(skill, nextGem, currentGem));
        return string.Join('\n', lines);
    }

    private static string DescribeChange(GoodData attribute, GoodData? oldAttribute)
    {
        var shownAttribute = GetGoodShowData(attribute);
        var icon = AttributeTexts.GetIcon(shownAttribute.goodDataType);
        if (oldAttribute is null)
            return icon + MarkNew(shownAttribute.ToString());
        return icon + (oldAttribute.value == attribute.value
            ? shownAttribute.ToString()
            : Text("属性变化", GetGoodShowData(oldAttribute), MarkNew(shownAttribute.value)));
    }

    private static string DescribeChange(int skill, Equip_equip nextGem, Equip_equip currentGem)
    {
        var nextNumbers = NumbersOf(skill, nextGem);
        if (!currentGem.AdditionSkillIds.Contains(skill))
            return MarkNew(LanguageManager.Instance.GetSkillDesc(skill, [.. nextNumbers]));
        var oldAttribute = NumbersOf(skill, currentGem);
        return LanguageManager.Instance.GetSkillDesc(skill, [.. nextNumbers.Select((number, index) =>
            oldAttribute.ElementAtOrDefault(index) is { } oldNumber && oldNumber != number
                ? Text("属性变化", oldNumber, MarkNew(number))
                : number)]);
    }

    private static string[] NumbersOf(int skill, Equip_equip gem) =>
        Tables.Skill_skill.GetBeanById(skill)?.ArgsDescText.GetValueOrDefault(gem.StepLevel) ?? [];

    private static string MarkNew(string text) => AttributeTexts.GetStringColor(text, NewColor);
}
