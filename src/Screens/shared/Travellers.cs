using Screens.Equipment;
using Screens.Pets;

namespace Screens.Shared;

/// <summary>The player's hero as he is dressed and armed now, and the pets that fight beside him.</summary>
public sealed partial class Travellers : Component
{
    [View] private CharUIHeroCtrl mHeroCtrl = null!;
    [View] private PetBody[] mPets = null!;

    private Sequence? dressing;

    /// <summary>Called, too, when something he wears may have changed.</summary>
    public void Show()
    {
        mHeroCtrl.SetShowType(CharUIHeroCtrl.Standing, result: -1, callback: null);
        mHeroCtrl.InitWeapon(Save.Equipment().WeaponModel, Save.Equipment().WeaponKind);
        mHeroCtrl.InitCloth(Save.Wardrobe.ModelOf(isOther: false), wingID: -1, isOther: false);
        mHeroCtrl.Show(true);
        ShowPets();
    }

    /// <summary>Shows as many of them as there are places: a small picture has one.</summary>
    private void ShowPets()
    {
        var fighters = Save.GetCombatBabyList().Take(Save.FightingPetCount).Where(static id => id > 0).ToList();
        for (var i = 0; i < mPets.Length; i++)
            if (i < fighters.Count)
                mPets[i].Show(fighters[i], isCalm: true);
            else
                mPets[i].Hide();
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
