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
    public void Cache(SceneObject thing)
    {
        thing.SetActive(false);
        GameTools.SetParentNormal(thing.Transform, GameNode.m_BulletParent);
        UseRemove(thing);
        if (!int.TryParse(thing.Name, out var id))
        {
            Debug.LogErrorOnce($"{thing.Name} is not named after its goods and cannot be used again.");
            thing.Destroy();
            return;
        }

        if (!spareGoods.TryGetValue(id, out var sparesOfKind))
            spareGoods[id] = sparesOfKind = new();
        sparesOfKind.Enqueue(thing);
    }

    [ForScripts]
    public void UseAdd(SceneObject thing) => objectsInUse.Add(thing);

    public void UseRemove(SceneObject thing) => objectsInUse.Remove(thing);

    public void Release()
    {
        foreach (var thing in objectsInUse)
            if (thing.Exists())
                thing.Destroy();
        objectsInUse.Clear();
        spareGoods.Clear();
        ClearGoods();
    }
}
