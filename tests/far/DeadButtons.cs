using System.Numerics;
using Engine;
using Engine.Ui;
using Game.Ui;

namespace Far;

/// <summary>
/// Finds what looks ready and is dead. A press on a button that is neither grey, pale nor covered does its work, or the player soon sees that it
/// has to wait.
/// </summary>
public sealed class DeadButtons
{
    /// <summary>Seconds after which a player notices that his press does nothing.</summary>
    private const double Patience = 0.5;

    /// <summary>For so many seconds the largest windows take no press after they have come.</summary>
    private const double LongestArrival = 1.05;

    private const int FramesPerLook = 5;

    /// <summary>How far a finger slips that presses something, in parts of the window.</summary>
    private const float LongestSlip = 0.01f;

    /// <summary>What is fainter looks as if it waits.</summary>
    private const float LeastAlpha = 0.85f;

    private readonly Action<string> tell;
    private readonly HashSet<string> told = [];
    private readonly Pointers pointers = Singletons.Get<Pointers>();
    private readonly UiScreen screen = Singletons.Get<UiScreen>();
    private readonly Scene scene = Singletons.Get<Scene>();

    /// <summary>What was pressed and has not done its work yet, and when that was.</summary>
    private readonly Dictionary<Control, (double Time, InputEvent Touch)> pressed = [];

    /// <summary>What looks ready and takes no press, and since when.</summary>
    private Dictionary<Control, double> dead = [];

    /// <summary>When the player has last touched something: each press can bring up the same sheet anew.</summary>
    private double lastTouch;

    private int frames;

    /// <summary>Looks at the game that runs now, until it ends.</summary>
    /// <param name="tell">Gets each kind of fault once.</param>
    public DeadButtons(Action<string> tell)
    {
        this.tell = tell;
        Singletons.Get<GameLoop>().AfterFrame += Look;
        var rule = Singletons.Get<PressRule>();
        var apply = rule.Apply;
        rule.Apply = (control, work) =>
        {
            pressed.Remove(control);
            apply(control, work);
        };
    }

    private void Look()
    {
        foreach (var touch in Singletons.Get<Input>().Events)
            Note(touch);
        foreach (var (control, _) in pressed.Where(static press => GameTime.RealNow > press.Value.Time + Patience).ToArray())
        {
            pressed.Remove(control);
            if (LooksReady(control))
                Tell(control, "does nothing when it is pressed");
        }

        frames++;
        if (frames % FramesPerLook == 0)
            FindDead();
    }

    /// <summary>
    /// A finger that moves on drags something, and presses nothing. Nor does one hold what has only just changed under it.
    /// </summary>
    private void Note(InputEvent touch)
    {
        if (touch.Kind == InputKind.PointerMove)
            foreach (var (dragged, press) in pressed)
                if (press.Touch.Pointer == touch.Pointer && Vector2.Distance(press.Touch.Position, touch.Position) > LongestSlip)
                    pressed.Remove(dragged);
        if (touch.Kind != InputKind.PointerDown)
            return;
        lastTouch = GameTime.RealNow;
        var control = pointers.NodeAt(screen.ToUnits(touch.Position))?.GetComponentInParent<Control>();
        if (control is not null && IsHeld(control) && LooksReady(control))
            pressed[control] = (GameTime.RealNow, touch);
    }

    /// <summary>Whether a finger holds a control, or the list around it because of it, and has not come down on what lay there before.</summary>
    private bool IsHeld(Control control)
    {
        for (var node = control.Transform; node is not null; node = node.Parent!)
            if (pointers.FingerOn(node.SceneObject) is { } finger)
                return finger.Target?.GetComponentInParent<Control>() == control;
        return false;
    }

    private void FindDead()
    {
        var deadBefore = dead;
        dead = [];
        foreach (var node in scene.Objects)
            if (node.ActiveInHierarchy && node.GetComponent<Control>() is { } control && MustWait(control) && LooksReady(control))
                dead[control] = deadBefore.GetValueOrDefault(control, GameTime.RealNow);
        foreach (var (control, time) in dead)
            if (GameTime.RealNow > Math.Max(time, lastTouch) + LongestArrival)
                Tell(control, "takes no press");
    }

    private static bool MustWait(Control control) => control.IsWaiting || CanvasGroup.IgnoresPresses(control.SceneObject);

    /// <summary>What is as wide as the screen is no button, but lies beside a window and closes it.</summary>
    private bool LooksReady(Control control) =>
        control is ButtonCtrl { onClick: not null } or Button { Click: not null } or Toggle { IsOn: false }
        && control is { Interactable: true, Rect.Size.X: < UiScreen.Width, SceneObject.ActiveInHierarchy: true } && !IsGrey(control)
        && CanvasGroup.AlphaOf(control.Look) > LeastAlpha
        && pointers.NodeAt(control.Rect.ScreenRect.Center)?.GetComponentInParent<Control>() == control;

    private static bool IsGrey(Control control)
    {
        var parts = new List<Graphic>();
        control.Look.GetComponentsInChildren(parts);
        return parts.Exists(static part => part.PaintMode == PaintMode.Gray);
    }

    private void Tell(Control control, string what)
    {
        var fault = $"{Deed.PathOf(control)} looks ready, but {what}";
        if (told.Add(fault))
            tell(fault);
    }
}
