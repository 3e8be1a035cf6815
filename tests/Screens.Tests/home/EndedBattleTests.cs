using Game.Ui;

namespace Screens.Tests;

public sealed class EndedBattleTests : ScreenTest
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_battle_is_offered_again_only_while_the_server_knows_it(bool isRunning)
    {
        ComeHome();
        Play("click Button_2/Button\nrun 1.5\nclick Button_Start\nwait Battle\nrun 4");
        var player = Server.Players.Values.Single().Character!;
        player.Journey.IsRunning = isRunning;
        Server.Characters.Keep(player);
        StartAgain();
        Play("click enterGameButton\nwait Main\nrun 3");
        Assert.Equal(isRunning, WindowUI.IsWindowOpened(WindowID.WindowID_CheckBattleIn));
    }
}
