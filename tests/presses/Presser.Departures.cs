using Desktop.Drive;
using Engine;
using Game.Battle;
using Game.Ui;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Presses;

/// <summary>Sets off into each kind of battle that a button leads to, and plays it.</summary>
public sealed partial class Presser
{
    private const int LongestBattle = 900, Arrival = 600, Scene = 900;

    /// <summary>Presses last what leads away from home: battles are played to their end, by a hero who gets far if he is no beginner.</summary>
    public void GoEverywhere(bool isStrong)
    {
        foreach (var (button, (page, steps, path)) in departures)
        {
            if (!Open(page, [.. steps]) || Parts(page).Find(control => KeyOf(control) == button) is not { } control)
                continue;
            way.AddRange(path);
            Act(control);
            Run(Scene);
            if (WindowUI.IsWindowOpened(WindowID_Battle))
                Fight(isStrong);
            way.Clear();
        }
    }

    /// <summary>Begins a chapter, in which the game is then closed.</summary>
    public static void SetOff()
    {
        Open(PAGE_TYPE.WORD, []);
        Do("click Button_Start\nwait Battle\nrun 5");
    }

    /// <summary>Goes on there until the hero falls, and waits at home for what comes by itself.</summary>
    public static void ComeBack()
    {
        WaitingOffers.Instance.QuietUntil = 0;
        Do("wait CheckBattleIn\nrun 1\nclick CheckBattleIn/Button_Sure\nwait Battle\nrun 5");
        GameLogic.Self?.OnReduceHP(null, -2 * GameLogic.Self.m_EntityData.MaxHP, null, false);
        Fight(isStrong: false);
        Run(Arrival);
    }

    private void NoteDepartures(PAGE_TYPE page, List<string> steps)
    {
        foreach (var control in Parts(page).FindAll(static control => control is ButtonCtrl && LeadsAway().IsMatch(control.SceneObject.Name) && IsFree(control)))
            departures.TryAdd(KeyOf(control), (page, [.. steps], [.. way, NameOf(control)]));
    }

    private static void Fight(bool isStrong)
    {
        Do("click Button_Pause\nrun 1\nback");
        for (var until = GameTime.Real + LongestBattle; GameTime.Real < until && WindowUI.IsWindowOpened(WindowID_Battle) && !WindowUI.IsWindowOpened(WindowID_GameOver);)
        {
            if (isStrong)
            {
                GameLogic.Self?.m_EntityData.ExcuteAttributes("Attack% + 900");
                GameLogic.Self?.m_EntityData.ExcuteAttributes("HPMax% + 900");
            }

            Do("bot 20");
        }

        Do("run 3");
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
