using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Burns from where it was fired as far as the next wall, through everybody.</summary>
public abstract class WallBeam(float degreesPerFrame, float warnSeconds) : Laser(length: 100, degreesPerFrame, warnSeconds)
{
    protected override bool IsStoppedBy(int layer, EntityBase? body) => layer is LayerManager.Bullet2Map or LayerManager.MapOutWall;

    protected override void ContinueHitBody(EntityBase body) => GameLogic.SendHit_Skill(body, m_Entity, -Attack);
}

/// <summary>Burns up to the next wall, shrinks into it, bounces off it, and begins again from there.</summary>
public class Bullet6319() : WallBeam(degreesPerFrame: 0, WarnSeconds)
{
    private const float WarnSeconds = 2, BurnSeconds = 3, ShrinkSeconds = 0.2f, RestSeconds = 0.5f;

    /// <summary>How far before the wall it begins anew: in the wall it would end at once.</summary>
    private const float WallDistance = 0.1f;

    private Vector3 beamStart, beamEnd;
    private Sequence? soundTimer;

    private float ShrunkFraction => Math.Clamp((age - WarnSeconds - BurnSeconds) / ShrinkSeconds, 0, 1);

    protected override Vector3 StartPos => Vector3.Lerp(beamStart, beamEnd, ShrunkFraction);

    protected override void OnInit()
    {
        beamStart = Transform.Position;
        beamEnd = beamStart;
        base.OnInit();
    }

    protected override void Aim()
    {
        if (ShrunkFraction == 0)
            beamEnd = End.Collider is null ? beamStart : End.Point with { Y = beamStart.Y } - GetMoveDirection(bulletAngle) * WallDistance;
        if (ShrunkFraction < 1)
            return;
        if (End.Collider.Exists())
            bulletAngle = Utils.ExcuteReboundWallSkill(bulletAngle, beamStart, body: null, End.Collider);
        beamStart = beamEnd;
        Transform.Position = beamEnd;
        UpdateMoveDirection();
        age = -RestSeconds;
        nextHitAge = WarnSeconds;
        if (!mSeqPool.TryRestart(soundTimer))
            soundTimer = After(RestSeconds, PlayBulletSound);
    }
}

public class Bullet6321 : Bullet6319;

/// <summary>A beam up to the next wall, which turns while it burns.</summary>
public class Bullet6323() : WallBeam(degreesPerFrame: 0.6f, warnSeconds: 1)
{
    protected override float MaxBurnSeconds => 3.9f;
}
