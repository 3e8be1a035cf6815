using Qel.Util;

namespace Game.Battle;

/// <summary>Flies straight, stands still, and then turns to its shooter's target.</summary>
/// <param name="straight">Seconds of the first stretch.</param>
/// <param name="stands">Seconds that it stands.</param>
/// <param name="turnPerFrame">How far it turns in a frame of a sixtieth of a second.</param>
/// <param name="mostTurn">How far it turns in all.</param>
public abstract class HomingBullet(float straight, float stands, float turnPerFrame = 1, float mostTurn = 70) : BulletBase
{
    private float startTime, turnedSoFar;

    protected override void OnInit()
    {
        base.OnInit();
        startTime = Updater.AliveTime;
        turnedSoFar = 0;
    }

    protected override void OnUpdate(float interpolation)
    {
        var time = Updater.AliveTime - startTime - straight;
        if (time >= 0 && time < stands)
            return;
        if (time >= 0 && turnedSoFar < mostTurn && m_Entity?.m_HatredTarget is { } target)
            TurnTo(target);
        MoveAcrossCells(FrameDistance);
        EndAtDistance();
    }

    private void TurnTo(EntityBase target)
    {
        var before = bulletAngle;
        bulletAngle = MathQel.MoveTowardsAngle(before, Utils.getAngle(target.position - Transform.Position), turnPerFrame * PassedFrames);
        turnedSoFar += Math.Abs(Angles.Between(before, bulletAngle));
        UpdateMoveDirection();
    }
}

public class Bullet1032() : HomingBullet(straight: 0.5f, stands: 0.8f);

public class Bullet1036 : Bullet1032;
