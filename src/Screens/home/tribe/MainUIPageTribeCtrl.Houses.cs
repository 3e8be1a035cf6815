namespace Screens.Home;

/// <summary>Shows the pen and the hunting ground over the map. They are no windows, so the player can still turn to other pages.</summary>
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
        var house = openHouse;
        openHouse = null;
        house?.Close();
        house?.DeInit();
    }
}
