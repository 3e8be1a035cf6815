using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Covers the screen but for one node: only that one can be seen and touched.</summary>
public abstract class HoleMask : Component, IHitFilter, IPointerDown
{
    /// <summary>A wide window has a margin at each side of the screen.</summary>
    private const float Margin = 900;

    private readonly Image[] sides = new Image[4];

    /// <summary>What stays free; null covers everything.</summary>
    protected RectTransform? _target { get; set; }

    /// <summary>Off: what can be seen is as wide as the screen; touches still reach the node alone.</summary>
    protected bool _isMatch { get; set; } = true;

    protected Color Color { get; set; } = Color.Black.WithAlpha(0.6f);

    public bool IsHit(Vector2 position) => !_target.Exists() || !_target.Contains(position);

    /// <summary>What is touched beside the hole is kept from the windows below.</summary>
    public void OnPointerDown(PointerEvent e)
    {
    }

    /// <summary>Puts the four sides around the target as it is now.</summary>
    protected void Refresh()
    {
        var half = Singletons.Get<UiScreen>().Size / 2;
        ((RectTransform)Transform).Size = half * 2;
        var hole = _target.Exists() ? _target.ScreenRect : default;
        half.X += Margin;
        if (!_isMatch)
            hole = new(hole.Min with { X = -half.X }, hole.Max with { X = half.X });
        Put(0, new(-half, new(half.X, hole.Min.Y)));
        Put(1, new(new(-half.X, hole.Max.Y), half));
        Put(2, new(new(-half.X, hole.Min.Y), new(hole.Min.X, hole.Max.Y)));
        Put(3, new(new(hole.Max.X, hole.Min.Y), new(half.X, hole.Max.Y)));
    }

    private void Put(int index, Rect area)
    {
        if (!sides[index].Exists())
            sides[index] = new SceneObject("Side", new RectTransform(), SceneObject).AddComponent<Image>();
        var rect = sides[index].Rect;
        sides[index].Color = Color;
        rect.SizeDelta = Vector2.Max(area.Size, Vector2.Zero);
        rect.Position = new(area.Center, 0);
    }
}

/// <summary>A mask that can dim the screen and say something. Until it gets a target it lets everything through.</summary>
public sealed partial class UAutoMask : HoleMask
{
    [View(Optional = true)] public Label? _Tips;

    protected override void Awake()
    {
        Color = Color.WithAlpha(0);
        _target ??= Transform as RectTransform;
        _Tips?.SceneObject.SetActive(false);
        Refresh();
    }
}

/// <summary>Shows the player where to touch. Who does not is helped after a while.</summary>
public sealed class HighLightMask : HoleMask, IUpdate
{
    private const float Patience = 8;

    /// <summary>The layout around a new target may still move for so many frames.</summary>
    private const int Settling = 3;

    private int refreshCount;
    private Sequence? seq;

    public void SetTarget(RectTransform? target, Action? action)
    {
        _target = target;
        refreshCount = 0;
        Refresh();
        KillSequence();
        seq = Tweens.New().RealTime().Wait(Patience).Call(() =>
        {
            if (IsRunning && !WindowUI.IsWindowOpened(WindowID.WindowID_NetDoing))
                action?.Invoke();
        });
    }

    /// <summary>Follows a target that has moved.</summary>
    public void Follow() => refreshCount = 0;

    public void KillSequence() => seq?.Kill();

    public void Update()
    {
        if (refreshCount++ < Settling)
            Refresh();
    }
}
