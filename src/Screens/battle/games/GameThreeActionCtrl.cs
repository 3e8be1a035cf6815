using System.Collections;
using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>Moves the three cups. Each movement stops the one before.</summary>
/// <param name="owner">The component whose end also stops the cups.</param>
public sealed class GameThreeActionCtrl(Component owner)
{
    private const int ExchangeCount = 8;
    private const int ExchangeFrames = 12, LiftFrames = 10;
    private const float LiftSpeed = 50, ExchangeSpeed = 5;

    /// <summary>The index of the cup that hides the die.</summary>
    private const int HidingCup = 1;

    private Routine? action;
    private bool isMasked;

    /// <summary>Shows the die, hides it, and lets the cups change places; the player can't press anything meanwhile.</summary>
    /// <param name="cups">The cups, in their first places.</param>
    public void DoAction(IReadOnlyList<RectTransform> cups, IReadOnlyList<RectTransform> shadows, RectTransform die, Action callback)
    {
        Run(PlayRound());

        IEnumerator PlayRound()
        {
            yield return WaitForPlayer();
            Mask(true);
            die.SceneObject.SetActive(true);
            yield return WaitSeconds(0.5f);
            yield return RaiseCups(cups);
            yield return WaitSeconds(0.5f);
            yield return LowerCups(cups);
            die.SceneObject.SetActive(false);
            for (var i = 0; i < ExchangeCount; i++)
            {
                yield return WaitForPlayer();
                yield return SwapTwoCups(cups, shadows, die);
            }

            die.SceneObject.SetActive(true);
            Mask(false);
            callback();
        }
    }

    /// <summary>Lifts a cup, and then calls back with whether the die was below it.</summary>
    public void OnClickOne(RectTransform cup, RectTransform die, Action<bool> callback)
    {
        var isWon = cup.LocalPosition.X == die.LocalPosition.X;
        Run(Reveal());

        IEnumerator Reveal()
        {
            yield return RaiseCups([cup]);
            callback(isWon);
        }
    }

    /// <summary>Stops the cups wherever they are.</summary>
    public void Stop()
    {
        action?.Stop();
        Mask(false);
    }

    /// <summary>Whoever has paused the battle sees no cups, and the mask would lie over the button that goes on.</summary>
    private IEnumerator WaitForPlayer()
    {
        if (!GameLogic.Paused)
            yield break;
        var wasMasked = isMasked;
        Mask(false);
        yield return static () => !GameLogic.Paused;
        Mask(wasMasked);
    }

    private static Func<bool> WaitSeconds(float seconds)
    {
        var end = GameTime.RealNow + seconds;
        return () => GameTime.RealNow >= end;
    }

    private void Run(IEnumerator movementSteps)
    {
        action?.Stop();
        action = Routines.Run(movementSteps, owner);
    }

    /// <summary>Rising cups slow down, and falling ones get faster.</summary>
    private static IEnumerator RaiseCups(IReadOnlyList<RectTransform> cups) => Lift(cups, static tick => 1 - (tick + 1f) / LiftFrames);

    private static IEnumerator LowerCups(IReadOnlyList<RectTransform> cups) => Lift(cups, static tick => -(float)tick / LiftFrames);

    private static IEnumerator Lift(IReadOnlyList<RectTransform> cups, Func<int, float> speed)
    {
        for (var i = 0; i < LiftFrames; i++)
        {
            foreach (var cup in cups)
                cup.LocalPosition += new Vector3(0, speed(i) * LiftSpeed, 0);
            yield return null;
        }
    }

    /// <summary>Lets two random cups change places. The die moves with its cup.</summary>
    private static IEnumerator SwapTwoCups(IReadOnlyList<RectTransform> cups,
        IReadOnlyList<RectTransform> shadows, RectTransform die)
    {
        var firstCup = GameLogic.Random(0, cups.Count);
        int secondCup;
        do
            secondCup = GameLogic.Random(0, cups.Count);
        while (secondCup == firstCup);
        var from = cups[firstCup].LocalPosition.X;
        var to = cups[secondCup].LocalPosition.X;
        yield return null;
        for (var i = 0; i < ExchangeFrames; i++)
        {
            var height = -ExchangeSpeed * (i < ExchangeFrames / 2 ? i : ExchangeFrames - 1 - i);
            var distance = (i + 1) * (to - from) / ExchangeFrames;
            MoveCup(firstCup, from + distance, height);
            MoveCup(secondCup, to - distance, -height);
            yield return null;
        }

        die.LocalPosition = cups[HidingCup].LocalPosition;
        yield return null;

        void MoveCup(int index, float x, float y)
        {
            cups[index].LocalPosition = new(x, y, 0);
            shadows[index].LocalPosition = shadows[index].LocalPosition with { X = x };
        }
    }

    private void Mask(bool isShown)
    {
        if (isMasked == isShown)
            return;
        isMasked = isShown;
        WindowUI.ShowMask(isShown);
    }
}
