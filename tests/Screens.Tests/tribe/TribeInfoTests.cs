using Game.Save;
using Game.Ui;

namespace Screens.Tests;

public sealed class TribeInfoTests : ScreenTest
{
    private const int Mill = 3, Stone = 6, Planks = 7;

    [Fact]
    public void A_building_is_raised_and_gives_what_it_has_made()
    {
        ComeHome();
        var player = Server.Players.Values.Single().Character!;
        player.Progress.Level = 10;
        foreach (var building in player.Buildings.List.AsSpan())
            building.Level = 1;
        foreach (var money in new[] { Stone, Planks })
            player.Purse.SetAmount(money, 100);
        Server.Characters.Keep(player);
        StartAgain();
        ComeHome();

        Visit(tab: 1);
        Play("expect Build_Level 1\nclick LevelUp_Btn\nwait Build_LevelUp_OnCall\nrun 1");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_TribeInfo));

        Visit(tab: 1);
        Read("Hammers at work");
        Play("run 182\nexpect Build_Level 2");

        var before = LocalSave.Instance.CurrencyData[Planks];
        Play("click All_Btn\nrun 605\nclick GetReward\nwait Build_GetReward_OnCall\nrun 1");
        Assert.Equal(before + 8, LocalSave.Instance.CurrencyData[Planks]);
        Assert.Equal(0, LocalSave.Instance.GetBuildData(Mill).ValueList[0]);
    }

    [Theory]
    [InlineData(WindowID.WindowID_MainHouse, "Chief's hut", 1)]
    [InlineData(WindowID.WindowID_WoodHouse, "Lumber mill", Planks)]
    [InlineData(WindowID.WindowID_StoneHouse, "Quarry", Stone)]
    public void A_building_can_have_a_window_of_its_own(WindowID window, string name, int makes)
    {
        ComeHomeWith(static player =>
        {
            foreach (var building in player.Buildings.List.AsSpan())
                building.Level = 1;
        });
        var before = LocalSave.Instance.CurrencyData[makes];
        Play($"run 3700\nopen {(int)window}\nrun 1\nexpect Text_Title {name}\nclick GetReward\nwait Build_GetReward_OnCall\nrun 1");
        Assert.True(LocalSave.Instance.CurrencyData[makes] > before);
        Play("click Build_Btn\nrun 1\nexpect Next_Level 2");
    }

    private void Visit(int tab)
    {
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = Mill, mTabIndex = tab }));
        Play("run 1");
    }
}
