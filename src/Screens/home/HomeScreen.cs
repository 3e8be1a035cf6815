namespace Screens.Home;

/// <summary>The parts of the home screen's view. They are kept while the window is closed.</summary>
internal sealed class HomeScreen
{
    /// <summary>The page that stands aside while the next one comes.</summary>
    private HomePage? movedPage;

    public ScrollRectBase? mScrollRect { get; set; }

    public MainDownCtrl? mDownCtrl { get; set; }

    public Canvas? mDownCanvas { get; set; }

    /// <summary>The light behind the chosen button of the bar.</summary>
    public RectTransform? mButtonFront { get; set; }

    public List<PageData> mPageDatas { get; } = [];

    /// <summary>Shows where to go first.</summary>
    public Beacon Beacon { get; } = new();

    public MainModuleMediator? _instance { get; set; }

    /// <summary>Shows a page at once.</summary>
    public void JumpTo(int page)
    {
        PutBack();
        mScrollRect!.SetPage(page, animate: false);
    }

    /// <summary>Glides from one page to another as if they lay side by side: pages between them are closed, and would pass by empty.</summary>
    public void Glide(int from, int to)
    {
        PutBack();
        var neighbour = to - Math.Sign(to - from);
        if (neighbour != from)
        {
            mScrollRect!.SetPage(neighbour, animate: false);
            movedPage = mPageDatas[from].PageCtrl as HomePage;
            movedPage?.MoveAside((neighbour - from) * mScrollRect!.Whole_PerOne);
        }

        mScrollRect!.SetPage(to, animate: true, PutBack);
    }

    /// <summary>Puts all pages in their places.</summary>
    public void PutBack()
    {
        movedPage?.MoveAside(0);
        movedPage = null;
    }
}
