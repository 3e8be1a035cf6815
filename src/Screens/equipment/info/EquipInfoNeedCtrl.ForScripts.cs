namespace Screens.Equipment;

public sealed partial class EquipInfoNeedCtrl
{
    private LocalSave.EquipOne? material;
    private EquipOneCtrl? cell;

    public void Init(LocalSave.EquipOne one)
    {
        material = Save.GetPropShowByID(one.NeedMatID);
        init_equip();
        var owned = material.Count;
        var needed = one.NeedMatCount;
        var count = $"{owned}/{needed}";
        Text_Info.Text = AttributeTexts.Labelled(material.NameString, owned < needed ? $"<color=#ff0000ff>{count}</color>" : count);
    }

    public void init_equip()
    {
        if (cell is null)
            UIResourceCreator.Instance.GetEquip(itemparent.Transform, made => Show(cell = made));
        else
            Show(cell);
    }

    public void OnLanguageChange() => Text_Title.Text = "升级材料1";

    private void Show(EquipOneCtrl? shown)
    {
        if (shown is null || material is null)
            return;
        shown.Init(material);
        shown.SetCountShow(false);
    }
}
