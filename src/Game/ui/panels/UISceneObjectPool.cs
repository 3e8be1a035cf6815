using Com.Base;

namespace Com.Core.UI;

/// <summary>Closed panels of one kind that wait for their next use. Beyond the first few they wait 20 seconds at most.</summary>
internal sealed class UISceneObjectPool(int max, int kept, Action<BaseUI> release)
{
    private const uint m_TickInterval = 20000;

    private readonly List<(BaseUI Panel, uint Expires)> m_Pool = [];

    public int GetPoolNum => m_Pool.Count;

    /// <summary>The panel that was closed last; null when none waits.</summary>
    public BaseUI? Take(Transform? parent)
    {
        while (m_Pool is [.., var (panel, _)])
        {
            m_Pool.RemoveAt(m_Pool.Count - 1);
            if (!panel.Exists())
                continue;
            if (parent.Exists())
                panel.Transform.SetParent(parent, keepWorldPlace: false);
            panel.SceneObject.SetActive(true);
            return panel;
        }

        return null;
    }

    public void Recycle(BaseUI panel, Transform? parent)
    {
        if (m_Pool.Count >= max)
        {
            release(panel);
            return;
        }

        panel.SceneObject.SetActive(false);
        if (parent.Exists())
            panel.Transform.SetParent(parent, keepWorldPlace: false);
        m_Pool.Add((panel, TimeAPI.GetTick() + m_TickInterval));
    }

    public void HeartBeat(uint tick)
    {
        if (max < 2)
            return;
        for (var i = m_Pool.Count - 1; i >= kept; i--)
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
            release(panel);
    }
}
