namespace Screens.Shared;

/// <summary>A panel that opens over a page. Its button or the back key closes it. The page has to close it when it closes itself.</summary>
public sealed class Sheet
{
    private readonly SceneObject panel;

    public Sheet(SceneObject panel, ButtonCtrl close)
    {
        this.panel = panel;
        close.onClick = Close;
        panel.SetActive(false);
    }

    public Action? Opened { get; set; }

    public Action? Closed { get; set; }

    public bool IsOpen => panel.ActiveSelf;

    public void Open()
    {
        panel.SetActive(true);
        CanvasGroup.IgnorePresses(panel, WindowCacheData.UnreadSeconds);
        BackKey.Instance.Add(Close);
        WindowUI.ClearTheWay();
        Opened?.Invoke();
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        ScrollListsToStart();
        panel.SetActive(false);
        BackKey.Instance.Remove(Close);
        Closed?.Invoke();
    }

    /// <summary>Makes the lists begin at their start again: next time they may show something else.</summary>
    private void ScrollListsToStart()
    {
        List<ScrollView> lists = [];
        panel.GetComponentsInChildren(lists, alsoInactive: true);
        lists.ForEach(static list => list.ScrollToStart());
    }
}
