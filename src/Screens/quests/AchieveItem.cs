/*
 * Draws one achievement as a row with its title, progress, reward and claim button. InitAchiveData
 * fills the row and keeps the achievement and its rewards, which Press later uses to claim them. A
 * single reward is shown as itself and explained on a tap, while several are hidden behind a gift
 * picture and listed through the callback.
 */
using ClientLogic.Data;

namespace Screens.Quests;

/// <summary>An achievement, as one step of a series of achievements.</summary>
public sealed partial class AchieveItem : GoalRow
{
    private const int Complete = (int)ACHIEVE_STATE.AS_COMPLETE, Taken = (int)ACHIEVE_STATE.AS_SUBMIT;

    [View] private Image FuDaiBgImg = null!, FuDaiImg = null!;
    [View] private ButtonCtrl FuDaiBtn = null!;
    [View] private Label FuDaiNum = null!;

    private AchieveInfo achieveInfo = new();
    private List<LocalSave.RewardData> rewards = [];

    /// <param name="showContents">Called when the player taps a gift that holds several rewards.</param>
    public void InitAchiveData(AchieveInfo achievement, Action<IReadOnlyList<LocalSave.RewardData>, Transform> showContents)
    {
        if (Tables.Achieve.GetBeanById(achievement.AchieveID) is not { } row)
            return;
        achieveInfo = achievement;
        rewards = row.AwardSet.Rewards();
        // Only a complete achievement has a working button; one already claimed, or not yet
        // reached, just shows its state.
        var button = achievement.State switch { Complete => "领取", Taken => "已完成", _ => "未完成" };
        Show($"{Text($"成就名称_{achievement.AchieveID}")}\n<size=20>{Text($"成就要求_{row.Group}")}</size>",
            button, isOn: achievement.State == Complete);
        // The last condition counts: its first argument is the goal, and its key is the index of
        // the player's progress. With key 2, argument 50 and AchieveFlag[2] at 30, the call is
        // ShowProgress(50, 30).
        if (row.CompleteSet is [.., var goal])
            ShowProgress(goal.GetArg(0, defaultValue: 0), achievement.AchieveFlag[goal.KeyInt]);
        var single = rewards is [var onlyReward] ? onlyReward : null;
        // The background also records whether a single reward could show its icon; if not, the
        // gift picture takes its place.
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

    /// <summary>Claims the rewards. Currencies fly to the purse once the server has answered.</summary>
    protected override void Press()
    {
        // The purse is told what to expect, and from where it flies, before the request goes out,
        // so that it is ready when the answer comes.
        Save.Purse.AwaitRewards(rewards, FuDaiBtn.Transform.Position);
        Save.achieve_lg.SubmitAchieve_OnRequest(achieveInfo.AchieveID);
    }
}

public sealed class AchieveItemInfinity : InfinityBase<AchieveItem>;
