using System.Numerics;

namespace Game.Battle;

// Monsters that differ from others by more than their row, their AI and their weapon. The name of a class ends with the character's id.

public class EntitySoldier3002() : ChangedMonster(effect: 3100020);

public class EntitySoldier3005() : ChangedMonster(weapon: ChangedMonster.OwnWeapon);

public class EntitySoldier3082 : EntitySoldier3005;

public class EntitySoldier3016 : EntityMonsterBase;

public class EntitySoldier3019() : ChangedMonster(effect: 3100021, canDivide: true);

public class EntitySoldier3020() : ChangedMonster(canDivide: true);

public class EntitySoldier3032() : ChangedMonster(weapon: ChangedMonster.OwnWeapon);

public class EntitySoldier3037 : EntityMonsterBase;

public class EntitySoldier3054() : ChangedMonster(weapon: 1043);

public class EntitySoldier3072 : EntityMonsterBase;

public class EntitySoldier3089 : EntityMonsterBase;

public class EntitySoldier3266() : ChangedMonster(effect: 3100021, canDivide: true);

/// <summary>A monster that begins with an extra weapon or effect, or that splits when it dies.</summary>
public abstract class ChangedMonster([IdOf("Weapon_weapon")] int weapon = 0, [IdOf("Fx_fx")] int effect = 0, bool canDivide = false)
    : EntityMonsterBase
{
    /// <summary>The weapon that the character's row names.</summary>
    public const int OwnWeapon = -1;

    public override void StartInit()
    {
        base.StartInit();
        if (weapon != 0)
            InitWeapon(weapon == OwnWeapon ? m_Data!.WeaponID : weapon);
        if (canDivide)
            InitDivideID();
        if (effect != 0)
            PlayEffect(effect);
    }
}

public class EntitySoldier3041 : EntityMonsterBase
{
    public override void OnInit()
    {
        base.OnInit();
        m_AttackCtrl!.SetRotate(0);
    }
}

/// <summary>A strengthened monster with an extra weapon.</summary>
public class EntitySoldier3113 : EntityMonsterStrenghBase
{
    public override void StartInit()
    {
        base.StartInit();
        InitWeapon(m_Data!.WeaponID);
    }
}

/// <summary>Holds a shield in front while it walks.</summary>
public class EntitySoldier3039 : EntityMonsterBase
{
    private const int ShieldEffect = 1300001;

    public override HittedData OnHittedData(HittedData data, bool bulletThrough, float bulletAngle)
    {
        if (bulletThrough || KnockBack.IsFromBehind(eulerAngles.Y, bulletAngle)
            || m_MoveCtrl?.GetMoving() != true || m_Body?.SpecialHitMask is not { } shield)
            return data;
        PlayEffect(ShieldEffect, shield.Position);
        data.type = EHittedType.eDefence;
        data.hitratio = KnockBack.ShieldedHitRatio;
        data.backtatio = 0.7f;
        return data;
    }
}

/// <summary>Sets fighters on fire that it touches.</summary>
public class EntitySoldier3079() : ChangedMonster(effect: 3100022)
{
    private const int BurnBuff = 2004;

    public override void StartInit()
    {
        base.StartInit();
        m_Body?.AddElement(EElementType.eFire);
    }

    public override void OnHitEntity(EntityBase e) => GameLogic.SendBuff(e, this, BurnBuff);
}

/// <summary>Answers each hit with two shots, one to either side.</summary>
public class EntitySoldier3086 : EntityMonsterBase
{
    public override bool SetHitted(HittedData data, bool force)
    {
        if (!base.SetHitted(data, force))
            return false;
        if (IsChargeBody() || m_Body?.EffectMask is not { } from)
            return true;
        Shoot(from.Position, GameLogic.Random(0f, 180f));
        Shoot(from.Position, GameLogic.Random(180f, 360f));
        return true;
    }

    private void Shoot(Vector3 from, float angle) =>
        GameLogic.Release.Bullet.CreateBullet(this, m_Data!.WeaponID, from, angle);
}
