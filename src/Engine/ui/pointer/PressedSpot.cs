using System.Numerics;

namespace Engine.Ui;

/// <summary>
/// Looks for a while at the place of the last press. When a button there says something else, such as a price where it was free, the next
/// press is not meant for that until the player can have read it.
/// </summary>
internal sealed class PressedSpot
{
    private const float UnreadSeconds = 0.5f;

    /// <summary>By then the finger has gone on, or rests.</summary>
    private const float WatchSeconds = 8;

    private readonly List<Label> labels = [];
    private double pressTime = double.MinValue;
    private double changeTime = double.MinValue;
    private Control? changedButton;
    private int pressedWords, words;

    public Vector2 Position { get; private set; }

    public bool IsWatched => GameTime.RealNow < pressTime + WatchSeconds;

    /// <summary>Whether a node belongs to the button that says something else. Those beside it are as they were.</summary>
    public bool HasJustChanged(SceneObject node) =>
        GameTime.RealNow < changeTime + UnreadSeconds
            && node.GetComponentInParent<Control>() is { IsSwitch: false } button && button == changedButton;

    public void Watch(Vector2 position, SceneObject pressed)
    {
        Forget();
        Position = position;
        pressedWords = words = WordsOf(pressed);
        if (pressed.GetComponentInParent<IStick>() is null)
            pressTime = GameTime.RealNow;
    }

    /// <summary>Called when the finger drags or turns the wheel: whatever it has moved away was to go.</summary>
    public void Forget() => pressTime = changeTime = double.MinValue;

    /// <param name="touched">What lies there now.</param>
    public void Look(SceneObject? touched)
    {
        var wordsNow = WordsOf(touched);
        if (wordsNow == words || wordsNow == 0)
            return;
        words = wordsNow;
        changedButton = touched?.GetComponentInParent<Control>();
        var isKnown = wordsNow == pressedWords; // a window that lay over it has gone
        changeTime = isKnown ? double.MinValue : GameTime.RealNow;
    }

    /// <summary>
    /// The letters on a button, without its numbers: clocks run on, and the next level may cost more. 0 where there are none, as on what only
    /// closes a window.
    /// </summary>
    private int WordsOf(SceneObject? touched)
    {
        if (touched?.GetComponentInParent<Control>() is not { } control || control is ScrollView or InputField)
            return 0;
        labels.Clear();
        control.SceneObject.GetComponentsInChildren(labels);
        var written = 0;
        foreach (var label in labels)
            foreach (var letter in label.Text)
                if (char.IsLetter(letter))
                    written = HashCode.Combine(written, letter);
        return written;
    }
}
