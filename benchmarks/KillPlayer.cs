using ClientLogic.GameCommon;
using Engine;
using Game.Save;
using Game.Ui;
using static Benchmarks.WholeGame;

namespace Benchmarks;

/// <summary>A game that gains something again and again, and says what the player sees, until it is killed.</summary>
public static class KillPlayer
{
    /// <summary>Each new name but the first costs diamonds.</summary>
    public const int Purse = 100_000_000, Price = 100;

    /// <param name="fights">He goes into a battle, or on with the one in which he was killed, instead of taking names.</param>
    public static void Play(string folder, bool fights)
    {
        using var server = WholeGame.Start(folder);
        Do(WholeGame.ComeHome);
        var number = Number();
        if (number == 0)
            server.Game.Players.Values.Single().Character!.Purse.SetAmount(Currency.Diamonds, Purse);
        Tell(number);
        if (fights && number > 0)
            Fight(number);
        while (true)
        {
            number++;
            LocalSave.Instance.base_lg.ReCharName_Request($"n{number}", 0);
            while (Number() != number)
                Singletons.Get<GameLoop>().RunFrame();
            Do("run 0.1");
            Tell(number);
        }
    }

    private static void Fight(int number)
    {
        if (WindowUI.IsWindowOpened(WindowID.WindowID_CheckBattleIn))
        {
            Do("click Button_Sure");
        }
        else
        {
            CloseNews();
            Do("click Button_2/Button\nrun 1.5");
            CloseNews();
            Do("click Button_Start");
        }

        Do("run 3");
        if (WindowUI.IsWindowOpened(WindowID.WindowID_KeyBuy))
            return; // Too tired for another battle.
        Do("wait Battle 30");
        while (!WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
        {
            Do("bot 1");
            Tell(number);
        }
    }

    /// <summary>Whatever has come up over the home screen: a new chapter, a new house, an offer.</summary>
    private static void CloseNews()
    {
        foreach (var window in Enum.GetValues<WindowID>())
            if (window is not (WindowID.WindowID_Main or WindowID.WindowID_Currency) && WindowUI.IsWindowOpened(window))
                WindowUI.CloseWindow(window);
        Do("run 0.5");
    }

    /// <summary>How many names the player has had; a new one is called otherwise.</summary>
    private static int Number() => LocalSave.Instance.CharName is ['n', .. var digits] && int.TryParse(digits, out var number) ? number : 0;

    private static void Tell(int number)
    {
        var purse = LocalSave.Instance.CurrencyData;
        Console.WriteLine($"{number} {purse[Currency.Diamonds]} {purse[Currency.Gold]}");
    }
}
