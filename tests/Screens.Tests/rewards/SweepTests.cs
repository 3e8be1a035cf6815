using ClientLogic.NetPacket;
using Game.App;
using Game.Save;
using Game.Ui;
using Mvc.Patterns;
using Screens.Rewards;
using TableTool;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>What quick runs bring comes block by block.</summary>
public sealed class SweepTests : ScreenTest
{
    private const uint Nothing = uint.MaxValue, Wood = 84001;

    private static List<ItemRewardNotice> Finds(params (byte Type, uint Id, int Count)[] finds) =>
        [.. finds.Select(static find => new ItemRewardNotice { DataType = find.Type, ItemID = find.Id, ItemNum = find.Count })];

    [Fact]
    public void Blocks_play_one_after_another_and_then_the_window_can_be_closed()
    {
        ComeHome();
        var sweep = new RaidRewardProxy.Transfer();
        sweep.RewardDict[2] = Finds((0, 999999, 1), (1, Nothing, 5)); // nothing that can be shown
        sweep.RewardDict[1] = Finds((1, 1, 250), (3, Nothing, 40), (0, Wood, 2));
        Facade.Instance.RegisterProxy(new RaidRewardProxy(sweep));
        Play("open 139\nrun 0.6");
        Read("On the way");
        Play("back\nrun 0.3");
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_RaidReward));
        // The next sweep of a kind may come while the last one still waits, in the same list.
        var finds = Finds((0, Wood, 7));
        Notice.Send(NotifyConst.Get_RaidReward_OnCall, finds, 4);
        finds.Clear();
        finds.AddRange(Finds((1, 1, 90)));
        Notice.Send(NotifyConst.Get_RaidReward_OnCall, finds, 4);
        Play("run 4");
        Read("From the boss");
        Read("90");
        Play("back\nrun 0.5");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_RaidReward));
    }

    [Fact]
    public void Finds_are_read_as_the_player_knows_them()
    {
        ComeHome();
        Assert.Equal([(1, 14, 50), (1, 4603, 1), (0, (int)Wood, 3)],
            RaidRewardItem.Read(Finds((3, Nothing, 50), (1, 46, 3), (1, Nothing, 1), (0, Wood, 3)))
                .Select(static find => (find.type, find.id, find.count)));
    }

    [Fact]
    public void A_sweep_of_the_hero_road_shows_what_lay_on_the_way_and_what_the_boss_had_before_a_new_level_is_celebrated()
    {
        const int level = 20;
        ComeHomeWith(static player =>
        {
            player.Progress.Level = level;
            player.Progress.Exp = LocalSave.Instance.GetExpByLevel(level) - 1;
            player.Run.AddWeeksInfo(HeroRoad.Mode, 0);
            player.Run.GetWeeksInfo(HeroRoad.Mode, 0).CurStage = 3;
            player.Purse.SetAmount(Stamina, 50);
        });
        var flown = new List<CurrencyType>();
        LocalSave.Instance.Purse.PlayFly = (type, _, _, _) => flown.Add(type);
        ServerWait.LetGainsFlyFrom(default);
        LocalSave.Instance.base_lg.Game_QuickGameEnd(0, 2, HeroRoad.Mode);
        Read("On the way");
        Read("From the boss");
        Assert.Empty(flown);
        Play("run 3\nclick mCloseBtn\nwait LevelUp");
    }
}
