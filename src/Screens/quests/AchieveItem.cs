using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Quests;

/// <summary>An achievement, as one step of a series of achievements.</summary>
public sealed partial class AchieveItem : GoalRow
{
    private const int Complete = (int)ACHIEVE_STATE.AS_COMPLETE, Taken = (int)ACHIEVE_STATE.AS_SUBMIT;

    [View] private Image FuDaiBgImg = null!, FuDaiImg = null!;
    [View] private ButtonCtrl FuDaiBtn = null!;
    [View] private Label FuDaiNum = null!;

    /// <param name="showContents">Called when the player taps a gift that holds several rewards.</param>
    public void InitAchiveData(AchieveInfo achievement, Action<IReadOnlyList<LocalSave.RewardData>, Transform> showContents)
    {
        if (Tables.Achieve.GetBeanById(achievement.AchieveID) is not { } row)
            return;
        var rewards = row.AwardSet.Rewards();
        var button = achievement.State switch { Complete => "领取", Taken => "已完成", _ => "未完成" };
        Show($"{Text($"成就名称_{achievement.AchieveID}")}\n<size=20>{Text($"成就要求_{row.Group}")}</size>",
            button, isOn: achievement.State == Complete);
        if (row.CompleteSet is [.., var goal])
            ShowProgress(goal.GetArg(0, defaultValue: 0), achievement.AchieveFlag[goal.KeyInt]);
        var single = rewards is [var onlyReward] ? onlyReward : null;
        FuDaiBgImg.Enabled = single?.TryShowIcon(FuDaiBgImg, FuDaiImg) == true;
        if (!FuDaiBgImg.Enabled)
            SpriteManager.GetUICommon("AchievementUI08", FuDaiImg);
        FuDaiNum.Text = single?.count.ToString() ?? "";
        FuDaiBtn.onClick = () =>
        {
            if (single is null)
                showContents(rewards, FuDaiBtn.Transform);
            else
                single.Explain();
        };
    }

    public static void ClaimAll() => Claims.TakeAll(
        static () => GoalLists.GetAchieveIfoList().Where(static goal => goal.State == Complete).Select(static goal => goal.AchieveID),
        Save.achieve_lg.SubmitAchieve_OnRequest);

    protected override void Press() => ClaimAll();
}

public sealed class AchieveItemInfinity : InfinityBase<AchieveItem>;
