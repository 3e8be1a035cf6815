using Com.Base;
using Game.Services;

namespace Game.Battle;

/// <summary>What lives as long as the game and serves every battle. The launcher puts it on the root object.</summary>
public sealed partial class HoldManager : BaseManager
{
    private readonly List<SceneObject> instances = [];
    private int lastPreloadRow = -1;

    /// <summary>What is played, and how the run goes.</summary>
    public BattleModuleData BattleData { get; } = new();

    public GuideManager Guide { get; } = new();

    /// <summary>What monsters drop.</summary>
    public DropManager Drop => field ??= new();

    /// <summary>Makes everything ready for a new battle.</summary>
    public void BattleDataReset()
    {
        Drop.Reset();
        BattleData.Reset();
        lastPreloadRow = -1;
        PreLoad(0);
    }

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

    protected override void Awake()
    {
        base.Awake();
        GameLogic.SetHold(this);
        LocalModelManager.Instance.Battle = new RunningBattle();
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
