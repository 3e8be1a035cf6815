using System.Collections;
using Engine.Ui;
using Game.Core;
using Qel.Net;
using Game.Services;

namespace Game.Ui;

/// <summary>The button of the game: it shrinks under the finger, sounds, and does its work two frames after the finger has gone.</summary>
public partial class ButtonCtrl : Control, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    private readonly List<(Graphic Part, Color Color)> grayed = [];
    private ButtonAni? buttonAni;
    private bool isDown;
    private bool isEnter;

    /// <summary>Set: without a network a click only says so.</summary>
    private bool dependNet;

    /// <summary>Set anew, it replaces what the button did before.</summary>
    public Action? onClick { get; set; }

    /// <summary>Called for every press, also of a switched off button.</summary>
    public Action? onDown { get; set; }

    [IdOf("Sound_sound")] public SoundButtonType Button_ClickSound { get; set; } = SoundButtonType.eButton_Small;

    public bool Enable => Interactable;

    public void SetDepondNet(bool value) => dependNet = value;

    public virtual void SetEnable(bool value)
    {
        if (Interactable == value)
            return;
        Interactable = value;
        SetGray(value);
    }

    /// <summary>True gives all below the button its colours, false takes them away.</summary>
    public void SetGray(bool value)
    {
        foreach (var (part, color) in grayed)
            if (part.Exists())
            {
                part.Paint = Paint.Normal;
                part.Color = color;
            }

        grayed.Clear();
        if (value)
            return;
        var parts = new List<Graphic>();
        SceneObject.GetComponentsInChildren(parts, alsoInactive: true);
        foreach (var part in parts)
        {
            grayed.Add((part, part.Color));
            part.Paint = Paint.Gray;
            if (part is Label)
                part.Color = Color.White;
        }
    }

    public void OnPointerDown(PointerEvent e)
    {
        // A screen that comes back lies under a mouse that has not moved: it is not told to enter again.
        isDown = isEnter = true;
        if (onDown is not null)
        {
            onDown();
            OnDownVirtual();
        }

        // Most buttons of a view are never pressed. This one hears of its first press too.
        if (IsUsable)
            buttonAni ??= SceneObject.GetOrAddComponent<ButtonAni>();
    }

    public void OnPointerUp(PointerEvent e)
    {
        var clicked = isDown && isEnter && IsUsable && !e.Dragging;
        isDown = false;
        if (!clicked)
            return;
        SoundManager.Instance?.PlayUI((int)Button_ClickSound);
        if (onClick is { } action)
            Routines.Run(Click(action), this);
    }

    public void OnPointerEnter(PointerEvent e) => isEnter = true;

    public void OnPointerExit(PointerEvent e) => isEnter = false;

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

    protected override void OnDisable() => isDown = isEnter = false;

    private IEnumerator Click(Action action) => Later(() =>
    {
        if (!dependNet || NetManager.IsNetConnect)
            Press(action);
        else
            TipsUIManager.Instance.Show(ETips.Tips_NetError);
    });

    /// <summary>A button that is gone by then does nothing.</summary>
    private IEnumerator Later(Action action)
    {
        yield return null;
        yield return null;
        if (IsRunning)
            action();
    }
}
