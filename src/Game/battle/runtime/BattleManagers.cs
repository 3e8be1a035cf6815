/*
 * Keeps one manager of each kind for a battle and makes it when its property is first read.
 * Reading a property can therefore create something, so ask the Has properties first where a
 * missing manager should stay missing.
 */
namespace Game.Battle;

/// <summary>The managers of one battle, each made on its first use.</summary>
internal sealed class BattleManagers
{
    private EntityManager? entity;
    private MapCreator? map;
    private FindPath? path;

    /// <summary>
    /// The entity manager is a component on a scene object, so this asks Exists, where map and path
    /// need only a null check.
    /// </summary>
    public bool HasEntity => entity.Exists();

    public bool HasMap => map is not null;

    public bool HasPath => path is not null;

    public EntityManager Entity => entity ?? MakeEntity();

    public BulletManager Bullet => field ??= new(BulletManager.OtherBullets);

    public BulletManager PlayerBullet => field ??= new(BulletManager.HeroBullets);

    public EffectManager Effect => field ??= new();

    public MapEffectManager MapEffect => field ??= new();

    public EntityCacheManager EntityCache => field ??= new();

    public GameFormManager Form => field ??= new();

    public MapCreator MapCreatorCtrl => map ??= new();

    public FindPath Path => path ??= new();

    public GoodsCreateManager GoodsCreate => field ??= new();

    public ReleaseModeManager Mode => field ??= new();

    private EntityManager MakeEntity()
    {
        entity = new SceneObject(nameof(EntityManager)).AddComponent<EntityManager>();
        // The field is already set here, so anything in Init that reads Entity gets this manager
        // and doesn't make a second.
        entity.Init();
        return entity;
    }
}
