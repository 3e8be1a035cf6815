using Battles;
using Desktop.Drive;
using Engine;
using Game.Battle;
using Game.Ui;
using Presses;
using static Game.Ui.WindowID;

namespace Far;

/// <summary>
/// A player whose line is far and breaks, who locks his phone and closes the game. He looks at the screen, does what it asks for, and gets on.
/// </summary>
public sealed partial class Evening
{
    /// <summary>Seconds in which he has come home or into a battle, once the line holds, and which he fights before he gives up.</summary>
    private const int Arrival = 200, LongestBattle = 400;

    /// <summary>Seconds after which whatever keeps him waiting must have gone.</summary>
    private const int Patience = 45;

    /// <summary>How many days pass until a mode is open.</summary>
    private const int MostDays = 40;

    private static readonly WindowID[] waits = [WindowID_NetDoing, WindowID_BattleLoad, WindowID_Login, WindowID_Mask];

    private readonly FarGame game;
    private readonly Luck luck;

    /// <summary>What has happened to him since the last battle.</summary>
    private readonly List<string> diary = [];

    private Presser presser = null!;
    private int seconds, secondsAtHome, secondsWaited, leaveTime;

    public Evening(FarGame game, ulong seed)
    {
        this.game = game;
        luck = new(seed);
        Open();
    }

    /// <summary>What went wrong, each with what has led there behind a tab.</summary>
    public List<string> Faults { get; } = [];

    private static bool IsAtHome => Presser.Front == WindowID_Main && !GameLogic.InGame;

    /// <summary>Starts the game over a line that breaks from the first second on, and comes home.</summary>
    public void Arrive()
    {
        diary.Clear();
        hasTroubles = true;
        Open();
        AwaitHome(Arrival);
        Rest();
    }

    /// <summary>Presses about at home, does what lessons ask for, and fights the next battle of the story.</summary>
    public void LiveOn(int presses)
    {
        diary.Clear();
        hasTroubles = true;
        for (var press = 0; press < presses && !GameLogic.InGame; press++)
            Pass(PressAbout);
        Await(static () => GameLogic.InGame, Arrival, "sets off", static () => FarGame.Do("click Button_2/Button\nrun 1\nclick Button_Start\nrun 3"));
        FightOn();
    }

    /// <summary>Fights a battle in a mode, on the first day on which it is open.</summary>
    /// <param name="name">The name of the mode.</param>
    /// <returns>False when it never is.</returns>
    public bool Fight(string name)
    {
        for (var day = 0; day < MostDays; day++)
        {
            diary.Clear();
            hasTroubles = false;
            AwaitHome(Arrival);
            FarGame.Do("click Button_2/Button\nrun 1");
            var mode = Mode.All().First(mode => $"{mode}" == name);
            if (mode.Begin() && HasBegun(mode))
            {
                Faults.RemoveAll(static fault => fault.StartsWith(Refused)); // on the days before, the mode was closed
                diary.Add(name);
                hasTroubles = true;
                FightOn();
                return true;
            }

            Open(game.Now.Date.AddDays(1).AddHours(12));
        }

        return false;
    }

    private static bool HasBegun(Mode mode)
    {
        FarGame.Do(mode.Steps ?? "run 1");
        for (var left = mode.Patience + LongestAnswer; left > 0 && GameLogic.Self is null; left--)
            FarGame.Do("run 1");
        return GameLogic.Self is not null;
    }

    private void FightOn()
    {
        leaveTime = seconds + LongestBattle;
        livesBefore = -1;
        AwaitHome(LongestBattle + Arrival);
        Rest();
    }

    /// <summary>From now on the line holds, and all must be well soon.</summary>
    private void Rest()
    {
        hasTroubles = false;
        AwaitHome(Arrival);
        Symptoms.FindLasting(game).ForEach(Note);
    }

    /// <summary>He is asked whether he wants to go on with a battle only some seconds after he has come home.</summary>
    private void AwaitHome(int patience)
    {
        const int Settled = 4;
        secondsAtHome = 0;
        Await(() => secondsAtHome > Settled && !game.Line.IsDown && game.Me is not null, patience, "comes home");
    }

    /// <param name="act">What he does for it at home.</param>
    private void Await(Func<bool> isSo, int patience, string what, Action? act = null)
    {
        for (var end = seconds + patience; !isSo(); end += game.Line.IsDown ? 1 : 0)
        {
            if (seconds > end)
            {
                Note($"he never {what}: {string.Join(' ', WindowUI.mAllList)}, on top is {new Nodes().Top}");
                hasTroubles = false;
                Open();
                return;
            }

            Pass(act is not null && IsAtHome ? act : Act);
        }
    }

    /// <summary>A second, or longer if what he does takes longer.</summary>
    private void Pass(Action act)
    {
        seconds++;
        if (hasTroubles)
            MakeTrouble();
        var end = GameTime.RealNow + 1;
        if (waits.Any(WindowUI.IsWindowOpened) || WindowUI.IsWindowOpened(WindowID_Account))
            Act();
        else
            act();
        while (GameTime.RealNow < end)
            FarGame.Run(1);
        secondsAtHome = IsAtHome ? secondsAtHome + 1 : 0;
        secondsWaited = !game.Line.IsDown && waits.Any(WindowUI.IsWindowOpened) ? secondsWaited + 1 : 0;
        if (secondsWaited == Patience)
            Note($"he waits for ever: {string.Join(' ', waits.Where(WindowUI.IsWindowOpened))}");
    }

    private void Note(string fault)
    {
        if (!Faults.Exists(known => known.StartsWith(fault)))
            Faults.Add($"{fault}\t{string.Join(" > ", diary)}");
    }

    private void Open(DateTime? time = null)
    {
        game.Open(time);
        game.Line.Delay = luck.DrawDelay();
        presser = new(game.Server);
        livesBefore = -1;
        Singletons.Get<LogBook>().Written += Hear;
        _ = new DeadButtons(Note);
    }
}
