namespace Screens.Equipment;

public sealed partial class EquipInfoUICtrl
{
    /// <summary>
    /// One of the piece's own attributes. As long as there is enough for the next level, its gain stands behind it in green.
    /// </summary>
    public string GetAttributeBase(int index)
    {
        var rows = Tables.Equip_equip;
        var equip = EquipData!;
        var text = rows.GetEquipShowAttrs(equip, level: 1)[index].ToString();
        return transfer.IsOtherPlayer || equip.IsMax || !equip.CountEnough
            ? text
            : $"{text} (<color=#00ff00ff>{rows.GetEquipAttributesNext(equip)[index]}</color>)";
    }
}
