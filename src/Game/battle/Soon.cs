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

    public void AddCantHit(EntityBase entity)
    {
    }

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

    public void AddAttackRatio(float value)
    {
    }

    public void SetAttack(long attack)
    {
    }
}

public sealed class AIHero : AIBase;

public sealed class AIHeroAttackControl : AttackControl;

public class BulletRedLineCtrl : Component
{
    public void SetLine(bool last, float length)
    {
    }
}

public sealed class HeroDropCtrl
{
    public void Init()
    {
    }

    public void StartDrop()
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

