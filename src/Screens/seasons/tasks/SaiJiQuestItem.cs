using Screens.Home;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A task of a season.</summary>
public class SaiJiQuestItem : TaskRow
{
    /// <summary>Where the points of a claimed task fly to; null where its page does not count them.</summary>
    public Transform? PointTarget { get; set; }

    protected override bool IsOver => Array.Exists(SeasonEdition.All, season => season.IsInTruce && season.Quests == Source);

    protected override bool ShowsGoTo(GoTo link) => link.IsReachable;

    /// <summary>Lets the points fly, which are the last of the rewards.</summary>
    protected override void OnClaimed()
    {
        if (PointTarget is not null && Quest.HotSpotCount > 0)
            CurrencyFlyCtrl.PlayGet(CurrencyType.SaiJiPoint, Quest.HotSpotCount, isReward: false, LastRewardPosition, PointTarget.Position);
    }
}

public sealed class SaiJiQuest2Item : SaiJiQuestItem;

public class SaiJiQuestInfinity : InfinityBase<SaiJiQuestItem>;

public sealed class SaiJiQuest2Infinity : SaiJiQuestInfinity;
