using ClientLogic.Data;

namespace Screens.Quests;

/// <summary>The quests and achievements of the player: first those that can be claimed, last those that are done.</summary>
public static class GoalLists
{
    private const int Complete = (int)ACHIEVE_STATE.AS_COMPLETE, Taken = (int)ACHIEVE_STATE.AS_SUBMIT;
    private const int BountyType = 10; // a type of quests

    /// <summary>The day's quests, with those that were handed in.</summary>
    public static List<DBQuest> GetQuestInfoList()
    {
        var box = Save.quest_lg.GetQuestBox();
        var runningQuests = new List<DBQuest>();
        var doneQuests = new List<DBQuest>();
        foreach (var quest in box.DoingQuest.AsSpan())
            if (quest.IsValid() && Save.Badges.CanDoQuest(quest.QuestID))
                runningQuests.Add(quest);
        foreach (var times in box.TimesQuest.AsSpan())
        {
            var row = Tables.Quest.GetBeanById(times.QuestID);
            if (row is null || row.Type == BountyType || times.DayTimes < row.DayTotalTimes)
                continue;
            if (!runningQuests.Exists(quest => quest.QuestID == row.ID))
                doneQuests.Add(new() { Status = (byte)QUEST_STATUS.QS_SUBMITTED, QuestID = (ushort)row.ID });
        }

        return
        [
            .. runningQuests.OrderBy(Rank).ThenBy(Sort).ThenBy(static quest => quest.QuestID),
            .. doneQuests.OrderBy(Sort).ThenBy(static quest => quest.QuestID),
        ];

        static int Rank(DBQuest quest) =>
            quest.Status switch { (byte)QUEST_STATUS.QS_COMPLETE => 0, (byte)QUEST_STATUS.QS_SUBMITTED => 2, _ => 1 };

        static int Sort(DBQuest quest) => Tables.Quest.GetBeanById(quest.QuestID)?.Sort ?? 0;
    }

    /// <summary>The achievements to list: from each series the step on which the player works, or the last one if all are done.</summary>
    public static List<AchieveInfo> GetAchieveIfoList()
    {
        var goals = new List<(AchieveInfo Info, Achieve Row)>();
        foreach (var achievement in Save.achieve_lg.GetAchieveBox().AchieveList.AsSpan())
            if (Tables.Achieve.GetBeanById(achievement.AchieveID) is { } row)
                goals.Add((achievement, row));
        var unfinishedGroups = goals.Where(static goal => goal.Info.State != Taken).Select(static goal => goal.Row.Group).ToHashSet();
        return
        [
            .. goals.Where(IsShown)
                .OrderBy(static goal => goal.Info.State switch { Complete => 0, Taken => 2, _ => 1 })
                .ThenBy(static goal => goal.Row.Sequence)
                .ThenBy(static goal => goal.Info.AchieveID)
                .Select(static goal => goal.Info),
        ];

        bool IsShown((AchieveInfo Info, Achieve Row) goal)
        {
            var isLast = goal.Row.NextAchieveID < 0 && !unfinishedGroups.Contains(goal.Row.Group);
            return goal.Info.State != Taken || goal.Row.Group < 0 || isLast;
        }
    }
}
