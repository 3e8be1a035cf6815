using Game.Save;

namespace Game.Battle;

/// <summary>Equipment that has dropped. The player owns it already; picking it up only shows that.</summary>
public sealed class FoodEquipBase : NamedPickup
{
    /// <summary>The angle at which weapons lie, in degrees.</summary>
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
        if (isWeapon)
            Singletons.Get<Templates>().TryLoad($"Game/WeaponHand/WeaponHand{item.data?.EquiModelID}", model =>
            {
                if (model is not null)
                    GameTools.SetParentNormal(model, getparent());
            });
        Transform.LocalEulerAngles = new(0, isWeapon ? WeaponHeading : 0, 0);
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
            GameLogic.PlayUIEffect(id, effectparent?.Transform, effect, isShow: true, playSound: true, (shownEffect, isNew) =>
            {
                if (shownEffect is null)
                    return;
                if (isNew && effect.Exists())
                    effect.Destroy();
                effect = shownEffect;
            });
    }
}
