using Engine.Ui;

namespace Com.Core.UI;

public sealed partial class UIEmptyObjectCreator
{
    private readonly Dictionary<int, EmptyNode> m_LiveGO = [];

    /// <summary>The number by which scripts know an object.</summary>
    public static int IdOf(SceneObject thing) => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(thing);

    public RectTransform Creat()
    {
        var node = pool.Creat();
        m_LiveGO[IdOf(node.SceneObject)] = node;
        return (RectTransform)node.Transform;
    }

    public int CreatReturnInt() => IdOf(Creat().SceneObject);

    public RectTransform? GetRectTrans(int id) => m_LiveGO.GetValueOrDefault(id)?.Transform as RectTransform;

    public void Destroy(int id)
    {
        if (m_LiveGO.Remove(id, out var node))
            pool.Release(ref node);
    }

    /// <summary>One that comes from elsewhere is destroyed.</summary>
    public void Destroy(RectTransform? tr)
    {
        if (!tr.Exists())
            return;
        if (IdOf(tr.SceneObject) is var id && m_LiveGO.ContainsKey(id))
            Destroy(id);
        else
            tr.SceneObject.Destroy();
    }

    public void Clear()
    {
        pool.Clear();
        foreach (var node in m_LiveGO.Values)
            if (node.Exists())
                node.SceneObject.Destroy();
        m_LiveGO.Clear();
    }
}
