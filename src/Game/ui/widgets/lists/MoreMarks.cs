using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// Both ends of every scrolling list: it fades out where it goes on. Where nothing is seen to fade, and where there is a badge further on,
/// there is an arrow, too. While the list moves, both arrows are out of sight: they would lie on words.
/// </summary>
public sealed partial class MoreMarks : Component, ILateUpdate
{
    /// <summary>Units of a picture that have to be seen, or to be missing, until the player notices that it is cut off.</summary>
    private const float NoticeableUnits = 16;

    /// <summary>Seconds between two checks. The list also has to rest for this time before a check.</summary>
    private const float CheckPauseSeconds = 0.2f;

    /// <summary>Over how many units a list fades out.</summary>
    private const float FadingUnits = 34;

    [View] private MoreMark Before = null!, After = null!;

    private readonly List<Graphic> graphics = [];
    private readonly List<RedNodeCtrl> badges = [];

    /// <summary>Where words stand on the screen.</summary>
    private readonly List<Rect> words = [];

    private readonly List<Rect> pictures = [];
    private ScrollView view = null!;
    private EdgeFade? fade;
    private CanvasGroup group = null!;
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
        && view.Horizontal != view.Vertical && !HasPagesBesideEachOther
        && view.Content?.SceneObject.GetComponent<LayoutGroup>() is not null;

    private bool HasPagesBesideEachOther => view.Horizontal && view.SceneObject.GetComponent<UIPageScroll>() is not null;

    public void LateUpdate()
    {
        if (!IsList || view.Content is not { } content)
            return;
        FadeOut(content.SceneObject);
        if (position != content.LocalPosition)
        {
            position = content.LocalPosition;
            secondsToCheck = CheckPauseSeconds;
            group.Alpha = 0;
        }

        secondsToCheck -= GameTime.RealDelta;
        if (secondsToCheck > 0)
            return;
        secondsToCheck = CheckPauseSeconds;
        UpdateMarks(content.SceneObject);
        group.Alpha = 1;
    }

    protected override void Awake()
    {
        view = SceneObject.GetComponentInParent<ScrollView>()!;
        group = SceneObject.GetOrAddComponent<CanvasGroup>();
        Before.AttachTo(view, isEnd: false);
        After.AttachTo(view, isEnd: true);
    }

    private void FadeOut(SceneObject content)
    {
        if (fade is null)
        {
            fade = content.GetOrAddComponent<EdgeFade>();
            fade.Mask = (view.Viewport ?? view.Rect).SceneObject.GetComponent<Mask>();
        }

        var endsOfList = view.Horizontal ? new Vector4(1, 0, 1, 0) : new(0, 1, 0, 1);
        fade.Lengths = Vector4.Min(view.HiddenSides, new(FadingUnits)) * endsOfList;
    }

    private void UpdateMarks(SceneObject content)
    {
        graphics.Clear();
        content.GetComponentsInChildren(graphics);
        words.Clear();
        foreach (var graphic in graphics)
            if (graphic is Label { WordsOnScreen: { IsEmpty: false } area })
                words.Add(area);
        pictures.Clear();
        foreach (var graphic in graphics)
            if (graphic is Image { Sprite: not null, Color.A: > 0 } && graphic.Rect.Size.X < view.Rect.Size.X / 2) // wider ones are backgrounds
                pictures.Add(graphic.Rect.ScreenRect);
        badges.Clear();
        content.GetComponentsInChildren(badges);
        Before.Show(NeedsArrow(isEnd: false), HasBadge(isEnd: false), words, pictures);
        After.Show(NeedsArrow(isEnd: true), HasBadge(isEnd: true), words, pictures);
    }

    /// <summary>Whether the list goes on at an end, and nothing fades or is cut off there that would tell so.</summary>
    private bool NeedsArrow(bool isEnd)
    {
        var window = SpanOf(view.Viewport ?? view.Rect);
        if (HiddenLength(SpanOf(view.Content!)) < NoticeableUnits)
            return false;
        // A horizontal list is better off with an arrow that can be pressed than with a card that only fades.
        var tellingFade = view.Horizontal ? 0 : FadingUnits;
        var goesOn = false;
        foreach (var area in words)
        {
            if (!view.Horizontal && IsSeenToGoOn(SpanOf(area)))
                return false;
            goesOn |= HiddenLength(SpanOf(area)) >= NoticeableUnits;
        }

        foreach (var graphic in graphics)
        {
            if (graphic is not Image { Sprite: not null, Color.A: > 0 })
                continue;
            var span = SpanOf(graphic.Rect);
            // Backgrounds of the whole list do not count.
            if (span.Length > window.Length)
                continue;
            if (IsSeenToGoOn(span))
                return false;
            goesOn |= HiddenLength(span) >= NoticeableUnits;
        }

        return goesOn;

        bool IsSeenToGoOn(Span span) =>
            HiddenLength(span) + tellingFade >= NoticeableUnits && span.Length - HiddenLength(span) > NoticeableUnits;

        float HiddenLength(Span span) => isEnd ? span.To - window.To : window.From - span.From;
    }

    /// <summary>Whether there is a badge beyond an end of the list.</summary>
    private bool HasBadge(bool isEnd)
    {
        var window = SpanOf(view.Viewport ?? view.Rect);
        foreach (var badge in badges)
        {
            var middle = SpanOf((RectTransform)badge.Transform).Middle;
            var isBeyond = isEnd ? middle > window.To : middle < window.From;
            if (isBeyond && badge.IsShown)
                return true;
        }

        return false;
    }

    private Span SpanOf(RectTransform node) => SpanOf(node.ScreenRect);

    private Span SpanOf(Rect area) => view.Horizontal ? new(area.Min.X, area.Max.X) : new(-area.Max.Y, -area.Min.Y);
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

    /// <summary>How far it moves aside at a time, until it finds room between the words.</summary>
    private const float StepAside = 10;

    private const float SmallScale = 0.7f;

    /// <summary>Below this width a list has no room between the words of a line. The arrow then stands at its right edge, if that is free.</summary>
    private const float NarrowWidth = 320;

    [View] private RectTransform Flag = null!, Arrow = null!;
    [View] private RedNodeCtrl Badge = null!;

    private ScrollView view = null!;
    private Vector2 direction;

    private Vector2 Sideways => view.Horizontal ? Vector2.UnitY : Vector2.UnitX;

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

    /// <param name="hasBadge">Whether something waits further on.</param>
    /// <param name="words">Where it must not stand.</param>
    /// <param name="pictures">Of these it covers as little as it can.</param>
    internal void Show(bool isMore, bool hasBadge, List<Rect> words, List<Rect> pictures)
    {
        SceneObject.SetActive((isMore || hasBadge)
            && (FindRoomAtEdge(words) || FindRoom(1, words, pictures) is not null || FindRoom(SmallScale, words, pictures) is not null || hasBadge));
        if (SceneObject.ActiveSelf)
            Badge.ShowWarning(hasBadge);
    }

    private bool FindRoomAtEdge(List<Rect> words) =>
        !view.Horizontal && view.Rect.Size.X < NarrowWidth && IsFreeAt(FarthestAside(SmallScale), words);

    /// <summary>Goes to a place without words where it covers least of the pictures, as near to the middle of the list's end as it can.</summary>
    /// <returns>How much it covers there; null when there are words everywhere.</returns>
    private float? FindRoom(float scale, List<Rect> words, List<Rect> pictures)
    {
        float? leastCovered = null;
        var bestAside = 0f;
        var farthest = FarthestAside(scale);
        for (var distance = 0f; distance <= farthest && leastCovered is not 0; distance += StepAside)
        {
            Try(distance);
            Try(-distance);
        }

        MoveAside(bestAside);
        return leastCovered;

        void Try(float aside)
        {
            if (!IsFreeAt(aside, words))
                return;
            var covered = CoveredPart(pictures);
            if (covered >= leastCovered)
                return;
            leastCovered = covered;
            bestAside = aside;
        }
    }

    /// <summary>Takes a size, and returns how far from the middle there is room for it.</summary>
    private float FarthestAside(float scale)
    {
        Transform.LocalScale = new(scale);
        return Vector2.Dot(view.Rect.Size - ((RectTransform)Transform).Size * scale, Sideways) / 2;
    }

    /// <summary>Goes to a place, and returns whether there are no words.</summary>
    private bool IsFreeAt(float distance, List<Rect> words)
    {
        MoveAside(distance);
        return CoveredPart(words) == 0;
    }

    private void MoveAside(float distance) => ((RectTransform)Transform).AnchoredPosition = Sideways * distance;

    private float CoveredPart(List<Rect> areas)
    {
        var place = Flag.ScreenRect;
        var covered = 0f;
        foreach (var area in areas)
            if (area.Intersect(place) is { IsEmpty: false, Size: var size })
                covered += size.X * size.Y;
        return covered;
    }
}
