namespace Screens.Shared;

/// <summary>Something that a chest, a box or a furnace may give, and how likely it is.</summary>
public sealed partial class ChanceRow : Component
{
    [View] private SceneObject itemparents = null!;
    [View] private Label NameText = null!, RateText = null!;

    private PropCells? cell;

    public void Init(int itemID, string chance) => Init(LocalSave.RewardData.OfItem(itemID), chance);

    public void Init(LocalSave.RewardData reward, string chance)
    {
        cell ??= new(itemparents);
        cell.Show([reward]);
        NameText.Text = reward.NameOf();
        RateText.Text = chance;
    }
}
