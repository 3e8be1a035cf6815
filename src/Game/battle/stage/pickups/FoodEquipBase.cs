using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>Equipment that has dropped. It is the player's already; taking it up only shows that.</summary>
public sealed class FoodEquipBase : NamedPickup
{
    /// <summary>Weapons lie askew, with their model.</summary>
    private const int WeaponHeading = 45;

    public LocalSave.EquipOne? equipone => GetData() as LocalSave.EquipOne;

    protected override void OnInit()
    {
        base.OnInit();
        if (equipone is not { } item)
        {
            Debug.LogError("[data] is not [LocalSave.EquipOne] type.");
            return;
        }

        var isWeapon = item.Position == WornPlace.Weapon;
        // Most weapons have no model of their own: then the parcel is all there is to see.
        if (isWeapon)
            Singletons.Get<Templates>().TryLoad($"Game/WeaponHand/WeaponHand{item.EquipID}", model =>
            {
                if (model is not null)
                    GameTools.SetParentNormal(model, getparent());
            });
        ShowIcon(image => SpriteManager.GetEquip(item.data?.EquipIcon ?? 0, image), isWeapon ? WeaponHeading : 0);
        CreateName();
        SetNameShow(false);
    }

    protected override void ShowName(EquipNameCtrl label)
    {
        GameLogic.OnFontChange(label.SceneObject);
        label.Init(this);
    }

    protected override void StartEffect()
    {
        if (equipone?.data is { DropEffectID: var id })
            GameLogic.PlayUIEffect(id, effectparent?.Transform, effect, true, true, (o, isNew) =>
            {
                if (o is null)
                    return;
                if (isNew && effect.Exists())
                    effect.Destroy();
                effect = o;
            });
    }
}
