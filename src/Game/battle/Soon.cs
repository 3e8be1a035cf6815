// SOON: types that are being written. Whoever lands one takes it out of here.
using System.Numerics;
using Engine;

namespace Game.Battle;

public class HpSlider : Component
{
    public void AddUIBuffEffect(string attribute)
    {
    }

    public void RemoveUIBuffEffect(string attribute)
    {
    }
}

public class WeaponBase
{
    public Weapon_weapon? m_Data;
}

public class BulletBase : PauseObject
{
    public EntityBase? m_Entity;
    public BulletTransmit mBulletTransmit = null!;

    public void Init(EntityBase? entity, int weapon, int bullet)
    {
    }

    public void SetBulletAttribute(BulletTransmit transmit)
    {
    }

    public void SetTarget(EntityBase? target)
    {
    }
}

public class BulletSlopeBase : BulletBase
{
    public void SetEndPos(Vector3 pos)
    {
    }
}

public class BulletBombDodge : BulletSlopeBase;

public sealed class BulletTransmit
{
    public int skill_id, skill_type;

    public BulletTransmit(EntityBase? entity, int weapon, bool clear)
    {
    }

    public void SetAttack(long attack)
    {
    }
}

public class SkillBase;

public class SkillAloneBase;

public class SkillAloneAttrGoodBase : Component
{
    public static void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
    }

    public static void InitData()
    {
    }

    public static void DeInitData()
    {
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnArgs()
    {
    }

    protected virtual void TriggerEnter(EntityBase entity)
    {
    }

    protected virtual void TriggerExit(EntityBase entity)
    {
    }

    protected virtual void OnAutoDestroy()
    {
    }
}

public class AIBase;

public class ActionBasic;

public class Entity3097BaseCtrl : Component;

public sealed class HeroDropCtrl
{
    public void Init()
    {
    }

    public void StartDrop()
    {
    }
}

public sealed partial class ReleaseManager
{
    public Com.Manager.GameManager Game => Com.Main.AppFacade.getInstance().GameMgr!;
    public EntityManager Entity => field.Exists() ? field : field = new SceneObject(nameof(EntityManager)).AddComponent<EntityManager>();
    public BulletManager Bullet => field ??= new(0);
    public BulletManager PlayerBullet => field ??= new(1);
    public EffectManager Effect => field ??= new();
    public MapEffectManager MapEffect => field ??= new();
    public EntityCacheManager EntityCache => field ??= new();
    public GoodsCacheManager GoodsCache => field ??= new();
    public GameFormManager Form => field ??= new();
    public MapCreator MapCreatorCtrl => field ??= new();
    public GoodsCreateManager GoodsCreate => field ??= new();
    public ReleaseModeManager Mode => field ??= new();
}

public sealed partial class HoldManager
{
    public DropManager Drop { get; } = new();
    public HoldPoolManager Pool { get; } = new();
}

public sealed class HoldPoolManager
{
    public SceneObject? Get(string path, bool stereo, Action<SceneObject>? callback) => null;

    public void Cache(SceneObject? o)
    {
    }
}

public static partial class GameLogic
{
    public static EntityHero? Self => Release.Entity.Self;

    public static SelfAttributeData SelfAttribute => Singletons.Get<SelfAttributeData>();

    public static void SetInGame(bool gaming) => State.mInGame = gaming;

    public static void SetGameState(EGameState state) => State.GameState = state;
}
