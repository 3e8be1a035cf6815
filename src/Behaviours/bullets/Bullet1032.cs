using Qel.Util;

namespace Game.Battle;

/// <summary>Flies straight, stands still, and then turns to its shooter's target.</summary>
/// <param name="straightSeconds">Seconds of the first stretch.</param>
/// <param name="standSeconds">Seconds that it stands.</param>
/// <param name="degreesPerFrame">How many degrees it turns in a frame of a sixtieth of a second.</param>
/// <param name="maxTurnDegrees">How many degrees it turns in all.</param>
public abstract class HomingBullet(float straightSeconds, float standSeconds, float degreesPerFrame = 1, float maxTurnDegrees = 70)
    : BulletBase
{
    private float startTime, turnedDegrees;

    protected override void OnInit()
    {
        base.OnInit();
        startTime = Updater.AliveTime;
        turnedDegrees = 0;
    }

    protected override void OnUpdate(float interpolation)
    {
        var secondsSinceStop = Updater.AliveTime - startTime - straightSeconds;
        if (secondsSinceStop >= 0 && secondsSinceStop < standSeconds)
            return;
        if (secondsSinceStop >= 0 && turnedDegrees < maxTurnDegrees && m_Entity?.m_HatredTarget is { } target)
            TurnTo(target);
        MoveAcrossCells(FrameDistance);
        EndAtDistance();
    }

    private void TurnTo(EntityBase target)
    {
        var angleBefore = bulletAngle;
        bulletAngle = MathQel.MoveTowardsAngle(angleBefore,
            Utils.getAngle(target.position - Transform.Position), degreesPerFrame * PassedFrames);
        turnedDegrees += Math.Abs(Angles.Between(angleBefore, bulletAngle));
        UpdateMoveDirection();
    }
}

public class Bullet1032() : HomingBullet(straightSeconds: 0.5f, standSeconds: 0.8f);

public class Bullet1036 : Bullet1032;
