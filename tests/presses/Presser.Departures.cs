using Desktop.Drive;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Ui;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Presses;

/// <summary>Presses what leads away from home: battles are played to their end, and where a window comes first, that is looked at.</summary>
public sealed partial class Presser
{
    private const int LongestBattle = 900, Arrival = 600, Scene = 900, MostDefeats = 6;

    private static readonly TimeSpan look = TimeSpan.FromSeconds(20);

    /// <summary>Whether he plays each battle that a press leads into. Else he goes home at once.</summary>
    public bool Plays { get; init; }

    /// <summary>Whether the hero gets far.</summary>
    public bool IsStrong { get; init; }

    public void GoEverywhere()
    {
        for (var next = 0; next < departures.Count; next++)
        {
            var (page, steps, button, place, path) = departures[next];
            Open(page, [.. steps]);
            Run(5 * Settle); // what has just opened may still unfold
            if (Alike(page, button).ElementAtOrDefault(place) is not { } control)
                continue;
            var open = WindowUI.mAllList.ToArray();
            way.AddRange(path);
            Act(control);
            Run(Scene);
            if (Front == WindowID_GodMusicPanel)
                PlayMelody();
            if (WindowUI.IsWindowOpened(WindowID_Battle))
            {
                Fight(IsStrong);
                Open(page, [.. steps]); // what he has reached is told where he set off
                Run(Arrival);
            }
            else if (!open.Contains(Front))
            {
                share = (int.MaxValue, Environment.CpuUsage.TotalTime + look);
                PressAll(page, [.. steps, button], []);
            }

            way.Clear();
        }
    }

    /// <summary>Presses what there is beside the way into the game.</summary>
    public static void LookAtLogin()
    {
        foreach (var button in Sight.Parts<ButtonCtrl>(WindowID_Account).FindAll(static button => button.onClick is not null && button.SceneObject.Name != "enterGameButton" && IsFree(button)))
        {
            Diary.Way.Add(button.SceneObject.Name);
            button.Press();
            Run(5 * Settle);
            Diary.Way.Clear();
            for (var left = 3; left > 0 && BackKey.Instance.Steps.Count > 0; left--)
                BackKey.Instance.Press();
            Run(Settle);
        }
    }

    /// <summary>Begins a chapter, in which the game is then closed.</summary>
    public static void SetOff()
    {
        Open(PAGE_TYPE.WORD, []);
        Do("click Button_Start\nwait Battle\nrun 5");
    }

    /// <summary>Goes on there until the hero falls, as he does some times more, and waits at home for what comes by itself.</summary>
    public static void ComeBack()
    {
        Do("wait CheckBattleIn\nrun 1\nclick CheckBattleIn/Button_Sure\nwait Battle\nrun 5");
        for (var defeats = 0; defeats < MostDefeats; defeats++)
        {
            GameLogic.Self?.OnReduceHP(null, -2 * GameLogic.Self.m_EntityData.MaxHP, null, false);
            Fight(isStrong: false);
            foreach (var page in (ReadOnlySpan<PAGE_TYPE>)[PAGE_TYPE.TRIBE, PAGE_TYPE.WORD])
            {
                WaitingOffers.Instance.QuietUntil = 0;
                Open(page, []);
                Run(Arrival);
            }

            if (defeats + 1 < MostDefeats)
                SetOff();
        }
    }

    /// <summary>Reads what greets him at home.</summary>
    public static void Arrive() => Run(Arrival);

    /// <summary>The connection breaks, and comes back by itself.</summary>
    public void LoseLine()
    {
        foreach (var player in server.Players.Values.ToArray())
            player.Close("the line is cut");
        Run(Arrival);
    }

    private void NoteDepartures(PAGE_TYPE page, List<string> steps)
    {
        foreach (var control in Parts(page).FindAll(static control => control is ButtonCtrl && LeadsAway().IsMatch(control.SceneObject.Name) && IsFree(control)))
            if (KeyOf(control) is var button && Alike(page, button).IndexOf(control) is var place and < MostInList && !departures.Exists(one => one.Button == button && one.Place == place))
                departures.Add((page, [.. steps], button, place, [.. way, NameOf(control)]));
    }

    /// <summary>The rows of a list can have the same button each.</summary>
    private static List<Control> Alike(PAGE_TYPE page, string button) => Parts(page).FindAll(control => KeyOf(control) == button);

    /// <summary>The bells of the temple are rung wrongly first, and then as they were heard.</summary>
    private static void PlayMelody()
    {
        var notes = Screens.Temple.Melody.Of(Screens.Temple.Melody.Current)!.Notes;
        foreach (var isRight in (ReadOnlySpan<bool>)[false, true])
        {
            foreach (var note in notes)
                Ring($"{(isRight ? note.NoteID : notes[0].NoteID % 5 + 1)}");
            Run(10 * Settle);
            BackKey.Instance.Press();
            Run(Settle);
            if (!isRight)
                Sight.Parts<ButtonCtrl>(WindowID_GodMusicPanel).Find(static button => button.SceneObject.Name == "StartPlayBtn")?.Press();
        }

        static void Ring(string bell)
        {
            Sight.Parts<ButtonCtrl>(WindowID_GodMusicPanel).Find(button => CaptionOf(button) == bell)?.Press();
            Run(Settle);
        }
    }

    /// <summary>A window that closes at a press can make room for a battle.</summary>
    private void PlayWhatBegins(PAGE_TYPE page, List<string> steps)
    {
        Run(5 * Settle);
        if (!WindowUI.IsWindowOpened(WindowID_BattleLoad) && !WindowUI.IsWindowOpened(WindowID_Battle))
            return;
        Run(Scene);
        Fight(IsStrong);
        Open(page, steps);
        Run(Arrival);
    }

    private static void Fight(bool isStrong)
    {
        for (var until = GameTime.Real + LongestBattle; GameTime.Real < until && WindowUI.IsWindowOpened(WindowID_Battle) && !WindowUI.IsWindowOpened(WindowID_GameOver);)
        {
            if (isStrong)
            {
                GameLogic.Self?.m_EntityData.ExcuteAttributes("Attack% + 900");
                GameLogic.Self?.m_EntityData.ExcuteAttributes("HPMax% + 900");
            }

            // Each kind of room can have a pause of its own.
            if (Sight.Parts<ButtonCtrl>(WindowID_Battle).Find(static button => button.SceneObject.Name == "Button_Pause" && IsFree(button)) is { } pause)
            {
                pause.Press();
                Do("run 1\nback");
            }

            Do("bot 20");
        }

        Do("run 4\nclick Button_Close\nrun 5");
        if (!WindowUI.IsWindowOpened(WindowID_Main))
            WindowUI.ReOpenMain();
        Run(Arrival);
    }

    /// <summary>A step that fails is one that the player could not take either.</summary>
    private static void Do(string steps)
    {
        using var driver = new Driver(new("presses", new StringReader(steps), patient: true), static _ => { });
        while (!driver.IsDone)
            Singletons.Get<GameLoop>().Frame();
    }
}
