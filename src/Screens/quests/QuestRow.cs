using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Quests;

/// <summary>A quest of the village. Its button leads to where the quest is done, and later hands it in.</summary>
public abstract class QuestRow(WindowID hostWindow) : GoalRow
{
    protected DBQuest Info { get; private set; } = new();

    protected Quest Row { get; private set; } = new();

    /// <summary>Shows a quest. Returns false if the table has no row for it.</summary>
    public bool TryShow(DBQuest quest)
    {
        if (Tables.Quest.GetBeanById(quest.QuestID) is not { } row)
            return false;
        Info = quest;
        Row = row;
        var hasLink = new GoTo(row).Exists; // other quests of the list have no window to be done in
        var isDone = quest.Status is (byte)QUEST_STATUS.QS_COMPLETE or (byte)QUEST_STATUS.QS_SUBMITTED;
        var isWaiting = quest.Status == (byte)QUEST_STATUS.QS_COMPLETE;
        var isRunning = quest.Status == (byte)QUEST_STATUS.QS_ACCEPTED;
        var button = quest.Status switch
        {
            (byte)QUEST_STATUS.QS_COMPLETE => "领取",
            (byte)QUEST_STATUS.QS_SUBMITTED => "已完成",
            (byte)QUEST_STATUS.QS_CANNOT_ACCEPT => "未接取",
            _ => hasLink ? "前往" : "未完成",
        };
        Show(Text($"任务名称_{quest.QuestID}"), button, isOn: isWaiting || hasLink && isRunning, isLink: hasLink && !isDone);
        if (row.SubmitCheck is [.., var goal])
        {
            var target = goal.GetArg(1, defaultValue: 0);
            ShowProgress(target, isDone ? target : quest.Flag[goal.GetArg(0, defaultValue: 0)]);
        }

        return true;
    }

    protected virtual void HandIn() => Save.quest_lg.SubmitQuest_OnRequest(Info.QuestID, uint.MaxValue);

    protected override void Press()
    {
        var link = new GoTo(Row);
        if (Info.Status == (byte)QUEST_STATUS.QS_COMPLETE)
            HandIn();
        else if (link.IsOpen)
            link.Follow(hostWindow);
        else
            TipsUIManager.Instance.Show(Text("%s1暂未开启", Text($"Tribe_{Row.BuildType}")));
    }
}
