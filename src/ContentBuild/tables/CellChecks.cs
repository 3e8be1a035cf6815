using System.Reflection;
using System.Text.RegularExpressions;
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using ClientNet.Common;
using Game.Battle;
using Qel.Util;
using TableTool;

namespace ContentBuild;

/// <summary>Finds cells whose numbers lead nowhere and whose texts mean nothing, by the rules of their column.</summary>
internal sealed partial class CellChecks(LogicClientConfig store)
{
    /// <summary>Arguments are written "name:number". What is in the name says whose number it is.</summary>
    private static readonly Dictionary<string, string> argumentTables = new()
    {
        ["buff"] = "Buff_alone",
        ["effectid"] = "Fx_fx",
        ["fxid"] = "Fx_fx",
        ["weapon"] = "Weapon_weapon",
        ["bulletid"] = "Weapon_weapon",
        ["soundid"] = "Sound_sound",
        ["skillid"] = "Skill_skill",
        ["curvex"] = "Curve_curve",
        ["curvey"] = "Curve_curve",
        ["curvez"] = "Curve_curve",
    };

    /// <summary>For whom an attribute text can be: pets, a worn pet's master, all outfits, each new level.</summary>
    private static readonly string[] receivers = ["Baby", "EquipBaby", "LevelUp", "pet", "allpet", "all"];

    /// <summary>Words that tell authors what the numbers behind them are. The game reads only those.</summary>
    private static readonly string[] remarks = ["[章节]", "[等级]", "[选择宝箱]"];

    /// <summary>Knows the numbers that belong to no fighter.</summary>
    private readonly SelfAttributeData run = new();

    public IEnumerable<string> FaultsIn(RowData row, ValueInfo header, FieldInfo field)
    {
        var column = header.valueName;
        var text = header.valueType == ConfigDataType.STRING ? row.GetString(column) : null;
        if (ListFault(text, RowSchema.CellOf(field)) is { } wrong)
            return [wrong];
        return
        [
            .. field.GetCustomAttribute<IdOfAttribute>() is { } other ? MissingRows(other, NumbersIn(row, column, field)) : [],
            .. FaultsInArguments(text ?? ""),
            .. field.IsDefined(typeof(AttributeTextsAttribute)) ? FaultsInAttributes(row, column, field) : [],
            .. field.IsDefined(typeof(CostsAttribute))
                ? FaultsInEntries(row.GetDBCList(column), CostEntries.CostCurrencies, CostEntries.CostItems)
                : [],
            .. field.IsDefined(typeof(RewardsAttribute))
                ? FaultsInEntries(row.GetDBCList(column), CostEntries.RewardCurrencies, CostEntries.RewardItems)
                : [],
            .. header.valueType == ConfigDataType.SET ? UnknownWords(row.GetDBCList(column)) : [],
            .. field.IsDefined(typeof(TextIdAttribute)) ? MissingText(row.GetString(column)) : [],
        ];
    }

    private IEnumerable<string> MissingRows(IdOfAttribute other, IEnumerable<int> numbers)
    {
        if (store.GetTable(other.Table) is not { } table)
            return [];
        return numbers.Select(id => id > other.Marked ? id - other.Marked : id)
            .Where(id => id > 0 && table.GetRow(id) is null)
            .Select(id => $"{other.Table} has no row {id}.");
    }

    private IEnumerable<string> FaultsInArguments(string text)
    {
        foreach (Match argument in NamedNumber().Matches(text))
        {
            var name = argument.Groups[1].Value;
            var number = argument.Groups[2].Value;
            var table = argumentTables.FirstOrDefault(kind => name.Contains(kind.Key, StringComparison.OrdinalIgnoreCase)).Value;
            if (table is not null && store.GetTable(table) is { } rows && rows.GetRow(int.Parse(number)) is null)
                yield return $"'{argument.Value}': {table} has no row {number}.";
        }
    }

    private IEnumerable<string> FaultsInAttributes(RowData row, string column, FieldInfo field)
    {
        var levels = row.GetDBCList(column) ?? [];
        if (levels.Zip(levels.Skip(1)).Any(pair => pair.First.KeyInt > pair.Second.KeyInt))
            yield return "The levels must rise.";
        foreach (var text in TextsIn(row, column, field).Where(ChangesNothing))
            yield return $"'{text}' changes no attribute.";
    }

    private IEnumerable<string> MissingText(string? id) =>
        id is null || store.GetTable(LanguageTable.Name)?.GetRow(id) is not null ? [] : [$"No language has the text '{id}'."];

    /// <summary>A list stands in brackets, and one of numbers holds nothing else.</summary>
    private static string? ListFault(string? list, Type cell)
    {
        if (list is null || !cell.IsArray)
            return null;
        if (list is not ['[', .. var inner, ']'])
            return $"The list '{list}' needs brackets.";
        if (cell == typeof(string[]) || inner.Length == 0)
            return null;
        var wrong = Array.Find(inner.Split(','), part => !IsNumber(part));
        return wrong is null ? null : $"'{wrong}' in the list '{list}' is no number.";

        bool IsNumber(string part) => cell == typeof(int[]) ? int.TryParse(part, out _) : ValueHelper.ConvertFloat(part, out _);
    }

    /// <param name="currencies">The words for a currency, the usual one first.</param>
    /// <param name="items">The same for a thing.</param>
    private IEnumerable<string> FaultsInEntries(DBCKeyValue[]? entries, string[] currencies, string[] items)
    {
        foreach (var entry in entries ?? [])
        {
            var isCurrency = currencies.Contains(entry.StrValue);
            if (entry.IntArray is not [var id, _, ..] || (!isCurrency && !items.Contains(entry.StrValue)))
            {
                yield return $"Write '{currencies[0]}(id,amount)' or '{items[0]}(id,amount)'.";
                continue;
            }

            var table = store.GetTable(isCurrency ? "Currency_Info" : "Equip_equip");
            if (table is not null && table.GetRow(id) is null)
                yield return $"{table.name} has no row {id}.";
        }
    }

    /// <summary>Words in brackets say what an entry is. The game passes over those that it does not know.</summary>
    private static IEnumerable<string> UnknownWords(DBCKeyValue[]? entries) =>
        from entry in entries ?? []
        from word in (string?[])[entry.KeyStr, entry.StrValue]
        where word is not null && BracketedWord().IsMatch(word) && !Programs.Texts.Contains(word) && !remarks.Contains(word)
        select $"Nobody knows the word '{word}'.";

    /// <summary>Whether an attribute text, which may say for whom it is, cannot be read. A change by 0 is meant.</summary>
    private bool ChangesNothing(string text)
    {
        var colon = text.IndexOf(':');
        if (colon >= 0 && !receivers.Contains(text[..colon]))
            return true;
        if (Goods_goods.GetGoodData(text[(colon + 1)..]) is not { } data)
            return true;
        if (data.value == 0 && !text.EndsWith(" 0"))
            return true;
        return !EntityAttributeBase.Knows(data.goodType) && !EntityData.IsDeed(data.goodType) && !run.Excute(data.goodType, 0);
    }

    [GeneratedRegex(@"\b([A-Za-z_]\w*):(\d{4,9})\b")]
    private static partial Regex NamedNumber();

    [GeneratedRegex(@"^\[\p{L}[^,]*\]$")]
    private static partial Regex BracketedWord();

    /// <summary>All numbers in a cell.</summary>
    public static IEnumerable<int> NumbersIn(RowData row, string column, FieldInfo field)
    {
        var cell = RowSchema.CellOf(field);
        if (cell == typeof(int))
            return [row.GetInt(column, -1)];
        if (cell == typeof(DBCKeyValue[]) || field.IsDefined(typeof(EntriesAttribute)))
            return row.GetDBCIntValueList(column);
        return row.GetNumbers(column) ?? [];
    }

    /// <summary>Attribute texts stand in a list, or in a list for each level.</summary>
    private static IEnumerable<string> TextsIn(RowData row, string column, FieldInfo field)
    {
        if (RowSchema.CellOf(field) == typeof(string[]))
            return row.GetTexts(column) ?? [];
        return (row.GetDBCList(column) ?? []).Select(entry => entry.StrValue).OfType<string>()
            .SelectMany(text => text.StartsWith('[') ? Utils.ParseStringToString(text) ?? [] : [text]);
    }
}
