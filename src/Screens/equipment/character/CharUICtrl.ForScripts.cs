namespace Screens.Equipment;

public sealed partial class CharUICtrl
{
    /// <summary>While the hero turns under the finger, the pages stay.</summary>
    public void SetmInsideCtrlScrollEnable(bool value)
    {
        if (IsOpen && insideCtrl?.anotherScrollRect is { } pages)
            pages.Horizontal = pages.UseDrag = value;
    }

    public bool GetmInsideCtrlScrollGetDragging() => insideCtrl?.anotherScrollRect?.GetDragging() == true;

    public void openFashionParent() => hub.Select((int)pageState.Fashion);

    public void openWingParent() => hub.Select((int)pageState.Wing);

    public void openYiChuParent() => hub.Select((int)pageState.YiChu);

    public void openForgeParent() => hub.Select((int)pageState.Forge);

    /// <summary>The stars of the places where equipment is worn.</summary>
    public void openStarParent()
    {
        hub.Select((int)pageState.LevelUp);
        placeTabs.Select((int)pageState.StarUp);
    }
}
