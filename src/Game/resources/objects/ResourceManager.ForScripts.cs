using System.Runtime.CompilerServices;
using Game.App;

namespace Com.Res;

public sealed partial class ResourceManager
{
    private const int MostRefused = 150;

    private readonly int[] m_ResMaxLoadNum = new int[(int)RES_MAX_LOAD_TYPE.NUM];
    private readonly Dictionary<int, AssetBundle> m_BoundCollection = [];
    private readonly Dictionary<int, float> m_LoadedResSize = [];
    private readonly HashSet<int> m_ResIDList = [];
    private int m_TotalUnLoadFalseNum;

    public bool IsLoading => loadList.Count > 0;

    public object? GetLoadedObject(int id) => GetLoadedInstance(id)?.ResObj;

    /// <summary>How fast it loads: more at once, and more often.</summary>
    public void SetLoadSpeed(float speed) => loadSpeed = speed;

    public void RecoverLoadSpeed() => SetLoadSpeed(1);

    public void SpeedUp() => SetLoadSpeed(10);

    public void RecoverSpeedUp() => SetLoadSpeed(1);

    public void SetOnceLoadAmount(int amount) => baseLoadsPerFrame = amount;

    public void SetDynamicLoadNum(float factor) => loadCountFactor = factor;

    public void SetLoadFrequency(float seconds) => loadIntervalSeconds = seconds;

    public void SetResMaxLoadNum(int type, int amount)
    {
        if (type >= 0 && type < m_ResMaxLoadNum.Length)
            m_ResMaxLoadNum[type] = amount;
    }

    public Dictionary<Type, ResMemoryData> MemoryTypeData { get; } = [];

    public ResMemoryData MemoryStaticData { get; private set; } = new();

    public float MemorySize { get; private set; }

    /// <summary>Counts all resources, by the type of their objects, and those that stay with all they need.</summary>
    public void CalculeteMemoryData()
    {
        MemoryTypeData.Clear();
        MemoryStaticData = new();
        MemorySize = Collection.Values.Sum(static instance => instance.MemorySize);
        foreach (var instance in Collection.Values)
        {
            if (instance.ResObj is not { } main)
                continue;
            if (instance.IsStatic && !MemoryStaticData.resID.Contains(instance.ResID))
                AddStatic(instance);
            if (!MemoryTypeData.TryGetValue(main.GetType(), out var kind))
                MemoryTypeData.Add(main.GetType(), kind = new());
            kind.Add(instance);
        }
    }

    private void AddStatic(ResourceInstance instance)
    {
        foreach (var id in (int[])[instance.ResID, .. instance.Refrence])
            if (GetInstance(id) is { } used)
                MemoryStaticData.Add(used);
    }

    public string GetMemoryOutput()
    {
        const float mega = 1 << 20;
        CalculeteMemoryData();
        return $"Heap:{GC.GetTotalMemory(false) / mega} M\nTotalReservedMemory:{Environment.WorkingSet / mega} M\n"
            + $"全部资源:{MemorySize} M/{Collection.Count}\n静态资源:{MemoryStaticData.size} M/{MemoryStaticData.count}\n"
            + string.Concat(MemoryTypeData.Select(static kind => $"{kind.Key.Name}:{kind.Value.size} M/{kind.Value.count}\n"));
    }

    /// <summary>The short report says all there is to say.</summary>
    public string GetMemoryOutputDetail() => "";

    /// <summary>Ends with the first answer of the player, or when the rest has come.</summary>
    public bool IsLimitLoadSize { get; private set; } = true;

    /// <summary>The resource stays, whoever lets it go, until the same owner takes that back.</summary>
    public void SetResStatic(int clamer, int id, bool isStatic) => GetInstance(id)?.SetStatic(clamer, isStatic);

    public void SetResStatic(object clamer, int id, bool isStatic) => SetResStatic(RuntimeHelpers.GetHashCode(clamer), id, isStatic);

    /// <summary>
    /// Lets all go that is neither in use nor to be kept, as soon as nothing is loading. A second wish meanwhile is dropped.
    /// </summary>
    public void ClearAllUnUsedAssets(IEnumerable<int>? keepLst = null, Action? OnFinish = null)
    {
        Debug.Log($"ClearAllUnUsedAssets:{pendingClear is not null}");
        if (pendingClear is not null)
            return;
        pendingClear = ([.. keepLst ?? []], OnFinish);
        if (!IsLoading)
            HandleClear();
    }

    /// <summary>Megabytes that those who load have told of.</summary>
    public float CurrentSize { get; private set; }

    /// <summary>Takes the rows of a table: a number first, "CacheType" and "Priority".</summary>
    public void InitResData(ConfigTable? table)
    {
        resourceData.Clear();
        foreach (var row in table?.AllData ?? [])
        {
            var id = row.GetInt(table!.valueKey[0], 0);
            resourceData[id] = new(id, (byte)row.GetInt("CacheType", 0), row.GetInt("Priority", 0));
        }
    }

    public string GetResPath(int id) => AssetsPath.GetResPackPath(id.ToString());

    /// <summary>Paths are made of their numbers, and none is kept.</summary>
    public void ClearResPath()
    {
    }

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

    /// <summary>Counts a resource that could not be let go; after the last one the count begins again.</summary>
    public void IncUnLoadFalseNum() => m_TotalUnLoadFalseNum = m_TotalUnLoadFalseNum >= MostRefused ? 0 : m_TotalUnLoadFalseNum + 1;

    public void UnLoadFalseNumCleanUp() => m_TotalUnLoadFalseNum = 0;

    // Nobody keeps a record of what comes, goes or is missing.

    public void OnResLoaded(ResourceInstance instance)
    {
    }

    public void OnResUnloaded(ResourceInstance instance)
    {
    }

    public void AddToLoadRecord(int id)
    {
    }

    public void SaveLoseResourceRecord()
    {
    }
}
