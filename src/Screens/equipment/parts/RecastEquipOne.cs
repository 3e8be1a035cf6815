namespace Screens.Equipment;

/// <summary>An item to be forged or recast; what the player cannot pay for is covered.</summary>
public sealed partial class RecastEquipOne : EquipListCell
{
    [View] private SceneObject GrayMask = null!;

    public void InitData(LocalSave.EquipOne equipone, bool isSelect, bool isSetGray)
    {
        Init(equipone, isSelect);
        GrayMask.SetActive(isSetGray);
    }

    public override void InitEquipBg(int wearIndex)
    {
        base.InitEquipBg(wearIndex);
        GrayMask.SetActive(false);
    }

    protected override bool ShowsLevelOf(LocalSave.EquipOne other) => false;

    protected override bool ShowsLockOf(LocalSave.EquipOne item) => true;
}

/// <summary>A list of what can be forged or recast.</summary>
public sealed class RecastEquipOneInfinity : InfinityBase<RecastEquipOne>;
