namespace Screens.Shared;

/// <summary>How a tab looks whose page has nothing for the player yet.</summary>
internal static class TabLocks
{
    /// <summary>Turns a tab grey. If its view has a padlock, that stands in place of the name, and the other tabs get the room.</summary>
    public static void ShowLock(this Toggle tab, bool isLocked)
    {
        tab.SceneObject.GetComponent<Graphic>()?.PaintMode = isLocked ? PaintMode.Gray : PaintMode.Normal;
        if (tab.SceneObject.FindDeep("Lock") is not { } padlock)
            return;
        padlock.SetActive(isLocked);
        tab.SceneObject.GetComponentInChildren<Label>(alsoInactive: true)?.SceneObject.SetActive(!isLocked);
        tab.SceneObject.GetComponent<LayoutItem>()?.Flex = isLocked ? 0 : 1;
    }
}
