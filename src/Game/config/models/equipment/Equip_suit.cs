namespace TableTool;

/// <summary>What the stars of one place for equipment give.</summary>
[TableRow]
public sealed partial class Equip_suit
{
    public int ID = -1; // 1 to 8
    [AttributeTexts] public string[]? Attributes;
    public int[]? AttributesUp; // growth of each a star
    public int MaxLevel = -1;
}
