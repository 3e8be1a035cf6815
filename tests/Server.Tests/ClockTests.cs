using ClientNet.Common.Collection;
using Game.Save;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>Devices have wrong clocks, and somebody sets them right again.</summary>
public sealed class ClockTests : EventTest
{
    /// <summary>Tells the player why no new day begins.</summary>
    private const int SetBack = 103;

    private const int Mill = 3, LevelUp = 0, Finish = 19, FarAhead = 400;

    private BuildListInfo TheMill => MillOf(Me.Buildings.List);

    private static BuildListInfo MillOf(CustomArray<BuildListInfo> buildings) =>
        buildings.FirstOrNull(static building => building.BuildType == Mill)!;

    [Fact]
    public void What_was_begun_by_a_clock_that_was_far_ahead_ends_in_its_own_time()
    {
        Me.Progress.Level = 12;
        Me.Buildings.List.FirstOrNull(static building => building.BuildType == 0)!.Level = 3;
        foreach (var money in (int[])[Currency.Gold, 6, 7])
            Me.Purse.SetAmount(money, 1000);
        Game.Characters.NoteChanges(Me);
        GoTo(FarAhead);
        Ask(CMD_BUILD_LIST_OPTION, LevelUp, Mill);
        Assert.Empty(Player.Errors);

        GoTo(1);
        Assert.Equal(TheMill.LevelUpTime, MillOf(Player.World!.BuildList).LevelUpTime); // the client has heard of it
        Ask(CMD_BUILD_LIST_OPTION, Finish, Mill);
        Assert.Single(Player.Errors); // the work is not done yet
        for (var i = 0; i < 35; i++)
        {
            Player.Send<PDPing>(GAME_PACKET_LIST.PE_PING_CG, static ping => ping.Result = 1);
            Run(2);
        }

        Ask(CMD_BUILD_LIST_OPTION, Finish, Mill);
        Assert.Equal(1, TheMill.Level);
        GoTo(2);
        Assert.Equal(324, TheMill.ValueList[0]); // its store is full
    }

    /// <summary>Days that have begun do not begin again, but nothing waits for them.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(6, false)]
    [InlineData(6, true)]
    public void What_went_on_by_a_clock_that_was_some_days_ahead_goes_on_when_it_is_set_right(int ahead, bool isAway)
    {
        const int basket = 0, free = 0, fullStore = 324, allKeys = 30;
        TheMill.Level = 1;
        GoTo(ahead);
        Ask(CMD_CHARGE_WISHING, basket, free, 1);
        Ask(CMD_AUTO_ADD_VIGOR);
        if (isAway)
            StayAwayUntil(1);
        GoTo(1);
        TheMill.ValueList.Set(0, 0);
        Me.Purse.SetAmount(Currency.Stamina, 0);

        GoTo(2);
        Ask(CMD_AUTO_ADD_VIGOR);
        Ask(CMD_CHARGE_WISHING, basket, free, 1);
        Assert.Empty(Player.Errors.Except([SetBack]));
        Assert.Equal((fullStore, allKeys), (TheMill.ValueList[0], Me.Purse.GetAmount(Currency.Stamina)));
    }

    [Fact]
    public void What_opened_by_a_clock_that_was_far_ahead_keeps_nothing_else_closed()
    {
        const int open = 0, levelOffer = 1, hours = 24, firstMilestone = PlayerSlot.MilestoneDay;
        Me.Progress.Level = 10;
        GoTo(FarAhead);
        Ask(CMD_PRECISE_GIFT_OPT, open, levelOffer, -1);
        Assert.Empty(Player.Errors);
        Me.Settings.CustomData[firstMilestone] = FarAhead - 1;
        Me.Settings.CustomData[PlayerSlot.HelpTime] = Me.Settings.CustomData[PlayerSlot.LastVideo] = (int)Game.Now;
        Me.Settings.CustomData[PlayerSlot.PaidGiftDay] = FarAhead - 1;
        Me.SignIns.SevenResetTime = Me.Progress.Day;

        GoTo(1);
        Assert.InRange(Me.Run.PreciseGiftData.GiftList[levelOffer].EndTime, Game.Now, Game.Now + hours * 3600);
        Assert.Equal(0, Me.Settings.CustomData[firstMilestone]);
        Assert.InRange(Me.Settings.CustomData[PlayerSlot.HelpTime], 1, (int)Game.Now);
        Assert.InRange(Me.Settings.CustomData[PlayerSlot.LastVideo], 1, (int)Game.Now);
        Assert.Equal(-1, Me.Settings.CustomData[PlayerSlot.PaidGiftDay]);
        Assert.Equal(Game.Now / 86400, Me.SignIns.SevenResetTime); // tomorrow he can sign again
    }

    [Fact]
    public void After_each_nap_of_the_machine_the_game_knows_the_time()
    {
        Ping();
        for (var naps = 0; naps < 3; naps++)
        {
            ((FrameClock)Game.Clock).SkippedTime += TimeSpan.FromHours(2);
            Ping();
            Assert.Equal(Game.Now, Player.Time);
        }

        void Ping()
        {
            Player.Send<PDPing>(GAME_PACKET_LIST.PE_PING_CG, static ping => ping.Result = 1);
            Run(0.1f);
        }
    }

    [Fact]
    public void Who_first_plays_by_a_wrong_clock_has_the_right_first_day_when_it_is_set_right()
    {
        var clock = new FrameClock(Start) { SkippedTime = TimeSpan.FromDays(FarAhead) };
        Serve(clock: clock);
        Enter(Player);
        clock.SkippedTime = TimeSpan.Zero;
        Run(0.1f);
        Assert.Equal((Start.ToUnixTimeSeconds() / 86400 * 86400, (long)Game.Now / 86400), (Game.OpenTime, Me.Progress.FirstDay));
    }

    [Fact]
    public void Beyond_the_last_time_that_records_can_hold_nothing_is_free_twice()
    {
        GoTo(20 * 365);
        for (var i = 0; i < 3; i++)
            Ask(CMD_CHARGE_WISHING, 1, 0, 1);
        Assert.Equal(2, Player.Errors.Count);
    }

    [Fact]
    public void A_clock_that_is_set_back_makes_nobody_older()
    {
        GoTo(2);
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Me.Run.MusicData.OneDayTime = 0;
        GoTo(1);
        Ask(CMD_MUSIC_DAILY_SIGN);
        Assert.Equal([SetBack, 994], Player.Errors); // a note wants a quarter of an hour
    }

    [Fact]
    public void A_chapter_that_was_only_paid_by_a_clock_that_was_ahead_can_be_entered()
    {
        const int begin = 7;
        foreach (var day in (int[])[FarAhead, 1])
        {
            GoTo(day);
            Ask(CMD_GAME_OPTION, begin, 1, -1, 1, 0, 1);
            Assert.Empty(Player.Errors);
        }
    }

    [Fact]
    public void A_battle_takes_as_long_as_it_is_played()
    {
        const int enter = 0, end = 1, begin = 7, pause = 35, endRoom = 11, played = 6;
        Ask(CMD_GAME_OPTION, begin, 1, -1, 1, 0, 1);
        Ask(CMD_GAME_OPTION, enter, 0, 1, 1, 0, 0, 0, 1 << 16);
        Run(played);
        Ask(CMD_GAME_OPTION, pause, 1);
        Run(30);
        Ask(CMD_GAME_OPTION, pause, 0);
        Run(played);
        Ask(CMD_GAME_OPTION, end, 1L << 32, 0);

        StayAwayUntil(2);
        Ask(CMD_GAME_OPTION, begin, 1, -1, 0, 0, 1);
        Ask(CMD_GAME_OPTION, enter, 0, 1, 1, 0, 0, 0, 1 | 1 << 16);
        Run(played);
        GoTo(3); // the machine has slept
        Ask(CMD_GAME_OPTION, end, 1L << 32, 1);
        Assert.Empty(Player.Errors);
        var result = Player.Results.Last(static result => result.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_GAME_OPTION);
        Assert.InRange(result.GetArg(endRoom), 3 * played, 3 * played + 3);
    }

    /// <summary>Its last rooms alone would be a record that nobody can break.</summary>
    [Fact]
    public void A_battle_that_an_earlier_version_began_takes_all_the_time_since_then()
    {
        const int begin = 7, day = 86400;
        Ask(CMD_GAME_OPTION, begin, 1, -1, 1, 0, 1);
        (Me.Journey.PlayedSeconds, Me.Journey.ClockReadAt) = (new Journey().PlayedSeconds, 0);
        StayAwayUntil(2);
        Ask(CMD_GAME_OPTION, begin, 1, -1, 0, 0, 1);
        Assert.InRange(Me.Journey.PlayedSeconds, day, day + 3);
    }

    [Fact]
    public void A_clock_that_is_set_back_fills_no_basket()
    {
        Me.Run.TalentData.Add(new DPlayerTalentInfo { TalentID = HarvestRules.Talent, GroupID = HarvestRules.Talent, Point = 3 });
        Me.Memory.Harvested = Game.Now;
        Game.Characters.NoteChanges(Me);
        var gold = new List<int> { Me.Purse.GetAmount(Currency.Gold) };
        foreach (var day in (int[])[2, 1])
        {
            GoTo(day);
            Player.Send<PDNpcService>(GAME_PACKET_LIST.PE_NPC_SERVICE_CS, static wish => wish.ServiceType = HarvestRules.Service);
            Run(0.1f);
            gold.Add(Me.Purse.GetAmount(Currency.Gold));
        }

        Assert.Equal((2, true, gold[1]), (Player.Errors.Count, gold[1] > gold[0], gold[2]));
    }
}
