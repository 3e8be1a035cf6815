using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Finds rows that do not fit to the other rows of their table, or to those of other tables.</summary>
internal static class StructureChecks
{
    private const int FirstChallenge = 2101, LastChallenge = 2999;

    /// <summary>The StageType of rooms that come in any order, and so need no row for their number.</summary>
    private const int FreeOrder = 3;

    private const string UnusedMonsters = "No room lets these monsters come: a row of Scene says which ones do.";

    /// <summary>The widths of a map, in cells, for which the battle has a template.</summary>
    private static readonly int[] mapWidths = [11, 13, 15, 21, 23, 29, 35];

    public static IEnumerable<TableFault> Run(LocalModelManager tables) =>
    [
        .. NumberingFault(tables.Beat_beat, first: 0),
        .. NumberingFault(tables.Box_ChapterBox, first: 1),
        .. OrderFault(tables.BuildSpeedUp_Model, "Time", row => row.Time),
        .. OrderFault(tables.Smith_smith, "MatTotal", row => row.MatTotal),
        .. Each(tables.Equip_equip, "AttributesUp", row => LengthFault(row.Attributes, row.AttributesUp)),
        .. Each(tables.Equip_equip, "MaxLevel", row =>
            row.IsEquipment && row.MaxLevel > tables.Equip_LevelUp.GetBeanById(row.Position)?.MaxLevel
                ? "Its place has no such level in Equip_LevelUp."
                : null),
        .. Each(tables.Equip_LevelUp, "AttributesUp", row => LengthFault(row.Attributes, row.AttributesUp)),
        .. Each(tables.Equip_suit, "AttributesUp", row => LengthFault(row.Attributes, row.AttributesUp)),
        .. Each(tables.Curve_curve, "Values", row =>
            row.GetCurve().Keys.Count == row.Values?.Length
                ? CurveFault(row.Use, row.GetCurve())
                : "A key of a curve is \"time,value,slope before,slope behind\"."),
        .. Each(tables.Character_Char, "CharID", row =>
            ClassChecks.IsMonster(row) && tables.Soldier_soldier.GetBeanById(row.CharID) is null
                ? $"Soldier_soldier has no row {row.CharID}, which says what the monster leaves behind."
                : null),
        .. Each(tables.FestivalLottery, "SingleDrop0", row =>
            Array.Exists(row.SingleDrop0 ?? [], static chance => chance.IntValue % 100 != 0)
                ? "Players read whole percents, so a chance is a multiple of 100."
                : null),
        .. Each(tables.Config_config, "Value", row => MissingRowFault(tables, row)),
        .. UnreachedSteps(tables.Achieve, static step => step.Group, static step => step.NextAchieveID),
        .. UnreachedSteps(tables.BabyAchieve, static bond => bond.Type, static bond => bond.NextAchieveID),
        .. UnreachedSteps(tables.QuestMoney, static sheet => sheet.GroupID, static sheet => sheet.NextID),
        .. SkillFaults(tables.Skill_skill),
        .. RewardFaults(tables),
        .. StageFaults(tables),
        .. MonsterFaults(tables),
    ];

    /// <summary>Finds steps to which no other step leads. Each story has one such step: the one with which it begins.</summary>
    private static IEnumerable<TableFault> UnreachedSteps<T>(LocalModel<T, int> steps, Func<T, int> storyOf, Func<T, int> nextOf)
        where T : LocalBean<int>, ITableRow, new()
    {
        var reachedSteps = steps.GetAllBeans().Select(nextOf).ToHashSet();
        var begunStories = new HashSet<int>();
        return Each(steps, "ID", step =>
            reachedSteps.Contains(steps.GetBeanKey(step)) || begunStories.Add(storyOf(step))
                ? null
                : "No other step of its story leads here.");
    }

    /// <summary>Finds skills that gods teach though another one leaves nothing of their worth.</summary>
    private static IEnumerable<TableFault> SkillFaults(Skill_skillModel skills)
    {
        var taughtSkills = skills.GetAllBeans()
            .Where(static row => SkillGiver.IsGod(row.SkillType) || row.SkillType == SkillGiver.GodRoom).ToLookup(WhatItDoes);
        return Each(skills, "RefuseSkills", row =>
        {
            var equals = taughtSkills[WhatItDoes(row)].ToList();
            var equal = equals.Find(other => other != row && !row.RefuseSkills.Contains(other.SkillID));
            if (equals.Contains(row) && equal is not null)
                return $"{equal.SkillID} does the same, and is offered beside it.";
            var trusting = Array.Find(row.RefuseSkills, id => skills.GetBeanById(id)?.RefuseSkills.Contains(row.SkillID) == false);
            return trusting > 0 ? $"{trusting} does not refuse it, so it still comes after that one." : null;
        });

        static string WhatItDoes(Skill_skill row) =>
            $"{string.Join(' ', row.Effects ?? [])} {string.Join(' ', row.Args ?? [])} {string.Join(' ', row.Debuffs ?? [])}";
    }

    /// <summary>Finds rows of monsters that no room uses.</summary>
    private static IEnumerable<TableFault> MonsterFaults(LocalModelManager tables)
    {
        HashSet<int> placedMonsters = [], randomMonsters = [];
        foreach (var room in tables.Level_main.GetAllBeans())
        {
            placedMonsters.UnionWith(Numbers(room.StartMonsterID, room.EndMonsterID));
            randomMonsters.UnionWith(Numbers(room.RanStartID, room.RanEndID));
            foreach (var chest in room.HellTreasureRule ?? [])
                if (chest.IntArray is [_, _, var first, var last])
                    randomMonsters.UnionWith(Numbers(first, last));
        }

        randomMonsters.UnionWith(tables.ChaseAndRun.GetAllBeans().Select(static runner => runner.MID));
        randomMonsters.UnionWith(tables.KillCompetition.GetAllBeans().Select(static rival => rival.MID));
        randomMonsters.UnionWith(tables.TowerDefenceDoor.GetAllBeans().Select(static hole => hole.MID));
        return
        [
            .. Each(tables.Level_monster, "MonsterID", row => placedMonsters.Contains(row.MonsterID) ? null : UnusedMonsters),
            .. Each(tables.Level_monsterMain, "ID", row => randomMonsters.Contains(row.ID) ? null : UnusedMonsters),
        ];
    }

    private static IEnumerable<TableFault> RewardFaults(LocalModelManager tables) =>
    [
        .. Each(tables.Drop_Drop, "DropType", drop =>
            drop.DropType is 1 or 2 ? null : "DropType is 1 for groups with chances, or 2 for a fixed list."),
        .. Each(tables.Drop_Drop, "Prob", ChanceFault),
        .. Enumerable.Range(1, 5)
            .SelectMany(group => Each(tables.Drop_Drop, $"Rand{group}", drop => UndroppableFault(tables, drop.Rand[group - 1]))),
        .. Each(tables.Drop_Drop, "Fixed", drop => UndroppableFault(tables, drop.Fixed)),
        .. Each(tables.Equip_equip, "Quality", box => GradeFault(tables, box)),
        .. Each(tables.Drop_Gold, "GoldDropLevel", row => GoldPileFault(row.GoldDropLevel)),
        .. Each(tables.Shop_MysticShop, "Weights", row => row.Weights > 0 ? null : "What the trader may sell needs a weight."),
        .. Each(tables.Shop_MysticShopShow, "ShopTypeProb", row =>
            row.ShopTypeProb?.Sum() > 0 ? null : "One kind of trader needs a weight."),
    ];

    /// <summary>Finds boxes that promise a better grade than that of the pieces in them.</summary>
    private static string? GradeFault(LocalModelManager tables, Equip_equip box)
    {
        var drops = (box.BoxDropID ?? []).Select(drop => tables.Drop_Drop.GetBeanById(drop.IntValue)).OfType<Drop_Drop>();
        var finds = drops.SelectMany(static drop => drop.All.Concat(drop.Groups.SelectMany(static group => group.list)));
        var pieces = finds.Select(static find => find.id).Concat(box.Choices.Select(static choice => choice.Item))
            .Select(tables.Equip_equip.GetBeanById).OfType<Equip_equip>().Where(static piece => piece.IsEquipment).ToList();
        return pieces.Count > 0 && pieces.Max(static piece => piece.Quality) < box.Quality
            ? "Its pieces are of a lower grade than the box."
            : null;
    }

    private static IEnumerable<TableFault> StageFaults(LocalModelManager tables) =>
    [
        .. Each(tables.Stage_Level_stagechapter, "GameArgs", row =>
            row.GameArgs is null or { Length: 4 } ? null : "These are four numbers: waves, seconds, waves of a boss, seconds."),
        .. Each(tables.Stage_Level_stagechapter, "StyleSequence", row =>
            row.StyleSequence?.All(style => style.Length == 4 && int.TryParse(style, out _)) == true
                ? null
                : "A look is four digits, as in [\"0101\"]."),
        .. Each(tables.Stage_Level_stagechapter, "ScrollRate", row => GoldPileFault(row.ScrollRate)),
        .. Each(tables.Stage_Level_stagechapter, "ScrollRateBoss", row => GoldPileFault(row.ScrollRateBoss)),
        .. Each(tables.Stage_Level_activity, "ID", row =>
            row.ID is > FirstChallenge and <= LastChallenge && tables.Stage_Level_activity.GetBeanById(row.ID - 1) is null
                ? $"Challenges are counted from {FirstChallenge} without a gap."
                : null),
        .. Each(tables.Level_main, "ChildID", room => RoomFault(tables, room)),
        .. Each(tables.Level_main, "WayNum", room => room.WayNum < 1 ? "A room needs a way out: WayNum is at least 1." : null),
        .. Each(tables.Level_map, "MapID", row => SizeFault(tables.Level_map.GetMapList(row.MapID)!, row)),
        .. Each(tables.RoomConfig, "ChildID", row => ChoiceFault(tables.RoomConfig, row)),
    ];

    private static string? ChanceFault(Drop_Drop drop)
    {
        if (drop.Prob?.Any(chance => !int.TryParse(chance, out _)) == true)
            return "Chances are whole numbers of 10,000.";
        if (drop.DropType == 1 && drop.Groups.Any(group => group.RandomPercent > 0 && group.weight <= 0))
            return "A group with a chance needs entries \"type,id,min,max,weight\", one of them with a weight.";
        return null;
    }

    private static string? RoomFault(LocalModelManager tables, Level_main room)
    {
        var needsRow = room.StationType == Station.Story && room.ChildID > 0 && room.StageType != FreeOrder;
        if (!needsRow)
            return null;
        var lacksRow = tables.GetStageLevelChapter(room.StageID)?.Count < room.ChildID;
        if (!lacksRow || IsWizardRoom(tables, room))
            return null;
        return $"The table Stage_Level_chapter{room.StageID} has no row for room {room.ChildID}.";
    }

    private static bool IsWizardRoom(LocalModelManager tables, Level_main room) =>
        tables.Level_main.GetAllBeans().Exists(other => other.StageID == room.StageID && other.WizardChildID == room.ChildID);

    /// <summary>
    /// The use of a curve sets where it begins and ends: the height of a leap, for example, is 0 in the end, as is the opacity of what
    /// fades.
    /// </summary>
    private static string? CurveFault(string? use, Curve curve)
    {
        if (curve.Keys is not [{ Time: 0 }, .., { Time: 1 }])
            return "A curve goes from time 0 to time 1.";
        var start = curve.Evaluate(0);
        var end = curve.Evaluate(1);
        var lowest = Enumerable.Range(0, 101).Min(time => curve.Evaluate(time / 100f));
        var highest = Enumerable.Range(0, 101).Max(time => curve.Evaluate(time / 100f));
        return use switch
        {
            "height" or "aside" => start == 0 && end == 0 ? null : $"A {use} begins and ends at 0, this one at {start} and {end}.",
            "fall" => start == 1 && end == 0 ? null : $"A fall goes from 1 to 0, this one from {start} to {end}.",
            "opacity" => lowest >= 0 && highest <= 1 && end == 0
                ? null
                : $"An opacity stays within 0 and 1 and ends at 0, this one goes from {lowest} to {highest} and ends at {end}.",
            "rise" => start == 0 && end > 0 ? null : $"A rise goes from 0 to more, this one from {start} to {end}.",
            "size" or "pace" =>
                lowest > 0 && end == 1 ? null : $"A {use} stays above 0 and ends at 1, this one falls to {lowest} and ends at {end}.",
            "speed" => null,
            _ => "The use of a curve is height, aside, fall, opacity, rise, size, pace or speed.",
        };
    }

    private static string? MissingRowFault(LocalModelManager tables, Config_config constant)
    {
        if (constant.Table is null)
            return null;
        if (tables.Store.GetTable(constant.Table) is not { } table)
            return $"There is no table {constant.Table}.";
        foreach (var id in (constant.Value2 ?? []).Select(static entry => entry.IntValue).Prepend((int)constant.Value))
            if (id > 0 && table.GetRow(id) is null)
                return $"{constant.Table} has no row {id}.";
        return null;
    }

    private static string? LengthFault(string[]? attributes, int[]? growth) =>
        (attributes?.Length ?? 0) == (growth?.Length ?? 0)
            ? null : $"There are {attributes?.Length ?? 0} attributes but {growth?.Length ?? 0} numbers for their growth.";

    private static string? GoldPileFault(string[]? piles)
    {
        if (piles is null || piles.Length == 0)
            return null;
        var hasWeight = DropWeightOne.Draw(piles) is not null;
        var areNumbers = piles.All(pile => pile.Split(',') is { Length: 4 } parts && parts.All(part => int.TryParse(part, out _)));
        return hasWeight && areNumbers ? null : "Piles are written \"count,weight,min,max\", and one of them needs a weight.";
    }

    private static string? UndroppableFault(LocalModelManager tables, string[]? texts)
    {
        var wrong = Array.Find(texts ?? [], text => DropSaveOneData.Read(text) switch
        {
            { type: (int)PropType.eCurrency, id: var id } => !Enum.IsDefined((CurrencyType)id) && id != Drop_DropModel.RoomGold,
            { type: (int)PropType.eEquip, id: var id } => tables.Equip_equip.GetBeanById(id) is null,
            { type: var type } => !Enum.IsDefined((PropType)type),
        });
        return wrong is null ? null : $"'{wrong}' is nothing that can drop: it begins with 1 and a currency, or 3 and an item.";
    }

    /// <summary>Checks the size of a map, once: at its first row.</summary>
    private static string? SizeFault(List<Level_map> map, Level_map row)
    {
        if (map[0] != row)
            return null;
        if (!mapWidths.Contains(row.Width))
            return $"A map cannot be {row.Width} cells wide.";
        var rows = RoomGenerateBase.Room.TemplateFor(row.Width).Rows;
        return map.Count == rows ? null : $"A map that is {row.Width} cells wide has {rows} rows, but this one has {map.Count}.";
    }

    private static string? ChoiceFault(RoomConfigModel rooms, RoomConfig row)
    {
        if (row.Children.DistinctBy(child => child.ChildKey).Count() < row.Children.Count
            || row.ChildID.Distinct().Count() < row.ChildID.Count)
            return "A choice holds each number and each room once.";
        if (row.HaveChance && row.Children.Sum(child => child.ChanceNum) <= 0)
            return "One room of a choice needs a chance.";
        return RoomsBehind(rooms, row).Contains(row.ID) ? "The choice leads back to itself." : null;
    }

    /// <summary>All rooms to which a choice leads, also by way of other choices.</summary>
    private static HashSet<int> RoomsBehind(RoomConfigModel rooms, RoomConfig choice)
    {
        var foundRooms = new HashSet<int>();
        var roomsToVisit = new Queue<int>(choice.ChildID);
        while (roomsToVisit.TryDequeue(out var id))
        {
            if (!foundRooms.Add(id))
                continue;
            foreach (var next in rooms.GetBeanById(id)?.ChildID ?? [])
                roomsToVisit.Enqueue(next);
        }

        return foundRooms;
    }
}
