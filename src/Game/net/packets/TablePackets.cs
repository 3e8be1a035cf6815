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

    /// <summary>Whether both are changes of the same cell, whatever its value. <c>Equals</c> asks whether they are the same object.</summary>
    public static bool operator ==(LuaDBCConfigDataInfo? a, LuaDBCConfigDataInfo? b) =>
        a?.RowIndex == b?.RowIndex
            && a?.ClientDBCID.GetString() == b?.ClientDBCID.GetString()
            && a?.ColIndex.GetString() == b?.ColIndex.GetString();

    public static bool operator !=(LuaDBCConfigDataInfo? a, LuaDBCConfigDataInfo? b) => !(a == b);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

/// <summary>Packet 883: changes to the client's tables.</summary>
[PacketBody]
public sealed partial class LuaPDDBCConfigDataInfoSC
{
    [Wire] public uint LastUpdateTime;
    [Wire] public readonly CustomArray<LuaDBCConfigDataInfo> InfoList = new(DEFINE.DBC_CONFIG_MAX_DEFENDER_NUM);

    public static class DEFINE
    {
        public const int DBC_CONFIG_MAX_DEFENDER_NUM = 50;
    }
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
