using System.Numerics;

namespace Game.Battle;

/// <summary>Turns all the time while it flies.</summary>
public abstract class SpiralBullet(float degreesPerFrame) : BulletBase
{
    private static readonly Vector3 towardsCamera = new(55, 0, 0);

    /// <summary>How far it turns in a frame of a sixtieth of a second, in degrees.</summary>
    protected virtual float RotateAngle { get; set; }

    protected override void AwakeInit() => RotateAngle = GetInputParamFloat("rotateangle", degreesPerFrame);

    protected override void OnUpdate(float interpolation)
    {
        MoveAcrossCells(FrameDistance);
        if (childMesh is not null)
            childMesh.EulerAngles = towardsCamera;
        bulletAngle += RotateAngle * PassedFrames;
        UpdateMoveDirection();
        EndAtDistance();
    }
}

public class Bullet1006() : SpiralBullet(degreesPerFrame: -1.1f);

public class Bullet1012 : Bullet1006;

public class Bullet1030() : SpiralBullet(degreesPerFrame: 0.5f);

public class Bullet1053() : SpiralBullet(degreesPerFrame: -4.5f);

public class Bullet5026() : SpiralBullet(degreesPerFrame: 0.75f);

public class Bullet5063() : SpiralBullet(degreesPerFrame: 1.1f);
