using System.Numerics;

namespace Game.Battle;

/// <summary>Bounces off walls more often than its shooter's other bullets.</summary>
public abstract class ReboundBullet(int count, int more) : BulletBase
{
    protected override void OnSetBulletAttribute()
    {
        if (mBulletTransmit is not { } shot)
            return;
        var has = shot.ReboundWall;
        shot.ReboundWall = new(has.Count + count, has.Min + more, has.Max + more);
        UpdateBulletAttribute();
    }
}

public class Bullet1065() : ReboundBullet(1, 20);

public class Bullet5115() : ReboundBullet(1, 2);

public class Bullet5116() : ReboundBullet(1, 2);

public class Bullet7006() : ReboundBullet(1, 3);

/// <summary>Slides over the ground, without end.</summary>
public abstract class SlidingBullet() : ReboundBullet(20, 20)
{
    public override void UpdateProcess(float m_fInterpolation)
    {
        base.UpdateProcess(m_fInterpolation);
        if (bInit)
            Transform.Position = Transform.Position with { Y = 0 };
    }

    protected override void OnInit()
    {
        base.OnInit();
        Distance = -1;
    }
}

public class Bullet1255 : SlidingBullet;

public class Bullet3039 : SlidingBullet;

/// <summary>Bounces for ever, and does not turn with its flight.</summary>
public class Bullet5082() : ReboundBullet(1, 1000000)
{
    protected override void OnInit()
    {
        base.OnInit();
        (bFlyRotate, Distance) = (false, -1);
        Transform.LocalRotation = Quaternion.Identity;
    }
}
