/*
 * Walks one player through 64 days and claims a gift from each event in Prizes on its day, a
 * second time where the event returns. Prizes holds the claims and others the events left out;
 * together they must name each row of the calendar once, which the first test checks before it
 * plays. On each day that test turns the clock, counts the letters that came with the turn, and
 * then takes the day's prizes through refusal, payment and second refusal. Failures are gathered
 * and reported together at the end. The other two tests cover calendars that are signed daily and
 * the letters of the hero road.
 */
using Game.Save;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>
/// One account lives through all days of the calendar, twice, and plays every event: each
/// gift comes once a run and only when it is earned, and what was not taken by letter.
/// </summary>
public sealed class MonthTests : EventTest
{
    /// <summary>
    /// Many is a score or sum meant to lie beyond the steps that are claimed, so that more than one
    /// gift is reached. Done is the state that Finish writes into a quest. Month is the distance in
    /// days between the two runs of an event that returns.
    /// </summary>
    private const int Many = 100_000, Done = 1, Month = 28;
    /// <summary>
    /// Numbers the server answers with: NotDone when the gift is not yet earned, Taken when it was
    /// already given. The main test compares them in exactly this order.
    /// </summary>
    private const int NotDone = 1805, Taken = 2307;
    /// <summary>
    /// Each of these is the first argument of CMD_BUILD_LIST_OPTION and names the pass whose gift
    /// is asked for; the lane and the index of the gift follow it.
    /// </summary>
    private const int PassGift = 31, TrailGift = 52, ColourGift = 58, HighTrailGift = 77, OvenGift = 78;

    /// <summary>Events from which nothing is claimed here.</summary>
    private static readonly (string Reason, int[] Events)[] others =
    [
        ("open doors to what pays",
        [
            GameEvent.Blossoms, GameEvent.SeasonPlay, GameEvent.SeasonPlay2, GameEvent.Attack, GameEvent.Attack2,
            GameEvent.Baking, GameEvent.OpeningDays, GameEvent.OpeningDays2,
        ]),
        ("count for the gifts of another one", [GameEvent.KitePoints, GameEvent.DrumPoints]),
        ("tell what comes",
        [
            GameEvent.SeasonPreparation, GameEvent.SeasonPreparation2, GameEvent.DefenceEve, GameEvent.DefenceEve2, GameEvent.TorchNews,
        ]),
        ("sell packs", [GameEvent.Weekend, GameEvent.Weekend2, GameEvent.KitePacks, GameEvent.DrumPacks, GameEvent.BlossomPacks]),
        ("are signed day by day, as another test does", [GameEvent.FirstMornings, GameEvent.Birthday]),
        ("pays by letter only, as another test shows", [GameEvent.HeroRoad]),
    ];

    /// <summary>
    /// Each row gives the event, the day of its first run, how to earn it, and the command with its
    /// arguments. Day must lie inside the event's first run, because the test asks the calendar for
    /// the open days around it. Reach should earn more than the one gift that is claimed, so that
    /// something is left for the letter: Pay marks two days, Finish two quests. The oven row sets
    /// Baked to 100 and, by whole division by 40, Level to 2, so gift 1 can be claimed.
    /// </summary>
    internal static readonly Prize[] Prizes =
    [
        // all that was paid, and each day
        new(15, 6, static me => me.Vip.AccMoneyNew.AccMoneyNum = Many, CMD_GET_CHARGET_MONEY_NEW_TOTAL, 1),
        new(16, 8, static me => me.Vip.AccMoneyNew2.AccMoneyNum = Many, CMD_GET_CHARGET_MONEY_NEW_TOTAL2, 1) { IsForOneDay = true },
        new(6, 8, static me => me.Vip.AccMoney.AccMoneyNum = Many, CMD_GET_CHARGET_MONEY_TOTAL, 1),
        new(7, 24, static me => me.Vip.AccMoney.AccMoneyNum = Many, CMD_GET_CHARGET_MONEY_TOTAL, 1),
        new(8, 13, static me => me.Vip.AccMoney2.AccMoneyNum = Many, CMD_GET_CHARGET_MONEY_TOTAL2, 1),
        new(128, 27, static me => Pay(me.Vip.MoneyData2.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD2, 1),
        new(129, 15, static me => Pay(me.Vip.MoneyData3.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD3, 1),
        new(4, 5, static me => Pay(me.Vip.MoneyData.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD, 1),
        new(5, 21, static me => Pay(me.Vip.MoneyData.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD, 1),
        new(64, 12, static me => Pay(me.Vip.MoneyDataEnergy.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY, 1),
        new(65, 28, static me => Pay(me.Vip.MoneyDataEnergy.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY, 1),
        new(10, 9, static me => Pay(me.Vip.MoneyData4.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD4, 1),
        new(12, 22, static me => Pay(me.Vip.MoneyData5.AccFlag), CMD_ACC_MONEY_GET_DAY_REWARD5, 1),

        // quests
        new(41, 4, static me => Finish(me.Run.FestivalBox.QuestActivityBox, 57), CMD_QUEST_ACTIVITY_GET_REWARD, 57),
        new(40, 7, static me => Finish(me.Run.FestivalBox.QuestActivityBox, 1), CMD_QUEST_ACTIVITY_GET_REWARD, 1),
        new(46, 18, static me => Finish(me.Run.FestivalBox.QuestActivity2Box, 57), CMD_QUEST_ACTIVITY2_GET_REWARD, 57),
        new(45, 21, static me => Finish(me.Run.FestivalBox.QuestActivity2Box, 1), CMD_QUEST_ACTIVITY2_GET_REWARD, 1),
        // errands can be handed in until the festival itself is over
        new(20, 11, static me => Finish(me.Run.FestivalBox.HotSpotBox, 1), CMD_QUEST_FESTIVAL_GET_REWARD, 1) { HasRest = false },
        new(51, 25, static me => Finish(me.Run.FestivalBox2.HotSpotBox, 1), CMD_QUEST_FESTIVAL_GET_REWARD2, 1) { HasRest = false },
        new(31, 18, static me => Finish(me.Run.FestivalBox.SmallHotSpotBox, 101),
            CMD_QUEST_SMALL_FESTIVAL_GET_REWARD, 101) { IsReached = true },
        new(32, 18, static me => Finish(me.Run.FestivalBox.SmallHotSpotBox, 1), CMD_QUEST_SMALL_FESTIVAL_GET_REWARD, 1),
        new(13, 16, static me => Finish(me.Run.FestivalBox.ConsumeHotSpotBox, 1), CMD_QUEST_CONSUME_GET_REWARD, 1),

        // boxes by points
        new(19, 11, static me => me.Purse.SetAmount(Currency.FestivalPoints, 180), CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 2, 1),
        new(22, 11, static me => me.Run.FestivalBox.Lottery2Count = Many, CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 3, 1),
        new(24, 12, static me => me.Run.FestivalBox.FestivalGameTotalScore = Many, CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 4, 1),
        new(50, 25, static me => me.Purse.SetAmount(Currency.FestivalPoints, 180), CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 26, 1),
        new(53, 25, static me => me.Run.FestivalBox2.Lottery2Count = Many, CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 46, 1),
        new(55, 26, static me => me.Run.FestivalBox2.FestivalGameTotalScore = Many, CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 27, 1),
        new(34, 18, static me => me.Run.FestivalBox.SmallLottery2Count = Many, CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 6, 1),
        new(36, 8, static me => me.Run.FestivalBox.GambBox.TotalRollTimes = Many, CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 7, 1),
        new(17, 15, static me => me.Run.FishData.FishTimes = 1000, CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 28, 1),
        // the tasks of the eve have brought enough
        new(43, 6, static me => me.Purse.SetAmount(Currency.SeasonLoot, 1000), CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 49, 1) { IsReached = true },
        new(48, 20, static me => me.Purse.SetAmount(Currency.SeasonLoot, 1000),
            CMD_FESTIVAL_SCORE_BOX_EXCHANGE, 50, 1) { IsReached = true },

        // levels of passes
        new(3, 2, static me => me.Vip.Passport.Level = 5, CMD_BUILD_LIST_OPTION, PassGift, 1, 1),
        new(35, 4, static me => me.Run.FestivalBox.FestivalPassportHotSpotCount = Many, CMD_BUILD_LIST_OPTION, TrailGift, 0, 1),
        new(78, 18, static me => me.Run.PassportAndQuestHotSpotCount = 900, CMD_BUILD_LIST_OPTION, HighTrailGift, 0, 1),
        new(37, 20, static me => me.Vip.DyingPassport.Level = 5, CMD_BUILD_LIST_OPTION, ColourGift, 0, 1),
        new(79, 22, static me => me.Vip.PassportFineFood.Level = (me.Memory.Baked = 100) / 40, CMD_BUILD_LIST_OPTION, OvenGift, 0, 1),

        // places, once nobody can rise any more
        new(60, 8, static _ => { }, CMD_GIVE_RANK_REWARD, 12) { HasRest = false, IsReached = true },
        new(62, 16, static _ => { }, CMD_GIVE_RANK_REWARD, 13) { HasRest = false, IsReached = true },
        new(72, 16, static _ => { }, CMD_GIVE_RANK_REWARD, 20) { HasRest = false, IsReached = true },
        new(75, 30, static _ => { }, CMD_GIVE_RANK_REWARD, 21) { HasRest = false, IsReached = true },
    ];

    /// <summary>
    /// Each prize is refused before it is earned, paid once and then refused again; when its event
    /// ends, what was left must come by letter.
    /// </summary>
    [Fact]
    public void Every_event_pays_once_and_sends_the_rest()
    {
        var events = Game.Rules.EventCalendar.GetAllBeans();
        // Both lists are sorted and compared item by item, so a calendar row that stands neither
        // in Prizes nor in others fails here, and so does one that is named twice. A new event
        // therefore needs an entry before any day is played.
        Assert.Equal(events.Select(static row => row.ID).Order(),
            Prizes.Select(static prize => prize.Event).Concat(others.SelectMany(static other => other.Events)).Order());
        // An event with EveryDays above 0 gets a second entry 28 days later, for example day 2 and
        // day 30; the copy keeps command, arguments and flags. Other events are played once.
        var plays = Prizes.SelectMany(prize => events.Find(row => row.ID == prize.Event)!.EveryDays > 0
            ? new[] { prize, prize with { Day = prize.Day + Month } }
            : [prize]).ToList();
        // Problems are collected instead of asserted at once, so that one run names each event
        // that went wrong.
        var missing = new List<string>();
        // The latest Day in Prizes is 30. Were that event to return, it would be played on day 58,
        // which leaves six more days for letters to come.
        for (var day = 1; day <= Month + 36; day++)
        {
            // Has to be read before GoTo, since the letters come while the day turns. Without any
            // letter DefaultIfEmpty makes it 0. New letters are told by their higher number and
            // not by the size of the box, so one that disappears meanwhile cannot hide one that
            // arrives.
            var last = Game.Post.MailsOf(Me.Id).Select(static mail => mail.MailID).DefaultIfEmpty().Max();
            GoTo(day);
            // Counts the plays whose leftovers are due this morning. An event of one day is due on
            // the next: event 16, played on day 8, counts on day 9. For the others it is the day
            // in To, which is taken as the first one after the event. If the event is not open on
            // its Day there is no range to read, and the test stops with an exception.
            var ended = plays.Count(prize => prize.HasRest
                && day == (prize.IsForOneDay
                    ? prize.Day + 1
                    : (int)events.Find(row => row.ID == prize.Event)!.OpenDaysOn(1, (uint)prize.Day)!.Value.To));
            // The pattern only gives the count a name. One letter for each ended event is the
            // least that must come; more are allowed, because other things may write to the player
            // on the same morning.
            if (Game.Post.MailsOf(Me.Id).Count(mail => mail.MailID > last) is var letters && letters < ended)
                missing.Add($"day {day}: {ended} events have ended, and {letters} letters came");
            // Several prizes may share a day, as events 31, 32, 34, 46 and 78 do on day 18, and
            // they are played in the order of the table.
            foreach (var prize in plays.Where(prize => prize.Day == day))
            {
                // Leaves only this prize's answers in the list, so that it can be compared as a
                // whole below.
                Player.Errors.Clear();
                // Asks too early, which must bring NotDone. This is left out where being there is
                // enough, since the first request would already be paid.
                if (!prize.IsReached)
                    Ask(prize.Command, prize.Args);
                // From here on the gift is earned: the first request below must add no error, and
                // the second must add Taken.
                prize.Reach(Me);
                Ask(prize.Command, prize.Args);
                Ask(prize.Command, prize.Args);
                // The whole sequence is compared, so a payment that was refused shows up as one
                // number too many, and a second payment as one too few. Expected is 1805, 2307, or
                // only 2307 where IsReached is set.
                if (!Player.Errors.SequenceEqual(prize.IsReached ? [Taken] : [NotDone, Taken]))
                    missing.Add($"day {day}, event {prize.Event}: {string.Join(' ', Player.Errors)}");
            }

            // Who wins a little has a place in the lists.
            Me.Purse.SetAmount(Currency.OpeningPoints, 50);
            // Both scores are written again after the day's claims, so they stand at 50 when the
            // next day begins, whatever the claims did to them.
            Me.Run.GuardTribe.TotalBattleCurrentyNum = 50;
        }

        Assert.Empty(missing);
    }

    /// <summary>
    /// The calendar is signed on seven days from first on, and closed is a later day on which it no
    /// longer takes a signature: days 1 to 7 and 15 for the one, 23 to 29 and 31 for the birthday.
    /// </summary>
    [Theory]
    [InlineData(1, 15, false)]
    [InlineData(23, 31, true)]
    public void A_calendar_is_signed_once_a_day_while_it_hangs(int first, int closed, bool isBirthday)
    {
        for (var day = first; day < first + 7; day++)
        {
            GoTo(day);
            Sign();
            // The first signature of a day must succeed, so the only errors are those of the
            // second signatures on earlier days: 0 on the first day, 2 on the third.
            Assert.Equal(day - first, Player.Errors.Count);
            Sign();
        }

        GoTo(closed);
        Sign();
        // Eight errors are expected: one for each of the seven second signatures, and one for the
        // closed day. The first six must agree with each other, whatever their number is. The
        // seventh is already 2322, as on the closed day, because nothing is left to sign after the
        // seventh day.
        Assert.Equal([.. Enumerable.Repeat(Player.Errors[0], 6), 2322, 2322], Player.Errors);

        // The birthday calendar is signed by an action of the common command, the other one by a
        // packet of its own.
        void Sign()
        {
            if (isBirthday)
                Ask(CMD_BUILD_LIST_OPTION, 73);
            else
                Player.Send<PDCommonCmd>(GAME_PACKET_LIST.PE_SEVEN_SIGN_CS);
            // Gives the server time to answer before the caller counts the errors.
            Run(0.1f);
        }
    }

    /// <summary>
    /// Seven chapters are won in one go. With a letter for each three of them this makes 7 / 3 = 2
    /// letters, and the seventh chapter is not enough for another.
    /// </summary>
    [Fact]
    public void Three_chapters_of_the_hero_road_bring_a_letter()
    {
        const int mode = HeroRoad.Mode;
        // The player may have letters already, so only the growth is checked.
        var letters = Game.Post.MailsOf(Me.Id).Count;
        Me.Run.AddWeeksInfo(mode, 0);
        // The state of the run is set by hand before each report, since no stage is really played.
        // The report names the stage after the one that was won, hence chapter + 1.
        for (var chapter = 1; chapter <= 7; chapter++)
        {
            Me.Run.SetRunIsElite(mode);
            Me.Run.RunStage = chapter;
            Me.Journey.Won = 99;
            Ask(CMD_REPORT_STAGE_SUCCESS, chapter + 1, mode);
        }

        Assert.Empty(Player.Errors);
        // Two new letters go with the flags at 0 and 1, so flag 1 must be set and flag 2 must
        // still be clear.
        Assert.Equal((letters + 2, true, false),
            (Game.Post.MailsOf(Me.Id).Count, Me.Run.CarnivalGameRewardFlag[1], Me.Run.CarnivalGameRewardFlag[2]));
    }

    /// <summary>Two days: one is taken, and one left.</summary>
    private static void Pay(ClientNet.Common.Collection.CustomBitArray days) => days[1] = days[2] = true;

    /// <summary>This quest, and the next one.</summary>
    private static void Finish(HotSpotBox quests, int first) =>
        quests.FindQuest((ushort)first).State = quests.FindQuest((ushort)(first + 1)).State = Done;

    /// <param name="Day">When it is played.</param>
    /// <param name="Reach">Brings the player to several gifts.</param>
    /// <param name="Command">Asks for one of them.</param>
    internal sealed record Prize(int Event, int Day, Action<Character> Reach,
        PDClientToWorldClientCS.CMD_DEFINE Command, params long[] Args)
    {
        /// <summary>
        /// Whether a letter is expected when the event ends. Errands that stay open until the
        /// festival is over, and places in the lists, set it to false and are left out of the count
        /// of ended events.
        /// </summary>
        public bool HasRest { get; init; } = true;

        /// <summary>Who is there has earned it.</summary>
        public bool IsReached { get; init; }

        /// <summary>It begins anew each day.</summary>
        public bool IsForOneDay { get; init; }
    }
}
