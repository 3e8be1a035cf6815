using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A task of a season.</summary>
public class SaiJiQuestItem : TaskRow
{
    protected override bool IsOver => Array.Exists(SeasonEdition.All, season => season.IsInTruce && season.Quests == Source);

    protected override bool ShowsGoTo(GoTo link) => link.IsReachable;
}

public sealed class SaiJiQuest2Item : SaiJiQuestItem;

public class SaiJiQuestInfinity : InfinityBase<SaiJiQuestItem>;

public sealed class SaiJiQuest2Infinity : SaiJiQuestInfinity;
