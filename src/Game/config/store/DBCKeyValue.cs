namespace ClientLogic.Common.ConfigBase;

/// <summary>
/// One entry of a list cell: "key=value", "key=value(1,2)" or only a value. Rows share their entries, so an entry must not be changed.
/// </summary>
[Serializable]
public sealed class DBCKeyValue
{
    public int KeyInt;
    public int KeyStrIndex;
    public int IntValue;
    public int StrValueIndex;
    public byte IsPecent;
    public int[]? IntArray;

    [NonSerialized] internal StringPool? Texts;

    /// <summary>The key as it is written; null when the entry has none.</summary>
    public string? KeyStr => Texts?.Get(KeyStrIndex);

    /// <summary>The value as it is written; null when it is a number.</summary>
    public string? StrValue => Texts?.Get(StrValueIndex);

    /// <summary>One of the numbers in brackets; the default when it is missing or -1.</summary>
    public int GetArg(byte argIndex, int defaultValue) =>
        IntArray is { } args && argIndex < args.Length && args[argIndex] != -1 ? args[argIndex] : defaultValue;
}
