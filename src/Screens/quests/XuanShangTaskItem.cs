using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Quests;

/// <summary>One quest of a bounty board, with its own rewards.</summary>
public sealed partial class XuanShangTaskItem() : QuestRow(WindowID.WindowID_XuanShangUI)
{
    [View] private SceneObject RewardTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private RedNodeCtrl GotoBtnRed = null!;

    private RewardCells rewards = null!;

    public void Init(DBQuest quest)
    {
        if (!TryShow(quest))
            return;
        GotoBtnRed.ShowWarning(quest.Status == (byte)QUEST_STATUS.QS_COMPLETE);
        rewards.Show(Row.Reward.Rewards());
    }

    protected override void Awake()
    {
        base.Awake();
        rewards = new(RewardTran, RewardCopyItem);
    }

    protected override void HandIn()
    {
        SoundManager.Instance?.PlayUI(Sounds.ClaimQuest);
        base.HandIn();
    }
}
