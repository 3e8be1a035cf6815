using Screens.Equipment;
using Screens.Pets;

namespace Screens.Shared;

/// <summary>The player's hero as he is dressed and armed now, and the pet that comes along.</summary>
public sealed partial class Travellers : Component
{
    [View] private CharUIHeroCtrl mHeroCtrl = null!;
    [View] private PetBody mPetCtrl = null!;

    private Sequence? dressing;

    /// <summary>Called, too, when something he wears may have changed.</summary>
    public void Show()
    {
        mHeroCtrl.SetShowType(CharUIHeroCtrl.Standing, result: -1, callback: null);
        mHeroCtrl.InitWeapon(Save.Equipment().WeaponModel, Save.Equipment().WeaponKind);
        mHeroCtrl.InitCloth(Save.Wardrobe.ModelOf(isOther: false), wingID: -1, isOther: false);
        mHeroCtrl.Show(true);
        var pet = Save.GetCombatBabyList().Find(static id => id > 0);
        if (pet > 0)
            mPetCtrl.Show(pet, isCalm: true);
        else
            mPetCtrl.Hide();
    }

    /// <summary>They only stand there: touches go to what is behind them.</summary>
    protected override void Awake() => SceneObject.GetOrAddComponent<CanvasGroup>().BlocksTouches = false;

    /// <summary>The hand that holds the weapon can be found only once everything above the hero is shown.</summary>
    protected override void OnEnable() => dressing = Tweens.After(0, Show).InRealTime();

    protected override void OnDisable()
    {
        dressing?.Kill();
        mHeroCtrl.Show(false);
    }
}
