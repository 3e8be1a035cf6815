using Com.Base;
using Com.Main;
using Com.Manager;

namespace Game.Battle;

/// <summary>
/// What belongs to one battle. Each manager is made when it is first asked for, and <see cref="Release"/> lets go of them all,
/// so the next battle begins with new ones. The launcher puts the hub on the root object.
/// </summary>
public sealed partial class ReleaseManager : BaseManager
{
    private BattleManagers now = new();

    public GameManager Game => AppFacade.getInstance().GameMgr!;

    /// <summary>Everybody and everything that is in the battle.</summary>
    public EntityManager Entity => now.Entity;

    /// <summary>The enemies' bullets.</summary>
    public BulletManager Bullet => now.Bullet;

    public BulletManager PlayerBullet => now.PlayerBullet;

    public EffectManager Effect => now.Effect;

    public MapEffectManager MapEffect => now.MapEffect;

    public EntityCacheManager EntityCache => now.EntityCache;

    /// <summary>Empty after a battle, but the next one goes on with it.</summary>
    public GoodsCacheManager GoodsCache { get; } = new();

    public GameFormManager Form => now.Form;

    public MapCreator MapCreatorCtrl => now.MapCreatorCtrl;

    public FindPath Path => now.Path;

    public GoodsCreateManager GoodsCreate => now.GoodsCreate;

    public ReleaseModeManager Mode => now.Mode;

    /// <summary>The hero, without making anything.</summary>
    public EntityHero? Self => now.HasEntity ? now.Entity.Self : null;

    protected override void Awake()
    {
        base.Awake();
        GameLogic.SetRelease(this);
    }
}
