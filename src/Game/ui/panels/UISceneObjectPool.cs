using System.Numerics;
using Com.Base;

namespace Com.Core.UI;

/// <summary>Makes a new panel below a parent.</summary>
public delegate SceneObject? CreateNewBaseUI(ITemplate? orign, Transform? parent);

/// <summary>Closed panels of one kind that wait for their next use. Beyond the first few they wait 20 seconds at most.</summary>
public sealed class UISceneObjectPool(int max)
{
    private const uint m_TickInterval = 20000;

    private readonly List<(BaseUI Panel, uint Expires)> m_Pool = [];
    private int m_MaxCount = max;
    private int m_PrewarmAmount;
    private bool m_MovePosDeactive;
    private Vector3 m_RecyclePos;

    public CreateNewBaseUI? OnNewBaseUI { get; set; }

    public Action<BaseUI>? OnSpawn { get; set; }

    [ForScripts]
    public Action<BaseUI>? OnRecycle { get; set; }

    public Action<BaseUI>? OnRelease { get; set; }

    public int GetPoolNum => m_Pool.Count;

    public void SetMaxAmount(int max) => m_MaxCount = max;

    /// <summary>Lets closed panels go on out of sight instead of standing still.</summary>
    public void SetMoveDeactive(bool move) => m_MovePosDeactive = move;

    public void SetRecyclePos(Vector3 pos) => m_RecyclePos = pos;

    /// <summary>So many of the oldest stay for good.</summary>
    public void PreWarm(int amount) => m_PrewarmAmount = amount;

    /// <summary>The panel that was closed last, or a new one.</summary>
    public T? Create<T>(ITemplate? orign, Transform? parent) where T : BaseUI
    {
        if (GetOne() is T kept && kept.Exists())
        {
            if (parent.Exists())
                kept.Transform.SetParent(parent);
            ActiveUI(kept, true);
            OnSpawn?.Invoke(kept);
            return kept;
        }

        return OnNewBaseUI?.Invoke(orign, parent) is { } made ? made.GetComponent<T>() ?? made.AddComponent(typeof(T).Name) as T : null;
    }

    /// <summary>The panel that was closed last, as it is.</summary>
    public BaseUI? GetOne()
    {
        if (m_Pool is not [.., var (newest, _)])
            return null;
        m_Pool.RemoveAt(m_Pool.Count - 1);
        return newest;
    }

    [ForScripts]
    public void Recycle(BaseUI com)
    {
        if (m_Pool.Count >= m_MaxCount)
        {
            OnRelease?.Invoke(com);
            return;
        }

        ActiveUI(com, false);
        OnRecycle?.Invoke(com);
        m_Pool.Add((com, TimeAPI.GetTick() + m_TickInterval));
    }

    public void ActiveUI(BaseUI com, bool active)
    {
        if (!m_MovePosDeactive)
        {
            com.SceneObject.SetActive(active);
            return;
        }

        com.Enabled = active;
        if (!active)
            com.Transform.LocalPosition = m_RecyclePos;
    }

    public void HeartBeat(uint tick)
    {
        if (m_MaxCount < 2)
            return;
        for (var i = m_Pool.Count - 1; i >= m_PrewarmAmount; i--)
            if (m_Pool[i].Expires <= tick)
                GiveUp(i);
    }

    public void Clear()
    {
        while (m_Pool.Count > 0)
            GiveUp(m_Pool.Count - 1);
    }

    private void GiveUp(int at)
    {
        var panel = m_Pool[at].Panel;
        m_Pool.RemoveAt(at);
        if (panel.Exists())
            OnRelease?.Invoke(panel);
    }
}
