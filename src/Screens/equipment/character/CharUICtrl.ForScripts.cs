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

    /// <param name="index">0 for what the hero wears, 1 for the levels of the places.</param>
    public void openEquipParent(int index) => tabs.Select(index);

    public void openFashionParent() => tabs.Select((int)pageState.Fashion);

    public void openWingParent() => tabs.Select((int)pageState.Wing);

    public void openYiChuParent() => tabs.Select((int)pageState.YiChu);

    public void openForgeParent() => tabs.Select((int)pageState.Forge);

    /// <summary>The stars of the places where equipment is worn.</summary>
    public void openStarParent()
    {
        tabs.Select((int)pageState.LevelUp);
        placeTabs.Select((int)pageState.StarUp);
    }
}
