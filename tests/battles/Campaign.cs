using Desktop.Drive;
using Engine;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Ui;
using LocalServer;

namespace Battles;

public enum Ending
{
    /// <summary>At open doors.</summary>
    Left,
    Won,

    /// <summary>Also after a revival, where one can be had.</summary>
    Lost,
}

/// <summary>Fights one battle after the other, and looks whether each begins as in a fresh game.</summary>
/// <param name="folder">Where the game and its server keep what they know.</param>
/// <param name="server">The one that answers now.</param>
/// <param name="play">Plays steps as a hand would.</param>
/// <param name="startAgain">Ends the game, does something, and starts it again up to the log-in.</param>
public sealed class Campaign(string folder, Func<GameServer> server, Action<string> play, Action<Action> startAgain)
{
    public const string LogIn = "click enterGameButton\nwait Main 20\nrun 1.5";

    private const int FirstDay = 12, MostDays = 60, Longest = 240;

    /// <summary>Frames after which the hero is down, and his first room has shown what it has.</summary>
    private const int Settled = 200;

    private const string Revival = "GoldReBornBtn";

    /// <summary>The ways home, the nearest first.</summary>
    public static readonly string[] WaysHome =
    [
        "RecordCloseBtn", "GameOver/Button_Close", "BattleReborn/Button_Close", "PopWindow2/SureBtn",
        "PopWindow/Button_Sure", "LeaveBtn", "Button_Home", "HomeBtn", "Button_Pause",
    ];

    private readonly List<string> errors = [];
    private int day = FirstDay;

    private static EntityHero Hero => GameLogic.Self!;

    private static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    /// <summary>Begins a battle on the first day on which it can be fought.</summary>
    public void Begin(Mode mode)
    {
        Singletons.Get<LogBook>().Written += (level, line) =>
        {
            if (level == LogLevel.Error)
                errors.Add(line);
        };
        for (var last = day + MostDays; day < last; day++)
        {
            play($"day {day}\nrun 1");
            CloseNews();
            play("click Button_2/Button\nrun 1.5");
            server().Seed(1);
            // Each battle begins at the same hour, so that its revival could look like a second tap on the last one.
            server().Players.Values.Single().Character!.Memory.Revived = 0;
            if (!mode.Begin() || !HasBegun(mode))
                continue;
            CountRevivals();
            return;
        }

        throw new InvalidOperationException($"{mode} is not open on any day");
    }

    /// <summary>Ends the battle that is on, and begins another: here, and in a game that has just been started. That one goes on.</summary>
    /// <returns>What is not the same, and what went wrong.</returns>
    public List<string> GoOn(Ending ending, Mode next)
    {
        End(ending);
        LocalSave.Instance.Writer.Flush();
        var kept = Directory.CreateTempSubdirectory("mirel-kept-").FullName;
        Copy(folder, kept);
        Begin(next);
        var after = new Knowledge();
        startAgain(() => Copy(kept, folder));
        Directory.Delete(kept, recursive: true);
        play(LogIn);
        Begin(next);
        List<string> faults = [.. after.Differences(new()), .. errors.Distinct()];
        errors.Clear();
        return faults;
    }

    /// <summary>What was used in one run is there again in the next.</summary>
    private void CountRevivals()
    {
        var run = GameLogic.Hold.BattleData;
        var left = run.GetRebornCount();
        var all = GameConfig.GetRebornCount();
        if (run.GetMode() == GameMode.eLevel && left != all)
            errors.Add($"{left} of {all} revivals are left");
    }

    /// <summary>How long it takes to load, and what is drawn meanwhile, is no part of the battle.</summary>
    private bool HasBegun(Mode mode)
    {
        if (mode.Steps is not null)
            play(mode.Steps);
        var loop = Singletons.Get<GameLoop>();
        for (var frames = mode.Patience * 60; GameLogic.Self is null; frames--)
        {
            if (frames == 0)
                return false;
            GameRandom.Seed(1);
            GameLogic.nRandom.setSeed(1);
            loop.RunFrame();
        }

        for (var frames = 0; frames < Settled && !GameLogic.Paused; frames++)
            loop.RunFrame();
        return true;
    }

    private void End(Ending ending)
    {
        Hero.m_EntityData.ExcuteAttributes("Attack% + 900");
        Hero.m_EntityData.Modify_Invincible(true);
        switch (ending)
        {
            case Ending.Left:
                Fight(static () => Rooms.GetDoorIsOpen() && Rooms.GetCurrentRoomID() > 1, 60);
                break;
            case Ending.Won:
                for (var room = 99; room > 0 && Rooms.GetCurrentRoomID() != room; room--)
                    Rooms.SetCurrentRoomID(room);
                Fight(static () => false, Longest);
                break;
            default:
                Fight(static () => GameLogic.Release.Entity.GetEntities().Count > 0, 30);
                Hero.m_EntityData.Modify_Invincible(false);
                Fall();
                if (IsOffered(Revival))
                {
                    play($"click {Revival}\nrun 5");
                    Fall();
                }

                break;
        }

        GoHome();
    }

    private void Fall()
    {
        Hero.OnReduceHP(null, -2 * Hero.m_EntityData.MaxHP, null, isTimeOff: false);
        play("run 5");
    }

    /// <summary>Kills whoever comes, and walks on.</summary>
    public void Fight(Func<bool> isDone, int seconds)
    {
        for (; seconds > 0 && !WindowUI.IsWindowOpened(WindowID.WindowID_GameOver) && !isDone(); seconds--)
        {
            GameLogic.Release.Entity.KillAllMonster();
            play("bot 1");
        }
    }

    public void Rest(int seconds) => play($"run {seconds}");

    /// <summary>Does nothing until something has come about.</summary>
    public void Wait(Func<bool> isDone, int seconds)
    {
        for (var frames = seconds * 60; !isDone(); frames--)
        {
            if (frames == 0)
                throw new InvalidOperationException($"nothing comes of it in {seconds} seconds of room {Rooms.GetCurrentRoomID()}; on top is {new Nodes().Top}");
            Singletons.Get<GameLoop>().RunFrame();
        }
    }

    public void GoHome()
    {
        for (var steps = 0; !WindowUI.IsWindowOpened(WindowID.WindowID_Main); steps++)
        {
            if (steps > Longest)
                throw new InvalidOperationException($"there is no way home; on top is {new Nodes().Top}");
            play(Array.Find(WaysHome, IsOffered) is { } way ? $"click {way}\nrun 1" : "bot 1");
        }

        play("run 5");
    }

    public static bool IsOffered(string button)
    {
        try
        {
            return new Nodes().FindTouchable(button) is not null;
        }
        catch (StepException)
        {
            return false;
        }
    }

    /// <summary>At home all kinds of windows tell what is new.</summary>
    private void CloseNews()
    {
        for (var windows = 0; !WindowUI.GetOnlyMain() && windows < 12; windows++)
            play("back\nrun 1");
        foreach (var window in WindowUI.mOutGameList.Where(static window => window != WindowID.WindowID_Main).ToArray())
            WindowUI.CloseWindow(window); // some only take an answer
        play("run 0.5");
    }

    /// <summary>The game may be writing one of its files: then it is whole a moment later.</summary>
    private static void Copy(string from, string to)
    {
        Directory.Delete(to, recursive: true);
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories)
            .Where(static file => Path.GetExtension(file) is not (".lock" or ".new")))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            for (var tries = 0; ; tries++)
                try
                {
                    File.Copy(file, copy, overwrite: true);
                    break;
                }
                catch (IOException) when (tries < 50)
                {
                    Thread.Sleep(20);
                }
        }
    }
}
