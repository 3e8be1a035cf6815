namespace Screens.Tribe;

/// <summary>A page inside another window. It is as high as the room that it gets.</summary>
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

    /// <summary>Draws the page anew: its clocks stood still while the player was somewhere else.</summary>
    public void OnApplicationFocus(bool hasFocus)
    {
        if (hasFocus && bOpened)
            Refresh();
    }

    /// <summary>Draws everything that can have changed.</summary>
    protected virtual void Refresh()
    {
    }
}
