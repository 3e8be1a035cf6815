namespace TableTool;

/// <summary>How a window's view is loaded, kept and closed.</summary>
[TableRow]
public sealed partial class UIRes
{
    public int SystemID = -1; // the window's number
    public string? Name;
    public int ResId;
    public byte SaveType = 2; // when it is deleted: a UI_CACHE_TYPE
    public float AndroidDelayTime = 10; // seconds until a view that nobody needs is deleted
    public int PoolAmount = 1; // how many closed panels are kept
    public int InsAmount = 1; // 1 if all requests share one panel
    public int PrewarmAmount; // how many panels are made in advance
    public byte Stage;
    public bool IsWait, IsBreak;
    public bool AutoAni; // whether it plays a movement when it is shown
    public byte CloseType = byte.MaxValue; // 1 deactivates a closed panel, 2 moves it out of sight
    public int OnceCreatNum = 1; // how many panels are handed out in one frame
}

/// <summary>Something that is loaded before it is needed.</summary>
[TableRow]
public sealed partial class ResCache
{
    public int ID = -1;
    public int CacheType = -1;
    public int ResID = -1;
}
