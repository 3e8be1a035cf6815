namespace ClientLogic.Common.ConfigBase;

/// <summary>
/// One entry of a list cell: "key=value", "key=value(1,2)" or only a value. Rows share their entries, so an entry must not be changed.
/// </summary>
[Serializable]
public sealed class DBCKeyValue
{
    public int KeyInt; // for a text, its hash
    public int KeyStrIndex; // of the key in the pool of texts
    public int IntValue;
    public int StrValueIndex; // of the value in the pool of texts
    public byte IsPecent; // stands in the files; the game does not read it
    public int[]? IntArray; // the numbers in brackets

    [NonSerialized] internal StringPool? Texts;

    /// <summary>The key as it is written; null when the entry has none.</summary>
    public string? KeyStr => Texts?.Get(KeyStrIndex);

    /// <summary>The value as it is written; null when it is a number.</summary>
    public string? StrValue => Texts?.Get(StrValueIndex);

    /// <summary>One of the numbers in brackets; the default when it is missing or -1.</summary>
    public int GetArg(byte argIndex, int defaultValue) =>
        IntArray is { } args && argIndex < args.Length && args[argIndex] != -1 ? args[argIndex] : defaultValue;
}
