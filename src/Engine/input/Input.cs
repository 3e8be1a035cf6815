using System.Numerics;
using Engine.Ui;

namespace Engine;

/// <summary>What an <see cref="InputEvent"/> tells of.</summary>
public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,

    /// <summary>The finger is gone without being lifted, since the system or another window took it: it presses nothing.</summary>
    PointerCancel,

    /// <summary><see cref="InputEvent.Position"/> says how far the wheel turned.</summary>
    Wheel,

    KeyDown,
    KeyUp,
    Text,
    Composition,
}

/// <summary>The keys that the game knows. Copy and the like stand for the keys that do so on the player's system.</summary>
public enum Key
{
    None,
    Left,
    Right,
    Up,
    Down,
    W,
    A,
    S,
    D,
    Escape,
    Enter,
    Space,
    Tab,
    Backspace,
    Delete,
    Home,
    End,
    SelectAll,
    Copy,
    Cut,
    Paste,
}

/// <summary>One thing that the player's hands did.</summary>
/// <param name="Position">In parts of the window, from the lower left (0, 0) to the upper right (1, 1).</param>
/// <param name="Pointer">Which finger; 0 is the mouse or the first one.</param>
/// <param name="Text">What was typed, or what an input method has composed so far.</param>
/// <param name="Cursor">Where the cursor stands in a composition.</param>
public readonly record struct InputEvent(InputKind Kind, Vector2 Position = default,
    int Pointer = 0, Key Key = Key.None, bool HasShift = false, string Text = "", int Cursor = 0);

/// <summary>What came from the window, or from a driver in its place, since the last game frame.</summary>
public sealed class Input
{
    private readonly List<InputEvent> queue = [];

    /// <summary>The fingers that are down.</summary>
    private readonly HashSet<int> pressing = [];

    private readonly bool[] held = new bool[Enum.GetValues<Key>().Length];

    /// <summary>The events of this game frame.</summary>
    public List<InputEvent> Events { get; } = [];

    /// <summary>
    /// The text field that has the focus, in parts of the window; null for none. Only while there is one, the window reports text and
    /// compositions. The system shows its list of characters beside it.
    /// </summary>
    public Rect? TextField { get; set; }

    /// <summary>The clipboard; the window connects it to the system's own.</summary>
    public Func<string> ReadClipboard { get; set; } = static () => "";

    public Action<string> WriteClipboard { get; set; } = static _ => { };

    public void Push(InputEvent e)
    {
        // A mouse that presses nothing can tell many times a frame where it is: only the last place counts. Of a finger that drags, each does.
        if (e.Kind == InputKind.PointerMove && !pressing.Contains(e.Pointer)
            && queue is [.., { Kind: InputKind.PointerMove } last] && last.Pointer == e.Pointer)
            queue.RemoveAt(queue.Count - 1);
        if (e.Kind == InputKind.PointerDown)
            pressing.Add(e.Pointer);
        else if (e.Kind is InputKind.PointerUp or InputKind.PointerCancel)
            pressing.Remove(e.Pointer);
        queue.Add(e);
    }

    /// <summary>Whether a finger has come down in this game frame, wherever.</summary>
    public bool HasPress => Events.Exists(static e => e.Kind == InputKind.PointerDown);

    /// <summary>Whether a finger has left the screen in this game frame.</summary>
    public bool HasRelease => Events.Exists(static e => e.Kind == InputKind.PointerUp);

    public bool IsDown(int pointer) => pressing.Contains(pointer);

    public bool IsHeld(Key key) => held[(int)key];

    internal void Step()
    {
        Events.Clear();
        Events.AddRange(queue);
        queue.Clear();
        foreach (var e in Events)
            if (e.Kind is InputKind.KeyDown or InputKind.KeyUp)
                held[(int)e.Key] = e.Kind == InputKind.KeyDown;
    }
}
