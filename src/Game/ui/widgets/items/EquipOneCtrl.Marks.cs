using Game.App;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>What screens switch on beside the item itself.</summary>
public sealed partial class EquipOneCtrl
{
    private const int ElderEffect = 10009023, ColorGemEffect = 10009135;

    private EquipWearCtrl? wearCtrl;

    private static LocalSave Save => LocalSave.Instance;

    private bool IsEquip => equipdata?.PropType == (int)EquipType.eEquip;

    /// <summary>Says that the item is worn.</summary>
    public void UpdateWear()
    {
        var isWorn = equipdata?.IsWear == true;
        wearparent.SetActive(isWorn);
        if (isWorn && !wearCtrl.Exists())
            UIResourceCreator.Instance.GetEquipWear(wearparent.Transform, mark => wearCtrl = mark);
    }

    /// <summary>Points out equipment that is new or fills an empty place. With that the player has seen it.</summary>
    public void UpdateRedShow()
    {
        if (equipdata is not { } equip)
            return;
        if (!IsEquip)
            mRedCtrl.Value = 0;
        else if (!equip.IsWear && Save.Wearing().IsFree(equip.Position))
            Point(RedNodeType.eRedWear, true);
        else if (equip.IsWear || !equip.bNew)
            Point(RedNodeType.eRedCount, false);
        else
            Point(RedNodeType.eRedNew, true);
        if (equip.bNew)
            Save.mEquip.SetNew(equip);
    }

    /// <summary>Points out equipment that is better than what is worn.</summary>
    /// <param name="index">The page of the screen: only 0 compares, 1 and 2 never do.</param>
    public void UpdateUpShow(int index)
    {
        if (!IsEquip || index is 1 or 2)
            SetUpShow(false);
        else if (index == 0)
            SetUpShow(IsBetter(equipdata!));
    }

    public void SetUpShow(bool value)
    {
        upparent.SetActive(value);
        if (value && upparent.Transform.ChildCount == 0)
            UIResourceCreator.Instance.GetEquipOne_UP(upparent.Transform);
    }

    public void SetElderImgShow(bool isShow) => SetEquipElderSprite(isShow && equipdata is { } equip ? equip.EquipID : 0);

    /// <summary>The mark of an ancient piece; that of another one with its id.</summary>
    public void SetEquipElderSprite(int equipID)
    {
        var isElder = equipID > 0 && IsEquip && equipdata!.Quality is 8 or 9;
        ElderImg.SceneObject.SetActive(isElder);
        if (isElder)
            SpriteManager.GetAncientMark(equipID, ElderImg);
    }

    public void PlayElderEffect(bool isShow) => Play(elderEffect, ElderEffect, ElderImg.Transform, isShow);

    public void PlayColorGemEffect(Transform effectTran, bool isShow) => Play(gemEffect, ColorGemEffect, effectTran, isShow);

    private void Play(EffectLoader effect, [IdOf("Fx_fx")] int id, Transform parent, bool isShown)
    {
        if (!isShown)
        {
            effect.StopLoad();
            return;
        }

        SetElderImgShow(true);
        effect.PlayUIEffect(id, parent);
    }

    private void Point(RedNodeType type, bool value)
    {
        mRedCtrl.SceneObject.SetActive(true);
        mRedCtrl.SetType(type);
        mRedCtrl.SetValue(value);
    }

    private static bool IsBetter(LocalSave.EquipOne equip) => !equip.IsWear
        && Save.RunData.GetMaxWeeks(Station.Story) < GameConfig.GetValue<int>(Tuning.ExperiencedFrom) - 1
        && (equip.Position != WornPlace.Weapon || equip.Type == Save.Wearing().WeaponKind)
        && Save.Wearing().PowerAt(equip.Position) is > 0 and var worn && worn < equip.ItemFight;
}
