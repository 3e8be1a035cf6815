// SOON: types that are being written. Whoever lands one takes it out of here.
using System.Numerics;
using Engine;

namespace Game.Battle;

public class BulletBase : PauseObject
{
    public EntityBase? m_Entity;
    public Weapon_weapon? m_Data;
    public BulletTransmit mBulletTransmit = null!;

    public void Init(EntityBase? entity, int weapon, int bullet)
    {
    }

    public void SetBulletAttribute(BulletTransmit transmit)
    {
    }

    public void SetTarget(EntityBase? target, int size = 1)
    {
    }

    public float GetBuffArgs() => 0;

    public bool IsSpecialBullet(HitBulletStruct? data = null) => false;

    public bool GetLight45() => false;

    public bool GetInit() => true;

    public void ClearDeadEffect()
    {
    }

    public virtual void DeInit()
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
    public bool bRebound;

    public BulletTransmit(EntityBase? entity, int weapon, bool clear)
    {
    }

    public void SetAttack(long attack)
    {
    }
}

public class SkillAloneBase;

public class SkillAloneAttrGoodBase : Component
{
    protected EntityBase? m_Entity;
    protected int mSkillLevel = 1, mSkillType, mWeaponID;

    protected T GetArgs<T>(int index, T otherwise) => otherwise;

    public void Init(EntityBase entity, int skill_lv, int skill_type, params object[] args)
    {
    }

    public void SetDefaultWeapon()
    {
    }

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

public sealed class AIHero : AIBase;

public sealed class AIHeroAttackControl : AttackControl;

[Family]
public partial class SuperSkillBase
{
    public void Init(EntityHero hero)
    {
    }

    public void DeInit()
    {
    }

    public bool CanUseSkill() => false;

    public void UseSkill()
    {
    }
}

public class BulletRedLineCtrl : Component
{
    public void SetLine(bool last, float length)
    {
    }
}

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

public class BuffCtrl : EntityCtrlBase
{
    public override void ExcuteCommend<T>(EBattleAction id, in T action)
    {
    }

    public void RemoveByAttribute(string attribute)
    {
    }

    public void OnBodyChange()
    {
    }

    public bool HaveBuff(int id) => false;

    public int GetBuffCount(int id) => 0;

    public void ExcuteBuffAllDamage(int id, bool is_remove)
    {
    }

    public void RemoveDizzy()
    {
    }
}

[Family]
public partial class WeaponBase
{
    public Weapon_weapon? m_Data;
    public Action? Event_EntityAttack_AttackEnd;
    public Action? OnAttackStartStartAction, OnAttackStartEndAction, OnAttackEndStartAction, OnAttackEndEndAction, OnAttackInterruptAction;

    public void SetOrder(int order)
    {
    }

    public static Transform? GetWeaponNode(BodyMask? body, int weaponnode) => null;

    public static Transform? GetWingNode(BodyMask? body) => null;

    public void Init(EntityBase entity, int weaponid) => m_Data = LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponid);

    public void UnInstall()
    {
    }

    public void SetTarget(EntityBase? entity)
    {
    }

    public virtual void AttackJoyTouchDown()
    {
    }

    public virtual void AttackJoyTouchUp()
    {
    }

    public void Attack(int src, object[] args)
    {
    }

    public void SetFlying(bool fly)
    {
    }
}

public class SkillBase
{
    public int mSkillLevel = 1, mSkillType;
    public Skill_skill m_Data = null!;

    public void Install(EntityBase entity, Skill_skill data, int skill_lv, object[] args) => (m_Data, mSkillLevel, mSkillType) = (data, skill_lv, data.SkillType);

    public void UpdateSkillLevel(int level) => mSkillLevel = level;

    public void Uninstall()
    {
    }

    public T? TryGetEffect<T>() where T : class => null;
}
