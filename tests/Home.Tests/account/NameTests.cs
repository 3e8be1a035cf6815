using ClientLogic;
using Game.Save;
using Game.Ui;

namespace Screens.Tests;

public sealed class NameTests : ScreenTest
{
    private static string Name => LogicClient.GetSingleton().GetMainPlayer().GetName();

    [Fact]
    public void A_hero_takes_the_name_that_the_player_types_or_one_that_the_game_makes_up()
    {
        Play("""
            click enterGameButton
            wait OnNewPlayer_OnCall
            run 0.5
            close Login
            open CreateName
            run 1
            type Name_InputField Official Bob
            click TrueButton
            wait PopWindow
            run 1
            click Button_Sure
            run 1
            type Name_InputField hazel
            click TrueButton
            wait PopWindow
            run 1
            click Button_Sure
            run 1
            """);
        Assert.False(LocalSave.Instance.IsNamed); // he is asked again if he closes the game now
        Play("""
            type Name_InputField Bob of the meadow and of the hill
            expect Name_InputField Bob of the meadow and of
            type Name_InputField Bob
            click TrueButton
            wait Update_CharName_Change_Success
            """);
        Assert.Equal(("Bob", true), (Name, LocalSave.Instance.IsNamed));
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_CreateName));
        Play("open CreateName\nrun 1\nkey Enter 0.1\nwait Update_CharName_Change_Success"); // it has the focus
        Assert.Matches(@"^\w+ \w+$", Name);
    }
}
