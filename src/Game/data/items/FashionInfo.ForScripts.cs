namespace ClientLogic.Data;

public sealed partial class FashionInfo
{
    public bool IsTimeout(uint cur_time) => Timeout != uint.MaxValue && cur_time >= Timeout;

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

    public int GetMaxLevel() => 0;

    public DBCKeyValue[]? GetAllProp(int level) => GetLevelData(level)?.GetDBCList("AllProp");

    public DBCKeyValue[]? GetLevelProp(int level) => GetLevelData(level)?.GetDBCList("LevelProp");

    public DBCKeyValue[]? GetExpProp(int level) => GetLevelData(level)?.GetDBCList("ExpProp");

    public DBCKeyValue? GetUndoNeedItem(int level) => GetLevelData(level)?.GetSubFirstDBC("UndoMustItem");

    public DBCKeyValue? GetUndoConsumeItem(int level) => GetLevelData(level)?.GetSubFirstDBC("UndoConsumeItem");

    public DBCKeyValue? GetConsumeItem(int level) => GetLevelData(level)?.GetSubFirstDBC("ConsumeItem");

    public int GetUndoPro(int level) => Int(level, "UndoProbabilityPct");

    public int GetBasePro(int level) => Int(level, "BaseProbabilityPct");

    public int GetChargeTotalExp(int level) => Int(level, "TotalExp");

    public int GetChargeExp(int level) => Int(level, "Exp");

    public int GetUndoNeedMoney(int level) => Int(level, "UndoMustBindGoldMoney");

    public int GetConsumeMoney(int level) => Int(level, "ConsumeBindGoldMoney");

    private string? Text(string column) => row is null ? "" : row.GetString(column);
}
