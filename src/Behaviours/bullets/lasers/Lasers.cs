/*
 * Supplies the concrete beams built on Laser; several differ only in the numbers they hand to its
 * constructor. Each frame Laser.OnUpdate raises age, turns the beam, calls Aim and then measures
 * the beam, asking CanHurt, ContinueHitBody and IsStoppedBy about what lies in its way; the
 * overrides here change single steps of that path. Beams that turn by their own rule leave the
 * base degreesPerFrame at 0 and change the angle in Aim. State that StartPos or Radius reads has
 * to be set before base.OnInit, since that may already measure the beam.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Only a line: it hurts nobody, and no body stops it.</summary>
public class Bullet1024() : Laser(length: 100)
{
    /// <summary>
    /// Without a body the base rule holds, so walls still end the line once the warning is over.
    /// </summary>
    protected override bool IsStoppedBy(int layer, EntityBase? body) => body is null && base.IsStoppedBy(layer, body);

    protected override bool CanHurt(EntityBase body) => false;
}

public class Bullet1048 : Bullet1024;

public class Bullet1025() : Laser(length: 12, degreesPerFrame: 0.3f, followsHero: true, startNode: body => body.LeftWeapon);

public class Bullet1026() : Laser(length: 20, degreesPerFrame: 0.46f, startNode: body => body.LeftWeapon);

/// <summary>
/// At 0.5 degrees for a sixtieth of a second it has already turned 15 degrees when the half second
/// of warning ends.
/// </summary>
public class Bullet1027() : Laser(length: 10, degreesPerFrame: 0.5f, warnSeconds: 0.5f, turnsWhileWarning: true);

/// <summary>Also gives its target the buff of its weapon.</summary>
public class Bullet1257() : Laser(length: 10, degreesPerFrame: 0.5f, warnSeconds: 0.5f, turnsWhileWarning: true)
{
    protected override void ContinueHitBody(EntityBase body)
    {
        // An invincible target gets neither the hit nor the buff.
        if (m_Entity!.m_HatredTarget is not { } target || target.m_EntityData.GetInvincible())
            return;
        GameLogic.SendHit_Buff(target, m_Entity, -Attack, EElementType.eNone, buffID: 0);
        var debuff = m_Data?.DebuffID ?? 0;
        if (debuff > 0)
            GameLogic.SendBuff(target, m_Entity, debuff);
    }
}

public class Bullet5036() : Laser(length: 10, degreesPerFrame: 0.3f, followsHero: true, startNode: body => body.LeftWeapon);

public class Bullet5134() : Laser(length: 20, startNode: body => body.LeftBullet);

/// <summary>Passes through bodies and shields.</summary>
public class Bullet6291() : Laser(length: 50, degreesPerFrame: -0.2f, startNode: body => body.LeftBullet)
{
    protected override bool IsStoppedBy(int layer, EntityBase? body)
    {
        // A shield lets only the burning beam through; the warning line goes on to the test below.
        if (body is not null || (layer == LayerManager.BulletResist && IsBurning))
            return false;
        // The outer wall ends even the warning line, which the base rule would let pass.
        return layer == LayerManager.MapOutWall || m_Data?.bThroughWall != true;
    }
}

/// <summary>A wide beam that nothing stops. Its weapon sets in which direction it turns, and may set how wide it is.</summary>
public class Bullet6295() : Laser(length: 30, warnSeconds: 2, startNode: body => body.LeftWeapon)
{
    private const float DegreesPerFrame = 0.6f;

    private float width;

    /// <summary>
    /// Width 4 gives radius 1, so it hurts 2 units across and is drawn 2 / 0.8 = 2.5 times as wide
    /// as usual.
    /// </summary>
    protected override float Radius => width / 4;

    public override void OnArgs() => width = (mBulletTransmit?.GetArgs<float>(1) ?? 0).Or(1);

    protected override void OnInit()
    {
        // Comes first because base.OnInit may measure the beam with Radius, which would otherwise
        // still use an earlier width.
        width = 1;
        base.OnInit();
    }

    protected override void Aim()
    {
        if (!IsBurning)
            return;
        var turnsBack = mBulletTransmit?.GetArgs<int>(0) == 1;
        // The base turns nothing here, as its degreesPerFrame is 0; this makes 36 degrees a second
        // either way.
        bulletAngle += (turnsBack ? -DegreesPerFrame : DegreesPerFrame) * PassedFrames;
        UpdateMoveDirection();
    }

    /// <summary>
    /// With no stop the reach stays at the full Length, and End is not set.
    /// </summary>
    protected override bool IsStoppedBy(int layer, EntityBase? body) => false;
}

/// <summary>Turns its shooter along with it. A light on the shooter warns.</summary>
public class Bullet6315() : Laser(length: 30, degreesPerFrame: 0.8f, warnSeconds: 2, followsHero: true)
{
    private const int ChargeEffect = 3500157;

    private SceneObject? shownCharge;

    protected override Vector3 StartPos =>
        (m_Entity?.Child?.FindDeep("fire0")?.Transform ?? m_Entity?.m_Body?.LeftWeapon) is { } muzzle
            ? OutsideWalls(muzzle.Position)
            : Transform.Position;

    protected override void OnInit()
    {
        base.OnInit();
        m_Entity?.PlayEffect(ChargeEffect, existingEffect: shownCharge, onLoaded: effect => shownCharge = effect);
    }

    protected override void Aim()
    {
        if (!IsBurning)
            return;
        // The base has already turned bulletAngle towards the hero in this frame, so the shooter
        // faces along the new angle.
        m_Entity!.m_AttackCtrl?.RotateHero(bulletAngle);
        // Runs in each burning frame, so an effect that is handed over late is put away too.
        EndCharge();
    }

    protected override bool IsStoppedBy(int layer, EntityBase? body) => layer == LayerManager.MapOutWall;

    protected override void OnDeInit()
    {
        base.OnDeInit();
        // Needed when the beam goes away during its warning, before Aim has ended the light.
        EndCharge();
    }

    private void EndCharge()
    {
        GameLogic.EffectCache(shownCharge);
        shownCharge = null;
    }
}

/// <summary>Begins where its shooter's weapon was when it fired. Once it burns, only the hero stops it.</summary>
public class Bullet7016() : Laser(length: 20)
{
    private Vector3 startPosition;

    protected override Vector3 StartPos => startPosition;

    protected override void OnInit()
    {
        // Fixed before base.OnInit, which may measure from StartPos; later moves of the weapon do
        // not shift the beam.
        startPosition = m_Entity?.m_Body?.LeftWeapon?.Position ?? Transform.Position;
        base.OnInit();
    }

    /// <summary>
    /// The null test matters when there is no hero: a wall has no body either, and null would equal
    /// null.
    /// </summary>
    protected override bool IsStoppedBy(int layer, EntityBase? body) =>
        IsBurning ? body == GameLogic.Self && body is not null : base.IsStoppedBy(layer, body);
}

public class Bullet8071() : Laser(length: 30, degreesPerFrame: 0.46f, startNode: body => body.LeftWeapon);

public class Bullet8072() : Laser(length: 30, degreesPerFrame: 0.46f, startNode: body => body.LeftWeapon);

/// <summary>Begins beside the hero, sweeps to where he stood, and burns on there: whoever has left in time gets off unhurt.</summary>
public class Bullet3309() : Laser(length: 14, startNode: body => body.LeftWeapon)
{
    private const float DegreesPerFrame = 0.55f;

    private Vector3 goal;

    protected override void OnInit()
    {
        base.OnInit();
        // Taken once, so the sweep ends where he stood and does not follow him as followsHero
        // would.
        goal = GameLogic.Self?.position ?? StartPos;
    }

    protected override void Aim()
    {
        if (IsBurning)
            TurnTo(goal, DegreesPerFrame);
    }
}
