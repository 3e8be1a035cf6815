namespace Game.Battle;

/// <summary>A skill on the floor, which the hero learns when he takes it.</summary>
public sealed class FoodSkillBase : NamedPickup
{
    public int skillID => GetData() is int id ? id : 0;

    protected override void OnInit()
    {
        base.OnInit();
        Transform.LocalEulerAngles = default;
        CreateName();
        SetNameShow(false);
    }

    protected override void ShowName(EquipNameCtrl label) => label.InitSkill(this, skillID);

    protected override void StartEffect() =>
        BattleResourceCreator.Instance.GetFoodEquipEffect_Equip(effectparent ?? SceneObject, shownEffect => effect = shownEffect);
}
