using System.Collections;
using Engine.Ui;
using Game.Core;
using Game.Services;
using Qel.Net;

namespace Game.Ui;

/// <summary>The button of the game. It shrinks under the finger and plays a sound. Its action runs two frames after the tap.</summary>
public partial class ButtonCtrl : Control, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    private readonly List<(Graphic Part, Color Color)> grayed = [];
    private ButtonAni? buttonAni;
    private bool isDown;
    private bool isPointerInside;

    /// <summary>Whether the button needs a network. Without one a click only shows a message.</summary>
    private bool needsNetwork;

    private MotionPlayer? motions;

    /// <summary>The names of the motions. The theme has two for each: "(name)_Down" and "(name)_Up".</summary>
    public enum ButtonType
    {
        ButtonCtrl_Scale = 0,
        ButtonCtrl_Down20 = 11,
        ButtonCtrl_Down15 = 12,
        ButtonCtrl_Down10 = 13,
        ButtonCtrl_ScaleDown20 = 51,
        ButtonCtrl_ScaleDown15 = 52,
        ButtonCtrl_ScaleDown10 = 53,
        ButtonCtrl_Static = 100,
    }

    /// <summary>What a click does.</summary>
    public Action? onClick { get; set; }

    /// <summary>Called for every press, even while the button is disabled.</summary>
    public Action? onDown { get; set; }

    /// <summary>What a click does while the button is disabled: it tells the player why, or what he can do about it.</summary>
    public Action? onDisabledClick { get; set; }

    [IdOf("Sound_sound")] public SoundButtonType Button_ClickSound { get; set; } = SoundButtonType.eButton_Small;

    public bool Enable => Interactable;

    protected override bool HasWork => onClick is not null;

    public void SetDepondNet(bool value) => needsNetwork = value;

    public virtual void SetEnable(bool value)
    {
        if (Interactable == value)
            return;
        Interactable = value;
        SetGray(value);
    }

    /// <summary>Paints the button and all below it gray, or gives it its colours back.</summary>
    /// <param name="isColoured">False makes it gray.</param>
    public void SetGray(bool isColoured)
    {
        foreach (var (part, color) in grayed)
            if (part.Exists())
            {
                part.PaintMode = PaintMode.Normal;
                part.Color = color;
            }

        grayed.Clear();
        if (isColoured)
            return;
        var graphics = new List<Graphic>();
        SceneObject.GetComponentsInChildren(graphics, alsoInactive: true);
        foreach (var graphic in graphics)
        {
            grayed.Add((graphic, graphic.Color));
            graphic.PaintMode = PaintMode.Gray;
            if (graphic is Label)
                graphic.Color = Color.White;
        }
    }

    /// <summary>Does the work of the button, as a click would.</summary>
    public void Press()
    {
        if (onClick is not null)
            Press(onClick);
    }

    public void OnPointerDown(PointerEvent e)
    {
        // The enter event alone is not enough: after its screen was hidden, a button gets none while the mouse stays over it.
        isDown = isPointerInside = true;
        if (onDown is not null)
        {
            onDown();
            OnDownVirtual();
        }

        // The motion is only added at the first press, since most buttons are never pressed. It still moves for this press.
        if (IsUsable)
            buttonAni ??= SceneObject.GetOrAddComponent<ButtonAni>();
    }

    public void OnPointerUp(PointerEvent e)
    {
        var clicked = isDown && isPointerInside && !e.IsDragging;
        isDown = false;
        if (clicked && !Interactable && onDisabledClick is { } explain)
            Press(explain);
        if (!clicked || !IsUsable)
            return;
        SoundManager.Instance?.PlayUI((int)Button_ClickSound);
        if (onClick is { } action)
            Routines.Run(Click(action), this);
    }

    public void OnPointerEnter(PointerEvent e) => isPointerInside = true;

    public void OnPointerExit(PointerEvent e) => isPointerInside = false;

    public void EnableReset() => motions?.Stop();

    protected virtual void OnAwake()
    {
    }

    protected virtual void OnDownVirtual()
    {
    }

    protected virtual void OnUpVirtual()
    {
    }

    protected override void Awake() => OnAwake();

    protected override void OnEnable() => EnableReset();

    protected override void OnDisable() => isDown = isPointerInside = false;

    private IEnumerator Click(Action action) => RunAfterTwoFrames(() =>
    {
        if (!needsNetwork || NetManager.IsNetConnect)
            Press(action);
        else
            TipsUIManager.Instance.Show(ETips.Tips_NetError);
    });

    /// <summary>Runs an action after two frames, unless another button has closed the window or switched this one off by then.</summary>
    private IEnumerator RunAfterTwoFrames(Action action)
    {
        yield return null;
        yield return null;
        if (IsSwitchedOn)
            action();
    }
}
