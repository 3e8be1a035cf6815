using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Lets a scroll view stop at pages as large as itself, with arrows to turn them.</summary>
public sealed partial class UIPageScroll : Component, IBeginDrag, IDrag, IEndDrag, ILateUpdate
{
    [View(Optional = true)] public ButtonCtrl? BeginArraw;
    [View(Optional = true)] public ButtonCtrl? EndArraw;

    private ScrollView scroll = null!;
    private Vector2 lastScrollPos;
    private Vector2 currentVelocity;
    private int currentPageIndex;
    private bool isDrag;

    /// <summary>Where the list stood when it was last brought into place, from 0 to 1.</summary>
    private float settledPosition;

    public Action<int>? OnPageChanged { get; set; }

    public int PageCount { get; private set; } = 1;

    /// <summary>Seconds in which a page comes into place.</summary>
    public float SmoothSpeed { get; set; } = 0.1f;

    /// <summary>The part of the way below which a drag does not turn the page.</summary>
    public float OverScrollPercent { get; set; } = 0.01f;

    public int CurrentPage
    {
        get => currentPageIndex;
        set
        {
            var changed = value != currentPageIndex;
            currentPageIndex = value;
            ShowArrows();
            if (changed)
                OnPageChanged?.Invoke(value);
        }
    }

    private float Length => scroll.Horizontal ? scroll.Rect.Size.X : scroll.Rect.Size.Y;

    public int GetFixedPage() => Math.Clamp(currentPageIndex, 0, Math.Max(0, PageCount - 1));

    public void NextPage(int d) => CurrentPage = Math.Clamp(CurrentPage + d, 0, Math.Max(0, PageCount - 1));

    public bool IsLeftover() => CurrentPage < 1;

    /// <summary>Counts the pages anew, after the content has changed.</summary>
    public void UpdatePages()
    {
        if (!scroll.Content.Exists())
            return;
        var content = scroll.Horizontal ? scroll.Content.Size.X : scroll.Content.Size.Y;
        var count = content > 0 && Length > 0 ? (int)MathF.Ceiling(content / Length - 0.001f) : 0;
        if (count == PageCount)
            return;
        PageCount = count;
        ShowArrows();
    }

    public void OnBeginDrag(PointerEvent e) => lastScrollPos = scroll.NormalizedPosition;

    /// <summary>A drag across the pages begins here too, and goes on elsewhere.</summary>
    public void OnDrag(PointerEvent e) => isDrag = true;

    public void OnEndDrag(PointerEvent e)
    {
        isDrag = false;
        var moved = scroll.NormalizedPosition - lastScrollPos;
        var swipe = scroll.Horizontal ? moved.X : -moved.Y;
        if (MathF.Abs(swipe) < OverScrollPercent)
            return;
        NextPage(MathF.Sign(swipe));
        scroll.StopMovement();
        currentVelocity = default;
    }

    public void LateUpdate()
    {
        UpdatePages();
        if (isDrag || !scroll.Content.Exists())
            return;
        var position = scroll.Content.AnchoredPosition;
        var page = Length * GetFixedPage();
        if (scroll.Horizontal)
            position.X = Smooth.Step(position.X, -page, ref currentVelocity.X, SmoothSpeed, GameTime.RealDelta);
        else
            position.Y = Smooth.Step(position.Y, page, ref currentVelocity.Y, SmoothSpeed, GameTime.RealDelta);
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

    /// <summary>A finger that still held it then is never heard of again.</summary>
    protected override void OnDisable() => isDrag = false;

    private void ShowArrows()
    {
        BeginArraw?.SceneObject.SetActive(PageCount > 0 && !IsLeftover());
        EndArraw?.SceneObject.SetActive(CurrentPage < PageCount - 1);
    }
}
