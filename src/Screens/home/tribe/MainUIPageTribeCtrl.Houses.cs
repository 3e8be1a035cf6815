namespace Screens.Home;

/// <summary>Shows the pen and the hunting ground over the map. They are no windows, so the player can still turn to other pages.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    private HousePage? openHouse;

    internal bool IsHouseOpen => openHouse is not null;

    /// <summary>Hides the signs of all houses whose products can be taken, and returns them.</summary>
    internal List<(int Building, Engine.Component Sign)> TakeDownProductSigns() =>
        [.. tribeItemList.Where(static house => house.OffersProducts).Select(static house => house.TakeDownProductSign())];

    private void OpenHouse(HousePage page)
    {
        CloseHouse();
        menu.Close();
        window.SceneObject.SetActive(false);
        openHouse = page;
        page.InitBefore();
        page.Init();
        MainModuleMediator.Instance.ShowAdventureButton();
    }

    private void CloseHouse()
    {
        if (openHouse is not { } house)
            return;
        openHouse = null;
        house.Close();
        house.DeInit();
        MainModuleMediator.Instance.ShowAdventureButton();
    }
}
