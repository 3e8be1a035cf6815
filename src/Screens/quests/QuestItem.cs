using System.Numerics;
using ClientLogic.Data;
using Screens.Home;
using Screens.Shared;

namespace Screens.Quests;

/// <summary>A quest of the day. Its points fly to those of the day when it is handed in; until then its button leads to where it is done.</summary>
public sealed partial class QuestItem : GoalRow
{
    private const string Points = "[奖任务经验]";
    private const int PointsCurrency = 17;

    [View] private ButtonCtrl RewardBtn = null!;
    [View] private Image RewardIcon = null!;
    [View] private Label RewardNum = null!;

    private DBQuest mQuestInfo = new();
    private Quest row = new();
    private Transform? mExpEndTran;

    private int Exp => row.Reward?.FirstOrDefault(static entry => entry.StrValue == Points)?.GetArg(0, 0) ?? 0;

    /// <param name="end">Where the points of the day are shown.</param>
    public void InitQuestData(DBQuest quest, Transform end)
    {
        if (LocalModelManager.Instance.Quest.GetBeanById(quest.QuestID) is not { } found)
            return;
        (mQuestInfo, row, mExpEndTran) = (quest, found, end);
        var isDone = quest.Status is (byte)QUEST_STATUS.QS_COMPLETE or (byte)QUEST_STATUS.QS_SUBMITTED;
        Show(Text($"任务名称_{quest.QuestID}"), quest.Status switch
        {
            (byte)QUEST_STATUS.QS_COMPLETE => "领取",
            (byte)QUEST_STATUS.QS_SUBMITTED => "已完成",
            _ => "前往",
        }, isOn: quest.Status is (byte)QUEST_STATUS.QS_COMPLETE or (byte)QUEST_STATUS.QS_ACCEPTED, leads: !isDone);
        if (row.SubmitCheck is [.., var goal] && goal.GetArg(1, 0) is var target)
            ShowProgress(target, isDone ? target : quest.Flag[goal.GetArg(0, 0)]);
        RewardBtn.SceneObject.SetActive(Exp > 0);
        RewardNum.Text = Exp.ToString();
    }

    protected override void Awake()
    {
        base.Awake();
        RewardBtn.onClick = static () => LocalSave.Instance.ShowCurrencyInfo(PointsCurrency);
    }

    protected override void Press()
    {
        if (mQuestInfo.Status != (byte)QUEST_STATUS.QS_COMPLETE)
        {
            new GoTo(row).Follow(WindowID.WindowID_Achievement);
            return;
        }

        LocalSave.Instance.quest_lg.SubmitQuest_OnRequest(mQuestInfo.QuestID, uint.MaxValue);
        CurrencyFlyCtrl.PlayGet(CurrencyType.QuestExp, Exp, IsReward: false, RewardIcon.Transform.Position, mExpEndTran?.Position ?? Vector3.Zero);
    }
}

public sealed class QuestItemInfinity : InfinityBase<QuestItem>;
