namespace Screens.Tribe;

/// <summary>A page inside another window. It is as high as the place that it gets.</summary>
public abstract class TribeBaseCtrl : MediatorCtrlBase
{
    protected TribeBaseCtrl() => bInitSize = false;

    public virtual void OnNotchScreen(RectTransform? parentRect)
    {
        if (parentRect.Exists() && Transform is RectTransform own)
            own.SizeDelta = own.SizeDelta with { Y = parentRect.Size.Y };
    }

    public override void OnLanguageChange() => OnFontChange();
}
