/*
 * Adds up the megabytes of the resources in Collection: in all, by the type of the loaded object,
 * and for the static ones with what they need. The results are a snapshot that CalculeteMemoryData
 * builds anew and that stays as it was until the next call. GetMemoryOutput makes that call itself
 * before it writes its text.
 */
namespace Com.Res;

/// <summary>Some resources together: how many, and their megabytes.</summary>
public sealed class ResMemoryData
{
    public int count { get; private set; }

    public float size { get; private set; }

    public HashSet<int> resID { get; } = [];

    internal void Add(ResourceInstance instance)
    {
        resID.Add(instance.ResID);
        count++;
        size += instance.MemorySize;
    }
}

/// <summary>What fills the memory, for whoever looks for it.</summary>
public sealed partial class ResourceManager
{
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
            // A resource without an object counts in the total above, yet it gets no type and does
            // not bring in what it needs.
            if (instance.ResObj is not { } main)
                continue;
            if (instance.IsStatic && !MemoryStaticData.resID.Contains(instance.ResID))
                foreach (var id in (int[])[instance.ResID, .. instance.Refrence])
                    if (GetInstance(id) is { } used)
                        MemoryStaticData.Add(used);
            if (!MemoryTypeData.TryGetValue(main.GetType(), out var kind))
                MemoryTypeData.Add(main.GetType(), kind = new());
            kind.Add(instance);
        }
    }

    public string GetMemoryOutput()
    {
        // A float, so that the byte counts are not cut to whole megabytes: 1572864 bytes give 1.5.
        // The sizes of the resources are in megabytes already.
        const float mega = 1 << 20;
        CalculeteMemoryData();
        return $"Heap:{GC.GetTotalMemory(false) / mega} M\nTotalReservedMemory:{Environment.WorkingSet / mega} M\n"
            + $"全部资源:{MemorySize} M/{Collection.Count}\n静态资源:{MemoryStaticData.size} M/{MemoryStaticData.count}\n"
            + string.Concat(MemoryTypeData.Select(static kind => $"{kind.Key.Name}:{kind.Value.size} M/{kind.Value.count}\n"));
    }
}
