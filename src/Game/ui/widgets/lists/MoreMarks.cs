using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// Stands in all that scrolls. Where a list ends between two cells, an arrow tells that there is more. Where something waits out
/// of sight, the arrow has a badge.
/// </summary>
public sealed partial class MoreMarks : Component, ILateUpdate
{
    /// <summary>Nobody notices that a picture goes on if less of it is seen, or missing.</summary>
    private const float Noticeable = 16;

    /// <summary>Seconds between two looks, and for which the list has to rest before.</summary>
    private const float Pause = 0.2f;

    [View] private MoreMark Before = null!, After = null!;

    private readonly List<Graphic> graphics = [];
    private readonly List<RedNodeCtrl> badges = [];
    private ScrollView view = null!;
    private Vector3 position;
    private float wait;

    /// <summary>From the beginning of the list towards its end, on the screen.</summary>
    private readonly record struct Span(float From, float To)
    {
        public float Length => To - From;

        public float Middle => (From + To) / 2;
    }

    /// <summary>Whole pages have marks of their own, and nobody looks for the end of a map.</summary>
    private bool IsList => view is not (ScrollRectBase { UseWhole: true } or ScrollRectBase { UseDrag: false })
        && view.Horizontal != view.Vertical && view.Content?.SceneObject.GetComponent<LayoutGroup>() is not null;

    public void LateUpdate()
    {
        if (!IsList || view.Content is not { } content)
            return;
        if (position != content.LocalPosition)
        {
            position = content.LocalPosition;
            wait = Pause;
        }

        wait -= GameTime.RealDelta;
        if (wait > 0)
            return;
        wait = Pause;
        Look(content.SceneObject);
    }

    protected override void Awake()
    {
        view = SceneObject.GetComponentInParent<ScrollView>()!;
        Before.Place(view, isEnd: false);
        After.Place(view, isEnd: true);
    }

    private void Look(SceneObject content)
    {
        graphics.Clear();
        content.GetComponentsInChildren(graphics);
        badges.Clear();
        content.GetComponentsInChildren(badges);
        Before.Show(GoesOn(isEnd: false), HasNews(isEnd: false));
        After.Show(GoesOn(isEnd: true), HasNews(isEnd: true));
    }

    /// <summary>Whether something lies beyond that end, and no picture is cut there that would tell so.</summary>
    private bool GoesOn(bool isEnd)
    {
        var window = SpanOf(view.Viewport ?? view.Rect);
        var goesOn = false;
        foreach (var graphic in graphics)
        {
            var span = SpanOf(graphic.Rect);
            var hidden = isEnd ? span.To - window.To : window.From - span.From;
            if (hidden < Noticeable)
                continue;
            if (graphic is Image image)
            {
                // What lies behind the whole list, or holds an empty place, says nothing.
                if (image.Sprite is null || span.Length > window.Length)
                    continue;
                if (span.Length - hidden > Noticeable)
                    return false;
            }

            goesOn = true;
        }

        return goesOn;
    }

    private bool HasNews(bool isEnd)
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

/// <summary>The arrow at one end of a list. In a strip, a tap on it brings what comes next; in a column, rows take the taps below it.</summary>
public sealed partial class MoreMark : Component, IPointerClick, IHitFilter
{
    /// <summary>The part of what is seen by which a tap moves the list.</summary>
    private const float Step = 0.7f;

    /// <summary>A list runs half as far as its speed would take it in a second.</summary>
    private const float SpeedPerWay = 2;

    /// <summary>In a column no wider than this, words fill the middle: the arrow stands small in the corner.</summary>
    private const float Narrow = 400, Small = 0.5f, Outside = 5;

    [View] private RectTransform Arrow = null!;
    [View] private RedNodeCtrl Badge = null!;

    private ScrollView view = null!;
    private Vector2 direction;

    public void OnPointerClick(PointerEvent e) =>
        view.Velocity = -direction * (view.Viewport ?? view.Rect).Size * Step * SpeedPerWay;

    public bool IsHit(Vector2 position) => view.Horizontal;

    internal void Place(ScrollView scrolls, bool isEnd)
    {
        view = scrolls;
        direction = (scrolls.Horizontal ? Vector2.UnitX : -Vector2.UnitY) * (isEnd ? 1 : -1);
        ((RectTransform)Transform).Pin(new Vector2(0.5f) + direction / 2);
        // The picture points to the left.
        Arrow.LocalEulerAngles = new(0, 0, direction.X != 0 ? 90 + direction.X * 90 : -direction.Y * 90);
    }

    internal void Show(bool isMore, bool isWaiting)
    {
        SceneObject.SetActive(isMore || isWaiting);
        if (!SceneObject.ActiveSelf)
            return;
        Badge.Warn(isWaiting);
        if (!view.Horizontal && view.Rect.Size.X <= Narrow)
        {
            var rect = (RectTransform)Transform;
            rect.Pin(new Vector2(1, 0.5f + direction.Y / 2));
            rect.AnchoredPosition = new Vector2(1, direction.Y) * Outside;
            rect.LocalScale = new(Small);
        }
    }
}
