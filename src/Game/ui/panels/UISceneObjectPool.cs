using System.Numerics;
using Com.Base;

namespace Com.Core.UI;

/// <summary>Creates a new panel below a parent.</summary>
public delegate SceneObject? CreateNewBaseUI(ITemplate? origin, Transform? parent);

/// <summary>Closed panels of one kind that are kept for their next use: a few of them for good, the others for 20 seconds.</summary>
public sealed class UISceneObjectPool(int max)
{
    private const uint KeepMs = 20000;

    private readonly List<(BaseUI Panel, uint Expires)> pool = [];
    private int maxCount = max;
    private int keptCount;
    private bool movesClosedPanels;
    private Vector3 recyclePosition;

    public CreateNewBaseUI? OnNewBaseUI { get; set; }

    public Action<BaseUI>? OnSpawn { get; set; }

    [ForScripts]
    public Action<BaseUI>? OnRecycle { get; set; }

    public Action<BaseUI>? OnRelease { get; set; }

    public int GetPoolNum => pool.Count;

    public void SetMaxAmount(int max) => maxCount = max;

    /// <summary>Sets whether closed panels are moved out of sight and go on there, instead of being deactivated.</summary>
    public void SetMoveDeactive(bool move) => movesClosedPanels = move;

    public void SetRecyclePos(Vector3 position) => recyclePosition = position;

    /// <summary>Sets how many of the oldest panels are kept for good.</summary>
    public void PreWarm(int amount) => keptCount = amount;

    /// <summary>Gives the panel that was closed last, or creates a new one.</summary>
    public T? Create<T>(ITemplate? origin, Transform? parent) where T : BaseUI
    {
        if (GetOne() is T kept && kept.Exists())
        {
            if (parent.Exists())
                kept.Transform.SetParent(parent);
            ActiveUI(kept, true);
            OnSpawn?.Invoke(kept);
            return kept;
        }

        var panelObject = OnNewBaseUI?.Invoke(origin, parent);
        return panelObject?.GetComponent<T>() ?? panelObject?.AddComponent(typeof(T).Name) as T;
    }

    /// <summary>Takes the panel that was closed last, without showing it.</summary>
    public BaseUI? GetOne()
    {
        if (pool is not [.., var (newest, _)])
            return null;
        pool.RemoveAt(pool.Count - 1);
        return newest;
    }

    [ForScripts]
    public void Recycle(BaseUI panel)
    {
        if (pool.Count >= maxCount)
        {
            OnRelease?.Invoke(panel);
            return;
        }

        ActiveUI(panel, false);
        OnRecycle?.Invoke(panel);
        pool.Add((panel, TimeAPI.GetTick() + KeepMs));
    }

    public void ActiveUI(BaseUI panel, bool active)
    {
        if (!movesClosedPanels)
        {
            panel.SceneObject.SetActive(active);
            return;
        }

        panel.Enabled = active;
        if (!active)
            panel.Transform.LocalPosition = recyclePosition;
    }

    public void HeartBeat(uint tick)
    {
        if (maxCount < 2)
            return;
        for (var i = pool.Count - 1; i >= keptCount; i--)
            if (pool[i].Expires <= tick)
                ReleaseAt(i);
    }

    public void Clear()
    {
        while (pool.Count > 0)
            ReleaseAt(pool.Count - 1);
    }

    private void ReleaseAt(int index)
    {
        var panel = pool[index].Panel;
        pool.RemoveAt(index);
        if (panel.Exists())
            OnRelease?.Invoke(panel);
    }
}
