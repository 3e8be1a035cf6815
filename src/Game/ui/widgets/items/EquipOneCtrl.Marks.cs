using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>The marks and effects that screens can switch on for an item.</summary>
public sealed partial class EquipOneCtrl
{
    private const int ElderEffect = 10009023, ColorGemEffect = 10009135;
    private const int AncientQuality = 8, AncientSuitQuality = 9;

    private EquipWearCtrl? wearCtrl;

    private static LocalSave Save => LocalSave.Instance;

    private bool IsEquip => equipdata?.PropType == (int)EquipType.eEquip;

    /// <summary>Shows whether the item is worn.</summary>
    public void UpdateWear()
    {
        var isWorn = equipdata?.IsWear == true;
        wearparent.SetActive(isWorn);
        if (isWorn && !wearCtrl.Exists())
            UIResourceCreator.Instance.GetEquipWear(wearparent.Transform, mark => wearCtrl = mark);
    }

    /// <summary>Shows a badge on equipment that is new or fits an empty place. From then on the item counts as seen.</summary>
    public void UpdateRedShow()
    {
        if (equipdata is not { } equip)
            return;
        if (!IsEquip)
            mRedCtrl.Value = 0;
        else if (!equip.IsWear && Save.Equipment().IsFree(equip.Position))
            ShowBadge(RedNodeType.eRedWear, true);
        else if (equip.IsWear || !equip.bNew)
            ShowBadge(RedNodeType.eRedCount, false);
        else
            ShowBadge(RedNodeType.eRedNew, true);
        if (equip.bNew)
            Save.mEquip.SetNew(equip);
    }

    /// <summary>Shows an arrow on equipment that is better than the worn piece.</summary>
    /// <param name="page">The page of the screen. 0 compares equipment, 1 and 2 hide the arrow, and all others leave it as it is.</param>
    public void UpdateUpShow(int page)
    {
        if (!IsEquip || page is 1 or 2)
            SetUpShow(false);
        else if (page == 0)
            SetUpShow(equipdata is { IsWear: false, DItemData: { } piece } && Save.Upgrades.IsBetter(piece));
    }

    public void SetUpShow(bool value)
    {
        upparent.SetActive(value);
        if (value && upparent.Transform.ChildCount == 0)
            UIResourceCreator.Instance.GetEquipOne_UP(upparent.Transform);
    }

    public void SetElderImgShow(bool isShow) => SetEquipElderSprite(isShow && equipdata is { } equip ? equip.EquipID : 0);

    /// <summary>Shows the mark of ancient equipment, if the item is ancient.</summary>
    /// <param name="equipID">The equipment whose mark is shown; 0 hides it.</param>
    public void SetEquipElderSprite(int equipID)
    {
        var isElder = equipID > 0 && IsEquip && equipdata!.Quality is AncientQuality or AncientSuitQuality;
        ElderImg.SceneObject.SetActive(isElder);
        if (isElder)
            SpriteManager.GetAncientMark(equipID, ElderImg);
    }

    public void PlayElderEffect(bool isShow) => ShowEffect(elderEffect, ElderEffect, ElderImg.Transform, isShow);

    public void PlayColorGemEffect(Transform effectTransform, bool isShow) =>
        ShowEffect(gemEffect, ColorGemEffect, effectTransform, isShow);

    private void ShowEffect(EffectLoader effect, [IdOf("Fx_fx")] int id, Transform parent, bool isShown)
    {
        if (!isShown)
        {
            effect.StopLoad();
            return;
        }

        SetElderImgShow(true);
        effect.PlayUIEffect(id, parent);
    }

    private void ShowBadge(RedNodeType type, bool value)
    {
        mRedCtrl.SceneObject.SetActive(true);
        mRedCtrl.SetType(type);
        mRedCtrl.SetValue(value);
    }
}
