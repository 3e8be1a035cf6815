using ClientLogic.GameCommon;
using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>
/// Checks the lists in which windows show what can be found in a stage or a chest: all that is listed can be found there, and
/// nothing that the player would miss is left out.
/// </summary>
internal sealed class FindListChecks(LocalModelManager tables)
{
    // ShowTypes of lists. All others show the finds of a stage.
    private const int Hunts = 2, Defence = 5;

    /// <summary>The row of Drop_Drop with all that hunts bring.</summary>
    private const int HuntDrop = 9000;

    private const int JourneyCount = 5;

    /// <summary>
    /// Finds whose chance, of 10,000, is no higher need not be listed: the rarest pieces share it, so many that nobody would see the others.
    /// </summary>
    private const int SurpriseChance = 200;

    private static readonly int[] defenceModes = [Station.Defence, Station.Defence2];

    public IEnumerable<TableFault> Run()
    {
        var faults = Each(tables.DropRewardShow,
            "Reward1", list => UnfoundItemFault(ListedItems(list), FindsOf(list)) ?? UnlistedItemFault(list)).ToList();
        for (var journey = 0; journey < JourneyCount; journey++)
        {
            faults.AddRange(ChestFaults(tables.Box_SilverBox, journey));
            faults.AddRange(ChestFaults(tables.Box_SilverNormalBox, journey));
        }

        return faults;
    }

    private static IEnumerable<int> ListedItems(DropRewardShow list) =>
        (list.Reward1 ?? []).Where(static find => find.KeyInt == 0).Select(static find => find.IntValue);

    /// <param name="places">The items of each place for which the list is shown.</param>
    private static string? UnfoundItemFault(IEnumerable<int> listed, IEnumerable<HashSet<int>> places)
    {
        var wrong = listed.FirstOrDefault(item => !places.All(items => items.Contains(item)));
        return wrong > 0 ? $"Item {wrong} is listed, and cannot be found there." : null;
    }

    /// <summary>The finds of a stage stand in several lists of different types. All of them are checked together, with the first.</summary>
    private string? UnlistedItemFault(DropRewardShow first)
    {
        if (first.Type != 0)
            return null;
        var lists = tables.DropRewardShow.GetAllBeans()
            .Where(list => (list.ShowType, list.WeekID, list.StageID) == (first.ShowType, first.WeekID, first.StageID));
        var listed = lists.SelectMany(ListedItems).ToHashSet();
        var finds = FindsOf(first, SurpriseChance).SelectMany(static items => items);
        var missing = finds.FirstOrDefault(item => !listed.Contains(item));
        return missing > 0 ? $"Item {missing} is found there, and not listed." : null;
    }

    /// <summary>What can be found in each place for which a list is shown. Both defences share their lists.</summary>
    /// <param name="ignoredChance">Finds whose chance, of 10,000, is no higher are left out.</param>
    private IEnumerable<HashSet<int>> FindsOf(DropRewardShow list, int ignoredChance = 0) => list.ShowType switch
    {
        Hunts => [[.. ItemsOf(HuntDrop, ignoredChance)]],
        Defence => defenceModes.Select(mode => FindsOf(FirstStage(mode, list.WeekID), ignoredChance)),
        _ => [FindsOf(list.StageID, ignoredChance)],
    };

    private int FirstStage(int mode, int week) => tables.CarnivalWeeks.GetConf(mode, week)?.BeginStageIndex ?? -1;

    /// <summary>The equipment of a stage. What the player has found there decides which step of better drops comes next.</summary>
    private HashSet<int> FindsOf(int stage, int ignoredChance)
    {
        var finds = new HashSet<int>();
        var steps = tables.Drop_FakeDrop;
        var step = steps.GetBeanById(tables.Stage_Level_stagechapter.GetBeanByChapter(stage)?.EquipDropID ?? -1);
        while (step is not null)
        {
            finds.UnionWith(ItemsOf(step.DropID, ignoredChance));
            var isLast = step.JumpDrop == step.ID;
            step = isLast ? null : steps.GetBeanById(step.JumpDrop);
        }

        return finds;
    }

    private IEnumerable<TableFault> ChestFaults(Box_SilverBoxModel chests, int journey) =>
        Each(chests, $"DropRewardShow{journey}", chest =>
        {
            var listed = chest.DropRewardShowDict[journey];
            var promised = ItemsInJourney(chest.PurpleDrop, journey).ToList();
            var missing = promised.Find(item => !listed.Contains(item));
            if (missing > 0)
                return $"Item {missing} is promised, and not listed.";
            HashSet<int> finds = [.. promised, .. ItemsInJourney(chest.SingleDrop, journey), .. ItemsOf(chest.GiftDrop)];
            return UnfoundItemFault(listed, [finds]);
        });

    /// <summary>The items of a drop in a journey. There may be a row for it: that of drop 501 in journey 3 is 5013.</summary>
    private IEnumerable<int> ItemsInJourney(int drop, int journey)
    {
        var journeyDrop = tables.Drop_Drop.GetBeanById(drop * 10 + journey);
        return ItemsOf(journeyDrop?.DropID ?? drop);
    }

    /// <summary>The items that a drop can bring.</summary>
    private IEnumerable<int> ItemsOf(int drop, int ignoredChance = 0)
    {
        if (tables.Drop_Drop.GetBeanById(drop) is not { } row)
            return [];
        var drawn = row.Groups.Where(group => group.RandomPercent > ignoredChance).SelectMany(static group => group.list);
        return row.All.Concat(drawn).Select(static entry => entry.Reward(1))
            .Where(static reward => reward.type == 0).Select(static reward => reward.id);
    }
}
