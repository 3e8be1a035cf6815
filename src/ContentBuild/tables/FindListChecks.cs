using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>
/// What windows list as finds of a stage or a chest: all of it can be found there, and nothing that was promised is missing.
/// </summary>
internal sealed class FindListChecks(LocalModelManager tables)
{
    private const int Hunts = 2, Defence = 5; // kinds of lists
    private const int HuntersFinds = 9000; // a row of Drop_Drop

    // A later journey can have a drop of its own: its number with that of the journey behind it.
    private const int Journeys = 5, JourneyDigit = 10;

    /// <summary>What is found no more often, of 10,000, need not be listed.</summary>
    private const int Surprise = 200;

    private static readonly int[] defences = [8, 9]; // modes

    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.DropRewardShow, "Reward1", list => Missing(ItemsIn(list), FindsIn(list)) ?? Unlisted(list)),
        .. Enumerable.Range(0, Journeys)
            .SelectMany(journey => (TableFault[])[.. Chest(tables.Box_SilverBox, journey), .. Chest(tables.Box_SilverNormalBox, journey)]),
    ];

    private static IEnumerable<int> ItemsIn(DropRewardShow list) =>
        (list.Reward1 ?? []).Where(static find => find.KeyInt == 0).Select(static find => find.IntValue);

    private static string? Missing(IEnumerable<int> listed, IEnumerable<HashSet<int>> finds)
    {
        var wrong = listed.FirstOrDefault(item => !finds.All(found => found.Contains(item)));
        return wrong > 0 ? $"Item {wrong} is listed, and cannot be found there." : null;
    }

    /// <summary>The finds of a stage stand in several lists. The first one answers for all.</summary>
    private string? Unlisted(DropRewardShow first)
    {
        if (first.Type != 0)
            return null;
        var lists = tables.DropRewardShow.GetAllBeans()
            .Where(list => (list.ShowType, list.WeekID, list.StageID) == (first.ShowType, first.WeekID, first.StageID));
        var listed = lists.SelectMany(ItemsIn).ToHashSet();
        var left = FindsIn(first, Surprise).SelectMany(static finds => finds).FirstOrDefault(item => !listed.Contains(item));
        return left > 0 ? $"Item {left} is found there, and not listed." : null;
    }

    /// <summary>The finds that a list tells of. Both defences share their lists.</summary>
    /// <param name="rarest">Finds that come no more often, of 10,000, are left out.</param>
    private IEnumerable<HashSet<int>> FindsIn(DropRewardShow list, int rarest = 0) => list.ShowType switch
    {
        Hunts => [[.. In(HuntersFinds, rarest)]],
        Defence => defences.Select(mode => FindsOf(tables.CarnivalWeeks.GetConf(mode, list.WeekID)?.BeginStageIndex ?? -1, rarest)),
        _ => [FindsOf(list.StageID, rarest)],
    };

    /// <summary>The equipment of a stage gets better with all that the player has found.</summary>
    private HashSet<int> FindsOf(int stage, int rarest)
    {
        var finds = new HashSet<int>();
        var steps = tables.Drop_FakeDrop;
        var step = steps.GetBeanById(tables.Stage_Level_stagechapter.GetBeanByChapter(stage)?.EquipDropID ?? -1);
        while (step is not null)
        {
            finds.UnionWith(In(step.DropID, rarest));
            step = step.JumpDrop == step.ID ? null : steps.GetBeanById(step.JumpDrop);
        }

        return finds;
    }

    private IEnumerable<TableFault> Chest(Box_SilverBoxModel chests, int journey) => Each(chests, $"DropRewardShow{journey}", chest =>
    {
        var listed = chest.DropRewardShowDict[journey];
        var promised = InJourney(chest.PurpleDrop, journey).ToList();
        var missing = promised.Find(item => !listed.Contains(item));
        if (missing > 0)
            return $"Item {missing} is promised, and not listed.";
        return Missing(listed, [[.. promised, .. InJourney(chest.SingleDrop, journey), .. In(chest.GiftDrop)]]);
    });

    private IEnumerable<int> InJourney(int drop, int journey) =>
        In(tables.Drop_Drop.GetBeanById(drop * JourneyDigit + journey) is { } later ? later.DropID : drop);

    /// <summary>The items that a drop can bring.</summary>
    private IEnumerable<int> In(int drop, int rarest = 0)
    {
        if (tables.Drop_Drop.GetBeanById(drop) is not { } found)
            return [];
        var drawn = found.Groups.Where(group => group.RandomPercent > rarest).SelectMany(static group => group.list);
        return found.All.Concat(drawn).Select(static entry => entry.Reward(1))
            .Where(static reward => reward.type == 0).Select(static reward => reward.id);
    }
}
