using Screens.Equipment;
using Screens.Pets;

namespace Screens.Shared;

/// <summary>Shows a reward as a model, if it is a pet or something that the hero wears: a weapon, clothes or an outfit.</summary>
public sealed partial class RewardModel : Component
{
    private const int WornType = 0, PetType = 3;

    [View] private CharUIHeroCtrl mHeroCtrl = null!;
    [View] private PetBody mPetCtrl = null!;

    /// <summary>Shows the model of a reward. Returns false if the reward has none.</summary>
    public bool Show(LocalSave.RewardData? reward)
    {
        var item = reward is null || reward.type == (int)PropType.eCurrency ? null : Tables.Equip_equip.GetBeanById(reward.id);
        var hasPet = ShowPet(item);
        var hasHero = ShowHero(item);
        return hasPet || hasHero;
    }

    protected override void OnDisable()
    {
        mPetCtrl.Hide();
        mHeroCtrl.Show(false);
    }

    private bool ShowPet(Equip_equip? item)
    {
        var petID = item is { PropType: PetType } ? item.EquiModelID : 0;
        mPetCtrl.SceneObject.SetActive(petID > 0);
        if (petID > 0)
            mPetCtrl.Show(petID);
        else
            mPetCtrl.Hide();
        return petID > 0;
    }

    /// <summary>Shows the hero with a weapon or in clothes. Otherwise he wears what he wears now.</summary>
    private bool ShowHero(Equip_equip? item)
    {
        var weapon = Save.Equipment().WeaponModel;
        var weaponKind = Save.Equipment().WeaponKind;
        var body = BodyModelOf(item);
        if (item is { PropType: WornType, Position: WornPlace.Weapon })
        {
            weapon = item.EquiModelID;
            weaponKind = item.Type;
            body = Save.Wardrobe.ModelOf(isOther: false);
        }

        mHeroCtrl.SceneObject.SetActive(body is not null);
        if (body is not null)
        {
            mHeroCtrl.InitWeapon(weapon, weaponKind);
            mHeroCtrl.InitCloth(body, wingID: -1, isOther: false);
        }

        mHeroCtrl.Show(body is not null);
        return body is not null;
    }

    /// <summary>The hero's model in clothes or in an outfit; null for any other item.</summary>
    private static string? BodyModelOf(Equip_equip? item)
    {
        if (item is { PropType: WornType, Position: WornPlace.Clothes, EquiModelID: > 0 })
            return item.EquiModelID.ToString();
        var outfit = Tables.Fashion_fashion.GetBeanById(item?.OutfitId ?? -1);
        return outfit?.Wearers is [var first, ..] ? Tables.Character_Char.GetBeanById(first)?.ModelID : null;
    }
}
