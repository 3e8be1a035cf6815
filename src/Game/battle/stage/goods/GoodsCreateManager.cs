namespace Game.Battle;

/// <summary>The things that others look for in the room (lights, books), and spent flying things that wait for their next use.</summary>
public sealed class GoodsCreateManager
{
    private readonly Dictionary<int, Queue<SceneObject>> spares = [];
    private readonly List<SceneObject> used = [];
    private readonly List<GoodsBase> goods = [];

    public void AddGood(GoodsBase good) => goods.Add(good);

    public void RemoveGood(GoodsBase good) => goods.Remove(good);

    /// <summary>In the order in which they came; walk it from its end when things may go meanwhile.</summary>
    public List<GoodsBase> GetGoods() => goods;

    public void ClearGoods() => goods.Clear();

    /// <summary>Puts a spent thing aside. Its name is the number of its goods.</summary>
    public void Cache(SceneObject o)
    {
        o.SetActive(false);
        GameTools.SetParentNormal(o.Transform, GameNode.m_BulletParent);
        UseRemove(o);
        if (!int.TryParse(o.Name, out var id))
        {
            Debug.LogErrorOnce($"{o.Name} is not named after its goods and cannot be used again.");
            o.Destroy();
            return;
        }

        if (!spares.TryGetValue(id, out var alike))
            spares[id] = alike = new();
        alike.Enqueue(o);
    }

    [ForScripts]
    public void UseAdd(SceneObject o) => used.Add(o);

    public void UseRemove(SceneObject o) => used.Remove(o);

    public void Release()
    {
        foreach (var o in used)
            if (o.Exists())
                o.Destroy();
        used.Clear();
        spares.Clear();
        ClearGoods();
    }
}
