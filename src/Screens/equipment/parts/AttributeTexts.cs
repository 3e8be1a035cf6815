using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>
/// Writes attributes, with each name in its own colour, values in brown, and ranges in grey. In languages that are read from right to
/// left, the parts of a line change places.
/// </summary>
public static class AttributeTexts
{
    private const string ValueColor = "6E4D32", RangeColor = "6F6E6D";
    private const string IconText = "总图集图标";

    private static LanguageManager Texts => LanguageManager.Instance;

    public static string GetStringColor(string text, string color) => $"<color=#{color}>{text}</color>";

    /// <summary>A text in the colour of an attribute, or in the colour of values if the attribute is "".</summary>
    public static string GetAttributeBaseEx(string text, string goodType) =>
        GetStringColor(text, goodType.Length == 0 ? ValueColor : Tables.EquipAttr_Fight.GetAttrColor(goodType));

    /// <summary>Joins two parts of a line in the order in which the player's language is read.</summary>
    public static string Join(string first, string second) => Texts.IsNeedRightToLeft ? second + first : first + second;

    /// <summary>Puts a space between two words, except in languages that have none.</summary>
    public static string JoinWithSpace(string first, string second)
    {
        if (Texts.IsWithoutSpaces)
            return Join(first, second);
        return Join(first, Texts.IsNeedRightToLeft ? second + " " : " " + second);
    }

    /// <summary>A word and its value with a colon between them, such as "Rooms: 10".</summary>
    public static string Labelled(string label, string value)
    {
        var colon = Texts.IsWithoutSpaces ? "：" : Texts.IsNeedRightToLeft ? " :" : ": ";
        return Join(label, Join(colon, value));
    }

    /// <summary>A word with a number behind it, such as "Helper 1".</summary>
    public static string Numbered([TextId] string word, int number) => JoinWithSpace(Text(word), number.ToString());

    public static string GetValue(GoodShowData attribute) => GetAttributeBaseEx(Join(attribute.symbol, attribute.value), goodType: "");

    /// <summary>The value of an attribute, kept within the range that a recast can bring.</summary>
    public static string GetValue(GoodShowData attribute, int[]? range)
    {
        if (range is [var minimum, var maximum, ..] && ValueHelper.ConvertFloat(attribute.value.TrimEnd('%'), out var value))
        {
            var inside = MathF.Max(ShownLimit(attribute.iconname, minimum), MathF.Min(value, ShownLimit(attribute.iconname, maximum)));
            attribute.value = ValueHelper.ConvertToString(inside) + (attribute.iconname.Contains('%') ? "%" : "");
        }

        return GetValue(attribute);
    }

    /// <summary>An arrow up for a positive change, one down for a negative change, and nothing for 0.</summary>
    public static string GetChangeArrow(int change) => change == 0 ? "" : Text(change > 0 ? "属性上升图标" : "属性下降图标");

    /// <summary>The range from which a recast draws an attribute; empty for an attribute that it doesn't change.</summary>
    public static string GetRange(string attribute, int[]? range) => range is [var minimum, var maximum, ..]
        ? GetStringColor(Text("属性区间", NumberText(attribute, minimum), NumberText(attribute, maximum)), RangeColor)
        : "";

    /// <summary>A line with an icon for each attribute. The attributes are given as the tables write them.</summary>
    public static string LinesOf(IEnumerable<string>? attributes) =>
        string.Join('\n',
            GetGoodDatas(attributes).Select(GetGoodShowData).Select(static attribute => GetIcon(attribute.goodDataType) + attribute));

    /// <summary>The icon of an attribute; empty when it has none.</summary>
    public static string GetIcon(string attribute)
    {
        var number = Tables.EquipAttr_Fight.GetAttrTypeNum(attribute);
        return number < 0 ? "" : Text(IconText, number);
    }

    private static string NumberText(string attribute, int stored) =>
        ValueHelper.ConvertToString(ShownLimit(attribute, stored)) + (attribute.Contains('%') ? "%" : "");

    /// <summary>
    /// The limit of a range as the player reads it. Tables store attributes with "%" in hundredths, those with "$" in ten-thousandths.
    /// </summary>
    private static float ShownLimit(string attribute, int stored)
    {
        if (attribute.Contains('%'))
            return stored / 100f;
        return attribute.Contains('$') ? stored / 100 / 100f : stored;
    }
}
