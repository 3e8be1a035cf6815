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
    /// <summary>
    /// The tables to which the numbers in arguments such as "WeaponID:1001" belong, by a word in the argument's name. Upper and lower
    /// case are the same.
    /// </summary>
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

    /// <summary>
    /// The words before the colon of an attribute text. They say what the text changes: pets, a worn pet's master, all outfits, or the
    /// hero with each new level.
    /// </summary>
    private static readonly string[] receivers = ["Baby", "EquipBaby", "LevelUp", "pet", "allpet", "all"];

    /// <summary>Words that only tell authors what the numbers behind them are. The game reads the numbers and not the words.</summary>
    private static readonly string[] remarks = ["[章节]", "[等级]", "[选择宝箱]"];

    /// <summary>Knows the attributes that belong to the player, and not to a fighter.</summary>
    private readonly SelfAttributeData playerAttributes = new();

    /// <summary>What in a cell cannot be read, or means nothing.</summary>
    public IEnumerable<string> FaultsIn(RowData row, ValueInfo header, FieldInfo field)
    {
        var column = header.valueName;
        if (ListFault(TextOf(row, header), RowSchema.CellTypeOf(field)) is { } listFault)
            return [listFault];

        var faults = new List<string>();
        if (field.IsDefined(typeof(AttributeTextsAttribute)))
            faults.AddRange(FaultsInAttributes(row, column, field));
        if (field.IsDefined(typeof(CostsAttribute)))
            faults.AddRange(UnreadableEntries(row.GetDBCList(column), CostEntries.CostCurrencies, CostEntries.CostItems));
        if (field.IsDefined(typeof(RewardsAttribute)))
            faults.AddRange(UnreadableEntries(row.GetDBCList(column), CostEntries.RewardCurrencies, CostEntries.RewardItems));
        if (header.valueType == ConfigDataType.SET)
            faults.AddRange(UnknownWords(row.GetDBCList(column)));
        return faults;
    }

    /// <summary>Rows and texts that a cell names and that are not there. All else in the row can be read.</summary>
    public IEnumerable<string> MissingFor(RowData row, ValueInfo header, FieldInfo field)
    {
        var column = header.valueName;
        var missing = new List<string>();
        if (field.GetCustomAttribute<IdOfAttribute>() is { } reference)
            missing.AddRange(MissingRows(reference, NumbersIn(row, column, field)));
        missing.AddRange(MissingArguments(TextOf(row, header) ?? ""));
        if (field.IsDefined(typeof(CostsAttribute)))
            missing.AddRange(MissingGoods(row.GetDBCList(column), CostEntries.CostCurrencies));
        if (field.IsDefined(typeof(RewardsAttribute)))
            missing.AddRange(MissingGoods(row.GetDBCList(column), CostEntries.RewardCurrencies));
        if (field.IsDefined(typeof(TextIdAttribute)))
            missing.AddRange(MissingText(row.GetString(column)));
        return missing;
    }

    /// <summary>All numbers in a cell.</summary>
    public static IEnumerable<int> NumbersIn(RowData row, string column, FieldInfo field)
    {
        var cell = RowSchema.CellTypeOf(field);
        if (cell == typeof(int))
            return [row.GetInt(column, -1)];
        if (cell == typeof(DBCKeyValue[]) || field.IsDefined(typeof(EntriesAttribute)))
            return row.GetDBCIntValueList(column);
        return row.GetNumbers(column) ?? [];
    }

    private static string? TextOf(RowData row, ValueInfo header) =>
        header.valueType == ConfigDataType.STRING ? row.GetString(header.valueName) : null;

    private IEnumerable<string> MissingRows(IdOfAttribute reference, IEnumerable<int> numbers)
    {
        if (store.GetTable(reference.Table) is not { } table)
            return [];
        return numbers.Select(number => number > reference.Marked ? number - reference.Marked : number)
            .Where(id => id > 0 && table.GetRow(id) is null)
            .Select(id => $"{reference.Table} has no row {id}.");
    }

    private IEnumerable<string> MissingArguments(string text)
    {
        foreach (Match argument in NamedNumberPattern().Matches(text))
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
        var canGiveSkills = field.GetCustomAttribute<AttributeTextsAttribute>()!.OrSkills;
        foreach (var text in TextsIn(row, column, field))
            if (canGiveSkills && int.TryParse(text, out var skill))
            {
                if (store.GetTable("Skill_skill") is { } skills && skills.GetRow(skill) is null)
                    yield return $"{skills.name} has no row {skill}.";
            }
            else if (ChangesNothing(text))
                yield return $"'{text}' changes no attribute.";
    }

    private IEnumerable<string> MissingText(string? id) =>
        id is null || store.GetTable(LanguageTable.Name)?.GetRow(id) is not null ? [] : [$"No language has the text '{id}'."];

    /// <summary>Lists need brackets around them, and lists of numbers may hold nothing else.</summary>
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

        bool IsNumber(string item) => cell == typeof(int[]) ? int.TryParse(item, out _) : ValueHelper.ConvertFloat(item, out _);
    }

    /// <summary>Checks the form of a price or a reward, such as "[奖励物品](30101,3)".</summary>
    /// <param name="currencies">The words that mark a currency in such a cell, the usual one first.</param>
    /// <param name="items">The words that mark an item, the usual one first.</param>
    private static IEnumerable<string> UnreadableEntries(DBCKeyValue[]? entries, string[] currencies, string[] items) =>
        from entry in entries ?? []
        where entry.IntArray is not [_, _, ..] || !(currencies.Contains(entry.StrValue) || items.Contains(entry.StrValue))
        select $"Write '{currencies[0]}(id,amount)' or '{items[0]}(id,amount)'.";

    private IEnumerable<string> MissingGoods(DBCKeyValue[]? entries, string[] currencies) =>
        from entry in entries ?? []
        let table = store.GetTable(currencies.Contains(entry.StrValue) ? "Currency_Info" : "Equip_equip")
        where table is not null && table.GetRow(entry.IntArray![0]) is null
        select $"{table.name} has no row {entry.IntArray![0]}.";

    /// <summary>Words in brackets say what an entry is. The game would silently pass over an entry whose word it does not know.</summary>
    private static IEnumerable<string> UnknownWords(DBCKeyValue[]? entries) =>
        from entry in entries ?? []
        from word in (string?[])[entry.KeyStr, entry.StrValue]
        where word is not null && BracketedWordPattern().IsMatch(word) && !Programs.Texts.Contains(word) && !remarks.Contains(word)
        select $"Nobody knows the word '{word}'.";

    /// <summary>
    /// Whether an attribute text such as "pet:Attack + 5" has no effect, by a word or number that the game cannot read. A written
    /// change by 0 is no mistake.
    /// </summary>
    private bool ChangesNothing(string text)
    {
        var colon = text.IndexOf(':');
        if (colon >= 0 && !receivers.Contains(text[..colon]))
            return true;
        if (Goods_goods.GetGoodData(text[(colon + 1)..]) is not { } data)
            return true;
        if (data.value == 0 && !text.EndsWith(" 0"))
            return true;
        return !EntityAttributeBase.Knows(data.goodType)
            && !EntityData.IsDeed(data.goodType)
            && !playerAttributes.Excute(data.goodType, 0);
    }

    /// <summary>The attribute texts of a cell, which stand in one list or in a list for each level.</summary>
    private static IEnumerable<string> TextsIn(RowData row, string column, FieldInfo field)
    {
        if (RowSchema.CellTypeOf(field) == typeof(string[]))
            return row.GetTexts(column) ?? [];
        return (row.GetDBCList(column) ?? []).Select(entry => entry.StrValue).OfType<string>()
            .SelectMany(text => text.StartsWith('[') ? Utils.ParseStringToString(text) ?? [] : [text]);
    }

    [GeneratedRegex(@"\b([A-Za-z_]\w*):(\d{4,9})\b")]
    private static partial Regex NamedNumberPattern();

    [GeneratedRegex(@"^\[\p{L}[^,]*\]$")]
    private static partial Regex BracketedWordPattern();
}
