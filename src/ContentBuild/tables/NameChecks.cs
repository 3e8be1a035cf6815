/*
 * Makes the text ids that rows imply and reports those for which the language table has no row.
 * Run is the entry and joins three kinds of rule: the patterns in textsOfRows, the quest sources,
 * and a function for each table whose ids depend on more than one number or on a condition. All
 * rules end in one of the two Missing methods, which ask HasText about each id and tie a fault to
 * the row and column to correct. The language table must be in the store before Run, or every id
 * counts as missing.
 */
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using TableTool;

namespace ContentBuild;

/// <summary>Finds missing texts whose ids the game makes from a number in a row, such as the names of items.</summary>
internal sealed class NameChecks(LocalModelManager tables)
{
    /// <summary>Texts that every row of a table needs. The number in their ids stands in a column.</summary>
    private static readonly (string Table, string Column, string[] Texts)[] textsOfRows =
    [
        ("Achieve", "Group", ["成就要求_{0}"]),
        ("Achieve_Achieve", "CondType", ["成就_条件{0}"]),
        ("Artizan", "ID", ["神器名称_{0}", "神器属性_{0}"]),
        ("BabyAchieve", "ID", ["宠物羁绊名称_{0}"]),
        ("BabySoul", "ID", ["宠物魂技名称_{0}", "宠物魂技预览_{0}", "宠物魂技描述_{0}"]),
        ("BabySoul", "Type", ["宠物魂技类型_{0}"]),
        ("Currency_Info", "ID", ["货币名称{0}", "货币描述{0}"]),
        ("Equip_equip", "EquipIcon", ["装备名称{0}"]),
        ("Equip_equip", "EquipTips", ["装备描述{0}"]),
        ("Equip_equipSult", "ID", ["套装名称_{0}"]),
        ("FestivalCurrency", "ID", ["新春物语标题_{0}", "新春物语描述_{0}", "新春物语B描述_{0}"]),
        ("Formula", "ID", ["熔炉配方描述_{0}"]),
        ("God_Music", "ID", ["乐神传说_{0}"]),
        ("God_MusicStories", "ID", ["乐神故事名称_{0}", "乐神故事内容_{0}"]),
        ("God_Spring", "GroupID", ["泉水名称{0}", "泉水描述{0}"]),
        ("Gods_Punish", "ID", ["秘境类型{0}"]),
        ("GuardTribeRenownLevel", "Level", ["哨站名望等级_{0}"]),
        ("Head", "ID", ["头像名称_{0}", "头像获取途径_{0}"]),
        ("Quest", "ID", ["任务名称_{0}"]),
        ("QuestMoney", "ID", ["悬赏任务_{0}"]),
        ("SaiJiZhanJiList", "ID", ["战绩获取标题_{0}"]),
        ("Skill_slotout", "GroupID", ["天赋名称{0}", "天赋描述{0}", "天赋详情{0}"]),
        ("Wardrobe", "ID", ["衣橱名称_{0}"]),
        ("Wing", "ID", ["翅膀名称_{0}"]),
    ];

    /// <summary>
    /// Quests that need a single text, whose id is Words with the quest's ID put in.
    /// </summary>
    private static readonly QuestSource[] errands =
        [QuestSource.Kites, QuestSource.Drums, QuestSource.BlossomErrands, QuestSource.Trail, QuestSource.HighTrail];

    /// <summary>
    /// Quests that need a second text besides Words: the one that NameIdOf gives.
    /// </summary>
    private static readonly QuestSource[] seasonQuests = [QuestSource.Season, QuestSource.Season2];

    /// <summary>
    /// The column passed along only says where the fault is shown, and need not hold the number in
    /// the id: ExtParamSet stands for ids made from row.Id. Skill_skill is read twice so that a
    /// fault points at SkillIcon or at SkillID, whichever number led to the id.
    /// </summary>
    public IEnumerable<TableFault> Run() =>
    [
        .. textsOfRows.SelectMany(entry => entry.Texts.SelectMany(text => Missing(entry.Table, entry.Column, text))),
        .. errands.SelectMany(source =>
            Missing(source.Table(tables), "ID", quest => [string.Format(source.Words, quest.ID)])),
        .. seasonQuests.SelectMany(source =>
            Missing(source.Table(tables), "ID", quest => [source.NameIdOf(quest.ID), string.Format(source.Words, quest.ID)])),
        .. Missing(tables.BuildList, "BuildLevel", TextsOf),
        .. Missing(tables.Character_Char, "CharID", static row =>
            row.TypeID == (int)EntityType.Boss ? [$"monstername{row.CharID}"] : []),
        .. Missing(tables.CarnivalWeeks, "WeekID", TextsOf),
        .. Missing(tables.Equip_equip, "ExtParamSet", static row => row.WorkplaceId < 0 ? [] : [$"装备时间{row.Id}"]),
        .. Missing(tables.EquipAttr_Fight, "Attribute", static row => [$"Attr_{row.Attribute}"]),
        .. Missing(tables.God_Wish, "Attributes", static row =>
            row.Attributes is { Length: > 0 } gain ? [$"Attr_{gain.Split(' ')[0]}"] : []),
        .. Missing(tables.Skill_skill, "SkillIcon", static row =>
            row.IsHidden ? [] : [$"技能名称{row.SkillIcon}", $"技能描述{row.SkillIcon}"]),
        .. Missing(tables.Skill_skill, "SkillID", static row => row.IsHidden ? [] : [$"技能描述{row.SkillID}"]),
    ];

    /// <summary>A building that can be raised tells what each level gives. The others only stand there.</summary>
    private IEnumerable<string> TextsOf(BuildList row)
    {
        var highest = tables.BuildList.GetBuildMaxLevel(row.BuildType);
        // The id holds only the type, so if this text is missing, each row of that type reports
        // it.
        if (highest > 0)
            yield return $"部落{row.BuildType}_说明";
        if (highest > 1)
            yield return $"部落{row.BuildType}_{row.BuildLevel}";
        // The last level has nothing above it. With a highest level of 3, the row of level 2 needs
        // the _up text and that of level 3 does not.
        if (highest > 1 && row.BuildLevel < highest)
            yield return $"部落{row.BuildType}_{row.BuildLevel}_up";
    }

    /// <summary>The names of a week and of its chapters.</summary>
    private static IEnumerable<string> TextsOf(CarnivalWeeks week)
    {
        // Range takes a count, so the + 1 keeps MaxStage itself: 11 to 15 gives five chapters.
        // This runs for every type of week, and Range throws if the count is negative.
        var chapters = Enumerable.Range(week.BeginStageIndex, week.MaxStage - week.BeginStageIndex + 1);
        // Story and season names carry WeekID + 1, defence names the WeekID itself: 4 leads to
        // 周目_5, but to 保卫部落_4.
        return week.StationType switch
        {
            Station.Story => [$"周目_{week.WeekID + 1}", .. chapters.SelectMany(static id => (string[])[$"ChapterName_{id}", $"ChapterInfo_{id}"])],
            Station.Season => [$"赛季周目_{week.WeekID + 1}名称", .. chapters.SelectMany(NamesOfIsland)],
            Station.Season2 => [$"赛季B周目_{week.WeekID + 1}名称", .. chapters.SelectMany(NamesOfIsland)],
            Station.Defence or Station.Defence2 => [$"保卫部落_{week.WeekID}", $"保卫部落周目_{week.WeekID}"],
            _ => [],
        };
    }

    private static string[] NamesOfIsland(int chapter) => [$"赛季章节_{chapter}名称", $"SecretIndex_{chapter}"];

    /// <summary>
    /// If the store has no ConfigTable of this name, there are no rows and no faults, so a renamed
    /// table must be renamed in textsOfRows too.
    /// </summary>
    private IEnumerable<TableFault> Missing(string table, string column, string text) =>
        from row in (tables.Store.GetTable(table) as ConfigTable)?.AllData ?? []
        let id = string.Format(text, row.GetInt(column, -1))
        where !HasText(id)
        select new TableFault(table, row, column, FaultOf(id));

    /// <summary>
    /// The bean supplies the numbers and the raw row is what a fault needs. Zip pairs them by
    /// position, so both must have the same order, or faults would name the wrong rows. Distinct
    /// keeps a row from reporting one id twice.
    /// </summary>
    private IEnumerable<TableFault> Missing<T, TKey>(LocalModel<T, TKey> model, string column, Func<T, IEnumerable<string>> idsOf)
        where T : LocalBean<TKey>, ITableRow, new() where TKey : notnull =>
        from row in model.GetAllBeans().Zip(model.Rows)
        from id in idsOf(row.First).Distinct()
        where !HasText(id)
        select new TableFault(model.Filename, row.Second, column, FaultOf(id));

    /// <summary>
    /// LanguageTable.Add makes a row for an id as soon as one language has it, so this does not
    /// tell whether the others have the text too.
    /// </summary>
    private bool HasText(string id) => tables.Store.GetTable(LanguageTable.Name)?.GetRow(id) is not null;

    private static string FaultOf(string id) => $"No language has the text '{id}'.";
}
