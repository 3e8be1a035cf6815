namespace Game.Battle;

/// <summary>
/// Fills the battle's pools room by room, so that nothing has to be made in the middle of a fight. Pictures are always there.
/// </summary>
public sealed partial class HoldManager
{
    private readonly List<SceneObject> instances = [];
    private int lastPreloadRow = -1;

    /// <summary>Fills the pools by a row of Preload_load. In one battle the numbers of the rows must rise.</summary>
    public void PreLoad(int id)
    {
        if (lastPreloadRow >= id || LocalModelManager.Instance.Preload_load.GetBeanById(id) is not { } row)
            return;
        lastPreloadRow = id;
        foreach (var (bullet, count) in ReadCounts(row.PlayerBulletsPath))
            FillPool(GameLogic.Release.PlayerBullet, bullet, count);
        foreach (var (bullet, count) in ReadCounts(row.BulletsPath))
            FillPool(GameLogic.Release.Bullet, bullet, count);
        foreach (var (foodId, count) in ReadCounts(row.GoodsPath))
        {
            for (var i = 0; i < count; i++)
                GameLogic.EffectGet($"Game/Food/{foodId}", instances.Add);
            instances.ForEach(GameLogic.EffectCache);
            instances.Clear();
        }
    }

    /// <summary>
    /// Fills a pool with new bullets. All are taken out before the first goes back, because otherwise the same one would come
    /// each time.
    /// </summary>
    private void FillPool(BulletManager pool, int bullet, int count)
    {
        for (var i = 0; i < count; i++)
            pool.Get(bullet, instances.Add);
        foreach (var instance in instances)
            pool.Cache(bullet, instance);
        instances.Clear();
    }

    /// <summary>Reads entries such as "1001,5": a number and how many are needed.</summary>
    private static IEnumerable<(int Id, int Count)> ReadCounts(string[]? texts) =>
        from text in texts ?? []
        let parts = text.Split(',')
        where parts.Length == 2
        select (int.Parse(parts[0]), int.Parse(parts[1]));
}
