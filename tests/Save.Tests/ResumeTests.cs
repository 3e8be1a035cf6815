using Engine;
using Game.Battle;

namespace Save.Tests;

/// <summary>A run through a chapter that was interrupted can be taken up again, and only that one.</summary>
public sealed class ResumeTests : SaveTest
{
    private const int Started = 1_700_000_000;

    [Fact]
    public void An_interrupted_run_is_offered_again_while_the_server_knows_it()
    {
        Begin(room: 4);
        Player.BattleIn_UpdateLearnSkill(1002, 3);
        Player.BattleIn_AddGameEnd(5);
        Player.BattleIn_AddGameEnd(5);
        Restart();
        Player.BattleIn_CheckInit();
        Assert.False(Player.BattleIn_GetIn(false));

        Restart();
        Run.FirstTime = Started;
        Player.BattleIn_CheckInit();
        Assert.True(Player.BattleIn_GetIn(false));
        Assert.Equal(4, Player.BattleIn_GetRoomID());
        Assert.Equal(3, Player.BattleIn!.learnskills[1002]);
        Assert.Equal([5], Player.BattleIn.GameEndRequest);
        Assert.Empty(Said);
    }

    [Fact]
    public void A_run_that_the_server_has_forgotten_is_dropped()
    {
        Begin(room: 4);
        Restart();
        Run.FirstTime = Started + 500;
        Player.BattleIn_CheckInit();
        Assert.False(Player.BattleIn_GetIn(force_clear_battle_data: true));
        Assert.Equal(0, Player.BattleIn_GetRoomID());
        Restart();
        Run.FirstTime = Started;
        Player.BattleIn_CheckInit();
        Assert.False(Player.BattleIn_GetIn(false));
    }

    [Fact]
    public void Each_game_server_has_its_own_run()
    {
        Begin(room: 4);
        Restart();
        EnterServer(15);
        Run.FirstTime = Started;
        Player.BattleIn_CheckInit();
        Assert.False(Player.BattleIn_GetIn(false));
        Restart();
        EnterServer(12);
        Run.FirstTime = Started;
        Player.BattleIn_CheckInit();
        Assert.True(Player.BattleIn_GetIn(false));
    }

    [Theory]
    [InlineData(7, -1, false)] // training
    [InlineData(8, 3, false)] // the tribe's event is closed
    public void Some_modes_are_not_taken_up_again(int mode, int process, bool offered)
    {
        Begin(room: 2);
        Player.SetHeroMode(mode);
        Player.BattleIn!.GuardTribeProcessType = process;
        Run.GuardTribe.ProcessType = 3;
        Assert.Equal(offered, Player.BattleIn.GetHaveBattle(mode) && Player.IsCanContineGame());
    }

    [Fact]
    public void A_burst_of_changes_is_written_once_and_costs_no_memory()
    {
        Begin(room: 1);
        Frames(30);
        Player.Writer.Flush();
        var written = 0;
        Disk = () => Interlocked.Increment(ref written);
        for (var i = 0; i < 5; i++)
        {
            Player.BattleIn_UpdateLevel(10 + i);
            Frames(3);
        }

        Assert.Equal(0, written);
        Frames(6);
        Player.Writer.Flush();
        Assert.Equal(OneSave, written);

        Player.BettleIn_SaveCommonBattleValue("kills", 0, cover: true);
        Player.BattleIn_UpdateHP(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var hp = 0; hp < 1000; hp++)
        {
            Player.BattleIn_UpdateHP(hp);
            Player.BettleIn_SaveCommonBattleValue("kills", 1, cover: false);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Hits_are_written_with_the_next_change_or_after_some_seconds()
    {
        Begin(room: 1);
        Frames(70);
        Player.Writer.Flush();
        var written = 0;
        Disk = () => Interlocked.Increment(ref written);
        for (var hp = 1000; hp > 700; hp--)
        {
            Player.BattleIn_UpdateHP(hp);
            Frames(1);
        }

        Frames(2);
        Player.Writer.Flush();
        Assert.Equal(OneSave, written);

        Player.BattleIn_UpdateMaxHP(1000);
        Frames(30);
        Player.Writer.Flush();
        written = 0;
        Player.BattleIn_UpdateHP(600); // a price
        Frames(30);
        Player.Writer.Flush();
        Assert.Equal(OneSave, written);

        Player.BattleIn_UpdateHP(500);
        Restart();
        Run.FirstTime = Started;
        Player.BattleIn_CheckInit();
        Assert.Equal(500, Player.BattleIn_GetHP());
    }

    [Fact]
    public void The_end_of_a_run_forgets_it_but_not_what_the_next_one_needs()
    {
        Begin(room: 6);
        var run = Player.BattleIn!;
        run.mapUsedList.Add(17);
        run.potions = [3];
        run.levelupskills = [1, 2];
        Player.BattleIn_DeInit();
        Assert.Equal((false, 1, 1, 0), (run.bHaveBattle, run.level, run.ResourcesID, run.TmxID));
        Assert.Equal([17], run.mapUsedList);
        Assert.Equal([false, false], run.firstshopbuy!);
        Assert.Empty(run.potions!);
        Assert.Null(run.levelupskills);
    }

    /// <summary>Quests ask for them. Those of rooms that are won have been told.</summary>
    [Fact]
    public void Kills_go_on_counting_after_a_run_was_taken_up()
    {
        const int Monster = 3003;
        Begin(room: 4);
        GameLogic.Hold.BattleData.AddKillMonsters(Monster);
        GameLogic.Hold.BattleData.KeepKills(Player.BattleIn!);
        Player.BattleIn!.Refresh();
        Restart();
        Run.FirstTime = Started;
        Player.BattleIn_CheckInit();
        var battle = GameLogic.Hold.BattleData;
        battle.BindCounts(Player.BattleIn!);
        battle.AddKillMonsters(Monster);
        Assert.Equal((2, 1), (battle.GetKillMonsters(Monster), battle.CountNewKills(Player.BattleIn!)));
    }

    private static void EnterServer(int id) => Singletons.Get<SettingsStore>().Set("Account_LastServerID", id);

    private static void Begin(int room)
    {
        EnterServer(12);
        GameLogic.Hold.BattleData.SetMode(GameMode.eLevel, BattleSource.eWorld);
        Player.BattleIn_Init();
        Player.BattleIn_UpdateRoomID(room);
        Player.BattleIn_UpdateTmxID(12);
        Player.BattleIn!.GameStartTime = Started;
        Player.BattleIn.Refresh();
    }
}
