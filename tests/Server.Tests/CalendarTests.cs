/*
 * Checks when events open, first on single calendar rows and then on a server whose clock is moved
 * ahead. OpenDaysOn takes a player's first day and the day asked about, both counted since 1970,
 * and gives the open span or null. The server tests set SkippedTime to the whole distance from
 * Start, not to a further step, and need Run afterwards for the change of day to take effect. The
 * last test goes through 31 days and compares all open events with Plan.
 */
using TableTool;

namespace Server.Tests;

/// <summary>Events open and close on the days of each player's own calendar.</summary>
public sealed class CalendarTests : ServerTest
{
    private const int Day = 86400;

    /// <summary>
    /// Each case gives the first open day, the length and the distance between openings. From day 4
    /// for 2 days every 28 gives 4 and 5, 32 and 33, 60 and 61; a distance of -1 means that the
    /// event does not come back.
    /// </summary>
    [Theory]
    [InlineData(4, 2, 28, "4 5 32 33 60 61")]
    [InlineData(21, 11, 28, "21 22 23 24 25 26 27 28 29 30 31 49 50 51 52 53 54 55 56 57 58 59")]
    [InlineData(1, 3, -1, "1 2 3")]
    public void Days_are_counted_from_the_players_first(int from, int days, int every, string open)
    {
        var row = new EventCalendar { ID = 5, FromDay = from, Days = days, EveryDays = every };
        // The player's first day is 20000, and 19999 + day makes that his day 1, not day 0.
        Assert.Equal(open,
            string.Join(' ', Enumerable.Range(1, 62).Where(day => row.OpenDaysOn(20_000, (uint)(19_999 + day)) is not null)));
    }

    [Fact]
    public void Weekends_are_whole_and_take_turns()
    {
        var monday = (uint)(new DateTime(2026, 3, 2) - DateTime.UnixEpoch).TotalDays;
        // For each of 28 days, notes which of the two weekend events is open, or 0 for neither.
        var open = Enumerable.Range(0, 28)
            .Select(day => Enumerable.Range(1, 2)
                .FirstOrDefault(weekend =>
                    new EventCalendar { Weekend = weekend }.OpenDaysOn(1, monday + (uint)day) is not null)).ToArray();
        Assert.Equal([0, 0, 0, 0], open[..4]);
        // Friday to Sunday belong to one event, and Monday is free again.
        Assert.Equal([open[4], open[4], open[4], 0], open[4..8]);
        // A week later the other event has its turn, and after two weeks the first one is back:
        // with 1 now, it goes 1, 2, 1.
        Assert.Equal((3 - open[4], open[4]), (open[11], open[18]));
        var secondDay = new EventCalendar { Weekend = open[4], FromDay = 2 };
        uint friday = monday + 4, saturday = monday + 5;
        // Saturday is his second day, but the weekend began on Friday, his first. The opening day
        // decides, so he sees none of it.
        Assert.Null(secondDay.OpenDaysOn(firstDay: friday, saturday)); // he has enough to see for now
        // Having come a day earlier he gets the whole weekend. The second value is Monday, the
        // first day after it.
        Assert.Equal((friday, friday + 3), secondDay.OpenDaysOn(firstDay: friday - 1, saturday));
    }

    [Fact]
    public void What_the_server_counts_by_the_day_begins_anew_on_the_next_one()
    {
        const int byTheDay = 498, forGood = 499;
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        // Both slots simply store what is asked; they differ in the daily mark alone.
        Game.Handlers.Slot(byTheDay, static (_, asked) => asked, isDaily: true);
        Game.Handlers.Slot(forGood, static (_, asked) => asked);
        var player = Enter();
        var counts = Game.Players[player.Guid].Character!.Settings.CustomData;
        counts[byTheDay] = counts[forGood] = 3;
        clock.SkippedTime = TimeSpan.FromDays(1);
        Run(0.1f);
        Assert.Equal((0, 3), (counts[byTheDay], counts[forGood]));
        Assert.True(player.Settings!.Data.CustomDataFlag[byTheDay]); // the client does the same
    }

    [Fact]
    public void A_new_run_forgets_the_last_one_whether_the_player_is_here_or_away()
    {
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        // Replaces the calendar with one event that is open for a single day, on days 2, 6, 10 and
        // so on.
        Game.Rules.Store.Write("EventCalendar", "INT ID | INT FromDay | INT Days | INT EveryDays \n 36 | 2 | 1 | 4");
        var player = Enter();
        Character Me() => Game.Players[player.Guid].Character!;
        Assert.False(player.Events[36].IsActive());

        clock.SkippedTime = TimeSpan.FromDays(1);
        Run(0.1f);
        // Rounds the start down to midnight UTC and adds a day: the opening falls on the change of
        // day, not 24 hours after the start.
        var opened = (uint)Start.ToUnixTimeSeconds() / Day * Day + Day;
        var status = player.Events[36];
        // The id of a run has the event in its lower half and the opening time in its upper half,
        // so two runs of one event differ.
        Assert.Equal((true, opened, opened + Day, 36ul | (ulong)opened << 32),
            (status.IsActive(), status.ActiveTime, status.CloseTime, status.CarnivalID.CarnivalID));
        Me().Run.FestivalBox.GambBox.TotalRollTimes = 5;
        Game.Characters.NoteChanges(Me());
        clock.SkippedTime = TimeSpan.FromDays(2);
        Run(0.1f);
        // Closing the event keeps its count; the next opening is what clears it.
        Assert.Equal((false, 5), (player.Events[36].IsActive(), Me().Run.FestivalBox.GambBox.TotalRollTimes));

        TestClient.GetSingleton().Reconect();
        // Day 6, the second run. The connection is renewed around this change of day, so the count
        // must also be cleared for a player who was not there, and the client must be told.
        clock.SkippedTime = TimeSpan.FromDays(5);
        Run(0.5f);
        Assert.Equal((true, 0, 0),
            (player.Events[36].IsActive(), Me().Run.FestivalBox.GambBox.TotalRollTimes,
                player.World!.GameRunData.FestivalBox.GambBox.TotalRollTimes));
    }

    [Fact]
    public void The_villagers_are_ranked_with_the_player_as_long_as_a_festival_runs()
    {
        const byte kites = 4;
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        var player = Enter();
        clock.SkippedTime = TimeSpan.FromDays(13);
        Run(0.1f);
        Game.Players[player.Guid].Character!.Purse.SetAmount(Currency.FestivalPoints, 60);
        player.Send<PDRank>(GAME_PACKET_LIST.PE_RANK_CS, a => a.RankType = kites);
        Run(0.1f);
        // The player and twenty villagers, highest score first.
        Assert.Equal(21, player.Ranks.Count);
        Assert.Equal(player.Ranks.OrderDescending(), player.Ranks);
        Assert.Contains(60, player.Ranks);
    }

    /// <summary>The events of all 31 days, as the plan of the year has them: each line is an event and its days.</summary>
    [Fact]
    public void A_player_lives_through_the_calendar()
    {
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        var player = Enter();
        var days = new Dictionary<int, List<int>>();
        for (var day = 1; day <= 31; day++)
        {
            clock.SkippedTime = TimeSpan.FromDays(day - 1);
            // Some days he is there at midnight, on others he comes later.
            if (day % 3 == 0)
                TestClient.GetSingleton().Reconect();
            // Logging in again takes longer than staying through midnight.
            Run(day % 3 == 0 ? 0.5f : 0.1f);
            foreach (var id in Enumerable.Range(0, 128).Where(id => player.Events[id].IsActive()))
                (days.TryGetValue(id, out var list) ? list : days[id] = []).Add(day);
        }

        Assert.Empty(player.Errors);
        Assert.DoesNotContain(Said, static line => line.Contains("failed"));
        var said = string.Join('\n', days.OrderBy(static e => e.Key).Select(static e => $"{e.Key}: {Spans(e.Value)}"));
        // The text in the source may have other line endings than the joined one. As whole texts
        // are compared, an event that opens without being in the plan fails too.
        Assert.Equal(Plan.ReplaceLineEndings("\n"), said);
    }

    /// <summary>
    /// In a row of consecutive days, the day minus its place in the list stays the same. Days 3 4 5
    /// 17 18 19 31 give 3 3 3 14 14 14 25 and so become 3-5 17-19 31-31. The days must be in
    /// ascending order and without repeats.
    /// </summary>
    private static string Spans(List<int> days) =>
        string.Join(' ',
            days.Index().GroupBy(static d => d.Item - d.Index).Select(static span => $"{span.First().Item}-{span.Last().Item}"));

    /// <summary>
    /// Days count from the player's first; a single day is written as a span with equal ends.
    /// </summary>
    private const string Plan = """
        1: 1-31
        3: 1-31
        4: 5-9
        5: 21-25
        6: 8-10
        7: 24-26
        8: 13-16
        10: 9-11
        11: 3-5 17-19 31-31
        12: 22-24
        13: 16-19
        14: 1-14
        15: 6-10
        16: 8-10
        17: 15-19
        19: 11-17
        20: 11-16
        21: 11-16
        22: 11-16
        23: 11-16
        24: 12-16
        30: 18-22
        31: 18-22
        32: 18-22
        33: 18-22
        34: 18-22
        35: 4-17
        36: 8-11
        37: 20-24
        39: 7-15
        40: 7-17
        41: 4-5
        42: 6-6
        43: 6-6
        44: 21-29
        45: 21-31
        46: 18-19
        47: 20-20
        48: 20-20
        50: 25-31
        51: 25-30
        52: 25-30
        53: 25-30
        54: 25-30
        55: 26-30
        60: 3-8
        61: 3-7
        62: 10-16
        63: 10-15
        64: 12-16
        65: 28-31
        66: 10-12 24-26
        70: 23-30
        71: 5-9
        72: 11-18
        73: 11-15
        74: 5-10
        75: 25-31
        76: 25-29
        77: 19-24
        78: 18-31
        79: 22-29
        80: 22-28
        """;
}
