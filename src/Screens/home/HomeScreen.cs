using System.Numerics;

namespace Screens.Home;

/// <summary>The parts of the home screen's view. They are kept while the window is closed.</summary>
internal sealed class HomeScreen
{
    public ScrollRectBase? mScrollRect { get; set; }

    public MainDownCtrl? mDownCtrl { get; set; }

    public Canvas? mDownCanvas { get; set; }

    /// <summary>The light behind the chosen button of the bar.</summary>
    public RectTransform? mButtonFront { get; set; }

    public List<PageData> mPageDatas { get; } = [];

    /// <summary>Shows where to go first.</summary>
    public Beacon Beacon { get; } = new();

    public MainModuleMediator? _instance { get; set; }

    /// <summary>Where the button of a page stands in the bar.</summary>
    public Vector3 PlaceOfButton(int page) => mDownCtrl.Exists() ? mDownCtrl.GetButtonPos(page) : default;

    /// <summary>Shows a page at once.</summary>
    public void JumpTo(int page)
    {
        PutBack();
        mScrollRect!.SetPage(page, animate: false);
    }

    /// <summary>Glides from one page to another as if they lay side by side: those between them are closed, and would pass by empty.</summary>
    public void Glide(int from, int to)
    {
        PutBack();
        var neighbour = to - Math.Sign(to - from);
        if (neighbour != from)
        {
            mScrollRect!.SetPage(neighbour, animate: false);
            Move(from, neighbour - from);
            Move(neighbour, from - neighbour);
        }

        mScrollRect!.SetPage(to, animate: true, PutBack);
    }

    /// <summary>Puts all pages in their places.</summary>
    public void PutBack()
    {
        for (var page = 0; page < mPageDatas.Count; page++)
            Move(page, places: 0);
    }

    /// <summary>Moves a page aside, by so many places from its own.</summary>
    private void Move(int page, int places) => (mPageDatas[page].PageCtrl as HomePage)?.MoveAside(places * mScrollRect!.Whole_PerOne);
}
