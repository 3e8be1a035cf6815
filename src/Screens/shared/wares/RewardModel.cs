using Screens.Equipment;
using Screens.Pets;

namespace Screens.Shared;

/// <summary>Shows as a model what can be seen on the hero or beside him: a weapon in his hand, clothes and outfits, or a pet.</summary>
public sealed partial class RewardModel : Component
{
    private const int Worn = 0, Pet = 3;

    [View] private CharUIHeroCtrl mHeroCtrl = null!;
    [View] private PetBody mPetCtrl = null!;

    /// <summary>False for what has no model.</summary>
    public bool Show(LocalSave.RewardData? reward)
    {
        var item = reward is null || reward.type == (int)PropType.eCurrency ? null : Tables.Equip_equip.GetBeanById(reward.id);
        var pet = item is { PropType: Pet } ? item.EquiModelID : 0;
        var worn = Save.Wearing();
        var weapon = worn.Weapon;
        var weaponKind = worn.WeaponKind;
        string? cloth;
        if (item is { PropType: Worn, Position: WornPlace.Weapon })
        {
            weapon = item.EquiModelID;
            weaponKind = item.Type;
            cloth = Save.Wardrobe.ModelOf(false);
        }
        else if (item is { PropType: Worn, Position: WornPlace.Clothes, EquiModelID: > 0 })
        {
            cloth = item.EquiModelID.ToString();
        }
        else
        {
            cloth = ModelOf(item);
        }

        mPetCtrl.SceneObject.SetActive(pet > 0);
        mHeroCtrl.SceneObject.SetActive(cloth is not null);
        if (pet > 0)
            mPetCtrl.Show(pet);
        else
            mPetCtrl.Hide();
        if (cloth is not null)
        {
            mHeroCtrl.InitWeapon(weapon, weaponKind);
            mHeroCtrl.InitCloth(cloth, -1, false);
        }

        mHeroCtrl.Show(cloth is not null);
        return pet > 0 || cloth is not null;
    }

    protected override void OnDisable()
    {
        mPetCtrl.Hide();
        mHeroCtrl.Show(false);
    }

    /// <summary>The hero's model in the outfit that an item is; null when it is none.</summary>
    private static string? ModelOf(Equip_equip? item) =>
        Tables.Fashion_fashion.GetBeanById(item?.Outfit ?? -1)?.Wearers is [var first, ..]
            ? Tables.Character_Char.GetBeanById(first)?.ModelID
            : null;
}
