using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Turns to a place, slowly at first and then faster, but not further than it may.</summary>
public class Bullet3006 : BulletBase
{
    private const float MarginDegrees = 60;

    private Vector3 endPosition;
    private float degreesPerFrame, turnedDegrees, maxTurnDegrees;
    private bool isAimed;

    /// <param name="offsetAngle">How many degrees to the side of the place it was aimed when it was fired.</param>
    public void SetEndPos(Vector3 endPosition, float offsetAngle)
    {
        this.endPosition = endPosition;
        maxTurnDegrees = Math.Abs(offsetAngle) + MarginDegrees;
    }

    protected override void OnInit()
    {
        base.OnInit();
        degreesPerFrame = 0;
        turnedDegrees = 0;
        isAimed = false;
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!isAimed && turnedDegrees < maxTurnDegrees)
            TurnTowardsEnd();
        degreesPerFrame += PassedFrames;
        MoveAcrossCells(FrameDistance);
        EndAtDistance();
    }

    private void TurnTowardsEnd()
    {
        var angleBefore = bulletAngle;
        var goal = Utils.getAngle(endPosition - Transform.Position);
        bulletAngle = MathQel.MoveTowardsAngle(angleBefore, goal, degreesPerFrame * PassedFrames);
        turnedDegrees += Math.Abs(Angles.Between(angleBefore, bulletAngle));
        isAimed = bulletAngle == goal;
        UpdateMoveDirection();
    }
}

public class Bullet5043 : Bullet3006;

/// <summary>Flies straight for half a second, and then turns without a stop.</summary>
public class Bullet1205() : HomingBullet(straightSeconds: 0.5f, standSeconds: 0);

public class Bullet1206 : Bullet1205;

public class Bullet5035 : Bullet1032;

public class Bullet8078() : HomingBullet(straightSeconds: 0, standSeconds: 0, degreesPerFrame: 2.5f, maxTurnDegrees: 120);
