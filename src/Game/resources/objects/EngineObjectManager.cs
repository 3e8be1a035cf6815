namespace Com.Res;

/// <summary>
/// Keeps the objects of resources while somebody holds them, and for a while after that: the longer the more often they were asked
/// for, in case they are needed again.
/// </summary>
public sealed class EngineObjectManager : Common.Singleton<EngineObjectManager>
{
    private const float BetweenReleases = 0.5f;

    /// <summary>Claims a second for which a resource stays longest.</summary>
    private const float OftenClaimed = 0.8f;

    private readonly Dictionary<int, Held> m_Collection = [];
    private (float Min, float Max) delays = (30, 50);
    private float m_TimeCount;
    private bool m_IsClear;

    /// <summary>Claims the object of a loaded resource. The answer gives the claim back later; 0 when there is no such object.</summary>
    public int GetEngineObject<T>(int resID, out T? res) where T : class
    {
        res = null;
        if (!m_Collection.TryGetValue(resID, out var held) || held.Resource.IsUnloaded)
        {
            if (ResourceManager.Instance.GetLoadedInstance(resID) is not { IsMainAssets: true, ResObj: T } instance)
                return 0;
            held = m_Collection[resID] = new(instance) { Delay = delays.Min };
        }

        if (held.Resource.ResObj is null)
            return 0;
        held.Claim();
        res = held.Resource.ResObj as T;
        return resID;
    }

    public void ReturnEngineObject<T>(ref int useID, ref T? obj, float delayTime = -1) where T : class
    {
        obj = null;
        ReturnEngineObject(ref useID, delayTime);
    }

    /// <param name="delayTime">Seconds for which the resource stays when this was the last claim; below 0 as many as it deserves.</param>
    public void ReturnEngineObject(ref int useID, float delayTime = -1)
    {
        var id = useID;
        useID = 0;
        if (!m_Collection.TryGetValue(id, out var held))
            return;
        held.Resource.RemoveUseCount();
        if (held.Resource.UseCount > 0)
            return;
        held.Idle = 0;
        held.Delay = delayTime >= 0 ? delayTime : delays.Min + (delays.Max - delays.Min) * Math.Clamp(held.Frequency / OftenClaimed, 0, 1);
    }

    /// <summary>From now on a loaded resource may go that nobody claims.</summary>
    public void StartDelay(int resID, float delayTime = -1)
    {
        if (resID == 0 || m_IsClear)
            return;
        if (!m_Collection.TryGetValue(resID, out var held) || held.Resource.IsUnloaded)
        {
            if (ResourceManager.Instance.GetInstance(resID) is not { IsMainAssets: true, IsUnloaded: false } instance)
                return;
            held = m_Collection[resID] = new(instance) { Delay = delayTime >= 0 ? delayTime : delays.Min };
        }

        if (held.Resource.UseCount == 0)
            held.Idle = 0;
    }

    public void SetDelayTime(float min, float max) => delays = (min, max);

    public void SetDelayTime(int resID, float delayTime)
    {
        if (m_Collection.TryGetValue(resID, out var held))
            held.Delay = delayTime;
    }

    /// <summary>Lets one resource go whose time is over, at most every half second.</summary>
    public void Tick(float delta)
    {
        Held? over = null;
        foreach (var held in m_Collection.Values)
            if (held.Resource is { UseCount: 0, IsStatic: false, IsLoadFinish: true } && (held.Idle += delta) >= held.Delay)
                over = held;
        if (over is not null && m_TimeCount == 0)
            Release(over);
        m_TimeCount = m_TimeCount + delta >= BetweenReleases ? 0 : m_TimeCount + delta;
    }

    /// <summary>Lets all go that nobody claims.</summary>
    public void ClearNoUse()
    {
        m_IsClear = true;
        foreach (var held in m_Collection.Values.Where(static held => held.Resource.UseCount == 0).ToArray())
            Release(held);
        m_TimeCount = 0;
        m_IsClear = false;
    }

    private void Release(Held held)
    {
        m_Collection.Remove(held.Resource.ResID);
        ResourceManager.Instance.DeleteObject(held.Resource.ResID, 1);
    }

    private sealed class Held(ResourceInstance resource)
    {
        private float m_FirstClamTime;
        private int m_ClamAllCount;

        public ResourceInstance Resource => resource;

        /// <summary>Seconds that it stays without a claim, and has stayed so far.</summary>
        public float Delay { get; set; }

        public float Idle { get; set; }

        /// <summary>Claims a second since the first one.</summary>
        public float Frequency => m_ClamAllCount > 1 && GameTime.Real - m_FirstClamTime is > 0 and var time ? m_ClamAllCount / (float)time : 0;

        public void Claim()
        {
            if (m_ClamAllCount++ == 0)
                m_FirstClamTime = (float)GameTime.Real;
            resource.AddUseCount();
        }
    }
}
