namespace Screens.Home;

/// <summary>The pen and the hunting ground lie over the map, so that the way to the other pages stays open.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    private HousePage? house;

    private void Enter(HousePage page)
    {
        LeaveHouse();
        FoldMenu();
        window.SceneObject.SetActive(false);
        house = page;
        page.InitBefore();
        page.Init();
    }

    private void LeaveHouse()
    {
        var closing = house;
        house = null;
        closing?.Close();
        closing?.DeInit();
    }
}
