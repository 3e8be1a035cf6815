using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Picking items by what they are.</summary>
public sealed partial class ClientItem
{
    /// <summary>Everything belongs into the bag.</summary>
    public static byte GetDefaultBoxType(uint item_id) => (byte)ITEM_BOX_TYPE.IB_BAG;

    /// <summary>Whether a row fits: all but the type can be left open, with 255, the needed level with -1.</summary>
    public static bool IsMatchItem(RowData? item_conf, byte item_type, byte sub_type1, byte sub_type2, byte quality, byte role, int req_lv, byte it_lv) =>
        item_conf is not null && item_conf.GetByte("Type", Any) == item_type && Fits(item_conf, "SubType1", sub_type1) && Fits(item_conf, "SubType2", sub_type2)
        && Fits(item_conf, "Quality", quality) && Fits(item_conf, "Role", role) && (req_lv == -1 || item_conf.GetInt("NeedLevel", -1) >= req_lv)
        && Fits(item_conf, "Level", it_lv);

    public static bool IsMatchItem(DItem? ditem, byte item_type, byte sub_type1, byte sub_type2, byte quality, byte role, int req_lv, byte it_lv) =>
        new ClientItem(ditem).IsMatchItem(item_type, sub_type1, sub_type2, quality, role, req_lv, it_lv);

    public bool IsMatchItem(byte item_type, byte sub_type1, byte sub_type2, byte quality, byte role, int req_lv, byte it_lv) =>
        IsMatchItem(row, item_type, sub_type1, sub_type2, quality, role, req_lv, it_lv);

    private static bool Fits(RowData row, string column, byte wanted) => wanted == Any || row.GetByte(column, Any) == wanted;
}
