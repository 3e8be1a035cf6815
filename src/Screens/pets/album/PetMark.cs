namespace Screens.Pets;

/// <summary>Who stands at a place, as a picture with a name.</summary>
internal sealed class PetMark(Image picture, Label name)
{
    private const int ArriveEffect = 10008047;

    private readonly EffectLoader arrive = new();
    private bool lastShow;

    /// <param name="slot">One of the line-up.</param>
    /// <param name="shines">Set: somebody who comes to an empty place shines.</param>
    public void Show(int slot, bool shines)
    {
        picture.Transform.Parent!.SceneObject.SetActive(slot < FirstPlaces.Count);
        var pet = Save.GetCombatBabyID(slot, false);
        var footprint = TribeBabyCtrl.GetBabyData(pet);
        picture.SceneObject.SetActive(footprint is not null);
        name.Text = footprint is null ? "" : Text(Tables.Character_Baby.GetBeanById(pet)?.Name ?? "");
        if (footprint is not null)
            SpriteManager.GetEquip(footprint.EquipIcon, picture);
        if (footprint is not null && shines && !lastShow)
            arrive.PlayUIEffect(ArriveEffect, picture.Transform);
        lastShow = footprint is not null;
    }
}
