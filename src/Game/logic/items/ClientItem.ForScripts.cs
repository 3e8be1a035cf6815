using ClientLogic.Data;

namespace ClientLogic.Logic;

public sealed partial class ClientItem
{
    private const byte Any = byte.MaxValue;

    /// <summary>Whether a record can be shown. This item stays as it was made.</summary>
    public bool Init(DItem? ditem) => ditem?.IsValid() == true;

    public bool IsValid() => item is not null;

    public uint GetItemID() => item?.ItemID ?? uint.MaxValue;

    public ulong GetItemGUID() => item?.ItemGUID ?? ulong.MaxValue;

    public int GetStackNum() => item?.StackCount ?? 0;

    public string GetName() => row?.GetString("Name") ?? "";

    public int GetMaxStackNum() => row?.GetInt("MaxStackNum", 0) ?? 0;

    public new byte GetType() => ByteOf("Type");

    public byte GetBoxType() => ByteOf("DefaultBox");

    public byte GetRole() => ByteOf("Role");

    public byte GetLevel() => ByteOf("Level");

    public int GetNeedLevel() => row?.GetInt("NeedLevel", -1) ?? -1;

    public int GetNeedSituation() => row?.GetInt("NeedSituation", -1) ?? -1;

    public byte GetEquipSlot() => row?.GetByte("EquipSlot", Any) ?? 0;

    public byte GetSubType1() => ByteOf("SubType1");

    public byte GetSubType2() => ByteOf("SubType2");

    public byte GetQuality() => ByteOf("Quality");

    public int GetItemIcon() => row?.GetInt("Icon", -1) ?? -1;

    public string? GetItemComment() => row?.GetString("Comment");

    public int GetDecomposeCount() => row?.GetInt("SpiritCoreDecompose", -1) ?? -1;

    public DBCKeyValue[]? GetDBCLst(string key) => row?.GetDBCList(key);

    public DBCKeyValue? GetFirstProp(string key) => row?.GetSubFirstDBC(key);

    public DBCKeyValue[]? GetItemProperty() => row?.GetDBCList("ItemProperty");

    public DBCKeyValue[]? GetRoleItemProperty() => row?.GetDBCList("RoleItemProperty");

    public DBCKeyValue? GetSubDBC(string subKey) => row?.GetSubDBC("ExtendParam", subKey);

    /// <summary>The experience that it gives to another item.</summary>
    public int GetItemExp() => GetSubDBC("SUB_EXP")?.IntArray is [var exp, ..] ? exp : 0;

    /// <summary>What it becomes.</summary>
    public int GetNewItemID() => GetSubDBC("NEW_ITEM")?.IntValue ?? 0;

    /// <summary>What its next quality takes, and how many of it.</summary>
    public int GetNeedItemID() => GetSubDBC("UP_QUALITY_ITEM")?.IntValue ?? 0;

    public int GetNeedItemNum() => GetSubDBC("UP_QUALITY_ITEM")?.IntArray is [var num, ..] ? num : 0;

    public bool IsCheckRule(string key) => row?.GetBool(key, defaultValue: false) == true;

    public bool IsStack() => IsCheckRule("CanStack");

    public uint ItemID => GetItemID();

    public ulong GuiID => GetItemGUID();

    public int StackNum => GetStackNum();

    public string Name => GetName();

    public byte Quality => GetQuality();

    public int IconID => GetItemIcon();

    public string? Comment => GetItemComment();

    public int ProvideExp => GetItemExp();

    public int ProvidePro => GetItemPro();

    public int StarLevel => GetStarLevel();

    /// <summary>As the screens that ask it understand it: there is an item.</summary>
    public bool bEmpty => IsValid();

    /// <summary>A view of nothing.</summary>
    public static ClientItem GetClientItem() => new();

    /// <summary>The type cannot be told from the number alone.</summary>
    public static byte GetType(uint item_id) => Any;

    public byte GetStarLevel() => 0;

    public int GetStarExp() => 0;

    public bool IsLock(int idx, int nowtime = -1) => false;

    public int GetEquipSlotLevel(byte box_type, int slot) => 0;

    public float GetEquipSlotLevelFactor(int slot) => 0;

    public int GetFighting(byte rote_type, bool is_use_equip_lv) =>
        GetFighting_BaseProp(rote_type, is_use_equip_lv) + GetFighting_ExtProp();

    public int GetFighting_BaseProp(byte rote_type, bool is_use_equip_lv) => 0;

    public int GetFighting_ExtProp() => 0;

    public int GetItemPro() => 0;

    public int GetItemNeedPro(int star) => 0;

    public int GetItemNeedCoin(int star) => 0;

    /// <summary>Whether a row fits: all but the type can be left open, with 255, the needed level with -1.</summary>
    public static bool IsMatchItem(RowData? item_conf, byte item_type, byte sub_type1,
        byte sub_type2, byte quality, byte role, int req_lv, byte it_lv) =>
        item_conf is not null && item_conf.GetByte("Type", Any) == item_type
        && Fits(item_conf, "SubType1", sub_type1) && Fits(item_conf, "SubType2", sub_type2)
        && Fits(item_conf, "Quality", quality) && Fits(item_conf, "Role", role)
        && (req_lv == -1 || item_conf.GetInt("NeedLevel", -1) >= req_lv)
        && Fits(item_conf, "Level", it_lv);

    public static bool IsMatchItem(DItem? ditem, byte item_type, byte sub_type1,
        byte sub_type2, byte quality, byte role, int req_lv, byte it_lv) =>
        new ClientItem(ditem).IsMatchItem(item_type, sub_type1, sub_type2, quality, role, req_lv, it_lv);

    public bool IsMatchItem(byte item_type, byte sub_type1, byte sub_type2, byte quality, byte role, int req_lv, byte it_lv) =>
        IsMatchItem(row, item_type, sub_type1, sub_type2, quality, role, req_lv, it_lv);

    private byte ByteOf(string column) => row?.GetByte(column, Any) ?? Any;

    private static bool Fits(RowData row, string column, byte wanted) => wanted == Any || row.GetByte(column, Any) == wanted;
}
