using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>What stays of a window from one opening to the next: its view, its controller and when it was last used.</summary>
public sealed class WindowCacheData
{
    /// <summary>How long a frame takes to swing out, in seconds.</summary>
    private const float FrameTime = 0.15f;

    private Sequence? sequence;

    /// <summary>What the player scrolls in it, and where that lay in the new view.</summary>
    private (RectTransform Content, Vector2 Place)[] scrolled = [];

    private WindowCacheData(string name) => this.name = name;

    /// <summary>All windows that have been opened, in the order of their first opening.</summary>
    public static IEnumerable<WindowCacheData> mCacheUIPanel => All.Values;

    public string name { get; }

    /// <summary>The view; null while there is none.</summary>
    public SceneObject? obj { get; private set; }

    /// <summary>When it was last opened or closed, in real seconds since the start.</summary>
    public double lasttime { get; private set; }

    /// <summary>The frame of a pop-up.</summary>
    public FrontEventCtrl? mFrontEventCtrl { get; set; }

    /// <summary>The controller, once it has been prepared.</summary>
    public MediatorCtrlBase? ctrl { get; set; }

    /// <summary>Set when the window was closed while its view was still loading: until the view is there it cannot open again.</summary>
    public bool IsLeaving { get; set; }

    public bool IsOpen { get; private set; }

    /// <summary>What was pressed to open it; null when it came by itself.</summary>
    internal Control? Opener { get; private set; }

    internal bool IsSetUp { get; set; }

    /// <summary>Where the frontmost of all open windows is drawn that do not stay over the others.</summary>
    internal static int Front =>
        All.Values.Where(static window => window.IsInTurn).Select(static window => Canvas.TopOf(window.obj!)).DefaultIfEmpty().Max();

    private bool IsInTurn => IsOpen && obj.Exists()
        && UIResourceDefine.GetWindowData(name).Place is WindowPlace.InTurn or WindowPlace.Page;

    private static Dictionary<string, WindowCacheData> All => Singletons.Get<Book>().Windows;

    /// <summary>The window in which something lies, open or not.</summary>
    internal static WindowCacheData? Around(Component part)
    {
        for (var node = part.Transform; node is not null; node = node.Parent!)
            if (All.Values.FirstOrDefault(window => window.obj == node.SceneObject) is { } window)
                return window;
        return null;
    }

    public static WindowCacheData Of(string name) => All.TryGetValue(name, out var existing) ? existing : All[name] = new(name);

    /// <summary>Stops what was to happen after the last closing.</summary>
    public void ClearSeq() => sequence?.Kill();

    /// <summary>Steps in real time that the next opening stops.</summary>
    public Sequence GetSeq()
    {
        ClearSeq();
        return sequence = Tweens.New().RealTime();
    }

    /// <summary>Destroys the view; the next opening loads it anew.</summary>
    public void RemoveCache()
    {
        if (mFrontEventCtrl.Exists())
            mFrontEventCtrl.SceneObject.Destroy();
        else if (obj.Exists())
            obj.Destroy();
        obj = null;
        mFrontEventCtrl = null;
        ctrl = null;
        IsSetUp = false;
    }

    internal void Keep(SceneObject view)
    {
        obj = view;
        lasttime = GameTime.Real;
        ctrl = null;
        IsSetUp = false;
        IsLeaving = false;
        var scrolls = new List<ScrollView>();
        view.GetComponentsInChildren(scrolls, alsoInactive: true);
        scrolled = [.. scrolls.Select(static scroll => scroll.Content).OfType<RectTransform>()
            .Select(static content => (content, content.AnchoredPosition))];
    }

    internal void Show()
    {
        lasttime = GameTime.Real;
        IsOpen = true;
        Opener = Answers.Pressed;
        // It may show something else now, which begins at its beginning.
        if (UIResourceDefine.GetWindowData(name).Place == WindowPlace.InTurn)
            foreach (var (content, position) in scrolled)
                if (content.Exists())
                    content.AnchoredPosition = position;
        obj!.SetActive(true);
        obj.Transform.SetAsLastSibling();
        if (!mFrontEventCtrl.Exists())
            return;
        mFrontEventCtrl.Transform.SetAsLastSibling();
        PlayFrame(true);
    }

    internal void Hide()
    {
        lasttime = GameTime.Real;
        IsOpen = false;
        IsLeaving = !obj.Exists();
        if (IsLeaving)
            return;
        if (mFrontEventCtrl.Exists())
            PlayFrame(false);
        else
            obj!.SetActive(false);
        // Others stay until they have not been used for long.
        if (LocalModelManager.Instance.PanelDestroyTime.GetDestroyTime(name) is > 0 and var seconds)
            (mFrontEventCtrl.Exists() ? sequence! : GetSeq()).Wait(seconds).Call(RemoveCache);
    }

    internal void PlayFrame(bool show)
    {
        var frame = mFrontEventCtrl!;
        if (show)
            frame.SceneObject.SetActive(true);
        else
            GetSeq().Wait(FrameTime).Call(() => frame.SceneObject.SetActive(false));
        frame.Play(show);
    }

    private sealed class Book
    {
        public Dictionary<string, WindowCacheData> Windows { get; } = [];
    }
}
