namespace Game.Battle;

/// <summary>Gets faster all the time.</summary>
public class Bullet1208 : BulletBase
{
    private const float SpeedGain = 0.3f;

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (Speed > 0)
            mSpeedRatio += SpeedGain * PassedFrames / Speed;
    }
}

/// <summary>Makes its first step as soon as it is fired.</summary>
public class Bullet5071 : BulletBase
{
    protected override void OnInit()
    {
        base.OnInit();
        OnMove(0);
    }
}
