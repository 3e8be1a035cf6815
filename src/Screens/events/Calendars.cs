using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.Logic;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Events;

/// <summary>A calendar that the player signs once a day, one day after the other.</summary>
/// <param name="Signed">A bit for each day, and the number of the day on which he signed last.</param>
/// <param name="Rewards">What a day gives.</param>
/// <param name="Sign">Signs the day that is due.</param>
public sealed record SignCalendar(Func<PlayerDBSignData, (CustomBitArray Days, int Next, uint Last)> Signed,
    Func<Sign, DBCKeyValue[]?> Rewards, Action<BaseLogic> Sign);

/// <summary>The mornings of a calendar, with a button for today's.</summary>
public abstract partial class CalendarTab(SignCalendar calendar, EventPage page) : SignTab
{
    [View] private ButtonCtrl SignBtn = null!;
    [View] private Label SignBtnText = null!, SignTimeText = null!;

    private readonly Countdown untilNext = new();

    protected override EventPage About => page;

    protected override IReadOnlyList<int> Days =>
        [.. Tables.Sign.GetAllBeans().Where(day => calendar.Rewards(day) is [_, ..]).Select(static day => day.ID)];

    protected override int StateOf(int day)
    {
        var (days, next, last) = calendar.Signed(Save.base_lg.GetPlayerDBSignData());
        return days[day - 1] ? QuestSource.Taken : next + 1 == day && last < TimeAPI.GetDaily(0) ? QuestSource.Done : QuestSource.Running;
    }

    protected override IReadOnlyList<LocalSave.RewardData> RewardsOf(int day) =>
        (Tables.Sign.GetBeanById(day) is { } row ? calendar.Rewards(row) : null).Rewards();

    protected override void Ask(int day) => calendar.Sign(Save.base_lg);

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        var days = Days;
        var due = days.FirstOrDefault(day => StateOf(day) == QuestSource.Done);
        SignBtnText.Text = Text(due > 0 ? "签到" : "今日已签到");
        SignBtn.SetEnable(due > 0);
        SignBtn.onClick = () => Claim(due);
        untilNext.Stop();
        SignTimeText.Text = "";
        if (due == 0 && days.Any(day => StateOf(day) == QuestSource.Running))
            untilNext.Start(TimeAPI.UntilMidnight(), left => SignTimeText.Text = Text("距离下次签到：%s1", Amounts.TimeLeft(left, true)), Refresh);
    }

    protected override void OnClose()
    {
        base.OnClose();
        untilNext.Stop();
    }
}

public sealed class KaiFuSignCode() : CalendarTab(
    new(static signs => (signs.SevenSignList, signs.GetNextSevenThiry(), signs.SevenResetTime),
        static day => day.SignReward, static logic => logic.OpenServerSign_Request()),
    new(GameEvent.FirstMornings, "开服签到活动", "开服签到活动广告语", "开服签到活动规则", Effect: 10008496));

public sealed class ZhouNianSignCode() : CalendarTab(
    new(static signs => (signs.LaceWeddingSignList, signs.GetLaceWeddingThiry(), signs.LaceWeddingResetTime),
        static day => day.SignReward2, static logic => logic.LaceWedding_Sign()),
    new(GameEvent.Birthday, "", "周年签到活动广告语", "周年签到活动规则"))
{
    protected override string BigGift => "周年签到大礼包";
}
