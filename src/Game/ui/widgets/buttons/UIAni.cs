using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Lets a node shrink under the finger and swing back, also while the game is paused.</summary>
public abstract class UIAni : Component, IPointerDown, IPointerUp
{
    private const float DownScaleSmall = 0.87f;
    private const float DownScaleBig = 0.9f;
    private const float AniTime = 0.2f;
    private const float BigSize = 500;

    private Sequence? tween;
    private Vector3 localScale = Vector3.One;
    private Vector3 from;
    private Vector3 to;

    /// <summary>Set: it stays as it is.</summary>
    public bool ignoreButtonAnimation { get; set; }

    private RectTransform? Rect => Transform as RectTransform;

    /// <summary>Gives the plain buttons and toggles of a view the same movement as those of the game.</summary>
    public static void AddTo(SceneObject view)
    {
        var controls = new List<Control>();
        view.GetComponentsInChildren(controls, alsoInactive: true);
        foreach (var control in controls)
            if (control.Enabled && control.SceneObject.GetComponent<UIAni>() is null
                && control.SceneObject.GetComponent<ButtonCtrl>() is null)
                if (control is Button)
                    control.SceneObject.AddComponent<ButtonAni>();
                else if (control is Toggle toggle)
                    control.SceneObject.AddComponent<ToggleAni>().BingToggle(toggle);
    }

    public bool IsBigButton() => Rect is { Size: { X: >= BigSize } or { Y: >= BigSize } };

    /// <summary>How small it is under the finger.</summary>
    public Vector3 GetPlayDownScale() => localScale * (IsBigButton() ? DownScaleBig : DownScaleSmall);

    public void OnPointerDown(PointerEvent e) => PlayScaleAni(GetPlayDownScale());

    public void OnPointerUp(PointerEvent e) => PlayScaleAni(localScale);

    /// <summary>Ends the movement at once.</summary>
    public void KillTween()
    {
        tween?.Kill();
        Transform.LocalScale = localScale;
    }

    protected virtual void PlayScaleAni(Vector3 scale)
    {
        if (ignoreButtonAnimation || !CanPlayAni())
            return;
        from = Transform.LocalScale;
        to = scale;
        tween ??= Tweens.New().RealTime().Change(AniTime, Move, Ease.Linear);
        tween.Restart();
    }

    protected virtual bool CanPlayAni() => true;

    protected virtual void OnInit()
    {
    }

    protected override void Awake()
    {
        localScale = Transform.LocalScale;
        OnInit();
    }

    protected override void OnDisable() => KillTween();

    /// <summary>On its way back it swings a little beyond its size.</summary>
    private void Move(float part) =>
        Transform.LocalScale = Vector3.Lerp(from, to, (to == localScale ? Ease.OutBack : Ease.OutQuad).At(part));
}

/// <summary>Moves a button while it can be used.</summary>
public sealed class ButtonAni : UIAni
{
    protected override bool CanPlayAni() =>
        SceneObject.GetComponent<ButtonCtrl>() is { } button ? button.IsUsable : SceneObject.GetComponent<Button>() is { IsUsable: true };
}

/// <summary>Moves a tab or a tick.</summary>
public sealed class ToggleAni : UIAni
{
    private Toggle? toggle;

    public void BingToggle(Toggle? other) => toggle = other ?? toggle;

    protected override void OnInit() => toggle ??= SceneObject.GetComponent<Toggle>();

    protected override bool CanPlayAni() => toggle is { IsUsable: true };
}
