namespace Screens.Equipment;

public sealed partial class EquipInfoNeedCtrl
{
    private LocalSave.EquipOne? mMaterialData;
    private EquipOneCtrl? mMaterial;

    public void Init(LocalSave.EquipOne one)
    {
        mMaterialData = Save.GetPropShowByID(one.NeedMatID);
        init_equip();
        var owned = mMaterialData.Count;
        var needed = one.NeedMatCount;
        Text_Info.Text = $"{mMaterialData.NameString}: "
            + (owned < needed ? $"<color=#ff0000ff>{owned}/{needed}</color>" : $"{owned}/{needed}");
    }

    public void init_equip()
    {
        if (mMaterial is null)
            UIResourceCreator.Instance.GetEquip(itemparent.Transform, cell => Show(mMaterial = cell));
        else
            Show(mMaterial);
    }

    public void OnLanguageChange() => Text_Title.Text = "升级材料1";

    private void Show(EquipOneCtrl? cell)
    {
        if (cell is null || mMaterialData is null)
            return;
        cell.Init(mMaterialData);
        cell.SetCountShow(false);
    }
}
