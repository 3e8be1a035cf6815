using ClientLogic.Common.ConfigBase;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The loot of an eve: the higher the player's tally, the more he gets. He can claim it before the season begins.</summary>
public sealed partial class SaiJiQinXiRewardCode : SeasonPage
{
    [View] private SaiJiQianXiRewardInfinity mInfinity = null!;
    [View] private SceneObject mCopyItem = null!;
    [View] private Label ZhanJiNumText = null!;

    protected override EventPage PageInfo =>
        new(Edition.Eve, "战利品", ClaimsEvent: Edition.EveLoot) { RunningText = "前夕剩余时间：%s1", ClaimingText = "领奖剩余时间：%s1" };

    protected override void Fill(bool isOpening)
    {
        var boxes = ScoreBoxes.Of(Edition.LootBoxType)!;
        ZhanJiNumText.Text = Text("战绩：%s1", Save.Events.PointsOf(boxes));
        var steps = (Tables.FestivalScore.GetBeanById(boxes.Type)?.ScoreRewardList ?? [])
            .DistinctBy(static step => step.KeyInt)
            .OrderBy(step => boxes.IsTaken(Save.RunData, step.KeyInt))
            .ThenBy(static step => step.KeyInt);
        mInfinity.Show(mCopyItem, [.. steps], (row, step) => row.Init(boxes, step), isOpening);
    }
}

/// <summary>One step of the tally, with its rewards.</summary>
public sealed partial class SaiJiQianXiRewardItem : Component
{
    [View] private Label NeedNumText = null!, DescText = null!, CalimBtnText = null!;
    [View] private ButtonCtrl CalimBtn = null!;
    [View] private RedNodeCtrl CalimBtnRed = null!;
    [View] private SceneObject RewardTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private RewardCells cells = null!;

    public void Init(ScoreBoxes boxes, DBCKeyValue step)
    {
        var isTaken = boxes.IsTaken(Save.RunData, step.KeyInt);
        var canTake = Save.Events.CanTake(boxes, step);
        NeedNumText.Text = step.IntValue.ToString();
        DescText.Text = Text("战绩达到：%s1", step.IntValue);
        CalimBtnText.Text = Text(isTaken ? "已领取" : "领取");
        CalimBtn.SetEnable(canTake);
        CalimBtnRed.ShowWarning(canTake);
        CalimBtn.onClick = () =>
        {
            if (Save.Events.CanTake(boxes, step))
                Save.base_lg.FestivalLottery_BoxExchange(boxes.Type, step.KeyInt);
        };
        cells.Show((Tables.FestivalScore.GetBeanById(boxes.Type)?.OtherReward).EntriesAt(step.KeyInt).Rewards(), areTaken: isTaken);
    }

    protected override void Awake() => cells = new(RewardTran, RewardCopyItem);
}

public sealed class SaiJiQianXiRewardInfinity : InfinityBase<SaiJiQianXiRewardItem>;
