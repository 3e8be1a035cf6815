using Com.Base;
using Com.Main;
using Com.Manager;

namespace Game.Battle;

/// <summary>
/// The managers of one battle. Each is made when it is first asked for, and <see cref="Release"/> ends them all,
/// so the next battle begins with new ones. The launcher adds this component to the root object.
/// </summary>
public sealed partial class ReleaseManager : BaseManager
{
    private BattleManagers managers = new();

    public GameManager Game => AppFacade.getInstance().GameMgr!;

    /// <summary>All fighters of the battle.</summary>
    public EntityManager Entity => managers.Entity;

    /// <summary>The enemies' bullets.</summary>
    public BulletManager Bullet => managers.Bullet;

    public BulletManager PlayerBullet => managers.PlayerBullet;

    public EffectManager Effect => managers.Effect;

    public MapEffectManager MapEffect => managers.MapEffect;

    public EntityCacheManager EntityCache => managers.EntityCache;

    /// <summary>The pool of things on the floor. It is emptied after each battle, and used again in the next.</summary>
    public GoodsCacheManager GoodsCache { get; } = new();

    public GameFormManager Form => managers.Form;

    public MapCreator MapCreatorCtrl => managers.MapCreatorCtrl;

    public FindPath Path => managers.Path;

    public GoodsCreateManager GoodsCreate => managers.GoodsCreate;

    public ReleaseModeManager Mode => managers.Mode;

    /// <summary>The hero; null when there is none. Asking for it makes no manager.</summary>
    public EntityHero? Self => managers.HasEntity ? managers.Entity.Self : null;

    protected override void Awake()
    {
        base.Awake();
        GameLogic.SetRelease(this);
    }
}
