using System.Collections;
using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>Moves the cups. Another move ends the one before, and all go on while the battle is paused.</summary>
/// <param name="owner">They end with it.</param>
public sealed class GameThreeActionCtrl(Component owner)
{
    private const int moveCount = 8, moveframe = 12, frame = 10;
    private const float Speed = 50, yValue = 5;

    /// <summary>The die goes with this cup.</summary>
    private const int Hiding = 1;

    private Routine? action;
    private bool isMasked;

    /// <summary>Shows the die, hides it, and lets the cups change places; the player can't press anything meanwhile.</summary>
    /// <param name="list">The cups, as they stand at the beginning.</param>
    public void DoAction(IReadOnlyList<RectTransform> list, IReadOnlyList<RectTransform> shadowlist, RectTransform sieve, Action callback)
    {
        Run(Turn());

        IEnumerator Turn()
        {
            Mask(true);
            sieve.SceneObject.SetActive(true);
            yield return After(0.5f);
            yield return ActionUp(list);
            yield return After(0.5f);
            yield return ActionDown(list);
            sieve.SceneObject.SetActive(false);
            for (var i = 0; i < moveCount; i++)
                yield return ActionRandomSieve(list, shadowlist, sieve);
            sieve.SceneObject.SetActive(true);
            Mask(false);
            callback();
        }
    }

    /// <summary>Lifts one cup, and tells whether the die was below it.</summary>
    public void OnClickOne(RectTransform cup, RectTransform sieve, Action<bool> callback)
    {
        var won = cup.LocalPosition.X == sieve.LocalPosition.X;
        Run(Reveal());

        IEnumerator Reveal()
        {
            yield return ActionUp([cup]);
            callback(won);
        }
    }

    /// <summary>Stops wherever it is.</summary>
    public void Stop()
    {
        action?.Stop();
        Mask(false);
    }

    private static Func<bool> After(float seconds)
    {
        var end = GameTime.Real + seconds;
        return () => GameTime.Real >= end;
    }

    private void Run(IEnumerator steps)
    {
        action?.Stop();
        action = Routines.Run(steps, owner);
    }

    /// <summary>Up they slow down, and down they fall.</summary>
    private static IEnumerator ActionUp(IReadOnlyList<RectTransform> cups) => Lift(cups, static tick => 1 - (tick + 1f) / frame);

    private static IEnumerator ActionDown(IReadOnlyList<RectTransform> cups) => Lift(cups, static tick => -(float)tick / frame);

    private static IEnumerator Lift(IReadOnlyList<RectTransform> cups, Func<int, float> speed)
    {
        for (var i = 0; i < frame; i++)
        {
            foreach (var cup in cups)
                cup.LocalPosition += new Vector3(0, speed(i) * Speed, 0);
            yield return null;
        }
    }

    /// <summary>Two cups change places.</summary>
    private static IEnumerator ActionRandomSieve(IReadOnlyList<RectTransform> list,
        IReadOnlyList<RectTransform> shadowlist, RectTransform sieve)
    {
        var first = GameLogic.Random(0, list.Count);
        int second;
        do
            second = GameLogic.Random(0, list.Count);
        while (second == first);
        var from = list[first].LocalPosition.X;
        var to = list[second].LocalPosition.X;
        yield return null;
        for (var i = 0; i < moveframe; i++)
        {
            var height = -yValue * (i < moveframe / 2 ? i : moveframe - 1 - i);
            var distance = (i + 1) * (to - from) / moveframe;
            Place(first, from + distance, height);
            Place(second, to - distance, -height);
            yield return null;
        }

        sieve.LocalPosition = list[Hiding].LocalPosition;
        yield return null;

        void Place(int cup, float x, float y)
        {
            list[cup].LocalPosition = new(x, y, 0);
            shadowlist[cup].LocalPosition = shadowlist[cup].LocalPosition with { X = x };
        }
    }

    private void Mask(bool value)
    {
        if (isMasked == value)
            return;
        isMasked = value;
        WindowUI.ShowMask(value);
    }
}
