using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Makes a scroll view stop at pages of its own size, and adds arrows that turn them.</summary>
public sealed partial class UIPageScroll : Component, IBeginDrag, IDrag, IEndDrag, IWheel, ILateUpdate
{
    [View(Optional = true)] public ButtonCtrl? BeginArraw;
    [View(Optional = true)] public ButtonCtrl? EndArraw;

    private ScrollView scroll = null!;
    private Vector2 lastScrollPosition;
    private Vector2 currentVelocity;
    private int currentPageIndex;
    private bool isDragging;

    /// <summary>How far the list was scrolled when it last moved towards its page, from 0 to 1.</summary>
    private float settledPosition;

    public Action<int>? OnPageChanged { get; set; }

    public int PageCount { get; private set; } = 1;

    /// <summary>Seconds in which a page moves into its place.</summary>
    public float SmoothSpeed { get; set; } = 0.1f;

    /// <summary>A shorter drag does not turn the page. It is given as a part of the whole list.</summary>
    public float OverScrollPercent { get; set; } = 0.01f;

    public int CurrentPage
    {
        get => currentPageIndex;
        set
        {
            var isNewPage = value != currentPageIndex;
            currentPageIndex = value;
            ShowArrows();
            if (isNewPage)
                OnPageChanged?.Invoke(value);
        }
    }

    private float PageLength => scroll.Horizontal ? scroll.Rect.Size.X : scroll.Rect.Size.Y;

    /// <summary>How far the list must be scrolled for its page.</summary>
    private float PagePosition => PageLength * GetFixedPage();

    private bool IsAtRest
    {
        get
        {
            const float almostThere = 1;
            var position = scroll.Horizontal ? -scroll.Content!.AnchoredPosition.X : scroll.Content!.AnchoredPosition.Y;
            return MathF.Abs(position - PagePosition) < almostThere;
        }
    }

    public int GetFixedPage() => Math.Clamp(currentPageIndex, 0, Math.Max(0, PageCount - 1));

    public void NextPage(int step) => CurrentPage = Math.Clamp(CurrentPage + step, 0, Math.Max(0, PageCount - 1));

    public bool IsLeftover() => CurrentPage < 1;

    /// <summary>Counts the pages again, since the content may have changed.</summary>
    public void UpdatePages()
    {
        if (!scroll.Content.Exists())
            return;
        var contentLength = scroll.Horizontal ? scroll.Content.Size.X : scroll.Content.Size.Y;
        const float roundingError = 0.001f; // it must not add a page
        var hasPages = contentLength > 0 && PageLength > 0;
        var count = hasPages ? (int)MathF.Ceiling(contentLength / PageLength - roundingError) : 0;
        if (count == PageCount)
            return;
        PageCount = count;
        ShowArrows();
    }

    public void OnBeginDrag(PointerEvent e) => lastScrollPosition = scroll.NormalizedPosition;

    /// <summary>
    /// Notes that a drag is on. It is not done in OnBeginDrag: a drag in the other direction begins here, too, but is then passed on.
    /// </summary>
    public void OnDrag(PointerEvent e) => isDragging = true;

    public void OnEndDrag(PointerEvent e)
    {
        isDragging = false;
        var moved = scroll.NormalizedPosition - lastScrollPosition;
        var swipe = scroll.Horizontal ? moved.X : -moved.Y;
        if (MathF.Abs(swipe) < OverScrollPercent)
            return;
        NextPage(MathF.Sign(swipe));
        scroll.StopMovement();
        currentVelocity = default;
    }

    /// <summary>
    /// Turns a page for each notch of the wheel. Pages that lie side by side leave a wheel that turns up and down to the list around them.
    /// </summary>
    public void OnWheel(PointerEvent e)
    {
        scroll.StopMovement();
        var notches = scroll.Horizontal ? e.Delta.X : -e.Delta.Y;
        NextPage(ScrollRectBase.WheelSteps(notches, isTurning: !IsAtRest));
    }

    public void LateUpdate()
    {
        UpdatePages();
        if (isDragging || !scroll.Content.Exists())
            return;
        var position = scroll.Content.AnchoredPosition;
        if (scroll.Horizontal)
            position.X = Smooth.Step(position.X, -PagePosition, ref currentVelocity.X, SmoothSpeed, GameTime.RealDelta);
        else
            position.Y = Smooth.Step(position.Y, PagePosition, ref currentVelocity.Y, SmoothSpeed, GameTime.RealDelta);
        scroll.Content.AnchoredPosition = position;
        settledPosition = scroll.Vertical ? scroll.VerticalPosition : scroll.HorizontalPosition;
    }

    protected override void Awake()
    {
        scroll = SceneObject.GetComponent<ScrollView>() ?? SceneObject.AddComponent<ScrollView>();
        scroll.Ends = ScrollEnds.Free;
        BeginArraw?.onClick = () => NextPage(-1);
        EndArraw?.onClick = () => NextPage(1);
        ShowArrows();
    }

    /// <summary>Ends a drag, since a view that is hidden is not told when the finger lets go.</summary>
    protected override void OnDisable() => isDragging = false;

    private void ShowArrows()
    {
        BeginArraw?.SceneObject.SetActive(PageCount > 0 && !IsLeftover());
        EndArraw?.SceneObject.SetActive(CurrentPage < PageCount - 1);
    }
}
