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

    private static readonly int[] defences = [8, 9]; // modes

    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.DropRewardShow,
            "Reward1", list => Missing((list.Reward1 ?? []).Where(static find => find.KeyInt == 0).Select(static find => find.IntValue),
                FindsIn(list))),
        .. Enumerable.Range(0, Journeys)
            .SelectMany(journey => (TableFault[])[.. Chest(tables.Box_SilverBox, journey), .. Chest(tables.Box_SilverNormalBox, journey)]),
    ];

    private static string? Missing(IEnumerable<int> listed, IEnumerable<HashSet<int>> finds) =>
        listed.FirstOrDefault(item => !finds.All(found => found.Contains(item))) is > 0 and var wrong
            ? $"Item {wrong} is listed, and cannot be found there."
            : null;

    /// <summary>Both defences share their lists.</summary>
    private IEnumerable<HashSet<int>> FindsIn(DropRewardShow list) => list.ShowType switch
    {
        Hunts => [[.. In(HuntersFinds)]],
        Defence => defences.Select(mode => FindsOf(tables.CarnivalWeeks.GetConf(mode, list.WeekID)?.BeginStageIndex ?? -1)),
        _ => [FindsOf(list.StageID)],
    };

    /// <summary>The equipment of a stage gets better with all that the player has found.</summary>
    private HashSet<int> FindsOf(int stage)
    {
        var finds = new HashSet<int>();
        var steps = tables.Drop_FakeDrop;
        for (var step = steps.GetBeanById(tables.Stage_Level_stagechapter.GetBeanByChapter(stage)?.EquipDropID
            ?? -1); step is not null; step = step.JumpDrop == step.ID ? null : steps.GetBeanById(step.JumpDrop))
            finds.UnionWith(In(step.DropID));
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

    private IEnumerable<int> In(int drop) => tables.Drop_Drop.GetBeanById(drop) is { } found
        ? found.All.Concat(found.Groups.SelectMany(static group => group.list)).Select(static entry => entry.Reward(1))
            .Where(static reward => reward.type == 0).Select(static reward => reward.id) : [];
}
