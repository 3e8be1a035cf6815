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
