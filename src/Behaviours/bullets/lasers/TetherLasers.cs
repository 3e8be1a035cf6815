/*
 * Stretches beams between a shooter and a second point: the hero, a partner or the place of
 * firing. Length is worked out anew at each read and Aim points bulletAngle straight at the far
 * end in each frame, so the beam keeps up as its ends move. Each OnInit that aims does so before
 * base.OnInit, which may already measure along that angle. The base calls ContinueHitBody on its
 * beat of a tenth of a second; Bullet6007 thins that beat out, and Bullet6324 only notes the touch
 * there and acts in OnUpdate.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Ties its shooter to the hero until he gets away.</summary>
/// <param name="maxDistance">How far away the hero has to be to get free.</param>
public abstract class TetherLaser(float maxDistance) : Laser(length: 0, warnSeconds: 0.5f, startNode: body => body.RightWeapon)
{
    private const int TieBuff = 3004;

    /// <summary>
    /// Measured flat, with heights left out. Without a hero it is 0, which is below MinBeamLength,
    /// so the base hides the line.
    /// </summary>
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
        // Distance counts only after the warning: with a limit of 12, a hero at 12.5 may still
        // come back within that half second. Dizziness ends the tie at once, even while it warns.
        if ((IsBurning && Length > maxDistance) || m_Entity.m_EntityData.IsDizzy())
        {
            overDistance();
            return;
        }

        bulletAngle = Utils.getAngle(hero.position - StartPos);
        UpdateMoveDirection();
        m_Entity.m_AttackCtrl?.RotateUpdate(hero);
        m_Entity.m_AniCtrl?.SendEvent("Skill", force: false, playSound: true);
    }

    /// <summary>
    /// Walls and other bodies do not cut the tie. The null test keeps a wall from matching a
    /// missing hero.
    /// </summary>
    protected override bool IsStoppedBy(int layer, EntityBase? body) => body is not null && body == GameLogic.Self;

    /// <summary>
    /// Does no damage; the buff is sent again on each beat for as long as the beam meets the hero.
    /// </summary>
    protected override void ContinueHitBody(EntityBase body) => GameLogic.SendBuff(m_Entity!.m_HatredTarget, m_Entity, TieBuff);

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        // Leaves the "Skill" animation that Aim keeps asking for; a dead shooter is not sent back
        // to idling.
        if (m_Entity.IsAlive())
            m_Entity.m_AniCtrl?.SendEvent("Idle", force: true, playSound: true);
    }
}

public class Bullet6006() : TetherLaser(maxDistance: 12);

public class Bullet6022() : TetherLaser(maxDistance: 12);

/// <summary>Ties its shooter to the hero, and gives it the health that the hero loses.</summary>
public class Bullet6007() : TetherLaser(maxDistance: 6.5f)
{
    private const float DrainPauseSeconds = 0.5f, HitRatio = 0.2f;
    private const int DrainBuff = 4007;

    private float lastDrainAge;

    protected override void OnInit()
    {
        lastDrainAge = 0;
        base.OnInit();
    }

    protected override void ContinueHitBody(EntityBase body)
    {
        // Lets only some beats through: after a drain at age 0.55, a beat at 1.0 is dropped and
        // one at 1.1 drains again.
        if (age - lastDrainAge <= DrainPauseSeconds)
            return;
        lastDrainAge = age;
        var target = m_Entity!.m_HatredTarget;
        var health = GameLogic.GetEntityBeforehit(m_Entity, HitRatio);
        // The same amount is sent twice with opposite signs, first as the hero's loss and then as
        // the shooter's gain.
        GameLogic.SendHit_Buff(target, m_Entity, -health, EElementType.eNone, DrainBuff);
        GameLogic.SendHit_Buff(m_Entity, target, health, EElementType.eNone, DrainBuff);
    }
}

/// <summary>Ties its shooter to the boss 5110, and burns the hero when he stands between them.</summary>
public class Bullet6292() : Laser(length: 100, startNode: body => body.LeftWeapon)
{
    private const int Boss = 5110;
    private const float MinDistance = 0.5f;

    private EntityBase? partner;

    protected override float Length
    {
        get
        {
            var distance = partner.Exists() ? Vector3.Distance(partner.position, m_Entity!.position) : 0;
            // Partners no more than half a unit apart, or a missing partner, give 0, which hides
            // the beam.
            return distance > MinDistance ? distance : 0;
        }
    }

    protected override float Radius => 0.1f;

    protected override void OnInit()
    {
        // Looked up before Aim and base.OnInit, since both the angle and Length depend on it.
        partner = GameLogic.Release.Entity.GetEntityBase(Boss);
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

    protected override bool IsStoppedBy(int layer, EntityBase? body)
    {
        // The hero does not stop it, so it burns him and still reaches the partner behind him.
        if (body is not null)
            return body == partner;
        if (layer == LayerManager.Bullet2Map)
            return m_Data?.bThroughWall != true;
        return layer == LayerManager.MapOutWall && IsBurning;
    }

    /// <summary>
    /// CanHurt is the base's, so the body here is the hero; the partner is not burned.
    /// </summary>
    protected override void ContinueHitBody(EntityBase body) =>
        GameLogic.SendHit_Buff(body, m_Entity, -Attack, EElementType.eNone, BurnBuff);
}

/// <summary>Heals its shooter from afar. While the hero stands in the beam, it hurts him instead.</summary>
public class Bullet6324() : Laser(length: 100, warnSeconds: WarnSeconds)
{
    private const float WarnSeconds = 3, TickPauseSeconds = 1, HarmRatio = 0.01f, HealRatio = 0.04f;

    private float lastTouchAge, lastTickAge;

    protected override float Length =>
        m_Entity.Exists() ? Vector3.Distance(Transform.Position with { Y = 0 }, m_Entity.position with { Y = 0 }) : 0;

    protected override float Radius => 0.3f;

    /// <summary>
    /// Counted from the end of the warning, so its hits and ticks cease at age 13.
    /// </summary>
    protected override float MaxBurnSeconds => 10;

    protected override void OnInit()
    {
        // So far back that the first tick is due as soon as it burns, and no touch seems recent.
        lastTouchAge = float.MinValue;
        lastTickAge = float.MinValue;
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
        // Longer than the tenth of a second between two beats, so a tick that falls between them
        // still knows that the hero stands in the beam.
        const float TouchMemorySeconds = 0.15f;
        // Has to come first: it raises age and notes a touch through ContinueHitBody. It may also
        // end the beam, hence the test of bInit.
        base.OnUpdate(interpolation);
        var isOver = age - WarnSeconds >= MaxBurnSeconds;
        if (!bInit || !IsBurning || isOver || age - lastTickAge < TickPauseSeconds)
            return;
        lastTickAge = age;
        if (age - lastTouchAge < TouchMemorySeconds && GameLogic.Self is { } hero)
        {
            GameLogic.SendHit_Skill(hero, m_Entity, -(long)(hero.m_EntityData.MaxHP * HarmRatio));
            return;
        }

        var data = m_Entity!.m_EntityData;
        // Heals 4 percent of full health but not beyond it: at 980 of 1000 it gives 20, not 40. At
        // full health it is 0 and nothing is sent.
        var missingHealth = Math.Min((long)(data.MaxHP * HealRatio), data.MaxHP - data.CurrentHP);
        if (missingHealth >= 1)
            GameLogic.SendHit_Skill(m_Entity, m_Entity, missingHealth);
    }

    /// <summary>
    /// The hero cuts the beam off before it gets to the shooter; walls do not.
    /// </summary>
    protected override bool IsStoppedBy(int layer, EntityBase? body) => body is not null && body == GameLogic.Self;

    protected override void ContinueHitBody(EntityBase body) => lastTouchAge = age;
}
