namespace Screens.Home;

/// <summary>Shows the pen and the hunting ground over the map. They are no windows, so the player can still turn to other pages.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    private HousePage? openHouse;

    internal bool IsHouseOpen => openHouse is not null;

    private void OpenHouse(HousePage page)
    {
        CloseHouse();
        menu.Close();
        window.SceneObject.SetActive(false);
        openHouse = page;
        page.InitBefore();
        page.Init();
        MainModuleMediator.ShowAdventureButton();
    }

    private void CloseHouse()
    {
        if (openHouse is not { } house)
            return;
        openHouse = null;
        house.Close();
        house.DeInit();
        MainModuleMediator.ShowAdventureButton();
    }
}
