/*
 * Looks up the configuration of one fashion: its own columns through row, and the property lists
 * and item costs of a level through GetLevelData. Either source may be absent, and the lists and
 * pairs are then null, so a caller has to expect that. IsTimeout instead compares the Timeout
 * member with the time passed in.
 */
namespace ClientLogic.Data;

public sealed partial class FashionInfo
{
    /// <summary>
    /// uint.MaxValue marks a fashion that does not expire. The end itself counts as expired: with
    /// Timeout 100, time 99 gives false and 100 gives true.
    /// </summary>
    public bool IsTimeout(uint cur_time) => Timeout != uint.MaxValue && cur_time >= Timeout;

    public int GetFashionID() => ReadInt("FashionID");

    public int GetIcon() => ReadInt("Icon");

    public int GetTimeout() => ReadInt("Timeout");

    public int GetIntensifyID() => ReadInt("IntensifyID");

    public int GetEquipID() => ReadInt("EquipID");

    public int GetWeaponID1() => ReadInt("WeaponID1");

    public int GetWeaponID2() => ReadInt("WeaponID2");

    public int GetEffectID1() => GetEffectID(1);

    public int GetEffectID2() => GetEffectID(2);

    public int GetEffectID3() => GetEffectID(3);

    public int GetEffectID(int index) => ReadInt($"EffectID{index}");

    /// <summary>
    /// The level is part of the column name here, so level 2 reads "EvolveConditionBindGoldMoney2"
    /// and no level record is involved.
    /// </summary>
    public int GetEvoConditionMoney(int level) => ReadInt($"EvolveConditionBindGoldMoney{level}");

    /// <summary>
    /// Without a row the result is 255.
    /// </summary>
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

    public int GetUndoPro(int level) => ReadInt(level, "UndoProbabilityPct");

    public int GetBasePro(int level) => ReadInt(level, "BaseProbabilityPct");

    public int GetChargeTotalExp(int level) => ReadInt(level, "TotalExp");

    public int GetChargeExp(int level) => ReadInt(level, "Exp");

    public int GetUndoNeedMoney(int level) => ReadInt(level, "UndoMustBindGoldMoney");

    public int GetConsumeMoney(int level) => ReadInt(level, "ConsumeBindGoldMoney");

    /// <summary>
    /// Without a row the text is empty, not null; with one, GetString decides, so null remains
    /// possible.
    /// </summary>
    private string? Text(string column) => row is null ? "" : row.GetString(column);
}
