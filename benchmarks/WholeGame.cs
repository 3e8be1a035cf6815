using Com.Main;
using Desktop;
using Desktop.Drive;
using Engine;
using LocalServer;

namespace Benchmarks;

/// <summary>The game with its servers in this process. Steps play it as a hand would.</summary>
public static class WholeGame
{
    public const string ComeHome = "wait Account 30\nrun 1\nclick enterGameButton\nwait Main 30\nrun 1";

    /// <summary>The errors in the log, for a game that ends by itself.</summary>
    private static readonly List<string> said = [];

    /// <summary>Gives the game a folder, and lets it begin without its film.</summary>
    public static void Prepare(string folder)
    {
        Catalogues.Register();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Data.Open(new() { Headless = true, Data = folder });
        Languages.Choose("EN");
        Game.Core.PlayerPrefsEncrypt.SetInt(Screens.Account.LoginVideoCtrl.SeenSetting, 1);
    }

    public static InnerServer Start(string folder)
    {
        Singletons.Get<LogBook>().Written += static (level, line) =>
        {
            if (level == LogLevel.Error)
                lock (said)
                    said.Add(line);
        };
        Prepare(folder);
        var server = new InnerServer(ServerOptions.OfThisGame() with
        {
            Clock = new FrameClock(DateTimeOffset.UtcNow),
            DataFile = Path.Combine(folder, "server.db"),
        });
        KnownPlayer.LogIn(server.Game.Accounts.InitialNames);
        AppStartUp.StartUp();
        return server;
    }

    /// <summary>Always at the same hour and with the same chance, and no offer comes by itself.</summary>
    public static InnerServer StartAlike(string folder, bool teaches = false)
    {
        Prepare(folder);
        var server = new InnerServer(ServerOptions.OfThisGame() with
        {
            Clock = new FrameClock(new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero)),
            Seed = 1,
            HasLessons = teaches,
            DataFile = Path.Combine(folder, "server.db"),
        });
        AppStartUp.StartUp();
        Do("wait Account 30\nrun 0.5");
        Game.Ui.WaitingOffers.Instance.QuietUntil = double.MaxValue;
        return server;
    }

    /// <summary>As <see cref="StartAlike"/>, and the player comes home on a day.</summary>
    public static InnerServer StartAtHome(string folder, int day)
    {
        var server = StartAlike(folder);
        GameRandom.Seed(1);
        Do($"day {day}\n{ComeHome}");
        if (Game.Ui.WindowUI.IsWindowOpened(Game.Ui.WindowID.WindowID_OffLine))
            Do("click rewardBtn\nrun 3"); // it comes again when anything else closes it
        return server;
    }

    /// <summary>Makes a player whom the game finds in this folder from now on.</summary>
    public static void MakePlayer(string folder, Action<Character, GameServer> grow)
    {
        using (var server = StartAlike(folder))
        {
            Do($"{ComeHome}\ntype Name_InputField Acorn\nrun 0.2\nclick TrueButton\nrun 2");
            var me = server.Game.Players.Values.Single().Character!;
            grow(me, server.Game);
            server.Game.Characters.NoteChanges(me);
        }

        Singletons.Reset();
    }

    public static void Do(string steps)
    {
        using var driver = new Driver(new("bench", new StringReader(steps), waitsForInput: true), static _ => { });
        while (!driver.IsDone)
            Singletons.Get<GameLoop>().RunFrame();
        if (driver.Fault is { } fault)
            throw new FatalException($"{fault}\n{string.Join('\n', said)}");
    }
}
