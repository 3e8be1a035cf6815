namespace Com.Res;

/// <summary>Adds up a group of resources: how many they are, and their megabytes.</summary>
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
