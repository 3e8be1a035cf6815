namespace Screens.Tribe;

/// <summary>A page inside another window, which sets its height.</summary>
public abstract class TribeBaseCtrl : MediatorCtrlBase, IApplicationEvents
{
    protected TribeBaseCtrl() => bInitSize = false;

    [ForScripts]
    public virtual void OnNotchScreen(RectTransform? parentRect)
    {
        if (parentRect.Exists() && Transform is RectTransform ownRect)
            ownRect.SizeDelta = ownRect.SizeDelta with { Y = parentRect.Size.Y };
    }

    [ForScripts]
    public void onOpen() => Open();

    [ForScripts]
    public void onClose() => Close();

    public override void OnLanguageChange() => OnFontChange();

    /// <summary>Updates the page when the player comes back to the game, since its clocks stood still meanwhile.</summary>
    public void OnApplicationFocus(bool hasFocus)
    {
        if (hasFocus && bOpened)
            Refresh();
    }

    /// <summary>Updates everything that may have changed.</summary>
    protected virtual void Refresh()
    {
    }
}
