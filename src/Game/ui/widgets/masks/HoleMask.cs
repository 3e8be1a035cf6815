using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Covers the whole screen except for one node, or two of which one lies above the other. Only these can be touched.</summary>
public abstract class HoleMask : Component, IHitFilter, IPointerDown
{
    private readonly List<Image> sides = [];

    /// <summary>The node that stays free; null covers everything.</summary>
    protected RectTransform? _target { get; set; }

    /// <summary>A node above the target that stays free too, if there is one.</summary>
    protected RectTransform? UpperTarget { get; set; }

    /// <summary>
    /// Whether the hole is only as wide as the node. Otherwise it is as wide as the screen, but still only the node can be touched.
    /// </summary>
    protected bool _isMatch { get; set; } = true;

    protected Color Color { get; set; } = Color.Black.WithAlpha(0.6f);

    public bool IsHit(Vector2 position) => !IsFree(_target, position) && !IsFree(UpperTarget, position);

    /// <summary>Does nothing. The mask takes the touch, so that it does not reach the windows below.</summary>
    public void OnPointerDown(PointerEvent e)
    {
    }

    /// <summary>Moves the sides of the mask around the free nodes.</summary>
    protected void Refresh()
    {
        var halfSize = Singletons.Get<UiScreen>().Size / 2;
        ((RectTransform)Transform).Size = halfSize * 2;
        halfSize += new Vector2(UiScreen.WidestMargin); // the window can grow while the target stays in its middle
        var side = 0;
        var top = LeaveHole(_target.Exists() ? _target.ScreenRect : default, -halfSize.Y);
        if (UpperTarget is { SceneObject.ActiveInHierarchy: true } upper)
            top = LeaveHole(upper.ScreenRect, top);
        PlaceSide(side++, new(new(-halfSize.X, top), halfSize));
        for (; side < sides.Count; side++)
            PlaceSide(side, default);

        // Covers what lies below the hole, on its left and on its right. Returns where the hole ends.
        float LeaveHole(Rect hole, float bottom)
        {
            if (!_isMatch)
                hole = new(hole.Min with { X = -halfSize.X }, hole.Max with { X = halfSize.X });
            PlaceSide(side++, new(new(-halfSize.X, bottom), new(halfSize.X, hole.Min.Y)));
            PlaceSide(side++, new(new(-halfSize.X, hole.Min.Y), new(hole.Min.X, hole.Max.Y)));
            PlaceSide(side++, new(new(hole.Max.X, hole.Min.Y), new(halfSize.X, hole.Max.Y)));
            return hole.Max.Y;
        }
    }

    private static bool IsFree(RectTransform? node, Vector2 position) =>
        node is { SceneObject.ActiveInHierarchy: true } && node.Contains(position);

    private void PlaceSide(int index, Rect area)
    {
        if (index == sides.Count)
            sides.Add(new SceneObject("Side", new RectTransform(), SceneObject).AddComponent<Image>());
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

    public void SetTarget(RectTransform? target, RectTransform? upperTarget, Action? action)
    {
        _target = target;
        UpperTarget = upperTarget;
        followedFrames = 0;
        Refresh();
        KillSequence();
        helping = Tweens.New().InRealTime().Wait(SecondsToHelp).Call(() =>
        {
            if (IsRunning && !WindowUI.IsWindowOpened(WindowID.WindowID_NetDoing))
                action?.Invoke();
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
