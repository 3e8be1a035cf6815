namespace Screens.Equipment;

/// <summary>An item that the furnaces may give, and how likely it is.</summary>
public sealed partial class ForgeChanceOne : Component
{
    [View] private SceneObject itemparents = null!;
    [View] private Label NameText = null!, RateText = null!;

    private PropCells? cell;

    public void Init(int item, string chance)
    {
        (cell ??= new(itemparents)).Show([new(0, item)]);
        (NameText.Text, RateText.Text) = (LocalSave.EquipOne.GetNameOnlyString(item), chance);
    }
}
