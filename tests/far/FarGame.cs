using Benchmarks;
using Com.Main;
using Engine;
using Game.Core;
using Game.Ui;
using LocalServer;
using Presses;
using Utility;

namespace Far;

/// <summary>A game whose servers are far away. It can be closed and opened again, also as it was before.</summary>
/// <param name="hasLessons">Whether new players go through the tutorial.</param>
/// <param name="updates">Null when its resources are always the newest.</param>
public sealed class FarGame(ulong seed, bool hasLessons = false, Updates? updates = null) : IDisposable
{
    private readonly string folders = Directory.CreateTempSubdirectory("mirel-far-").FullName;
    private string folder = "", keptFolder = "";
    private InnerServer? server;
    private DateTime now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc), keptTime;
    private int folderCount;

    /// <summary>Another one each time when the game starts.</summary>
    public FarLine Line { get; private set; } = new();

    public Updates? Updates => updates;

    public GameServer Server => server!.Game;

    /// <summary>The only player; null while he is not in the world.</summary>
    public LocalServer.Character? Me => Server.Players.Values.SingleOrDefault()?.Character;

    public DateTime Now => server?.Game.Clock.GetUtcNow().UtcDateTime ?? now;

    public static void Run(int frames) => Presser.Run(frames);

    /// <inheritdoc cref="Presser.Do(string)"/>
    public static void Do(string steps) => Presser.Do(steps);

    /// <summary>Ends the game, if one runs, and starts it. It goes on by itself up to the log-in.</summary>
    /// <param name="time">Null to go on at once.</param>
    public void Open(DateTime? time = null)
    {
        Close();
        now = time ?? now;
        if (folder.Length == 0)
            folder = NextFolder();
        WholeGame.Prepare(folder);
        GameRandom.Seed(seed);
        var options = ServerOptions.OfThisGame() with
        {
            Clock = new FrameClock(now),
            Seed = seed,
            HasLessons = hasLessons,
            DataFile = Path.Combine(folder, "server.db"),
        };
        var servers = new LocalServer.Server(options);
        server = new(servers, options.Clock);
        Line = new();
        Line.Install();
        HttpMessageHandler web = new MemoryWeb(servers.Web);
        Singletons.Set(new WebAccess(Line.Over(updates?.Before(web) ?? web)));
        updates?.Begin(Line);
        AppStartUp.StartUp();
        WaitingOffers.Instance.QuietUntil = double.MaxValue;
    }

    /// <summary>The player logs in with another device.</summary>
    public void ThrowOut()
    {
        foreach (var session in Server.Players.Values.ToArray())
        {
            Server.RemovePlayer(session);
            session.Refuse(RefusalCode.KickedByOther);
            session.Close("the player has logged in again");
        }
    }

    /// <summary>Keeps all that the game and its servers know now, and ends the game.</summary>
    public void Keep()
    {
        Close();
        keptFolder = folder;
        keptTime = now;
    }

    /// <summary>Begins the game with a player who has a name and has come further, and keeps it.</summary>
    public void KeepPlayer(Action<LocalServer.Character, GameServer> prepare, int day)
    {
        Open();
        LogIn();
        Do($"type Name_InputField Acorn\nclick TrueButton\nrun 1.5\nday {day}\nrun 1");
        prepare(Me!, Server);
        Server.Characters.NoteChanges(Me!);
        Keep();
        // He reads what is new.
        Open(keptTime);
        LogIn();
        Keep();
    }

    /// <summary>Starts the game as it was kept, and logs in.</summary>
    public void ComeHome()
    {
        Close();
        folder = NextFolder();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        FileIO.CopyDirectory(keptFolder, folder, useDestDir: false);
        Open(keptTime);
        LogIn();
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(folders, recursive: true);
    }

    private static void LogIn() => Do("wait Account 30\nrun 0.5\nclick enterGameButton\nwait Main 30\nrun 2");

    private void Close()
    {
        if (server is null)
            return;
        now = Now;
        server.Dispose();
        server = null;
        Singletons.Reset();
    }

    private string NextFolder() => Directory.CreateDirectory(Path.Combine(folders, $"{folderCount++}")).FullName;
}
