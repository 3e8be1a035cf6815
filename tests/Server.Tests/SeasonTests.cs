/*
 * Takes one player through the seasons by moving the clock to numbered days and sending the
 * requests a client would send. The firefly season is played from day 7 to 15 and again from day
 * 35, with the snow season from day 21 between them. Many tests write progress straight into the
 * character to skip the play that leads there, then check errors, purse and mails. Play begins a
 * battle, a pair of GoIn and End makes up a room, and Lose ends the battle, which the next Play
 * relies on.
 */
using Game.Save;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>A season from its eve to the next one.</summary>
public sealed class SeasonTests : EventTest
{
    /// <summary>
    /// Error codes of refused requests. Player.Errors gathers them in order, so a test that lists
    /// them also proves that the requests between them were accepted.
    /// </summary>
    private const int NotDone = 1805, Taken = 2307, SoldOut = 2315, Closed = 2322;
    /// <summary>
    /// First arguments of CMD_GAME_OPTION. End carries the outcome in the next argument: 1L
    /// &lt;&lt; 32 for a room that is won, 0 for one that is lost.
    /// </summary>
    private const int Begin = 7, GoIn = 0, End = 1, Found = 32;
    private const int FireflySeason = 4, Immortal = 6, FirstIsland = 14001, FirstBoxes = 8, Row = 1201;
    private const int Medals = 28, BraveMedals = 29, Blessing = 86001;
    /// <summary>
    /// First arguments of CMD_BUILD_LIST_OPTION, each of which gives the arguments after it another
    /// meaning.
    /// </summary>
    private const int Exchange = 49, Bless = 60, Letter = 66, Sweep = 40, Stars = 67;

    /// <summary>
    /// Read anew at each use. In its quests, State is 0 while a feat is open and 1 when it is done
    /// but not yet claimed.
    /// </summary>
    private HotSpotBox Quests => Me.Run.FestivalBox.QuestActivityBox;

    [Fact]
    public void It_is_played_on_its_days_and_the_first_battle_of_a_day_is_free()
    {
        Me.Purse.SetAmount(Currency.Stamina, 1000);
        GoTo(6);
        // On day 6 the season is still shut, which gives the one Closed that is expected at the
        // end.
        Play(FireflySeason, FirstIsland);
        GoTo(7);
        Play(FireflySeason, FirstIsland);
        Assert.Equal(1000, Me.Purse.GetAmount(Currency.Stamina));
        Lose();
        Play(FireflySeason, FirstIsland);
        Ask(CMD_GAME_OPTION, GoIn, 0, 1, 1, 0, 0, 0, 1);
        // The first battle of day 7 took nothing and the second took 5, so 1000 becomes 995.
        Assert.Equal(995, Me.Purse.GetAmount(Currency.Stamina));
        Assert.Equal([Closed], Player.Errors);
    }

    [Fact]
    public void Each_room_of_the_immortals_game_is_a_point_of_the_eve()
    {
        GoTo(4);
        Play(Immortal, 13001);
        for (var room = 1; room <= 3; room++)
        {
            Ask(CMD_GAME_OPTION, GoIn, 0, 1, 1, 0, 0, 0, room);
            Ask(CMD_GAME_OPTION, End, 1L << 32, room, 0, 0, 0, 0, 0);
        }

        Assert.Equal(3, Me.Run.FestivalBox.SeasonPreFestivalGameTotalScore);
        Lose();
        // With 19 diamonds the next game of the same day is refused with error 25.
        Me.Purse.SetAmount(Currency.Diamonds, 19);
        Play(Immortal, 13001);
        Assert.Equal([25], Player.Errors);
    }

    [Fact]
    public void Monsters_and_bosses_of_the_rooms_that_are_won_count_for_the_feats_of_their_island()
    {
        const int beatMonsters = 2, beatBosses = 3, entrance = 14001001;
        GoTo(7);
        Play(FireflySeason, FirstIsland);
        for (var room = 1; room <= 5; room++)
        {
            Ask(CMD_GAME_OPTION, GoIn, 0, entrance + room, 0, 0, 0, 0, room);
            // The kills are reported between entering and winning, since they are counted for the
            // room that is open when End arrives.
            Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.RoomKills, 3, 0);
            Ask(CMD_GAME_OPTION, End, 1L << 32, room, 0, 0, 0, 0, 0);
        }

        // Five rooms of 3 kills make 15, and one of the five counts as a boss.
        Assert.Equal(15, Quests.FindQuest(beatMonsters).FlagList[0]);
        Assert.Equal(1, Quests.FindQuest(beatBosses).FlagList[0]);
    }

    [Fact]
    public void A_battle_of_the_last_evening_counts_though_it_is_won_after_midnight()
    {
        const int beatMonsters = 2, firstFight = 14001002, lastDay = 15;
        GoTo(lastDay);
        Play(FireflySeason, FirstIsland);
        // The room is entered on day 15 and won on day 16, so its 4 kills belong to the season in
        // which the battle began.
        Ask(CMD_GAME_OPTION, GoIn, 0, firstFight, 0, 0, 0, 0, 1);
        GoTo(lastDay + 1);
        Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.RoomKills, 4, 0);
        Ask(CMD_GAME_OPTION, End, 1L << 32, 1, 0, 0, 0, 0, 0);
        Assert.Equal(4, Quests.FindQuest(beatMonsters).FlagList[0]);
        // Another one of the next day does not.
        Lose();
        // The same request as Play sends, with mode 0 and island 1: a battle outside of the
        // season.
        Ask(CMD_GAME_OPTION, Begin, 1, -1, 1, 0, 1);
        Ask(CMD_GAME_OPTION, GoIn, 0, 1002, 0, 0, 0, 0, 1);
        Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.RoomKills, 4, 0);
        Ask(CMD_GAME_OPTION, End, 1L << 32, 1, 0, 0, 0, 0, 0);
        Assert.Equal(4, Quests.FindQuest(beatMonsters).FlagList[0]);
    }

    [Fact]
    public void Feats_pay_medals_that_buy_things_and_points_that_open_boxes()
    {
        GoTo(7);
        for (ushort feat = 1; feat <= 5; feat++)
        {
            // Marks the feat as done, so that only the claim itself is tested.
            Quests.FindQuest(feat).State = 1;
            Ask(CMD_QUEST_ACTIVITY_GET_REWARD, feat);
        }

        Assert.Equal((100, 64, 6),
            (Me.Run.FestivalBox.QuestActivitySeasonHotspotList[0], Me.Purse.GetAmount(Medals), Me.Purse.GetAmount(BraveMedals)));
        // Five purchases at 8 medals bring 64 down to 24; the sixth is refused as sold out and
        // costs nothing.
        for (var i = 0; i < 6; i++)
            Ask(CMD_BUILD_LIST_OPTION, Exchange, -1, Row, 1);
        Assert.Equal(24, Me.Purse.GetAmount(Medals));

        Ask(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, FirstBoxes, 5);
        Ask(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, FirstBoxes, 5);
        Assert.Equal([SoldOut, Taken], Player.Errors);

        // The last box brings a blessing, which is put to use once.
        Ask(CMD_BUILD_LIST_OPTION, Bless, Blessing + 1);
        Ask(CMD_BUILD_LIST_OPTION, Bless, Blessing);
        Ask(CMD_BUILD_LIST_OPTION, Bless, Blessing);
        Assert.Equal([SoldOut, Taken, NotDone, Taken], Player.Errors);
        Assert.True(Me.Run.SeasonAdditionActiveFlagList[0]);
    }

    [Fact]
    public void What_was_not_claimed_comes_by_mail_and_the_next_season_begins_anew()
    {
        GoTo(7);
        Quests.FindQuest(1).State = 1;
        // The season is over by day 18, and the feat that was done but not claimed must not be
        // lost. The mail brings 1000 + 3000 = 4000 gold.
        GoTo(18);
        Assert.Contains(Game.Post.MailsOf(Me.Id),
            static mail => (mail.MoneyType[0], mail.MoneyValue[0]) == (Currency.Gold, 20 * 50 + 6 * 500));
        // Day 35 is the first day of the next firefly season, 28 days after day 7, and feats and
        // points are back at 0.
        GoTo(35);
        Assert.Equal((0, 0), (Quests.FindQuest(1).State, Me.Run.FestivalBox.QuestActivitySeasonHotspotList[0]));
    }

    [Fact]
    public void Who_was_away_on_monday_finds_the_tasks_of_the_new_week()
    {
        const int sunday = 12, tuesday = 14, beatBosses = 69;
        GoTo(sunday);
        Quests.FindQuest(beatBosses).State = 1;
        // The clock jumps over Monday, day 13, so the weekly change has to be made up for on the
        // next visit. It opens the feat again and sends its unclaimed 25 medals by mail.
        GoTo(tuesday);
        Assert.Equal(0, Quests.FindQuest(beatBosses).State);
        Assert.Contains(Game.Post.MailsOf(Me.Id), static mail => (mail.MoneyType[0], mail.MoneyValue[0]) == (Currency.CourageMedals, 25));
    }

    /// <summary>Both count their islands in one list.</summary>
    [Fact]
    public void A_battle_that_was_left_in_the_last_season_costs_nothing_in_the_next_one()
    {
        const int snowSeason = 5, snowIsland = 15001, refused = 34;
        GoTo(21);
        Play(snowSeason, snowIsland);
        // The snow battle is still open when the player returns, by which time the firefly season
        // has begun.
        StayAwayUntil(35);
        // Turning down the old battle must not be booked against the season that now uses the
        // list, so its island is still 14001.
        Ask(CMD_GAME_OPTION, refused, snowSeason, snowIsland);
        Lose();
        Assert.Equal(FirstIsland, Me.Run.GetCurWeeksInfo(FireflySeason).CurStage);
    }

    [Fact]
    public void Its_last_letter_can_be_opened_once_in_each_season()
    {
        GoTo(15);
        // On the last day of play the letter is still shut, and the answer is the same Taken as
        // for a second opening.
        Ask(CMD_BUILD_LIST_OPTION, Letter);
        GoTo(16);
        // Noted before the first opening, so the sum at the end covers all three seasons.
        var before = Me.Purse.GetAmount(Currency.Diamonds);
        Ask(CMD_BUILD_LIST_OPTION, Letter);
        Ask(CMD_BUILD_LIST_OPTION, Letter);
        Assert.Equal([Taken, Taken], Player.Errors);
        GoTo(30);
        Ask(CMD_BUILD_LIST_OPTION, Letter);
        // A stop on the first day of the season, so that it begins before its letter is asked for.
        GoTo(35);
        GoTo(44);
        Ask(CMD_BUILD_LIST_OPTION, Letter);
        // The letters of days 16, 30 and 44, fourteen days apart, bring 300 diamonds together.
        Assert.Equal(before + 300, Me.Purse.GetAmount(Currency.Diamonds));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_loses_or_leaves_a_battle_begins_its_week_again(bool leaves)
    {
        const int sail = 34;
        GoTo(7);
        var week = Me.Run.GetCurWeeksInfo(FireflySeason);
        // Puts the player on the second island with some rooms behind him, so that falling back to
        // the first is visible.
        week.CurStage = FirstIsland + 1;
        week.StageNum = 4;
        Play(FireflySeason, FirstIsland + 1);
        if (leaves)
            Ask(CMD_GAME_OPTION, sail, FireflySeason, FirstIsland + 1);
        else
            Lose();
        // The object fetched before the battle is read again, so the server has to reset it in
        // place and not replace it.
        Assert.Equal((FirstIsland, 0), (week.CurStage, week.StageNum));
        Assert.Empty(Player.Errors);
    }

    [Fact]
    public void What_was_done_on_an_island_is_paid_though_a_fall_has_closed_it()
    {
        const ushort featOfSecondIsland = 7;
        GoTo(7);
        // The feat belongs to the second island while the player stands on the first, and the
        // claim still pays 12 medals.
        Quests.FindQuest(featOfSecondIsland).State = 1;
        Ask(CMD_QUEST_ACTIVITY_GET_REWARD, featOfSecondIsland);
        Assert.Equal((0, 12), (Player.Errors.Count, Me.Purse.GetAmount(Medals)));
    }

    [Fact]
    public void Who_falls_on_the_first_island_finds_it_easier()
    {
        // The story has to be this far along for the season to be open to him.
        Me.Run.GetWeeksInfo(Station.Story, 0).CurStage = 20;
        GoTo(7);
        var stars = Me.Run.SeasonGameStar.SeasonStar;
        for (var falls = 0; falls < 2; falls++)
        {
            Play(FireflySeason, FirstIsland);
            Lose();
            Ask(CMD_GAME_OPTION, (long)GAME_BEHAVIOR_TYPE.GAME_BEHAIVOR_SEASON_FAIL, FireflySeason); // he closed the game before the result
        }

        GoTo(8);
        // Two falls take off two stars. They are read after the day has changed, and the next
        // season gives them back.
        Assert.Equal(stars - 2, Me.Run.SeasonGameStar.SeasonStar);
        GoTo(35);
        Assert.Equal(stars, Me.Run.SeasonGameStar.SeasonStar);
    }

    [Fact]
    public void A_battle_that_was_broken_off_in_one_season_is_not_offered_in_the_next()
    {
        GoTo(7);
        Play(FireflySeason, FirstIsland);
        foreach (var (day, isOffered) in new[] { (8, true), (35, false) })
        {
            GoTo(day);
            // The offer to go on with a battle comes with the world data, which is only sent on
            // entry. FirstTime is above 0 while there is one, as on day 8.
            TestClient.GetSingleton().Reconect();
            Run(0.5f);
            Assert.Equal(isOffered, Player.World!.GameRunData.FirstTime > 0);
        }
    }

    [Fact]
    public void Stars_wait_until_every_island_is_won()
    {
        GoTo(7);
        Ask(CMD_BUILD_LIST_OPTION, Stars, 3);
        // Puts the player at stage 14011 of week 4, which counts as having won the islands; the
        // same request was refused with Closed before.
        Me.Run.SetMaxWeeks(FireflySeason, 4);
        Me.Run.AddWeeksInfo(FireflySeason, 4);
        Me.Run.GetWeeksInfo(FireflySeason, 4).CurStage = 14011;
        Ask(CMD_BUILD_LIST_OPTION, Stars, 3);
        Ask(CMD_BUILD_LIST_OPTION, Stars, 32);
        // The second error is for 32 stars, which is out of range and leaves the 3 in place.
        Assert.Equal([Closed, 100], Player.Errors);
        Assert.Equal(3, Me.Run.SeasonGameStar.SeasonStar);
        Assert.Contains(Player.Results, static answer => answer.GetArg(0) == Stars);
    }

    [Fact]
    public void The_pages_of_a_book_are_found_one_by_one()
    {
        const ushort book = 4;
        GoTo(7);
        Play(FireflySeason, FirstIsland);
        for (var page = 11; page <= 13; page++)
        {
            // Checked before each page, so one page or two must not complete the feat.
            Assert.Equal(0, Quests.FindQuest(book).State);
            // Makes this page the one that waits to be picked up; the server accepts only a page
            // that it has laid out itself.
            Me.Run.CollectionData.PreCollectionID = page;
            Me.Run.CollectionData.IsCollection = 0;
            Ask(CMD_GAME_OPTION, Found, page);
            // The repetition is refused and must not count again, which makes one error for each
            // page.
            Ask(CMD_GAME_OPTION, Found, page);
        }

        // Each page sets a bit of its own: 11, 12 and 13 give binary 111, which is 7.
        Assert.Equal((0b111, 1, 3), (Quests.FindQuest(book).FlagList[0], Quests.FindQuest(book).State, Player.Errors.Count));
    }

    [Fact]
    public void Who_stands_high_when_it_ends_claims_a_reward_once()
    {
        const int best = 7;
        GoTo(15);
        Ask(CMD_GIVE_RANK_REWARD, best);
        // The points are written while the season still runs, so that they stand when the ranks
        // are settled for day 16.
        Me.Run.FestivalBox.QuestActivitySeasonHotspotList[0] = 5000;
        GoTo(16);
        var before = Me.Purse.GetAmount(Currency.Diamonds);
        Ask(CMD_GIVE_RANK_REWARD, best);
        Ask(CMD_GIVE_RANK_REWARD, best);
        Assert.Equal([NotDone, Taken], Player.Errors);
        Assert.Equal(before + 300, Me.Purse.GetAmount(Currency.Diamonds));
    }

    [Theory]
    [InlineData(15, true)]
    [InlineData(16, false)]
    public void A_box_holds_its_blessing_as_long_as_there_are_battles(int day, bool isPlayed)
    {
        const int best = 5, points = 100, diamonds = 40;
        GoTo(15);
        // 100 points are enough for the fifth box. They are set on day 15, so both cases open it
        // with the same score and differ only in the day.
        Me.Run.FestivalBox.QuestActivitySeasonHotspotList[0] = points;
        GoTo(day);
        var before = Me.Purse.GetAmount(Currency.Diamonds);
        Ask(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, FirstBoxes, best);
        // The 40 diamonds come on either day, but the blessing only on day 15, as after that there
        // is no battle left to use it in.
        Assert.Equal((isPlayed, before + diamonds), (Me.Run.SeasonAdditionGainFlagList[0], Me.Purse.GetAmount(Currency.Diamonds)));
    }

    [Fact]
    public void A_chapter_of_the_hero_road_is_swept_once_a_day_when_it_was_won()
    {
        const int journey = 0, chapter = 2;
        // Nothing is won yet, so this gives the NotDone.
        Ask(CMD_BUILD_LIST_OPTION, Sweep, journey, chapter, HeroRoad.Mode);
        Me.Run.AddWeeksInfo(HeroRoad.Mode, journey);
        // The current stage is the one to be won next, so 3 means that chapter 2 is won.
        Me.Run.GetWeeksInfo(HeroRoad.Mode, journey).CurStage = chapter + 1;
        var keys = Me.Purse.GetAmount(Currency.Stamina);
        var gold = Me.Purse.GetAmount(Currency.Gold);
        Ask(CMD_BUILD_LIST_OPTION, Sweep, journey, chapter, HeroRoad.Mode);
        Ask(CMD_BUILD_LIST_OPTION, Sweep, journey, chapter, HeroRoad.Mode);
        Assert.Equal([NotDone, SoldOut], Player.Errors);
        // Only the accepted sweep is paid for; the refused one takes no stamina.
        Assert.Equal(keys - 5, Me.Purse.GetAmount(Currency.Stamina));
        Assert.True(Me.Purse.GetAmount(Currency.Gold) > gold);
    }

    [Theory]
    [InlineData(FireflySeason, FirstIsland, 0)]
    [InlineData(HeroRoad.Mode, 1, 1)]
    public void A_chapter_that_is_won_faster_than_ever_is_a_record(int mode, int chapter, int slot)
    {
        const int record = 19;
        GoTo(7);
        var told = new[] { 90, 120, 60 }.Select(seconds =>
        {
            Play(mode, chapter);
            // Moving the start of the clock back makes the battle look that many seconds old
            // without running the frames.
            Me.Journey.ClockReadAt -= (uint)seconds;
            // Without this an announcement of an earlier round would be found again, and the round
            // of 120 seconds would pass for a record.
            Player.Results.Clear();
            for (var room = 1; room <= 10; room++)
            {
                Ask(CMD_GAME_OPTION, GoIn, 0, 1, 0, 0, 0, 0, room);
                Ask(CMD_GAME_OPTION, End, 1L << 32, room, 0, 0, 0, 0, 0);
            }

            return Player.Results.Exists(static r =>
                r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_GAME_OPTION && r.GetArg(0) == record);
        }).ToList();
        // ToList has run the three battles once and in order. 90 is a record for want of an older
        // time, 120 is not, and 60 beats 90.
        Assert.Equal([true, false, true], told);
        // The time kept is that of the third battle, 60 seconds and whatever the requests took,
        // and so below the 90 of the first.
        Assert.InRange(Me.Run.GetCurWeeksInfo(mode).TimeList[slot], 60, 89);
    }

    private void Play(int mode, int island) => Ask(CMD_GAME_OPTION, Begin, 1, -1, 1, mode, island);

    private void Lose()
    {
        // The room after the last one, but at least 1: after three rooms it is room 4, and in a
        // battle without any it is room 1. It has to be entered before it can be lost.
        var room = Math.Max(0, Me.Journey.Room + 1);
        Ask(CMD_GAME_OPTION, GoIn, 0, 1, 1, 0, 0, 0, Math.Max(1, room));
        Ask(CMD_GAME_OPTION, End, 0, Math.Max(1, room), 0, 0, 0, 0, 0);
    }
}
