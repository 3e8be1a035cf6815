using Com.Config;
using Com.Main;
using Com.Manager;
using Engine;

namespace App.Tests;

public sealed class StartUpTests : AppTest
{
    [Fact]
    public void The_game_starts_and_starts_again_on_the_files_that_ship_with_it()
    {
        for (var start = 1; start <= 2; start++)
        {
            var game = Start();
            Assert.True(game.initialize, string.Join("\n", Lines));
            Assert.DoesNotContain(Lines, line => line.StartsWith("Error"));
            Assert.NotEmpty(ServerConfig.LocalAppVersion);
            NewGame();
        }
    }

    private static GameManager Start()
    {
        AppStartUp.StartUp();
        var loop = Singletons.Get<GameLoop>();
        var game = AppFacade.getInstance().GameMgr!;
        for (var frame = 0; frame < 600 && !game.initialize; frame++)
            loop.Frame();
        return game;
    }
}
