using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace Server.Tests;

/// <summary>The tribe is attacked from day 11 on.</summary>
public sealed class DefenceTests : EventTest
{
    private const int Mode = 8, Stage = 11001, Begin = 7, EnterRoom = 0, Finish = 1, Raid = 40;
    private const int NotDone = 1805;

    [Fact]
    public void A_battle_brings_merit_renown_and_the_next_round()
    {
        Fight();
        GoTo(11);
        Fight();
        Assert.Single(Player.Errors); // nobody came before
        Assert.Equal((1, 1), (Me.Run.GuardTribe.JoinTimes, Me.Run.GuardTribe.MaxWeekID));
        Assert.Contains(Player.Results,
            static r => r.Cmd == (int)Result.CMD_REPORT_STAGE_SUCCESS && r.GetArg(1) == Mode && r.GetArg(2) == 1);

        for (var i = 0; i < 2; i++)
            Ask(CMD_GUARD_TRIBE_GAME_JOIN_REWARD, Mode);
        Assert.Equal(NotDone, Player.Errors[^1]);
        Assert.Equal((65, 20, 65),
            (Me.Purse.GetAmount(Currency.Merit), Me.Purse.GetAmount(Currency.Supplies), Me.Run.GuardTribe.TotalBattleCurrentyNum));

        // What was won can be run through, counts as the second battle of the day, and brings what a battle does.
        var gold = Me.Purse.GetAmount(Currency.Gold);
        Me.Run.GuardTribe.GetJoinRewardTimes--; // also before the tribe has said thanks for that one
        Ask(CMD_BUILD_LIST_OPTION, Raid, 0, -1, Mode);
        Assert.Equal(130, Me.Purse.GetAmount(Currency.Merit));
        Assert.True(Me.Purse.GetAmount(Currency.Gold) > gold);
        Ask(CMD_GUARD_TRIBE_RENOWN_GET_REWARD, 0, 0);
        Me.Run.GuardTribe.RenownLevel[0].CurrentyNum = 150;
        var diamonds = Me.Purse.GetAmount(Currency.Diamonds);
        for (var i = 0; i < 2; i++)
            Ask(CMD_GUARD_TRIBE_RENOWN_GET_REWARD, 0, 0);
        Assert.Equal((1, diamonds + 30), (Me.Run.GuardTribe.GetJoinRewardTimes, Me.Purse.GetAmount(Currency.Diamonds)));
        Assert.Equal(4, Player.Errors.Count);

        // What is still earned when it is over comes by letter.
        Me.Run.GuardTribe.RenownLevel[0].CurrentyNum = 900;
        GoTo(19);
        Assert.True(Me.Run.GuardTribe.RenownLevel[0].RewardFlag[2]);
    }

    [Fact]
    public void Who_wins_with_the_crown_of_trouble_gets_its_prize()
    {
        GoTo(11);
        Fight(hasCrown: true);
        Assert.Equal((10, 10), (Me.Purse.GetAmount(Currency.Merit), Me.Run.GuardTribe.TotalBattleCurrentyNum));
    }

    [Fact]
    public void The_last_round_can_be_run_through_as_well()
    {
        const int last = 9;
        GoTo(11);
        Me.Run.GuardTribe.CurWeekID = Me.Run.GuardTribe.MaxWeekID = last;
        Fight(Stage + last);
        Ask(CMD_BUILD_LIST_OPTION, Raid, last, -1, Mode);
        Assert.Empty(Player.Errors);
        Assert.Equal(1, Me.Run.GuardTribe.QuickGameJoinTimes);
    }

    [Fact]
    public void Its_rounds_are_news_each_time()
    {
        const int seen = (int)CUSTOM_DATA_LIST_DEFINE.OpenBuLuoBattleZhouMuIndex;
        Me.Settings.CustomData[seen] = 9; // of the last one
        GoTo(11);
        Assert.Equal(0, Me.Settings.CustomData[seen]);
    }

    [Fact]
    public void The_villagers_help_one_after_the_other()
    {
        GoTo(11);
        Ask(CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, 2);
        Me.Purse.SetAmount(Currency.Supplies, 120);
        for (var i = 1; i <= 4; i++)
            Ask(CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, i);
        for (var i = 0; i < 2; i++)
            Ask(CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD);
        Assert.Equal(3, Player.Errors.Count); // out of turn, without supplies, and a gift twice
        Assert.Equal((3, 0), (Me.Run.GuardTribe.LogisticsTimes, Me.Purse.GetAmount(Currency.Supplies)));
    }

    [Fact]
    public void Spoils_wait_for_renown()
    {
        const int buy = 49, armour = 1902, closed = 2322;
        GoTo(11);
        Me.Purse.SetAmount(Currency.Merit, 150);
        var renown = new GuardRenownInfo { RenownType = 0 };
        renown.RewardFlag[0] = true;
        renown.RewardFlag[1] = true;
        Me.Run.GuardTribe.RenownLevel.Add(renown);
        Game.Characters.NoteChanges(Me);
        Ask(CMD_BUILD_LIST_OPTION, buy, -1, armour, 1);
        Me.Run.GuardTribe.RenownLevel[0].RewardFlag[2] = true;
        Ask(CMD_BUILD_LIST_OPTION, buy, -1, armour, 1);
        Assert.Equal([closed], Player.Errors);
        Assert.Equal(0, Me.Purse.GetAmount(Currency.Merit));
    }

    private void Fight(int stage = Stage, bool hasCrown = false)
    {
        Me.Purse.SetAmount(Currency.Stamina, 40);
        Ask(CMD_GAME_OPTION, Begin, 1, -1, 1, Mode, stage);
        for (var room = 0; room <= 10
            && Player.Results.Exists(static r => r.Cmd == (int)Result.CMD_GAME_OPTION && r.GetArg(0) == Begin); room++)
        {
            Ask(CMD_GAME_OPTION, EnterRoom, 0, 1, 1, 0, 0, 0, room | 1 << 16);
            Ask(CMD_GAME_OPTION, Finish, 1L << 32, room, 0, hasCrown ? 1 : 0, 0, 0, 0);
        }
    }
}
