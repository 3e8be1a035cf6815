namespace Screens.Pets;

/// <summary>Shows which pet stands at a place: its icon and its name.</summary>
/// <param name="vacancy">Says why nobody stands there.</param>
internal sealed class PetMark(Image picture, Label name, Label vacancy)
{
    private const int ArrivalEffect = 10008047;

    private readonly EffectLoader arrivalEffect = new();
    private bool wasOccupied;

    /// <param name="slot">The place in the line-up.</param>
    /// <param name="playsEffect">Whether an effect is played if a pet has come to the empty place.</param>
    public void Show(int slot, bool playsEffect)
    {
        picture.Transform.Parent!.SceneObject.SetActive(slot < FirstPlaces.Count);
        var petID = Save.GetCombatBabyID(slot);
        var footprint = TribeBabyCtrl.GetBabyData(petID);
        picture.SceneObject.SetActive(footprint is not null);
        name.Text = footprint is null ? "" : Text(Tables.Character_Baby.GetBeanById(petID)?.Name ?? "");
        vacancy.Text = footprint is not null ? "" : Text(Save.RunData.BabyOpenFlag[slot] ? "宠物空位" : "槽位未解锁");
        if (footprint is not null)
            SpriteManager.GetEquip(footprint.EquipIcon, picture);
        if (footprint is not null && playsEffect && !wasOccupied)
            arrivalEffect.PlayUIEffect(ArrivalEffect, picture.Transform);
        wasOccupied = footprint is not null;
    }
}
