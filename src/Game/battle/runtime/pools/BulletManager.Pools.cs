namespace Game.Battle;

/// <summary>The pools of bullets, one for each weapon.</summary>
public sealed partial class BulletManager
{
    internal const int OtherBullets = 0;
    internal const int HeroBullets = 1;

    private const int MaxIdle = 99;
    private const float SecondsBetweenUpdates = 1.3f;
    private const float SecondsBetweenChecks = 3;

    /// <summary>
    /// Seconds without a shot after which only <see cref="usualKeptCount"/> bullets are kept, and after which these are removed one by
    /// one.
    /// </summary>
    private const float LongUnusedSeconds = 180, VeryLongUnusedSeconds = 540;

    private readonly IdleObjects<int> idleBullets = new();
    private readonly Dictionary<int, BulletTemplate> templates = [];
    private readonly Dictionary<int, float> lastUseTimes = [];

    /// <summary>How many bullets of a weapon are kept, where that is not the usual number.</summary>
    private readonly Dictionary<int, int> keptCounts = new() { [5092] = 20 };

    private readonly Transform parent;
    private readonly int usualKeptCount;
    private float lastCheckTime;
    private Sequence? cleanupTimer;

    /// <param name="type"><see cref="HeroBullets"/> or <see cref="OtherBullets"/>.</param>
    public BulletManager(int type)
    {
        mType = type;
        var isHero = type == HeroBullets;
        usualKeptCount = isHero ? 15 : 5;
        parent = isHero ? GameNode.m_PlayerBullet : GameNode.m_BulletParent;
        cleanupTimer = Tweens.Every(SecondsBetweenUpdates, OnUpdate);
    }

    /// <summary>Hands out a bullet to the callback, then switches it on.</summary>
    public void Get(int bulletID, Action<SceneObject>? callback)
    {
        var bullet = Take(bulletID);
        callback?.Invoke(bullet);
        bullet.SetActive(true);
    }

    /// <summary>Hands out a bullet that may still be switched off. The caller places it and switches it on.</summary>
    public SceneObject Take(int bulletID)
    {
        SetLastUseTime(bulletID);
        var template = GetTemplate(bulletID);
        if (!idleBullets.TryTake(bulletID, out var bullet))
            bullet = GetClone(bulletID);
        if (bullet.GetComponent<PauseObject>() is not { } widget)
            return bullet;
        widget.PoolSlot = (this, bulletID);
        widget.SetArgs(template.Args);
        widget.InitAwake();
        return bullet;
    }

    /// <summary>Makes a new bullet without asking the pool.</summary>
    public SceneObject GetClone(int key) => GetTemplate(key).Make();

    /// <summary>Takes a bullet back, into the pool from which it came.</summary>
    public void Cache(int bulletID, SceneObject? bullet)
    {
        if (!bullet.Exists())
            return;
        var (pool, key) = bullet.GetComponent<PauseObject>()?.PoolSlot ?? (this, bulletID);
        pool.idleBullets.Put(key, bullet, pool.parent, MaxIdle);
    }

    public void CacheAll()
    {
    }

    public float GetLastUseTime(int key) => lastUseTimes.GetValueOrDefault(key);

    public void SetLastUseTime(int key) => lastUseTimes[key] = BattleTime.Now;

    public void RemoveMoreBullets(Queue<SceneObject> queue, int keptCount) => idleBullets.Shrink(queue, keptCount);

    /// <summary>Removes bullets that were not fired for minutes.</summary>
    public void OnUpdate()
    {
        if (BattleTime.Now - lastCheckTime <= SecondsBetweenChecks)
            return;
        lastCheckTime = BattleTime.Now;
        foreach (var (key, queue) in idleBullets.Queues)
        {
            var keptCount = keptCounts.GetValueOrDefault(key, usualKeptCount);
            var unusedSeconds = BattleTime.Now - GetLastUseTime(key);
            if (unusedSeconds > VeryLongUnusedSeconds)
                keptCount = Math.Max(0, keptCount - (int)((unusedSeconds - VeryLongUnusedSeconds) / LongUnusedSeconds));
            if (unusedSeconds > LongUnusedSeconds)
                RemoveMoreBullets(queue, keptCount);
        }
    }

    public void KillSequence()
    {
        cleanupTimer?.Kill();
        cleanupTimer = null;
    }

    public void Release()
    {
        KillSequence();
        CacheAll();
        idleBullets.Clear();
        templates.Clear();
        GameTools.DestroyChildren(parent);
    }

    private BulletTemplate GetTemplate(int key)
    {
        if (templates.TryGetValue(key, out var known))
            return known;
        Debug.LogFormat("CreateBullet:{0}", key);
        return templates[key] = new(key);
    }
}
