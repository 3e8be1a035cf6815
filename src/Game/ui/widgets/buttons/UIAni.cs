using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Makes a node shrink under the finger and swing back, even while the game is paused.</summary>
public abstract class UIAni : Component, IPointerDown, IPointerUp
{
    private const float SmallNodeScale = 0.87f;
    private const float BigNodeScale = 0.9f;
    private const float MoveSeconds = 0.2f;
    private const float BigSize = 500;

    private Sequence? tween;

    /// <summary>The size of the node while nothing touches it. Other code can change it at any time: buttons grow when they appear.</summary>
    private Vector3 restScale;

    /// <summary>The size that this motion has given the node last.</summary>
    private Vector3 shownScale;

    /// <summary>How large the node is in its motion: as a part of its size at rest.</summary>
    private float from = 1, current = 1, to = 1;

    /// <summary>Switches the motion off.</summary>
    public bool ignoreButtonAnimation { get; set; }

    private RectTransform? Rect => Transform as RectTransform;

    private float DownScale => IsBigButton() ? BigNodeScale : SmallNodeScale;

    /// <summary>Gives the plain buttons and toggles of a view the same motion as a <see cref="ButtonCtrl"/> has.</summary>
    public static void AddTo(SceneObject view)
    {
        var controls = new List<Control>();
        view.GetComponentsInChildren(controls, alsoInactive: true);
        foreach (var control in controls)
        {
            var node = control.SceneObject;
            if (!control.Enabled || node.GetComponent<UIAni>() is not null || node.GetComponent<ButtonCtrl>() is not null)
                continue;
            if (control is Button)
                node.AddComponent<ButtonAni>();
            else if (control is Toggle toggle)
                node.AddComponent<ToggleAni>().BingToggle(toggle);
        }
    }

    public bool IsBigButton() => Rect is { Size: { X: >= BigSize } or { Y: >= BigSize } };

    /// <summary>The scale of the node under the finger.</summary>
    [ForScripts]
    public Vector3 GetPlayDownScale() => restScale * DownScale;

    public void OnPointerDown(PointerEvent e) => PlayScaleAni(DownScale);

    public void OnPointerUp(PointerEvent e) => PlayScaleAni(1);

    /// <summary>Ends the motion at once.</summary>
    public void KillTween()
    {
        tween?.Kill();
        SetScale(1);
    }

    /// <param name="scale">The scale at the end, as a part of that at rest.</param>
    protected virtual void PlayScaleAni(float scale)
    {
        if (ignoreButtonAnimation || !CanPlayAni())
            return;
        from = current;
        to = scale;
        tween ??= Tweens.New().InRealTime().Change(MoveSeconds, Move, Ease.Linear);
        tween.Restart();
    }

    protected virtual bool CanPlayAni() => true;

    protected virtual void OnInit()
    {
    }

    protected override void Awake()
    {
        restScale = shownScale = Transform.LocalScale;
        OnInit();
    }

    protected override void OnDisable() => KillTween();

    private void Move(float progress)
    {
        // On its way back the node swings a little beyond its own size.
        var ease = to == 1 ? Ease.OutBack : Ease.OutQuad;
        SetScale(float.Lerp(from, to, ease.At(progress)));
    }

    private void SetScale(float scale)
    {
        if (Transform.LocalScale != shownScale)
            restScale = Transform.LocalScale;
        current = scale;
        shownScale = restScale * scale;
        Transform.LocalScale = shownScale;
    }
}

/// <summary>The motion of a button. It has none while the button cannot be used.</summary>
public sealed class ButtonAni : UIAni
{
    protected override bool CanPlayAni() =>
        SceneObject.GetComponent<ButtonCtrl>() is { } button ? button.IsUsable : SceneObject.GetComponent<Button>() is { IsUsable: true };
}

/// <summary>The motion of a tab or a check box.</summary>
public sealed class ToggleAni : UIAni
{
    private Toggle? toggle;

    public void BingToggle(Toggle? newToggle) => toggle = newToggle ?? toggle;

    protected override void OnInit() => toggle ??= SceneObject.GetComponent<Toggle>();

    protected override bool CanPlayAni() => toggle is { IsUsable: true };
}
