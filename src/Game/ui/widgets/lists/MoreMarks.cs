using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// Arrows at both ends of every scrolling list. An arrow is shown when the list goes on there, unless a cell that is cut off tells so
/// already. It has a badge when there is a badge further on.
/// </summary>
public sealed partial class MoreMarks : Component, ILateUpdate
{
    /// <summary>Units of a picture that have to be seen, or to be missing, until the player notices that it is cut off.</summary>
    private const float NoticeableUnits = 16;

    /// <summary>Seconds between two checks. The list also has to rest for this time before a check.</summary>
    private const float CheckPauseSeconds = 0.2f;

    [View] private MoreMark Before = null!, After = null!;

    private readonly List<Graphic> graphics = [];
    private readonly List<RedNodeCtrl> badges = [];
    private ScrollView view = null!;
    private Vector3 position;
    private float secondsToCheck;

    /// <summary>Where a part of the list lies on the screen, measured in the direction in which the list runs.</summary>
    private readonly record struct Span(float From, float To)
    {
        public float Length => To - From;

        public float Middle => (From + To) / 2;
    }

    /// <summary>Whether the scroll view is a list. Pages have arrows of their own, and maps need none.</summary>
    private bool IsList => view is not (ScrollRectBase { UseWhole: true } or ScrollRectBase { UseDrag: false })
        && view.Horizontal != view.Vertical && view.Content?.SceneObject.GetComponent<LayoutGroup>() is not null;

    public void LateUpdate()
    {
        if (!IsList || view.Content is not { } content)
            return;
        if (position != content.LocalPosition)
        {
            position = content.LocalPosition;
            secondsToCheck = CheckPauseSeconds;
        }

        secondsToCheck -= GameTime.RealDelta;
        if (secondsToCheck > 0)
            return;
        secondsToCheck = CheckPauseSeconds;
        UpdateMarks(content.SceneObject);
    }

    protected override void Awake()
    {
        view = SceneObject.GetComponentInParent<ScrollView>()!;
        Before.AttachTo(view, isEnd: false);
        After.AttachTo(view, isEnd: true);
    }

    private void UpdateMarks(SceneObject content)
    {
        graphics.Clear();
        content.GetComponentsInChildren(graphics);
        badges.Clear();
        content.GetComponentsInChildren(badges);
        Before.Show(NeedsArrow(isEnd: false), HasBadge(isEnd: false));
        After.Show(NeedsArrow(isEnd: true), HasBadge(isEnd: true));
    }

    /// <summary>Whether the list goes on at an end, and no picture is cut off there that would tell so.</summary>
    private bool NeedsArrow(bool isEnd)
    {
        var window = SpanOf(view.Viewport ?? view.Rect);
        var goesOn = false;
        foreach (var graphic in graphics)
        {
            var span = SpanOf(graphic.Rect);
            var hiddenLength = isEnd ? span.To - window.To : window.From - span.From;
            if (hiddenLength < NoticeableUnits)
                continue;
            if (graphic is Image image)
            {
                // Backgrounds of the whole list and empty places do not count.
                if (image.Sprite is null || span.Length > window.Length)
                    continue;
                if (span.Length - hiddenLength > NoticeableUnits)
                    return false;
            }

            goesOn = true;
        }

        return goesOn;
    }

    private bool HasBadge(bool isEnd)
    {
        var window = SpanOf(view.Viewport ?? view.Rect);
        foreach (var badge in badges)
        {
            var middle = SpanOf((RectTransform)badge.Transform).Middle;
            if (badge.IsShown && (isEnd ? middle > window.To : middle < window.From))
                return true;
        }

        return false;
    }

    private Span SpanOf(RectTransform node)
    {
        var rect = node.ScreenRect;
        return view.Horizontal ? new(rect.Min.X, rect.Max.X) : new(-rect.Max.Y, -rect.Min.Y);
    }
}

/// <summary>
/// The arrow at one end of a list. In a horizontal list a tap on it scrolls on. In a vertical one taps go to the rows below the arrow.
/// </summary>
public sealed partial class MoreMark : Component, IPointerClick, IHitFilter
{
    /// <summary>How far a tap scrolls, as a part of the visible length.</summary>
    private const float PartPerTap = 0.7f;

    /// <summary>The speed for each unit that a list is to scroll. Since the list slows down, it comes half as far as in a second.</summary>
    private const float SpeedPerUnit = 2;

    /// <summary>In a column no wider than this, words fill the middle: the arrow stands small in the corner.</summary>
    private const float MaxNarrowWidth = 400, CornerScale = 0.5f, CornerOffset = 5;

    [View] private RectTransform Arrow = null!;
    [View] private RedNodeCtrl Badge = null!;

    private ScrollView view = null!;
    private Vector2 direction;

    public void OnPointerClick(PointerEvent e) =>
        view.Velocity = -direction * (view.Viewport ?? view.Rect).Size * PartPerTap * SpeedPerUnit;

    public bool IsHit(Vector2 position) => view.Horizontal;

    internal void AttachTo(ScrollView scrollView, bool isEnd)
    {
        view = scrollView;
        direction = (scrollView.Horizontal ? Vector2.UnitX : -Vector2.UnitY) * (isEnd ? 1 : -1);
        ((RectTransform)Transform).Pin(new Vector2(0.5f) + direction / 2);
        // The picture points to the left, and is turned against the clock.
        var degrees = direction switch
        {
            { X: < 0 } => 0,
            { X: > 0 } => 180,
            { Y: < 0 } => 90,
            _ => -90,
        };
        Arrow.LocalEulerAngles = new(0, 0, degrees);
    }

    internal void Show(bool isMore, bool hasBadge)
    {
        var isNew = !SceneObject.ActiveSelf;
        SceneObject.SetActive(isMore || hasBadge);
        if (!SceneObject.ActiveSelf)
            return;
        Badge.ShowWarning(hasBadge);
        // The list has its size now.
        if (isNew && !view.Horizontal && view.Rect.Size.X <= MaxNarrowWidth)
            MoveToCorner();
    }

    private void MoveToCorner()
    {
        var rect = (RectTransform)Transform;
        rect.Pin(new Vector2(1, 0.5f + direction.Y / 2));
        rect.AnchoredPosition = new Vector2(1, direction.Y) * CornerOffset;
        rect.LocalScale = new(CornerScale);
    }
}
