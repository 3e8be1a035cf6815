namespace ClientLogic.Common.ConfigBase;

/// <summary>The header of one column: its name, its type, and its place among the cells of its kind.</summary>
[Serializable]
public sealed class ValueInfo
{
    public string valueName = "";
    public int valueHash;
    public int valueIndex;
    public ConfigDataType valueType;

    /// <summary>Stands in the files; nothing reads it.</summary>
    public int IsPrimaryKey;
}
