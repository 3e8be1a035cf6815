using Desktop.Drive;
using Engine;
using Game.Battle;
using Game.Ui;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Presses;

/// <summary>What leads away from home: battles are played to their end, and scenes are watched.</summary>
public sealed partial class Presser
{
    private const int LongestBattle = 900, Arrival = 600, Scene = 900, MostDefeats = 6;

    /// <summary>Whether he plays each battle that a press leads into. Else he leaves such buttons alone.</summary>
    public bool Plays { get; init; }

    /// <summary>Whether the hero gets far.</summary>
    public bool IsStrong { get; init; }

    private static bool IsFighting => WindowUI.IsWindowOpened(WindowID_Battle) && !WindowUI.IsWindowOpened(WindowID_GameOver);

    /// <summary>Presses what there is beside the way into the game.</summary>
    public static void LookAtLogin()
    {
        foreach (var button in Sight.Parts<ButtonCtrl>(WindowID_Account)
            .FindAll(static button => button.onClick is not null && button.SceneObject.Name != "enterGameButton" && IsFree(button)))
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
    public void SetOff()
    {
        Open(PAGE_TYPE.WORD, []);
        Do("click Button_Start\nwait Battle\nrun 5");
    }

    /// <summary>Goes on there until the hero falls, as he does some times more, and waits at home for what comes by itself.</summary>
    public void ComeBack()
    {
        way.Add("back in battle");
        Do("wait CheckBattleIn\nrun 1\nclick CheckBattleIn/Button_Sure\nwait Battle\nrun 5");
        for (var defeats = 1; defeats <= MostDefeats; defeats++)
        {
            while (IsFighting)
            {
                Do("bot 5"); // nobody is hurt while he chooses
                GameLogic.Self?.OnReduceHP(null, -2 * GameLogic.Self.m_EntityData.MaxHP, null, false);
            }

            GoHome();
            foreach (var page in (ReadOnlySpan<PAGE_TYPE>)[PAGE_TYPE.TRIBE, PAGE_TYPE.WORD])
            {
                WaitingOffers.Instance.QuietUntil = 0;
                Open(page, []);
                Run(Arrival);
                LookAt(Front);
            }

            if (defeats < MostDefeats)
                SetOff();
        }

        way.Clear();
    }

    /// <summary>Reads what greets him at home.</summary>
    public void Arrive()
    {
        way.Add("home again");
        Run(Arrival);
        LookAt(Front);
        way.Clear();
    }

    /// <summary>The connection breaks, and comes back by itself.</summary>
    public void LoseLine()
    {
        foreach (var player in server.Players.Values.ToArray())
            player.Close("the line is cut");
        Run(Arrival);
    }

    /// <summary>Plays what a press has begun.</summary>
    /// <param name="mayLeadAway">
    /// Whether a battle may still be on its way: a fight was asked for, or a window has closed, as they do before battles.
    /// </param>
    /// <returns>Whether that was a battle.</returns>
    private bool Play(bool mayLeadAway)
    {
        if (mayLeadAway)
            Run(5 * Settle);
        for (var left = Scene; left > 0
            && (WindowUI.IsWindowOpened(WindowID_AdInside) || WindowUI.IsWindowOpened(WindowID_BattleLoad)); left--)
            Run(1);
        if (mayLeadAway && Front == WindowID_GodMusicPanel)
            PlayMelody();
        if (!WindowUI.IsWindowOpened(WindowID_Battle))
            return false;
        Fight();
        return true;
    }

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

    private void Fight()
    {
        var end = GameTime.RealNow + LongestBattle;
        while (GameTime.RealNow < end && IsFighting)
        {
            if (IsStrong)
            {
                GameLogic.Self?.m_EntityData.ExcuteAttributes("Attack% + 900");
                GameLogic.Self?.m_EntityData.ExcuteAttributes("HPMax% + 900");
            }

            // Each kind of room can have a pause of its own.
            if (Sight.Parts<ButtonCtrl>(WindowID_Battle)
                .Find(static button => button.SceneObject.Name == "Button_Pause" && IsFree(button)) is { } pause)
            {
                pause.Press();
                Do("run 1\nback");
            }

            Do("bot 20");
            // The god of the hunt stays until somebody takes leave of him.
            if (WindowUI.IsWindowOpened(WindowID_BabyTalent))
            {
                Do("click LeaveBtn\nrun 1");
                Do("click Button_Sure\nrun 1");
            }
        }

        GoHome();
    }

    private static void GoHome()
    {
        // There are battles without an end.
        if (!WindowUI.IsWindowOpened(WindowID_GameOver))
            Do("click Button_Pause\nrun 1\nclick Button_Home\nrun 1\nclick Button_Sure\nrun 3");
        Do("run 4\nclick Button_Close\nrun 5");
        if (!WindowUI.IsWindowOpened(WindowID_Main))
            WindowUI.ReOpenMain();
        Run(Arrival);
    }

    /// <summary>A step that fails is one that the player could not take either.</summary>
    internal static void Do(string steps)
    {
        using var driver = new Driver(new("presses", new StringReader(steps), waitsForInput: true), static _ => { });
        while (!driver.IsDone)
            Singletons.Get<GameLoop>().RunFrame();
    }
}
