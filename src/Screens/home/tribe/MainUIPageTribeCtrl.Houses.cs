namespace Screens.Home;

/// <summary>The pen and the hunting ground lie over the map, so that the way to the other pages stays open.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    private HousePage? openHouse;

    private void OpenHouse(HousePage page)
    {
        CloseHouse();
        FoldMenu();
        window.SceneObject.SetActive(false);
        openHouse = page;
        page.InitBefore();
        page.Init();
    }

    private void CloseHouse()
    {
        var closing = openHouse;
        openHouse = null;
        closing?.Close();
        closing?.DeInit();
    }
}
