using Qel.Util;

namespace Game.Battle;

/// <summary>Flies a little, stands still, and then turns to its shooter's target.</summary>
public class Bullet1032 : BulletBase
{
    private const float move1time = 0.5f, waittime = 1.3f;
    private const float perangle = 1, maxangle = 70;

    private float start, turned;

    protected override void OnInit()
    {
        base.OnInit();
        (start, turned) = (Updater.AliveTime, 0);
    }

    protected override void OnUpdate(float m_fInterpolation)
    {
        var time = Updater.AliveTime - start;
        if (time is >= move1time and < waittime)
            return;
        if (time >= waittime && turned < maxangle && m_Entity?.m_HatredTarget is { } target)
            TurnTo(target);
        MoveAcrossCells(FrameDistance);
        EndAtDistance();
    }

    private void TurnTo(EntityBase target)
    {
        var before = Transform.EulerAngles.Y;
        bulletAngle = MathQel.MoveTowardsAngle(before, Utils.getAngle(target.position - Transform.Position), perangle * Frames);
        turned += Math.Abs(Engine.Angles.Between(before, bulletAngle));
        UpdateMoveDirection();
    }
}

public class Bullet1036 : Bullet1032;
