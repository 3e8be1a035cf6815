using System.Numerics;
using Engine;
using Engine.Ui;

namespace Desktop.Drive;

/// <summary>
/// Touches the screen and presses keys as a player would: a finger comes down anywhere on a button, never keeps quite still, and a mouse
/// tells many times a frame where it is. All that is by chance, but the same in each run.
/// </summary>
public sealed class Hands
{
    /// <summary>How often a mouse tells where it is in a frame: some 250 times a second.</summary>
    private const int MovesPerFrame = 4;

    /// <summary>By how many units a finger trembles that wants to keep still.</summary>
    private const float Tremble = 3;

    /// <summary>How many frames a tap lasts, and how many pass until the second one of a double tap.</summary>
    private const int ShortestTap = 3, LongestTap = 8, ShortestPause = 4, LongestPause = 12;

    /// <summary>One tap of so many is a double tap, where the hand is in a hurry.</summary>
    private const int TapsPerDoubleTap = 4;

    /// <summary>How many places on a node are tried before the finger goes to its middle.</summary>
    private const int Tries = 5;

    private readonly Pointers pointers = Singletons.Get<Pointers>();
    private readonly UiScreen screen = Singletons.Get<UiScreen>();
    private readonly RandomSource luck = Singletons.Get<Luck>().Source;
    private readonly Action<InputEvent> send;

    /// <summary>Holds the stick, with another finger than the one that presses buttons.</summary>
    private readonly Thumb thumb;

    private Vector2 position;

    /// <summary>Whether the last tap was a double tap.</summary>
    public bool HasTappedTwice { get; private set; }

    /// <param name="send">Gets all that the hands do; null for the game in this process.</param>
    public Hands(Action<InputEvent>? send = null)
    {
        this.send = send ?? Singletons.Get<Input>().Push;
        thumb = new(number: 50, this.send);
    }

    /// <summary>Taps a node somewhere.</summary>
    /// <param name="isHasty">Whether the hand is in a hurry: now and then it taps twice, whatever the first tap does.</param>
    /// <param name="beforeSecondTap">Runs right before the second tap, if there is one.</param>
    public IEnumerable<float> Tap(SceneObject node, bool isHasty = false, Action? beforeSecondTap = null)
    {
        var target = AimAt(node);
        Move(target, MovesPerFrame);
        HasTappedTwice = isHasty && Draw(TapsPerDoubleTap) == 0;
        for (var taps = HasTappedTwice ? 2 : 1; taps > 0; taps--)
        {
            Send(InputKind.PointerDown, target);
            for (var frames = ShortestTap + Draw(LongestTap - ShortestTap + 1); frames > 0; frames--)
            {
                yield return 0;
                for (var moves = 0; moves < MovesPerFrame; moves++)
                    Send(InputKind.PointerMove, target + new Vector2(Draw(-Tremble, Tremble), Draw(-Tremble, Tremble)));
            }

            Send(InputKind.PointerUp, position);
            if (taps < 2)
                continue;
            yield return (ShortestPause + Draw(LongestPause - ShortestPause + 1)) * GameTime.FrameSeconds;
            beforeSecondTap?.Invoke();
        }

        // Buttons answer some frames after the finger has gone.
        yield return 3 * GameTime.FrameSeconds;
    }

    /// <summary>Moves a finger in a straight line, stays there for a while and lets go.</summary>
    public IEnumerable<float> Drag(Vector2 from, Vector2 offset, float seconds, float holdSeconds)
    {
        Send(InputKind.PointerDown, from);
        yield return 0;
        for (var frames = Math.Max(1, (int)(seconds / GameTime.FrameSeconds)); frames > 0; frames--)
        {
            Move(Vector2.Lerp(position, from + offset, 1f / frames), MovesPerFrame);
            yield return 0;
        }

        if (holdSeconds > 0)
            yield return holdSeconds;
        Send(InputKind.PointerUp, from + offset);
        yield return 0;
    }

    public IEnumerable<float> Press(Key key, float seconds)
    {
        send(new(InputKind.KeyDown, Key: key));
        yield return seconds;
        send(new(InputKind.KeyUp, Key: key));
        yield return 0;
    }

    /// <summary>Holds a stick in a direction from now on; lets go of it for 0.</summary>
    public void Pull(IStick stick, Vector2 direction) => thumb.Pull(stick, direction);

    public void Release() => thumb.Release();

    public void Type(string text) => send(new(InputKind.Text, Text: text));

    /// <summary>A place on a node that is touched as its middle is; half of them lie at its very edge.</summary>
    private Vector2 AimAt(SceneObject node)
    {
        var middle = Nodes.Centre(node);
        var touched = pointers.NodeAt(middle);
        var rim = new Vector2(Tremble + 1);
        var reach = ((RectTransform)node.Transform).ScreenRect.Size / 2 - rim;
        for (var tries = 0; tries < Tries; tries++)
        {
            var offset = new Vector2(Draw(-1, 1), Draw(-1, 1));
            if (Draw(2) == 0)
                offset /= MathF.Max(MathF.Abs(offset.X), MathF.Abs(offset.Y));
            var place = Vector2.Clamp(middle + offset * Vector2.Max(default, reach), rim - screen.Size / 2, screen.Size / 2 - rim);
            place = screen.ToUnits(screen.ToWindow(place)); // as it will arrive: at the edge of a list a hair decides
            if (pointers.NodeAt(place) == touched && pointers.TakesPress(place))
                return place;
        }

        return middle;
    }

    private void Move(Vector2 to, int moves)
    {
        var from = position;
        for (var i = 1; i <= moves; i++)
            Send(InputKind.PointerMove, Vector2.Lerp(from, to, i / (float)moves));
    }

    private void Send(InputKind kind, Vector2 to)
    {
        position = to;
        send(new(kind, screen.ToWindow(to)));
    }

    /// <summary>A whole number from 0 to below another.</summary>
    private int Draw(int below) => (int)(luck.Next() % (ulong)below);

    private float Draw(float from, float to) => from + (to - from) * (luck.Next() >> 40) / (1 << 24);

    /// <summary>All hands of a game draw from it, so that each has another chance, and the next game has the same ones.</summary>
    private sealed class Luck
    {
        public Luck() => Source.Seed(1);

        public RandomSource Source { get; } = new();
    }
}
