namespace Screens.Home;

/// <summary>The large button that leads back to the adventures. It lies above the bar, and comes and goes with the page of the tribe.</summary>
public sealed class TribePageButton : Component, ILateUpdate
{
    private RectTransform Place => (RectTransform)Transform;

    private static float DistanceOfPage => ((RectTransform)Singletons.Get<MainUIPageTribeCtrl>().Transform).ScreenRect.Center.X;

    /// <summary>Shows the button or hides it. If the player turns to another page, it leaves with its own.</summary>
    public void Show(bool isShown)
    {
        if (isShown || Save.MainUICurrPage == (int)PAGE_TYPE.TRIBE)
            SceneObject.SetActive(isShown);
    }

    void ILateUpdate.LateUpdate()
    {
        var distance = DistanceOfPage;
        Place.AnchoredPosition = Place.AnchoredPosition with { X = distance };
        var isOutOfSight = MathF.Abs(distance) > (UiScreen.Width + Place.Size.X) / 2;
        if (Save.MainUICurrPage != (int)PAGE_TYPE.TRIBE && isOutOfSight)
            SceneObject.SetActive(false);
    }
}
