using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Ties its shooter to the hero until he gets away.</summary>
/// <param name="maxdis">How far he has to go for that.</param>
public abstract class TetherLaser(float maxdis) : Laser(0, warn: 0.5f, from: body => body.RightWeapon)
{
    private const int Tied = 3004;

    protected override float Length =>
        GameLogic.Self is { } hero ? Vector3.Distance(StartPos with { Y = 0 }, hero.position with { Y = 0 }) : 0;

    protected override void OnInit()
    {
        Aim();
        base.OnInit();
    }

    protected override void Aim()
    {
        if (GameLogic.Self is not { } hero || !m_Entity.Exists())
            return;
        if ((IsLive && Length > maxdis) || m_Entity.m_EntityData.IsDizzy())
        {
            overDistance();
            return;
        }

        bulletAngle = Utils.getAngle(hero.position - StartPos);
        UpdateMoveDirection();
        m_Entity.m_AttackCtrl?.RotateUpdate(hero);
        m_Entity.m_AniCtrl?.SendEvent("Skill", false, true);
    }

    protected override bool Cuts(int layer, EntityBase? body) => body is not null && body == GameLogic.Self;

    protected override void ContinueHitBody(EntityBase body) => GameLogic.SendBuff(m_Entity!.m_HatredTarget, m_Entity, Tied, 1, 0);

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        if (m_Entity.Exists() && !m_Entity.GetIsDead())
            m_Entity.m_AniCtrl?.SendEvent("Idle", true, true);
    }
}

public class Bullet6006() : TetherLaser(12);

public class Bullet6022() : TetherLaser(12);

/// <summary>Draws life from the hero.</summary>
public class Bullet6007() : TetherLaser(6.5f)
{
    private const float Pause = 0.5f, Share = 0.2f;
    private const int Drain = 4007;

    private float drained;

    protected override void OnInit()
    {
        drained = 0;
        base.OnInit();
    }

    protected override void ContinueHitBody(EntityBase body)
    {
        if (lived - drained <= Pause)
            return;
        drained = lived;
        var target = m_Entity!.m_HatredTarget;
        var life = GameLogic.GetEntityBeforehit(m_Entity, Share);
        GameLogic.SendHit_Buff(target, m_Entity, -life, EElementType.eNone, Drain, 0);
        GameLogic.SendHit_Buff(m_Entity, target, life, EElementType.eNone, Drain, 0);
    }
}

/// <summary>Ties its shooter to the boss 5110, and burns the hero who stands between.</summary>
public class Bullet6292() : Laser(100, from: body => body.LeftWeapon)
{
    private const int Partner = 5110;
    private const float Nearest = 0.5f;

    private EntityBase? partner;

    protected override float Length
    {
        get
        {
            var distance = partner.Exists() ? Vector3.Distance(partner.position, m_Entity!.position) : 0;
            return distance > Nearest ? distance : 0;
        }
    }

    protected override float Radius => 0.1f;

    protected override void OnInit()
    {
        partner = GameLogic.Release.Entity.GetEntityBase(Partner);
        Aim();
        base.OnInit();
    }

    protected override void Aim()
    {
        if (!partner.Exists() || !m_Entity.Exists())
            return;
        bulletAngle = Utils.getAngle(partner.position - StartPos);
        UpdateMoveDirection();
    }

    protected override bool Cuts(int layer, EntityBase? body)
    {
        if (body is not null)
            return body == partner;
        return layer == LayerManager.Bullet2Map ? m_Data?.bThroughWall != true : layer == LayerManager.MapOutWall && IsLive;
    }

    protected override void ContinueHitBody(EntityBase body) =>
        GameLogic.SendHit_Buff(body, m_Entity, -Attack, EElementType.eNone, Burn, 0);
}

/// <summary>Heals its shooter from afar; a hero who steps into it shields the others, and is hurt instead.</summary>
public class Bullet6324() : Laser(100, warn: 3)
{
    private const float Tick = 1, Harm = 0.01f, Heal = 0.04f;

    private float touched, ticked;

    protected override float Length =>
        m_Entity.Exists() ? Vector3.Distance(Transform.Position with { Y = 0 }, m_Entity.position with { Y = 0 }) : 0;

    protected override float Radius => 0.3f;

    protected override float Burns => 10;

    protected override void OnInit()
    {
        touched = float.MinValue;
        ticked = float.MinValue;
        Aim();
        base.OnInit();
    }

    protected override void Aim()
    {
        if (!m_Entity.Exists())
            return;
        bulletAngle = Utils.getAngle(m_Entity.position - Transform.Position);
        UpdateMoveDirection();
    }

    protected override void OnUpdate(float interpolation)
    {
        const float JustNow = 0.15f;
        base.OnUpdate(interpolation);
        if (!bInit || !IsLive || lived - ticked < Tick || lived - 3 >= Burns)
            return;
        ticked = lived;
        if (lived - touched < JustNow && GameLogic.Self is { } hero)
        {
            GameLogic.SendHit_Skill(hero, m_Entity, -(long)(hero.m_EntityData.MaxHP * Harm), 0);
            return;
        }

        var data = m_Entity!.m_EntityData;
        var life = Math.Min((long)(data.MaxHP * Heal), data.MaxHP - data.CurrentHP);
        if (life >= 1)
            GameLogic.SendHit_Skill(m_Entity, m_Entity, life, 0);
    }

    protected override bool Cuts(int layer, EntityBase? body) => body is not null && body == GameLogic.Self;

    protected override void ContinueHitBody(EntityBase body) => touched = lived;
}
