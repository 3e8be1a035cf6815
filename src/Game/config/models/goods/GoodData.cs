using Game.Battle;
using Game.Services;

namespace TableTool;

/// <summary>
/// Attribute texts: the one form in which tables, items, buffs and skills write a change of a fighter's attribute, as in
/// "Attack% + 20". Exactly three words with single blanks between them.
/// </summary>
public sealed partial class Goods_goods
{
    /// <summary>One change of an attribute.</summary>
    /// <param name="goodType">The attribute's name with its "%", if it has one.</param>
    /// <param name="value">The amount; a percentage in hundredths of a per cent.</param>
    public sealed class GoodData(string goodType, float value, bool isPercent)
    {
        public string goodType = goodType;
        public float value = value;
        public bool percent = isPercent;

        public string GetSymbolString() => value < 0 ? "-" : "+";

        public override string ToString() => $"GoodData:{goodType} {ValueHelper.ConvertToString(value)}";
    }

    /// <summary>One change of an attribute as the player reads it.</summary>
    /// <param name="goodDataType">The attribute's own name.</param>
    /// <param name="goodType">Its name in the player's language.</param>
    public sealed class GoodShowData(string goodDataType, string goodType, string iconName, string symbol, string value)
    {
        public string goodDataType = goodDataType;
        public string goodType = goodType;
        public string iconname = iconName;
        public string symbol = symbol;
        public string value = value;

        public override string ToString() =>
            LanguageManager.Instance.IsNeedRightToLeft ? $"{value} {symbol} {goodType}" : $"{goodType} {symbol} {value}";
    }

    /// <summary>Reads an attribute text. A malformed one gives null and an error, once.</summary>
    public static GoodData? GetGoodData(string text)
    {
        if (text.Split(' ') is not [var name, var sign, var number] || !ValueHelper.ConvertFloat(number, out var amount))
        {
            Debug.LogErrorOnce($"GetGoodData(string str)[{text}] is invalid, it must be a name, + or -, and a number, with single blanks between them.");
            return null;
        }

        var isPercent = name.Contains('%');
        return new(name, amount * (isPercent ? 100 : 1) * GetSymbol(sign), isPercent);
    }

    /// <summary>Reads attribute texts in their order and leaves out malformed ones.</summary>
    public static List<GoodData> GetGoodDatas(IEnumerable<string>? texts) => [.. (texts ?? []).Select(GetGoodData).OfType<GoodData>()];

    public static int GetSymbol(string? sign) => sign switch
    {
        "+" => 1,
        "-" => -1,
        _ => 0,
    };

    /// <summary>Copies a change. The inverse takes back what the original did.</summary>
    public static GoodData CopyGoodData(GoodData data, bool isInverse) =>
        new(data.goodType, isInverse ? -data.value : data.value, data.percent);

    public static GoodShowData GetGoodShowData(GoodData data)
    {
        var icon = "Attr_" + data.goodType;
        var value = data.percent
            ? ValueHelper.ConvertToString(Math.Abs(data.value) / 100) + "%"
            : ValueHelper.ConvertToString(data.value);
        return new(data.goodType, LanguageManager.Instance.GetLanguageByTID(icon), icon, data.GetSymbolString(), value);
    }

    public static GoodShowData? GetGoodShowData(string value) => GetGoodData(value) is { } data ? GetGoodShowData(data) : null;

    /// <summary>Applies a change to a fighter.</summary>
    public static void GetAttribute(EntityBase entity, GoodData data) => entity.m_EntityData.ExcuteAttributes(data);
}
