namespace Screens.Shared;

/// <summary>The page of a tab.</summary>
/// <param name="View">The view of the page, which is loaded when the tab is first chosen; null if the holder itself is the page.</param>
/// <param name="Holder">The node that is shown with the page, and becomes the parent of its view.</param>
/// <param name="BeforeOpen">Prepares the page before each opening.</param>
public sealed record TabPage(string? View, SceneObject Holder, Action<MediatorCtrlBase>? BeforeOpen = null);

/// <summary>One tab of a window.</summary>
/// <param name="Page">Returns the page that the tab has now; null to hide the tab.</param>
/// <param name="CheckCanOpen">Returns whether the tab can be opened. If not, it tells the player why.</param>
public sealed record Tab(int Index, Toggle Button, Func<TabPage?> Page, Func<bool>? CheckCanOpen = null)
{
    /// <summary>The text id of the label on the button; empty if the window writes the label itself.</summary>
    public string Name { get; init; } = "";

    /// <summary>Whether something on the page waits for the player. The button then has a badge.</summary>
    public Func<bool>? IsDue { get; init; }

    /// <summary>
    /// Whether the page has nothing for the player yet. Its button is grey until he chooses it, and shows a padlock in place of its name if
    /// the view has one: what is for later is not to look like one more thing to learn now.
    /// </summary>
    public Func<bool>? IsLocked { get; init; }

    /// <summary>Whether the tab has a button. Without one, only tasks and other pages lead to it.</summary>
    public bool HasButton { get; init; } = true;

    public bool IsShown => Button.SceneObject.ActiveSelf;
}

/// <summary>Switches between the tabs of a window. Only the page that is shown is open and gets notifications.</summary>
public sealed class TabHub
{
    private readonly IReadOnlyList<Tab> tabs;
    private readonly Dictionary<string, MediatorCtrlBase> pages = [];
    private TabPage? shownPage;
    private Action? leave;
    private Sequence? leaving;
    private bool isQuiet;

    public TabHub(params IReadOnlyList<Tab> tabs)
    {
        this.tabs = tabs;
        foreach (var tab in tabs)
            tab.Button.ValueChanged = isOn =>
            {
                if (isOn)
                    Choose(tab);
            };
    }

    /// <summary>Whether the page with which the window opens makes no sound. Turning to another page always does.</summary>
    public bool OpensQuietly { get; init; }

    /// <summary>Called with the index of the new tab whenever another tab is chosen.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>The tab whose page is shown; -1 for none.</summary>
    public int Current { get; private set; } = -1;

    /// <summary>The button of that tab.</summary>
    public Toggle? Button => Find(Current)?.Button;

    /// <summary>How many tabs are shown, and which of them is chosen; -1 for none.</summary>
    public (int Count, int At) Position
    {
        get
        {
            var visible = ShownTabs;
            return (visible.Count, visible.FindIndex(tab => tab.Index == Current));
        }
    }

    private List<Tab> ShownTabs => [.. tabs.Where(static tab => tab.IsShown)];

    /// <summary>The page that is shown; null while its view is loading.</summary>
    public MediatorCtrlBase? Page => shownPage?.View is { } view ? pages.GetValueOrDefault(view) : null;

    public bool IsPageShow(int pageIndex) => Find(pageIndex)?.IsShown == true;

    /// <summary>Shows the tabs that have a page, and opens one of them, or the first one if that has no page or is locked.</summary>
    public void Open(int index)
    {
        FinishLeaving(); // the window may be opened again while it swings out
        ClosePage();
        foreach (var tab in tabs)
        {
            var page = tab.Page();
            page?.Holder.SetActive(false); // a view may come with any of them switched on
            tab.Button.SetQuietly(false);
            tab.Button.SceneObject.SetActive(tab.HasButton && page is not null);
        }

        ShowBadges();
        isQuiet = OpensQuietly;
        Select(index);
        if (Current < 0)
            tabs.FirstOrDefault(static tab => tab.IsShown)?.Button.IsOn = true;
        isQuiet = false;
    }

    /// <summary>Turns to the next tab, or to the one before. Returns false if there is none.</summary>
    public bool Step(bool isForward)
    {
        var (count, current) = Position;
        var next = current + (isForward ? 1 : -1);
        if (next < 0 || next >= count)
            return false;
        Select(ShownTabs[next].Index);
        return true;
    }

    public void ShowBadges()
    {
        foreach (var tab in tabs)
        {
            if (tab.IsDue is not { } isDue
                || tab.Button.SceneObject.GetComponentInChildren<RedNodeCtrl>(alsoInactive: true) is not { } badge)
                continue;
            badge.SceneObject.SetActive(true);
            badge.ShowWarning(tab.IsShown && isDue());
        }
    }

    public void WriteNames()
    {
        foreach (var tab in tabs)
            if (tab.Name.Length > 0)
                tab.Button.SceneObject.GetComponentInChildren<Label>(alsoInactive: true)?.Text = Text(tab.Name);
    }

    public void Select(int index)
    {
        if (Find(index) is { } tab && tab.Page() is not null)
            tab.Button.IsOn = true;
    }

    public void HandleNotification(INotification notification) => Page?.OnHandleNotification(notification);

    /// <summary>Closes the page that is shown, and destroys all pages.</summary>
    public void Close()
    {
        ClosePage();
        foreach (var page in pages.Values)
            page.SceneObject.Destroy();
        pages.Clear();
    }

    /// <summary>Closes the page that is shown because its window closes. It can be seen until the window is gone.</summary>
    /// <param name="seconds">How long that takes.</param>
    /// <param name="keepsPages">Whether the pages are kept for the next opening, and not destroyed.</param>
    public void Leave(float seconds = WindowCacheData.FrameSeconds, bool keepsPages = false)
    {
        if (Page is { bOpened: true } page)
            page.Close();
        leave = keepsPages ? ClosePage : Close;
        leaving?.Kill(); // the player may have come back and left again meanwhile
        leaving = Tweens.After(seconds, FinishLeaving).InRealTime();
    }

    private void FinishLeaving()
    {
        leave?.Invoke();
        leave = null;
    }

    private void ClosePage()
    {
        if (Page is { bOpened: true } page)
            page.Close();
        Page?.SceneObject.SetActive(false); // the next one may have the same holder
        shownPage?.Holder.SetActive(false);
        Current = -1;
        shownPage = null;
    }

    private Tab? Find(int index) => tabs.FirstOrDefault(tab => tab.Index == index);

    private void Choose(Tab tab)
    {
        if (Current == tab.Index)
            return;
        if (tab.CheckCanOpen?.Invoke() == false)
        {
            LightButton(Current);
            return;
        }

        if (!isQuiet)
            SoundManager.Instance?.PlayOnce(Sounds.Page);
        LightButton(tab.Index);
        ClosePage();
        shownPage = tab.Page();
        Current = tab.Index;
        if (shownPage is not { } newPage)
            return;
        newPage.Holder.SetActive(true);
        ShowBadges(); // the player has now seen what was new on the last page
        Changed?.Invoke(Current);
        if (Page is { } page)
            Open(page, newPage);
        else if (newPage.View is { } name)
            Singletons.Get<Templates>().Load("UIPanel/" + name, view => ShowLoadedPage(view, name, newPage));
    }

    /// <summary>
    /// Lights the button of one tab, and turns all others off. Their group does not do so for hidden buttons, and a button that stays lit
    /// could not be chosen again.
    /// </summary>
    private void LightButton(int index)
    {
        foreach (var tab in tabs)
        {
            var isChosen = tab.Index == index;
            tab.Button.SetQuietly(isChosen);
            if (tab.IsLocked is { } isLocked)
                tab.Button.ShowLock(isLocked() && !isChosen);
        }
    }

    /// <summary>Shows a page that was loaded, unless the player has gone on meanwhile.</summary>
    private void ShowLoadedPage(SceneObject view, string name, TabPage askedPage)
    {
        var page = view.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true);
        if (shownPage != askedPage || page is null || !pages.TryAdd(name, page))
        {
            view.Destroy();
            return;
        }

        Game.Battle.GameTools.SetParentNormal(view.Transform, askedPage.Holder.Transform);
        page.Init();
        Open(page, askedPage);
    }

    private static void Open(MediatorCtrlBase page, TabPage askedPage)
    {
        page.SceneObject.SetActive(true);
        askedPage.BeforeOpen?.Invoke(page);
        page.Open();
        page.OnFontChange();
        page.OnLanguageChange();
    }
}
