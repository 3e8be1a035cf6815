using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Covers the whole screen except for one node. Only that node can be touched.</summary>
public abstract class HoleMask : Component, IHitFilter, IPointerDown
{
    private readonly Image[] sides = new Image[4];

    /// <summary>The node that stays free; null covers everything.</summary>
    protected RectTransform? _target { get; set; }

    /// <summary>
    /// Whether the hole is only as wide as the node. Otherwise it is as wide as the screen, but still only the node can be touched.
    /// </summary>
    protected bool _isMatch { get; set; } = true;

    protected Color Color { get; set; } = Color.Black.WithAlpha(0.6f);

    public bool IsHit(Vector2 position) => !_target.Exists() || !_target.Contains(position);

    /// <summary>Does nothing. The mask takes the touch, so that it does not reach the windows below.</summary>
    public void OnPointerDown(PointerEvent e)
    {
    }

    /// <summary>Moves the four sides of the mask around the target.</summary>
    protected void Refresh()
    {
        var halfSize = Singletons.Get<UiScreen>().Size / 2;
        ((RectTransform)Transform).Size = halfSize * 2;
        var hole = _target.Exists() ? _target.ScreenRect : default;
        halfSize += new Vector2(UiScreen.WidestMargin); // the window can grow while the target stays in its middle
        if (!_isMatch)
            hole = new(hole.Min with { X = -halfSize.X }, hole.Max with { X = halfSize.X });
        PlaceSide(0, new(-halfSize, new(halfSize.X, hole.Min.Y))); // below
        PlaceSide(1, new(new(-halfSize.X, hole.Max.Y), halfSize)); // above
        PlaceSide(2, new(new(-halfSize.X, hole.Min.Y), new(hole.Min.X, hole.Max.Y))); // on the left
        PlaceSide(3, new(new(hole.Max.X, hole.Min.Y), new(halfSize.X, hole.Max.Y))); // on the right
    }

    private void PlaceSide(int index, Rect area)
    {
        if (!sides[index].Exists())
            sides[index] = new SceneObject("Side", new RectTransform(), SceneObject).AddComponent<Image>();
        var rect = sides[index].Rect;
        sides[index].Color = Color;
        rect.SizeDelta = Vector2.Max(area.Size, Vector2.Zero);
        rect.Position = new(area.Center, 0);
    }
}

/// <summary>A mask that can dim the screen and show a text. Until it gets a target its hole is as large as the mask itself.</summary>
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

/// <summary>Shows the player which button to press. After some seconds it does what the button does.</summary>
public sealed class HighLightMask : HoleMask, IUpdate
{
    private const float SecondsToHelp = 8;

    /// <summary>How many frames the mask follows a new target, which may still move with its layout.</summary>
    private const int FollowFrames = 3;

    private int followedFrames;
    private Sequence? helping;

    public void SetTarget(RectTransform? target, Action action)
    {
        _target = target;
        followedFrames = 0;
        Refresh();
        KillSequence();
        helping = Tweens.New().InRealTime().Wait(SecondsToHelp).Call(() =>
        {
            if (IsRunning && !WindowUI.IsWindowOpened(WindowID.WindowID_NetDoing))
                action();
        });
    }

    /// <summary>Moves the mask to a target that has moved, for the next frames.</summary>
    public void Follow() => followedFrames = 0;

    public void KillSequence() => helping?.Kill();

    public void Update()
    {
        if (followedFrames >= FollowFrames)
            return;
        followedFrames++;
        Refresh();
    }
}
