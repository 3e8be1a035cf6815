namespace ClientLogic.Data;

/// <summary>Up to ten lists of keyed values, one per purpose. They are addressed by position.</summary>
[DataRecord]
public sealed partial class DPlayerCustomData
{
    public const int CUSTOM_DATA_TYPE_MAX = 10, CUSTOM_DATA_TYPE_MAIN_MAX = 200, CUSTOM_DATA_TYPE_CUSTOM_DATA_VALUE_MAX = 5;

    [Wire] public readonly CustomArray<DCustomDataKey> DataList = new(CUSTOM_DATA_TYPE_MAX);
}

/// <summary>The keyed values of one purpose.</summary>
[DataRecord]
public sealed partial class DCustomDataKey
{
    [Wire] public readonly CustomArray<DCustomDataValue> KeyList = new(DPlayerCustomData.CUSTOM_DATA_TYPE_MAIN_MAX, typeof(ushort));
}

/// <summary>Up to five values under a key.</summary>
[DataRecord]
public sealed partial class DCustomDataValue
{
    [Wire, Key] public int Key = -1;
    [Wire] public readonly CustomArrayValue<int> ValueList = new(DPlayerCustomData.CUSTOM_DATA_TYPE_CUSTOM_DATA_VALUE_MAX);
}

/// <summary>An id and a value kept for it, such as a fashion and its level.</summary>
[DataRecord]
public sealed partial class DGameKeyValue
{
    [Wire, Key] public int Key = -1;
    [Wire] public int Value;
}

/// <summary>A reward of a battle.</summary>
[DataRecord]
public sealed partial class DGameRunKeyValue
{
    [Wire, Key] public int DataType = -1; // 0 an item, 1 a currency, 3 experience
    [Wire, Key] public int Key = -1; // which item or currency
    [Wire] public int Value; // how much

    /// <summary>Whether the entry holds a reward: an empty one has no key.</summary>
    [ForScripts]
    public bool IsValid() => Key != -1;
}
