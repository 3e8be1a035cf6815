/*
 * Lends empty nodes from the pool and records each in liveNodes under its object's hash code, so
 * callers can hold a plain number. Creat adds the entry; Destroy removes it and gives the node
 * back. Clear also destroys nodes still lent out.
 */
using Engine.Ui;

namespace Com.Core.UI;

public sealed partial class UIEmptyObjectCreator
{
    private readonly Dictionary<int, EmptyNode> liveNodes = [];

    /// <summary>The number by which scripts know an object.</summary>
    public static int IdOf(SceneObject node) => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(node);

    public RectTransform Creat()
    {
        var node = pool.Creat();
        liveNodes[IdOf(node.SceneObject)] = node;
        return (RectTransform)node.Transform;
    }

    public int CreatReturnInt() => IdOf(Creat().SceneObject);

    public RectTransform? GetRectTrans(int id) => liveNodes.GetValueOrDefault(id)?.Transform as RectTransform;

    public void Destroy(int id)
    {
        // An unknown or already returned number finds no entry, so nothing is released twice.
        if (liveNodes.Remove(id, out var node))
            pool.Release(ref node);
    }

    /// <summary>One that comes from elsewhere is destroyed.</summary>
    public void Destroy(RectTransform? tr)
    {
        if (!tr.Exists())
            return;
        var id = IdOf(tr.SceneObject);
        if (liveNodes.ContainsKey(id))
            Destroy(id);
        else
            tr.SceneObject.Destroy();
    }

    public void Clear()
    {
        pool.Clear();
        foreach (var node in liveNodes.Values)
            if (node.Exists())
                node.SceneObject.Destroy();
        // After this, GetRectTrans answers null for numbers given out earlier.
        liveNodes.Clear();
    }
}
