using System.Collections;
using System.Numerics;
using Game.Battle;

namespace Screens.Battle;

/// <summary>Three cups change places, and the player says which of them hides the die.</summary>
public sealed partial class GameThreeUICtrl : Component
{
    private const int Swaps = 8, SwapFrames = 12, LiftFrames = 10;

    /// <summary>The die goes with this cup.</summary>
    private const int Hiding = 1;

    [View] private List<RectTransform> list = null!, shadowlist = null!;
    [View] private List<ButtonCtrl> buttonlist = null!;
    [View] private RectTransform sieve = null!;
    [View] private Label textcontentcount = null!;

    private Vector3[] listpos = [];
    private Routine? action;
    private Action? mCallback;
    private bool isMasked;
    private int count;

    /// <summary>How many guesses are left.</summary>
    public void SetCount(int value)
    {
        count = value;
        var words = Text("剩余次数");
        textcontentcount.Text = LanguageManager.Instance.IsNeedRightToLeft ? $"{count} : {words}" : $"{words} : {count}";
    }

    /// <summary>Called when no guess is left.</summary>
    public void SetEndCallback(Action? callback) => mCallback = callback;

    public void DoAllActions() => Run(Turn());

    /// <summary>Stops wherever it is.</summary>
    public void RemoveAction()
    {
        action?.Stop();
        Mask(false);
    }

    protected override void Awake()
    {
        listpos = [.. list.Select(static cup => cup.LocalPosition)];
        foreach (var (index, button) in buttonlist.Index())
            button.onClick = () => Run(Guess(index));
        SetButtons(false);
    }

    /// <summary>It goes on while the battle is paused.</summary>
    private static Func<bool> After(float seconds)
    {
        var end = GameTime.Real + seconds;
        return () => GameTime.Real >= end;
    }

    private void Run(IEnumerator steps)
    {
        action?.Stop();
        SetButtons(false);
        action = Routines.Run(steps, this);
    }

    private IEnumerator Turn()
    {
        yield return After(0.6f);
        for (var i = 0; i < list.Count; i++)
            Place(i, listpos[i].X, listpos[i].Y);
        sieve.LocalPosition = default;
        Mask(true);
        sieve.SceneObject.SetActive(true);
        yield return After(0.5f);
        yield return Lift(list, 1);
        yield return After(0.5f);
        yield return Lift(list, -1);
        sieve.SceneObject.SetActive(false);
        for (var i = 0; i < Swaps; i++)
            yield return Swap();
        sieve.SceneObject.SetActive(true);
        Mask(false);
        SetButtons(true);
    }

    private IEnumerator Guess(int cup)
    {
        var won = list[cup].LocalPosition.X == sieve.LocalPosition.X;
        yield return Lift([list[cup]], 1);
        Debug.Log("result " + won);
        SetCount(count - 1);
        if (count > 0)
            Run(Turn());
        else
            mCallback?.Invoke();
    }

    /// <summary>Up it slows down, and down it falls.</summary>
    private static IEnumerator Lift(IReadOnlyList<RectTransform> cups, int way)
    {
        const float speed = 50;
        for (var i = 0; i < LiftFrames; i++)
        {
            var step = way > 0 ? (1 - (i + 1f) / LiftFrames) * speed : -(float)i / LiftFrames * speed;
            foreach (var cup in cups)
                cup.LocalPosition += new Vector3(0, step, 0);
            yield return null;
        }
    }

    private IEnumerator Swap()
    {
        var first = GameLogic.Random(0, list.Count);
        int second;
        do
            second = GameLogic.Random(0, list.Count);
        while (second == first);
        var (from, to) = (list[first].LocalPosition.X, list[second].LocalPosition.X);
        yield return null;
        for (var i = 0; i < SwapFrames; i++)
        {
            var height = -5f * (i < SwapFrames / 2 ? i : SwapFrames - 1 - i);
            var way = (i + 1) * (to - from) / SwapFrames;
            Place(first, from + way, height);
            Place(second, to - way, -height);
            yield return null;
        }

        sieve.LocalPosition = list[Hiding].LocalPosition;
        yield return null;
    }

    private void Place(int cup, float x, float y)
    {
        list[cup].LocalPosition = new(x, y, 0);
        shadowlist[cup].LocalPosition = shadowlist[cup].LocalPosition with { X = x };
    }

    /// <summary>Cups that can be chosen tremble.</summary>
    private void SetButtons(bool value)
    {
        foreach (var button in buttonlist)
        {
            button.Interactable = value;
            var motion = button.SceneObject.GetOrAddComponent<MotionPlayer>();
            if (value)
                motion.Play("CupRotate");
            else
                motion.Stop();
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
