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
}
