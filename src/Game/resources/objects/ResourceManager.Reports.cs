using Game.App;

namespace Com.Res;

/// <summary>How a table wants a resource to be kept: 1 for ever, 2 until everything is cleared.</summary>
public sealed record ResData(int ResID, byte ResCacheType, int LoadPriority);

/// <summary>What is known of resources beside themselves, and how much room they take.</summary>
public sealed partial class ResourceManager
{
    private const int MostRefused = 150;

    private readonly Dictionary<int, ResData> m_ResData = [];
    private readonly Dictionary<int, AssetBundle> m_BoundCollection = [];
    private readonly Dictionary<int, float> m_LoadedResSize = [];
    private readonly HashSet<int> m_ResIDList = [];
    private int m_TotalUnLoadFalseNum;

    /// <summary>Megabytes that those who load have told of.</summary>
    public float CurrentSize { get; private set; }

    /// <summary>Takes the rows of a table: a number first, "CacheType" and "Priority".</summary>
    public void InitResData(ConfigTable? table)
    {
        m_ResData.Clear();
        foreach (var row in table?.AllData ?? [])
            if (row.GetInt(table!.valueKey[0], 0) is var id)
                m_ResData[id] = new(id, (byte)row.GetInt("CacheType", 0), row.GetInt("Priority", 0));
    }

    public ResData? GetResData(int id) => m_ResData.GetValueOrDefault(id);

    public string GetResPath(int id) => AssetsPath.GetResPackPath(id.ToString());

    public void SaveBound(int id, AssetBundle bundle) => m_BoundCollection.TryAdd(id, bundle);

    public AssetBundle? GetBound(int id) => m_BoundCollection.GetValueOrDefault(id);

    /// <summary>Names all resources that there are.</summary>
    public void InitResIDList(IEnumerable<int> allRes)
    {
        m_ResIDList.Clear();
        m_ResIDList.UnionWith(allRes);
    }

    /// <summary>Without a list all are taken to exist.</summary>
    public bool GetResExist(int id, string path) => m_ResIDList.Count == 0 || m_ResIDList.Contains(id);

    public void AddSize(float size) => CurrentSize += size;

    public void RemoveSize(float size) => CurrentSize -= size;

    public void AddLoadedResSize(int id, float size) => m_LoadedResSize.TryAdd(id, size);

    public string GetAllLoadedSize() => $"游戏目前为止总共加载了{m_LoadedResSize.Values.Sum()}M的资源";

    public void IncUnLoadFalseNum() => m_TotalUnLoadFalseNum = m_TotalUnLoadFalseNum >= MostRefused ? 0 : m_TotalUnLoadFalseNum + 1;

    public void UnLoadFalseNumCleanUp() => m_TotalUnLoadFalseNum = 0;
}
