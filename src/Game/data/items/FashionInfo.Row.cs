namespace ClientLogic.Data;

/// <summary>What the table says about the fashion: -1, an empty text or nothing when no row is given.</summary>
public sealed partial class FashionInfo
{
    public int GetFashionID() => Int("FashionID");
    public int GetIcon() => Int("Icon");
    public int GetTimeout() => Int("Timeout");
    public int GetIntensifyID() => Int("IntensifyID");
    public int GetEquipID() => Int("EquipID");
    public int GetWeaponID1() => Int("WeaponID1");
    public int GetWeaponID2() => Int("WeaponID2");
    public int GetEffectID1() => GetEffectID(1);
    public int GetEffectID2() => GetEffectID(2);
    public int GetEffectID3() => GetEffectID(3);
    public int GetEffectID(int index) => Int($"EffectID{index}");
    public int GetEvoConditionMoney(int level) => Int($"EvolveConditionBindGoldMoney{level}");
    public byte GetRoleType() => row?.GetByte("Role", byte.MaxValue) ?? byte.MaxValue;
    public string? GetConditionName(int index) => Text($"ConditionName{index}");
    public string? GetDescription() => Text("Description");
    public DBCKeyValue? GetCondition(int index) => row?.GetSubFirstDBC($"EvolveCondition{index}");
    public DBCKeyValue[]? GetPropSet() => row?.GetDBCList("PropSet");
    public DBCKeyValue[]? GetLcokConditionSet() => row?.GetDBCList("ConditionSet");

    private int Int(string column) => row?.GetInt(column, -1) ?? -1;

    private string? Text(string column) => row is null ? "" : row.GetString(column);
}
