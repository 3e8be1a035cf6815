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
    // a later journey can have a drop of its own: its number with that of the journey behind it
    private const int Journeys = 5, JourneyDigit = 10;
    private const int Surprise = 200; // what is found no more often, of 10,000, need not be listed

    private static readonly int[] defences = [8, 9]; // modes

    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.DropRewardShow, "Reward1", list => Missing(ListedIn(list), FindsIn(list)) ?? Unlisted(list)),
        .. Enumerable.Range(0, Journeys)
            .SelectMany(journey => (TableFault[])[.. Chest(tables.Box_SilverBox, journey), .. Chest(tables.Box_SilverNormalBox, journey)]),
    ];

    private static string? Missing(IEnumerable<int> listed, IEnumerable<HashSet<int>> finds) =>
        listed.FirstOrDefault(item => !finds.All(found => found.Contains(item))) is > 0 and var wrong
            ? $"Item {wrong} is listed, and cannot be found there."
            : null;

    private static IEnumerable<int> ListedIn(DropRewardShow list) =>
        (list.Reward1 ?? []).Where(static find => find.KeyInt == 0).Select(static find => find.IntValue);

    /// <summary>The finds of a stage stand in several lists. The first one answers for all.</summary>
    private string? Unlisted(DropRewardShow first)
    {
        if (first.Type != 0)
            return null;
        var listed = tables.DropRewardShow.GetAllBeans()
            .Where(list => (list.ShowType, list.WeekID, list.StageID) == (first.ShowType, first.WeekID, first.StageID))
            .SelectMany(ListedIn).ToHashSet();
        return FindsIn(first, Surprise).SelectMany(static finds => finds).FirstOrDefault(item => !listed.Contains(item)) is > 0 and var left
            ? $"Item {left} is found there, and not listed."
            : null;
    }

    /// <summary>Both defences share their lists.</summary>
    /// <param name="rarest">Finds that come no more often than this, of 10,000, are left out.</param>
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
        for (var step = steps.GetBeanById(tables.Stage_Level_stagechapter.GetBeanByChapter(stage)?.EquipDropID
            ?? -1); step is not null; step = step.JumpDrop == step.ID ? null : steps.GetBeanById(step.JumpDrop))
            finds.UnionWith(In(step.DropID, rarest));
        return finds;
    }

    private IEnumerable<TableFault> Chest(Box_SilverBoxModel chests, int journey) => Each(chests, $"DropRewardShow{journey}", chest =>
    {
        var listed = chest.DropRewardShowDict[journey];
        var promised = InJourney(chest.PurpleDrop, journey).ToList();
        return promised.Find(item => !listed.Contains(item)) is > 0 and var missing ? $"Item {missing} is promised, and not listed."
            : Missing(listed, [[.. promised, .. InJourney(chest.SingleDrop, journey), .. In(chest.GiftDrop)]]);
    });

    private IEnumerable<int> InJourney(int drop, int journey) =>
        In(tables.Drop_Drop.GetBeanById(drop * JourneyDigit + journey) is { } later ? later.DropID : drop);

    private IEnumerable<int> In(int drop, int rarest = 0) => tables.Drop_Drop.GetBeanById(drop) is { } found
        ? found.All.Concat(found.Groups.Where(group => group.RandomPercent > rarest).SelectMany(static group => group.list)).Select(static entry => entry.Reward(1))
            .Where(static reward => reward.type == 0).Select(static reward => reward.id) : [];
}
