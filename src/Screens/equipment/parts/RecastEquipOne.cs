namespace Screens.Equipment;

/// <summary>An item in the list of those that can be forged or recast. A grey mask covers it while something for that is missing.</summary>
public sealed partial class RecastEquipOne : EquipListCell
{
    [View] private SceneObject GrayMask = null!;

    public void InitData(LocalSave.EquipOne equip, bool isSelected, bool isGray)
    {
        Init(equip, isSelected);
        GrayMask.SetActive(isGray);
    }

    public override void InitEquipBg(int wearIndex)
    {
        base.InitEquipBg(wearIndex);
        GrayMask.SetActive(false);
    }

    protected override bool ShowsLevelOf(LocalSave.EquipOne other) => false;

    protected override bool ShowsLockOf(LocalSave.EquipOne item) => true;
}

/// <summary>The list of items that can be forged or recast.</summary>
public sealed class RecastEquipOneInfinity : InfinityBase<RecastEquipOne>;
