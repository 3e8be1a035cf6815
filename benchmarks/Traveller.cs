using ClientLogic.Data;
using Com.Main;
using Desktop;
using Desktop.Drive;
using Engine;
using Game.Ui;
using LocalServer;

namespace Benchmarks;

/// <summary>A new player, in a game that waits for no clock, who can travel to any stage.</summary>
public class Traveller(InnerServer server)
{
    private const string ComeHome = """
        wait Account 30
        run 1
        click enterGameButton
        wait Main 30
        run 3
        type Name_InputField Acorn
        run 0.2
        click TrueButton
        run 2
        """;

    private const int MostNews = 12;

    private readonly GameLoop loop = Singletons.Get<GameLoop>();

    /// <summary>Gives the game a folder of its own, and returns it.</summary>
    public static DirectoryInfo Begin()
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-");
        WholeGame.Prepare(folder.FullName);
        return folder;
    }

    /// <summary>Starts the servers, and then the game.</summary>
    public static InnerServer Serve()
    {
        var server = new InnerServer(ServerOptions.OfThisGame() with { Clock = new FrameClock(new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero)) });
        AppStartUp.StartUp();
        return server;
    }

    public void Arrive(int seed) => Do($"seed {seed}\n{ComeHome}");

    /// <summary>Opens a stage, and all before it, on the server and then in the game.</summary>
    /// <param name="found">What he finds on the way.</param>
    public void Travel(Destination goal, DItem? found = null)
    {
        if (goal.Day > 1)
            Do($"day {goal.Day}\nrun 2");
        ComeBackAs(character =>
        {
            goal.OpenFor(character);
            if (found is not null)
                character.Equipment.EquipBoxInfo.Add(found, 0);
        });
    }

    /// <summary>Leaves the world, and is another when he enters it again.</summary>
    protected void ComeBackAs(Action<Character> change)
    {
        var session = server.Game.Players.Values.Single();
        change(session.Character!);
        server.Game.Characters.NoteChanges(session.Character!);
        session.Close("the player has travelled");
        Do("run 12\nwait Main 30\nrun 3");
    }

    /// <summary>From home into a stage.</summary>
    protected void SetOff(Destination goal, int seed)
    {
        CloseNews();
        Do($"seed {seed}\nclick Button_2/Button\nrun 1.5");
        CloseNews();
        if (!goal.Begin())
            throw new FatalException($"{goal} is not open");
        Do("wait Battle\nrun 4");
        if (!goal.IsReached)
            throw new FatalException($"the hero is not in {goal}");
    }

    /// <summary>Takes no lessons from the god behind the realm, if he is there, and walks out.</summary>
    protected void LeaveGod()
    {
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_BabyTalent))
            return;
        Do("run 1\nclick LeaveBtn\nrun 1");
        if (WindowUI.IsWindowOpened(WindowID.WindowID_BabyTalent))
            Do("click Button_Sure\nrun 1");
        Do("bot 60\nrun 1");
    }

    /// <summary>Goes home from the result of a battle.</summary>
    protected void GoHome()
    {
        Do("run 4");
        if (Singletons.Get<Scene>().Objects.Any(static o => o is { Name: "RecordCloseBtn", ActiveInHierarchy: true }))
            Do("click RecordCloseBtn\nrun 1");
        Do("click Button_Close\nrun 6");
        CloseNews();
    }

    /// <summary>At home all kinds of windows tell what is new.</summary>
    public void CloseNews()
    {
        for (var windows = 0; !WindowUI.GetOnlyMain() && windows < MostNews; windows++)
            Do($"{WayOut()}\nrun 4");
    }

    /// <summary>Some windows close only by a button of their own.</summary>
    private static string WayOut()
    {
        if (WindowUI.IsWindowOpened(WindowID.WindowID_LevelUp))
            return "click mSureBtn";
        return WindowUI.IsWindowOpened(WindowID.WindowID_NewFunction) ? "click Button_Click" : "back";
    }

    public void Do(string steps)
    {
        using var driver = new Driver(new("bench", new StringReader(steps), waitsForInput: true), static _ => { });
        while (!driver.IsDone)
        {
            loop.RunFrame();
            Watch();
        }

        if (driver.Fault is { } fault)
            throw new FatalException(fault);
    }

    /// <summary>Called after each frame.</summary>
    protected virtual void Watch()
    {
    }
}
