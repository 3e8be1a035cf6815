using Screens.Shared;

namespace Screens.Quests;

/// <summary>The quests of the day, bounties, passes and events count the same deeds: who claims in one of the lists is paid in all.</summary>
public static class FinishedTasks
{
    private static IEnumerable<QuestSource> Events =>
    [
        QuestSource.Kites, QuestSource.Drums, QuestSource.BlossomErrands,
        .. Save.Badges.SeasonNow is { } season ? [season.Quests] : Array.Empty<QuestSource>(),
    ];

    public static void ClaimAll()
    {
        Claims.TakeAll(static () => QuestRow.FinishedOf(GoalLists.GetQuestInfoList()), QuestRow.Submit);
        if (Save.Village.Has(Building.Workshop))
            Claims.TakeAll(static () => QuestRow.FinishedOf(Bounties.AllQuests), QuestRow.Submit);
        foreach (var source in Events)
            Claims.TakeAll(() => Save.Events.HasQuestReward(source) ? Save.Events.FinishedQuests(source) : [],
                task => source.Claim(Save.base_lg, task.ID), static task => task.RewardList.Rewards());
        if (Save.IsCarnivalOpen(GameEvent.Trail))
            ShiLianPassportItem.ClaimTasks(PassKind.Trail);
        if (Save.Badges.HasHighTrail())
            ShiLianPassportItem.ClaimTasks(PassKind.HighTrail);
    }
}
