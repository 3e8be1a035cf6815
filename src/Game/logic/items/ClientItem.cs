using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>An item together with its row in the tables. Without either it gives what stands for nothing.</summary>
public sealed partial class ClientItem
{
    private const byte Any = byte.MaxValue;

    private readonly DItem? item;
    private readonly RowData? row;

    public ClientItem()
    {
    }

    public ClientItem(DItem? ditem)
    {
        if (ditem?.IsValid() != true)
            return;
        item = ditem;
        row = LogicClientConfig.Instance.GetRow("Equip_equip", (int)ditem.ItemID);
    }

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

    public bool IsCheckRule(string key) => row?.GetBool(key, false) == true;

    public bool IsStack() => IsCheckRule("CanStack");

    private byte ByteOf(string column) => row?.GetByte(column, Any) ?? Any;
}
