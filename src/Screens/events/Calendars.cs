/*
 * Shows a sign-in calendar and lets the player claim the gift of the one day that is due.
 * CalendarTab works out each day's state from SignRecord and fills the button and the countdown;
 * the subclasses supply the record, the column of gifts in the shared Sign table and the request
 * to the server. Days without gifts in that column are left out, so the two calendars can differ
 * in length.
 */
using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Events;

/// <summary>A calendar with a gift for each day on which the player signs in, and a button that signs for today.</summary>
public abstract partial class CalendarTab(EventPage page) : SignTab
{
    [View] private ButtonCtrl SignBtn = null!;
    [View] private Label SignBtnText = null!, SignTimeText = null!;

    private readonly Countdown nextDayCountdown = new();

    protected override EventPage PageInfo => page;

    /// <summary>A bit for each signed day, the number of signed days, and the day on which the player has signed last.</summary>
    protected abstract (CustomBitArray Days, int Count, uint Last) SignRecord { get; }

    protected override IReadOnlyList<int> Days =>
        [.. Tables.Sign.GetAllBeans().Where(day => GiftsOf(day) is [_, ..]).Select(static day => day.ID)];

    protected static PlayerDBSignData SignData => Save.base_lg.GetPlayerDBSignData();

    protected abstract DBCKeyValue[]? GiftsOf(Sign day);

    /// <summary>
    /// Days count from 1 and bits from 0. With three days signed and the last before today, days 1
    /// to 3 are Taken, day 4 is Done (claimable) and day 5 is Running. After signing today the
    /// count is 4, and day 5 stays Running until tomorrow.
    /// </summary>
    protected override int StateOf(int day)
    {
        var (days, count, last) = SignRecord;
        if (days[day - 1])
            return QuestSource.Taken;
        var hasSignedToday = last >= TimeAPI.GetDaily(offset: 0);
        return day == count + 1 && !hasSignedToday ? QuestSource.Done : QuestSource.Running;
    }

    protected override IReadOnlyList<LocalSave.RewardData> RewardsOf(int day) =>
        (Tables.Sign.GetBeanById(day) is { } row ? GiftsOf(row) : null).Rewards();

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        var days = Days;
        // FirstOrDefault gives 0 when no day is due, which works as "none" because day numbers
        // start at 1.
        var dueDay = days.FirstOrDefault(day => StateOf(day) == QuestSource.Done);
        SignBtnText.Text = Text(dueDay > 0 ? "签到" : "今日已签到");
        SignBtn.SetEnable(dueDay > 0);
        SignBtn.onClick = () => Claim(dueDay);
        // Stopped before each refill, so an earlier countdown can't write over the cleared text.
        // It restarts only if nothing is due and days remain, and Refresh then makes the next day
        // claimable.
        nextDayCountdown.Stop();
        SignTimeText.Text = "";
        if (dueDay == 0 && days.Any(day => StateOf(day) == QuestSource.Running))
            nextDayCountdown.Start(TimeAPI.SecondsUntilMidnight(),
                secondsLeft => SignTimeText.Text = Text("距离下次签到：%s1", Amounts.TimeLeft(secondsLeft, isShort: true)), Refresh);
    }

    protected override void OnClose()
    {
        base.OnClose();
        nextDayCountdown.Stop();
    }
}

/// <summary>The calendar for the first days of a new server.</summary>
public sealed class KaiFuSignCode()
    : CalendarTab(new(GameEvent.FirstMornings, "开服签到活动", "开服签到活动广告语", "开服签到活动规则", Effect: 10008496))
{
    protected override (CustomBitArray Days, int Count, uint Last) SignRecord =>
        (SignData.SevenSignList, SignData.GetNextSevenThiry(), SignData.SevenResetTime);

    protected override DBCKeyValue[]? GiftsOf(Sign day) => day.SignReward;

    /// <summary>
    /// The request carries no day, so the parameter goes unused.
    /// </summary>
    protected override void RequestGift(int day) => Save.base_lg.OpenServerSign_Request();
}

/// <summary>The calendar for the game's birthday.</summary>
public sealed class ZhouNianSignCode()
    : CalendarTab(new(GameEvent.Birthday, Title: "", "周年签到活动广告语", "周年签到活动规则"))
{
    protected override string BigGiftText => "周年签到大礼包";

    protected override (CustomBitArray Days, int Count, uint Last) SignRecord =>
        (SignData.LaceWeddingSignList, SignData.GetLaceWeddingThiry(), SignData.LaceWeddingResetTime);

    protected override DBCKeyValue[]? GiftsOf(Sign day) => day.SignReward2;

    protected override void RequestGift(int day) => Save.base_lg.LaceWedding_Sign();
}
