using ClientLogic.Data;

namespace Screens.Quests;

/// <summary>One quest of a bounty board, with its own reward.</summary>
public sealed partial class XuanShangTaskItem() : QuestRow(WindowID.WindowID_XuanShangUI)
{
    [View] private ButtonCtrl RewardBtn = null!;
    [View] private Image RewardBg = null!, RewardIcon = null!;
    [View] private Label RewardNum = null!;
    [View] private RedNodeCtrl GotoBtnRed = null!;

    public void Init(DBQuest quest)
    {
        if (!TryShow(quest))
            return;
        GotoBtnRed.ShowWarning(quest.Status == (byte)QUEST_STATUS.QS_COMPLETE);
        var reward = Row.Reward.Rewards().FirstOrDefault();
        RewardBtn.SceneObject.SetActive(reward?.TryShowIcon(RewardBg, RewardIcon) == true);
        RewardNum.Text = reward?.count.ToString() ?? "";
        RewardBtn.onClick = () => reward?.Explain();
    }

    protected override void HandIn()
    {
        SoundManager.Instance?.PlayUI(Sounds.ClaimQuest);
        base.HandIn();
    }
}
