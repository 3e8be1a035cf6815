using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>One cell of the client's tables with its new value.</summary>
[DataRecord]
public sealed partial class LuaDBCConfigDataInfo
{
    public const int TABLE_NAME_STR_LEN = 4096;
    public const int TABLE_NAME_STR_LENEx = 64;

    [Wire] public readonly FixedString<byte> ClientDBCID = new(TABLE_NAME_STR_LENEx); // the table
    [Wire] public int RowIndex = -1;
    [Wire] public readonly FixedString<byte> ColIndex = new(TABLE_NAME_STR_LENEx); // the column
    [Wire] public readonly FixedString<ushort> ClientValue = new(TABLE_NAME_STR_LEN);

    [ForScripts]
    public bool IsValid() => ClientDBCID.GetString().Length > 0;

    /// <summary>Whether both are changes of the same cell, whatever its value.</summary>
    public override bool Equals(object? obj) =>
        obj is LuaDBCConfigDataInfo other
            && other.RowIndex == RowIndex
            && other.ClientDBCID.GetString() == ClientDBCID.GetString()
            && other.ColIndex.GetString() == ColIndex.GetString();

    public override int GetHashCode() => RowIndex;

    public static bool operator ==(LuaDBCConfigDataInfo? a, LuaDBCConfigDataInfo? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(LuaDBCConfigDataInfo? a, LuaDBCConfigDataInfo? b) => !(a == b);
}

/// <summary>Packet 883: changes to the client's tables.</summary>
[PacketBody]
public sealed partial class LuaPDDBCConfigDataInfoSC
{
    public const int DBC_CONFIG_MAX_DEFENDER_NUM = 50;

    [Wire] public uint LastUpdateTime;
    [Wire] public readonly CustomArray<LuaDBCConfigDataInfo> InfoList = new(DBC_CONFIG_MAX_DEFENDER_NUM);
}

/// <summary>Packet 884: the gifts that can be bought.</summary>
[PacketBody]
public sealed partial class LuaPDPayGiftDataSC
{
    [Wire] public readonly DWorldPayGiftData Info = new();
}

/// <summary>Packet 885: the gifts meant for this player.</summary>
[PacketBody]
public sealed partial class LuaPDPreciseGiftDataSC
{
    [Wire] public readonly DWorldPreciseGiftData Info = new();
}
