using ClientLogic.Common.ConfigBase;
using TableTool;

namespace ContentBuild;

/// <summary>Rules that a whole table keeps, or several together.</summary>
internal static class StructureChecks
{
    /// <summary>The widths for which the battle knows where a room's middle is.</summary>
    private static readonly int[] mapWidths = [11, 13, 15, 21, 23, 29, 35];

    public static IEnumerable<(string Table, RowData? Row, string Fault)> Run(LocalModelManager tables) =>
    [
        .. Counted(tables.Beat_beat, 0), .. Counted(tables.Box_ChapterBox, 1),
        .. Falling(tables.BuildSpeedUp_Model, row => row.Time), .. Falling(tables.Smith_smith, row => row.MatTotal),
        .. Each(tables.Equip_equip, row => SameLength(row.Attributes, row.AttributesUp)),
        .. Each(tables.Equip_LevelUp, row => SameLength(row.Attributes, row.AttributesUp)),
        .. Each(tables.Equip_suit, row => SameLength(row.Attributes, row.AttributesUp)),
        .. Each(tables.Drop_Drop, drop => DropFault(tables, drop)),
        .. Each(tables.Drop_Gold, row => FourNumbers(row.GoldDropLevel)),
        .. Each(tables.Stage_Level_stagechapter, row => FourNumbers(row.ScrollRate) ?? FourNumbers(row.ScrollRateBoss)),
        .. Each(tables.Curve_curve, row => row.GetCurve().Keys.Count == row.Values?.Length
            ? null : "A key of a curve is \"time,value,slope before,slope behind\"."),
        .. Each(tables.Level_map, row => tables.Level_map.GetMapList(row.MapID)![0] != row || mapWidths.Contains(row.Width)
            ? null : $"A map cannot be {row.Width} cells wide."),
        .. Each(tables.Level_main, row => RoomFault(tables, row)),
        .. Each(tables.Currency_Info, row => Unwritten(tables, $"货币名称{row.ID}", $"货币描述{row.ID}")),
        .. Each(tables.Equip_equip, row => Unwritten(tables, $"装备名称{row.EquipIcon}", $"装备描述{row.EquipTips}")),
        .. Each(tables.EquipAttr_Fight, row => Unwritten(tables, $"Attr_{row.Attribute}")),
        .. Each(tables.Skill_skill, row => Unwritten(tables, $"技能名称{row.SkillIcon}", $"技能描述{row.SkillIcon}", $"技能描述{row.SkillID}")),
        .. Each(tables.Stage_Level_stagechapter, row => row.ID is > 100 and < 200
            ? Unwritten(tables, $"ChapterName_{row.ID - 100}", $"ChapterInfo_{row.ID - 100}") : null),
    ];

    private static IEnumerable<(string, RowData?, string)> Each<T, TKey>(LocalModel<T, TKey> model, Func<T, string?> fault)
        where T : LocalBean<TKey>, ITableRow, new() where TKey : notnull =>
        from found in model.GetAllBeans().Select((bean, index) => (index, fault(bean)))
        where found.Item2 is not null
        select (model.Filename, (RowData?)model.Rows[found.index], found.Item2);

    private static IEnumerable<(string, RowData?, string)> Counted<T>(LocalModel<T, int> model, int first)
        where T : LocalBean<int>, ITableRow, new() =>
        model.GetBeanKeyList().Select((key, index) => key == first + index).All(right => right)
            ? [] : [(model.Filename, null, $"The rows must be counted {first}, {first + 1}, {first + 2} and so on.")];

    private static IEnumerable<(string, RowData?, string)> Falling<T>(LocalModel<T, int> model, Func<T, int> value)
        where T : LocalBean<int>, ITableRow, new() =>
        model.GetAllBeans().Zip(model.GetAllBeans().Skip(1)).All(pair => value(pair.First) > value(pair.Second))
            ? [] : [(model.Filename, null, "The rows must go from the highest to the lowest.")];

    private static string? SameLength(string[]? attributes, int[]? growth) =>
        (attributes?.Length ?? 0) == (growth?.Length ?? 0)
            ? null : $"There are {attributes?.Length ?? 0} attributes but {growth?.Length ?? 0} numbers for their growth.";

    private static string? FourNumbers(string[]? piles) =>
        piles is null || piles.Length == 0
            || WeightedPile.Draw(piles) is not null
            && piles.All(pile => pile.Split(',') is { Length: 4 } parts && parts.All(part => int.TryParse(part, out _)))
            ? null : "Piles are written \"count,weight,min,max\", and one of them needs a weight.";

    /// <summary>The game makes these text ids from the numbers in a row.</summary>
    private static string? Unwritten(LocalModelManager tables, params string[] ids) =>
        Array.Find(ids, id => tables.Store.GetTable(LanguageTable.Name)?.GetRow(id) is null) is { } missing
            ? $"No language has the text '{missing}'." : null;

    private static string? DropFault(LocalModelManager tables, Drop_Drop drop)
    {
        if (drop.DropType is not (1 or 2))
            return "DropType is 1 for groups with chances, or 2 for a fixed list.";
        if (drop.Prob?.Any(chance => !int.TryParse(chance, out _)) == true)
            return "Chances are whole numbers of 10,000.";
        if (drop.DropType == 1 && drop.Groups.Any(group => group.Chance > 0 && group.Entries.Sum(entry => entry.weight) <= 0))
            return "A group with a chance needs entries \"type,id,min,max,weight\", one of them with a weight.";
        foreach (var entry in drop.DropType == 1 ? drop.Groups.SelectMany(group => group.Entries) : drop.All)
            if ((PropType)entry.type == PropType.eEquip
                ? tables.Equip_equip.GetBeanById(entry.id) is null : !Enum.IsDefined((PropType)entry.type))
                return $"There is nothing of type {entry.type} with the number {entry.id} to drop.";
        return null;
    }

    private static string? RoomFault(LocalModelManager tables, Level_main room)
    {
        if (room.StationType == 0 && room.ChildID > 0 && tables.GetStageLevelChapter(room.StageID)?.GetAllBeans().Count < room.ChildID)
            return $"The table Stage_Level_chapter{room.StageID} has no row for room {room.ChildID}.";
        return room.WayNum < 1 ? "A room needs a way out: WayNum is at least 1." : null;
    }
}
