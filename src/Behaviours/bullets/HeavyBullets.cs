using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Slow, heavy bullets. Whoever stands still is hit; a few steps to the right place are enough

/// <summary>A ball that bounces off one wall.</summary>
public class Bullet3301() : ReboundBullet(extraBounces: 1, extraLimit: 1);

/// <summary>A ball that bounces off two walls.</summary>
public class Bullet3318() : ReboundBullet(extraBounces: 1, extraLimit: 2);

/// <summary>Comes down just where its target stood.</summary>
public class Bullet3302 : Bullet1003
{
    public override void SetTarget(EntityBase? entity, int size = 1) => base.SetTarget(entity, size: 0);
}

/// <summary>Bursts at a wall, and its pieces fly back.</summary>
public class Bullet3307 : BulletBase
{
    private const int PieceWeapon = 3327;

    private static readonly float[] pieceAngles = [-25, 0, 25];

    protected override void OnHitWall()
    {
        foreach (var angle in pieceAngles)
            if (Fire(PieceWeapon, Transform.Position, bulletAngle + 180 + angle) is { } piece)
                PassOnRebound(piece);
    }
}

/// <summary>Turns to its target until it is near. Then a step aside is enough.</summary>
public class Bullet3314 : BulletBase
{
    private const float DegreesPerFrame = 0.8f, Near = 3;

    private bool hasBeenNear;

    protected override void OnInit()
    {
        base.OnInit();
        hasBeenNear = false;
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!hasBeenNear && Target.IsAlive())
            TurnTo(Target!.position);
        base.OnUpdate(interpolation);
    }

    private void TurnTo(Vector3 goal)
    {
        var position = Transform.Position;
        hasBeenNear = Vector3.Distance(position, goal) < Near;
        bulletAngle = MathQel.MoveTowardsAngle(bulletAngle, Utils.getAngle(goal - position), DegreesPerFrame * PassedFrames);
        UpdateMoveDirection();
    }
}

/// <summary>Hangs where it has appeared, and then flies straight through the middle.</summary>
public class Bullet3312 : BulletWaitBase
{
    public Bullet3312() => waitTime = 1.1f;
}
