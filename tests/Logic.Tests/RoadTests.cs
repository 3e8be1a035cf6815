/*
 * Runs the client's logic against a complete server in the same process, with a database file in
 * the test folder. Enter builds the server, starts the client, logs in and connects, while
 * BeginAgain closes both sides and enters again at another time on the kept data. Ask sends a raw
 * command and lets a short time pass for the answer. The tests compare the client's data with the
 * server's own copy in OnServer, across battles, restarts and the beginning of days, weeks and
 * months.
 */
using ClientLogic.Common;
using static ClientLogic.Common.MAX_PLAYER_EVENT;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Logic.Tests;

/// <summary>The client's logic with the game's own server.</summary>
public sealed class RoadTests : LogicTest
{
    private const int Stamina = 1, Gold = 3, WeeklyPoints = 19;

    private static readonly DateTimeOffset start = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    private InnerServer? inner;

    /// <summary>
    /// The server's own character for the same GUID, so a test can tell a change that was merely
    /// shown from one that was really booked.
    /// </summary>
    private Character OnServer => inner!.Game.Players[Player.GetCharGUID()].Character!;

    public override void Dispose()
    {
        // The server goes before the base class takes down the rest of the setup.
        inner?.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The order matters: the server must exist before the client connects, and the account must be
    /// registered before the login. The last second of game time lets the login finish. Without a
    /// clock of its own a test begins at the fixed start time.
    /// </summary>
    private void Enter(TimeProvider? clock = null)
    {
        inner = new(ServerOptions.OfThisGame() with
        {
            DataFile = Path.Combine(Folder, "server.db"),
            Clock = clock ?? new FrameClock(start),
            Seed = 1,
        });
        Client.Init(new global::Client.LogicGraphicInterface());
        LuaInterfaces.AccountInterface.RegAccountLogin("Anna", "secret", false);
        Connect();
        Pass(1);
    }

    private void BeginAgain(DateTimeOffset now)
    {
        // The old server is closed before the new one opens the same database file.
        inner!.Dispose();
        Restart();
        Enter(new FrameClock(now));
    }

    /// <summary>
    /// Sends a command past the client's own methods, so a test can send what the client itself
    /// might hold back. The arguments take their places in order from 0.
    /// </summary>
    private static void Ask(PDClientToWorldClientCS.CMD_DEFINE cmd, params long[] args)
    {
        var packet = PacketPool.GetSingleton().NewPacket((ushort)GAME_PACKET_LIST.PE_CLIENT_TO_WORLD_CLIENT_CS)!;
        var command = (PDClientToWorldClientCS)packet.Data;
        command.Cmd = (int)cmd;
        for (var i = 0; i < args.Length; i++)
            command.SetArg_INT64((byte)i, args[i]);
        Client.SendPacket(packet);
        Pass(0.1f);
    }

    /// <summary>The game was closed at midnight.</summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(24 * 60, 0)]
    public void A_question_that_was_silenced_for_today_is_asked_tomorrow(int minutes, int isSilenced)
    {
        const string question = "Ingore_BuyTiLi_Tips";
        Enter();
        Singletons.Get<SettingsStore>().Set(question, 1);
        // Five minutes later is still the same day and the answer stays 1. After 24 hours the date
        // has changed and it reads 0.
        BeginAgain(start.AddMinutes(minutes));
        Assert.Equal(isSilenced, Singletons.Get<SettingsStore>().GetInt(question));
    }

    [Fact]
    public void A_new_account_comes_into_the_world_and_keeps_what_its_battles_bring()
    {
        Enter();
        Assert.Equal(("Anna", 1, 60), (Player.GetName(), Player.GetLevel(), Player.GetCurrencyBox().GetAmount(Stamina)));

        Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
        Assert.Equal(60, Player.GetCurrencyBox().GetAmount(Stamina)); // the first room is not reached yet
        WinRooms(2);
        // The battle costs 5 of the 60 stamina, and they are taken with its first room and not
        // with its start.
        Assert.Equal(55, Player.GetCurrencyBox().GetAmount(Stamina));
        var gold = Player.GetCurrencyBox().GetAmount(Gold);
        Assert.True(gold > 0);
        Assert.Equal((OnServer.Purse.GetAmount(Gold), 2), (gold, Run.GetCurWeeksInfo(0).StageNum));
        var items = Bag();
        Assert.NotEmpty(items);

        // A restart reads the character from the database, so gold, stage and items must all have
        // been saved.
        BeginAgain(start.AddMinutes(5));
        Assert.Equal((gold, 2), (Player.GetCurrencyBox().GetAmount(Gold), Run.GetCurWeeksInfo(0).StageNum));
        Assert.Equal(items, Bag());
    }

    [Fact]
    public void Only_who_comes_further_than_before_has_a_new_best()
    {
        Enter();
        var best = new List<bool>();
        // Two rooms are a first best, one room is none, and three rooms beat the two.
        foreach (var rooms in (int[])[2, 1, 3])
        {
            Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
            WinRooms(rooms);
            best.Add(Game.Save.LocalSave.Instance.mStage.bNewBestLevel);
        }

        Assert.Equal([true, false, true], best);
    }

    private static void WinRooms(int count)
    {
        // Rooms are won strictly in order from 1. The first call alone opens the battle, and each
        // room is reported before the next one starts.
        for (var room = 1; room <= count; room++)
        {
            Base.Game_StartGame(room == 1, 1, 1, 0, 0, 0, 1, room, 0);
            Pass(0.1f);
            Ask(CMD_GAME_OPTION, 1, 1L << 32, room);
        }
    }

    [Fact]
    public void What_is_not_paid_or_comes_twice_changes_nothing_and_says_why()
    {
        Enter();
        // Twelve battles at 5 stamina use up exactly the 60 that a new account has.
        for (var battle = 0; battle < 12; battle++)
        {
            Ask(CMD_GAME_OPTION, 8);
            Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
            Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1); // a double tap costs nothing
            Base.Game_StartGame(true, 1, 1, 0, 0, 0, 1, 1, 0);
            Pass(0.1f);
        }

        Ask(CMD_GAME_OPTION, 1, 1L << 32, 1);
        var gold = Player.GetCurrencyBox().GetAmount(Gold);
        // Room 1 is reported a second time, and the gold must stay the same on both sides.
        Ask(CMD_GAME_OPTION, 1, 1L << 32, 1);
        Assert.Equal((0, gold, gold),
            (Player.GetCurrencyBox().GetAmount(Stamina), Player.GetCurrencyBox().GetAmount(Gold), OnServer.Purse.GetAmount(Gold)));

        // Clears earlier lines so that the refusal found below belongs to the start without
        // stamina.
        Said.Clear();
        Ask(CMD_GAME_OPTION, 8);
        Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
        Assert.Equal((0, 0), (Player.GetCurrencyBox().GetAmount(Stamina), OnServer.Purse.GetAmount(Stamina)));
        Assert.Contains("The server refuses a request: error 25.", Said);
    }

    [Fact]
    public void Absence_is_paid_once_and_a_clock_that_was_set_back_pays_nothing()
    {
        Enter();
        var gold = Player.GetCurrencyBox().GetAmount(Gold);
        BeginAgain(start.AddHours(2));
        Ask(CMD_GET_OFFLINE_REWARD, 0, 0);
        Ask(CMD_GET_OFFLINE_REWARD, 0, 0);
        // The reward was asked for twice, and a second payment would bring at least 850.
        Assert.InRange(Player.GetCurrencyBox().GetAmount(Gold) - gold, 425, 432);
        // The clock is now two hours behind the last visit, and the absence counts as 0 instead of
        // a negative time.
        BeginAgain(start);
        Assert.Equal(0, OnServer.Memory.Away);
    }

    [Fact]
    public void Every_reason_of_the_server_has_words()
    {
        // The window that asks for a name has words of its own.
        RefusalCode[] shownOtherwise = [RefusalCode.NameTaken, RefusalCode.Name];
        Assert.DoesNotContain(Enum.GetValues<RefusalCode>().Except(shownOtherwise), code =>
        {
            // A text that is missing comes back as its own key, so a result equal to the key means
            // that the code has no words. Gift code refusals have a different prefix from the
            // others.
            var text = $"{(code is RefusalCode.CodeUsed or RefusalCode.CodeUnknown ? "礼品码提示" : "错误码")}_{(int)code}";
            return Game.Services.LanguageManager.Instance.GetLanguageByTID(text) == text;
        });
    }

    [Fact]
    public void Days_weeks_and_months_begin_once_while_the_game_runs_or_sleeps()
    {
        // The last seconds of a Sunday that ends a month.
        var night = new DateTimeOffset(2026, 5, 31, 23, 59, 50, TimeSpan.Zero);
        Enter(new FrameClock(night));
        var begun = HearResets();
        // Client and server each keep a purse, so both are filled to show that both are emptied.
        Player.GetCurrencyBox().SetAmount(WeeklyPoints, 5);
        OnServer.Purse.SetAmount(WeeklyPoints, 5);
        // Midnight comes about ten seconds after the start. One event of each sort follows, the
        // month first and the day last.
        Pass(40);
        Assert.Equal((0, 0), (Player.GetCurrencyBox().GetAmount(WeeklyPoints), OnServer.Purse.GetAmount(WeeklyPoints)));
        Assert.Equal([ON_RESET_MONTH, ON_RESET_WEEK, ON_RESET_DAILY], begun);

        // Closed for two days: the server hands out a player whose day has begun.
        Run.VigourCount = OnServer.Run.VigourCount = 2;
        BeginAgain(night.AddDays(2));
        Assert.Equal((0, 0), (Run.VigourCount, OnServer.Run.VigourCount));
    }

    [Fact]
    public void A_wrong_clock_begins_no_day_twice_and_the_game_follows_the_right_one()
    {
        var clock = new SetClock();
        Enter(clock);
        var begun = HearResets();
        // Each pair is the days ahead of the start and the total of events so far. From Wednesday,
        // going back to 0 and again to 1 adds nothing. The jump to 400 adds a day, a week and a
        // month, and returning to 3 adds nothing. The Monday at 5 then adds a day and a week.
        foreach (var (days, resets) in new[] { (1, 1), (0, 1), (1, 1), (2, 2), (400, 5), (3, 5), (5, 7) }) // the last is a Monday
        {
            clock.Ahead = TimeSpan.FromDays(days);
            Pass(5);
            // The days stand on both sides so that a failure names its step.
            Assert.Equal((days, resets), (days, begun.Count));
            // The client follows the server's clock to within a second, also backwards.
            Assert.InRange(clock.GetUtcNow().ToUnixTimeSeconds() - TimeAPI.GetTime(), -1, 1);
        }
    }

    /// <summary>
    /// Records the three reset events in the order in which they come. It needs a player, so it is
    /// called after Enter.
    /// </summary>
    private static List<MAX_PLAYER_EVENT> HearResets()
    {
        var begun = new List<MAX_PLAYER_EVENT>();
        foreach (var what in (MAX_PLAYER_EVENT[])[ON_RESET_DAILY, ON_RESET_WEEK, ON_RESET_MONTH])
            Player.GetEventBox().AddEventHandler((uint)what, (_, _, _, _) => begun.Add(what));
        return begun;
    }

    /// <summary>A clock that somebody sets, or a device that slept.</summary>
    private sealed class SetClock : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        /// <summary>
        /// Time runs on with the game's frames, and Ahead shifts it by a jump in either direction.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => start.AddSeconds(GameTime.RealNow) + Ahead;
    }

    /// <summary>
    /// Writes the valid items of box 2 as number*count in list order, so two bags are equal only if
    /// the order is too.
    /// </summary>
    private static string Bag() =>
        string.Join(' ', Items.GetItemBox(2)!.GetItemList().Where(i => i.IsValid()).Select(i => $"{i.ItemID}*{i.StackCount}"));
}
