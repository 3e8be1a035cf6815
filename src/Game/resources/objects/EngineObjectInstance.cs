namespace Com.Res;

/// <summary>Counts how often a resource was claimed.</summary>
public sealed class EngineObjectClamData(int resourceID)
{
    [ForScripts]
    public int ResID => resourceID;

    /// <summary>Seconds since the start of the game.</summary>
    public float FirstClamTime { get; private set; }

    public float LastClamTime { get; private set; }

    public int TotalClamCount { get; private set; }

    /// <summary>Claims a second since the first one; 0 for a single one.</summary>
    public float CalculateFrequency()
    {
        var time = (float)(GameTime.RealNow - FirstClamTime);
        return TotalClamCount > 1 && time > 0 ? TotalClamCount / time : 0;
    }

    internal void Add()
    {
        LastClamTime = (float)GameTime.RealNow;
        if (TotalClamCount == 0)
            FirstClamTime = LastClamTime;
        TotalClamCount++;
    }
}

/// <summary>A loaded resource with its claims.</summary>
public sealed partial class EngineObjectInstance(ResourceInstance resource)
{
    public enum STATE
    {
        IDLE,
        USING,
        DELAY_TIMING,
        WAIT_DELETE,
    }

    public ResourceInstance Resource => resource;

    public EngineObjectClamData Claims { get; } = new(resource.ResID);

    public int ClamCount => resource.UseCount;

    /// <summary>Whether it stays although nobody claims it.</summary>
    public bool IsCached { get; internal set; }

    /// <summary>Seconds that it stays without a claim.</summary>
    public float Delay { get; internal set; }

    /// <summary>Seconds since its last claim.</summary>
    public float Idle { get; internal set; }

    /// <summary>Whether it is released when its time is over.</summary>
    internal bool CanRelease => ClamCount == 0 && !IsCached && resource is { IsStatic: false, IsLoadFinish: true };

    internal void Clam()
    {
        Claims.Add();
        resource.AddUseCount();
    }

    /// <summary>Gives a claim back. True when it was the last one.</summary>
    internal bool ReleaseClam()
    {
        resource.RemoveUseCount();
        if (ClamCount > 0)
            return false;
        Idle = 0;
        return true;
    }
}
