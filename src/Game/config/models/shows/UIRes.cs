namespace TableTool;

/// <summary>How a window's view is loaded, kept and closed.</summary>
[TableRow]
public sealed partial class UIRes
{
    public int SystemID = -1; // the window's number
    public string? Name;
    public int ResId;
    public byte SaveType = 2;
    public float AndroidDelayTime = 10;
    public int PoolAmount = 1, InsAmount = 1, PrewarmAmount;
    public byte Stage;
    public bool IsWait, IsBreak, AutoAni;
    public byte CloseType = byte.MaxValue;
    public int OnceCreatNum = 1;
}

/// <summary>Something that is loaded before it is needed.</summary>
[TableRow]
public sealed partial class ResCache
{
    public int ID = -1;
    public int CacheType = -1;
    public int ResID = -1;
}
