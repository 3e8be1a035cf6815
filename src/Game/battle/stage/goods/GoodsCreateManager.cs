namespace Game.Battle;

/// <summary>The things in the room that others look for, such as lights, and the pool of flying things.</summary>
public sealed class GoodsCreateManager
{
    private readonly Dictionary<int, Queue<SceneObject>> spareGoods = [];
    private readonly List<SceneObject> objectsInUse = [];
    private readonly List<GoodsBase> goods = [];

    public void AddGood(GoodsBase good) => goods.Add(good);

    public void RemoveGood(GoodsBase good) => goods.Remove(good);

    /// <summary>The things in the order in which they came. Loop from the end if things may be removed meanwhile.</summary>
    public List<GoodsBase> GetGoods() => goods;

    public void ClearGoods() => goods.Clear();

    /// <summary>Takes a thing back into the pool. Its name has to be the number of its goods.</summary>
    public void Cache(SceneObject goods)
    {
        goods.SetActive(false);
        GameTools.SetParentNormal(goods.Transform, GameNode.m_BulletParent);
        UseRemove(goods);
        if (!int.TryParse(goods.Name, out var id))
        {
            Debug.LogErrorOnce($"{goods.Name} is not named after its goods and cannot be used again.");
            goods.Destroy();
            return;
        }

        if (!spareGoods.TryGetValue(id, out var sparesOfKind))
            spareGoods[id] = sparesOfKind = new();
        sparesOfKind.Enqueue(goods);
    }

    [ForScripts]
    public void UseAdd(SceneObject goods) => objectsInUse.Add(goods);

    public void UseRemove(SceneObject goods) => objectsInUse.Remove(goods);

    public void Release()
    {
        foreach (var goods in objectsInUse)
            if (goods.Exists())
                goods.Destroy();
        objectsInUse.Clear();
        spareGoods.Clear();
        ClearGoods();
    }
}
