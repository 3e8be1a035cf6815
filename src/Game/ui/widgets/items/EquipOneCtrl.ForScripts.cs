using Game.Save;

namespace Game.Ui;

public sealed partial class EquipOneCtrl
{
    /// <summary>Free for the screen that owns the cell.</summary>
    public int mIndex { get; set; }

    /// <summary>Animations of the picture; the cell has none.</summary>
    public void ShowAniEnable(bool value)
    {
    }

    public bool CanWearGem() => equipdata is { IsWear: false, GemList: { } gems } equip
        && Save.GetProps((int)EquipType.eGem, withWorn: false).Count > 0
        && gems.GetBuf().Take(equip.OpenSoltNum).Contains(uint.MaxValue);
}
