namespace Screens.Equipment;

/// <summary>Remembers which item the player has chosen on a page.</summary>
public sealed partial class CharEquipChooseCtrl : Component
{
    private string? uniqueid;
    private int wearindex, mIndex;
    private bool bShow;
}

/// <summary>The player's bag on the page of his hero.</summary>
public sealed class CharUIScrollInfinity : InfinityBase<EquipOneCtrl>;
