namespace TableTool;

/// <summary>Clothes or wings that the player can buy.</summary>
[TableRow("Wardrobe", "Wing")]
public sealed partial class Garment
{
    public int ID = -1;
    public int IsOpen = -1;
    [Costs] public DBCKeyValue[]? ConsumeSet;
    [Picture] public string? Icon;
    public string? ModelName;
}

/// <summary>A portrait or its frame.</summary>
[TableRow]
public sealed partial class Head
{
    public int ID = -1;
    public int Type = -1; // 0 portrait, 1 frame
    [Picture] public string? Icon;
    public int IsOpen = -1, Sort = -1;
    public string? Quality;
    [Costs] public DBCKeyValue[]? ConsumeSet;
    [AttributeTexts] public DBCKeyValue[]? PropSet; // what it gives when worn
    public int SaiJiEffectID = -1; // the effect that it has in the windows of a season
}
