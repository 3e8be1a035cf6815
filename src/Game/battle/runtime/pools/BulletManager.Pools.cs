namespace Game.Battle;

/// <summary>Bullets that wait for their next shot, by the weapon that fires them.</summary>
public sealed partial class BulletManager
{
    private const int MostIdle = 99;
    private const float CheckEvery = 1.3f, CheckPause = 3;

    /// <summary>Seconds without a shot after which few are kept, and after which these go too, one in each further span.</summary>
    private const float LongUnused = 180, VeryLongUnused = 540;

    private readonly IdleObjects<int> idleBullets = new();
    private readonly Dictionary<int, BulletTemplate> templates = [];
    private readonly Dictionary<int, float> lastUses = [];
    private readonly Dictionary<int, int> bulletCounts = new() { [5092] = 20 };
    private readonly Transform parent;
    private readonly int keptCount;
    private float lastCheck;
    private Sequence? cleaning;

    /// <param name="type">1 for the hero's bullets, 0 for all others.</param>
    public BulletManager(int type)
    {
        mType = type;
        keptCount = type == 1 ? 15 : 5;
        parent = type == 1 ? GameNode.m_PlayerBullet : GameNode.m_BulletParent;
        cleaning = Tweens.Every(CheckEvery, OnUpdate);
    }

    /// <summary>Hands out a bullet, which its user places and sends off.</summary>
    public void Get(int bulletID, Action<SceneObject>? callback)
    {
        var bullet = Take(bulletID);
        callback?.Invoke(bullet);
        bullet.SetActive(true);
    }

    /// <summary>As <see cref="Get"/>, for those who switch it on themselves once it is placed: a bullet that waited is still off.</summary>
    public SceneObject Take(int bulletID)
    {
        SetLastUseTime(bulletID);
        var template = Template(bulletID);
        if (!idleBullets.TryTake(bulletID, out var bullet))
            bullet = GetClone(bulletID);
        if (bullet.GetComponent<PauseObject>() is not { } widget)
            return bullet;
        widget.Home = (this, bulletID);
        widget.SetArgs(template.Args);
        widget.InitAwake();
        return bullet;
    }

    /// <summary>Makes a new bullet without asking the pool.</summary>
    public SceneObject GetClone(int key) => Template(key).Make();

    /// <summary>Takes a bullet back, always to where it came from.</summary>
    public void Cache(int bulletID, SceneObject? bullet)
    {
        if (!bullet.Exists())
            return;
        var (pool, key) = bullet.GetComponent<PauseObject>()?.Home ?? (this, bulletID);
        pool.idleBullets.Put(key, bullet, pool.parent, MostIdle);
    }

    public void CacheAll()
    {
    }

    public float GetLastUseTime(int key) => lastUses.GetValueOrDefault(key);

    public void SetLastUseTime(int key) => lastUses[key] = BattleTime.Now;

    public void RemoveMoreBullets(Queue<SceneObject> queue, int count) => IdleObjects<int>.Shrink(queue, count);

    /// <summary>Lets go of bullets that nobody has fired for minutes.</summary>
    public void OnUpdate()
    {
        if (BattleTime.Now - lastCheck <= CheckPause)
            return;
        lastCheck = BattleTime.Now;
        foreach (var (key, queue) in idleBullets.Queues)
        {
            var hold = bulletCounts.GetValueOrDefault(key, keptCount);
            var unused = BattleTime.Now - GetLastUseTime(key);
            if (unused > VeryLongUnused)
                hold = Math.Max(0, hold - (int)((unused - VeryLongUnused) / LongUnused));
            if (unused > LongUnused)
                RemoveMoreBullets(queue, hold);
        }
    }

    public void KillSequence()
    {
        cleaning?.Kill();
        cleaning = null;
    }

    public void Release()
    {
        KillSequence();
        CacheAll();
        idleBullets.Clear();
        templates.Clear();
        GameTools.DestroyChildren(parent);
    }

    private BulletTemplate Template(int key)
    {
        if (!templates.TryGetValue(key, out var template))
            templates[key] = template = new(key);
        return template;
    }
}
