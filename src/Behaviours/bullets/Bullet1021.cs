using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Stays where it was made, and strikes there a little later.</summary>
public class Bullet1021 : BulletBase
{
    private const float Window = 0.1f;

    private float start;

    /// <summary>Milliseconds until it strikes.</summary>
    protected int DelayTimeEnable { get; set; } = 1300;

    protected override void OnInit()
    {
        base.OnInit();
        start = Updater.AliveTime + DelayTimeEnable / 1000f;
        BoxEnable(false);
    }

    protected override void OnUpdate(float m_fInterpolation)
    {
        var strikes = Updater.AliveTime >= start && Updater.AliveTime < start + Window;
        if (strikes != bBoxEnable)
            BoxEnable(strikes);
    }
}

/// <summary>Stays where it was made, while its body slides ahead for a second.</summary>
public class Bullet1031 : BulletBase
{
    private const float playtime = 1, centerz = 10;

    private float time;

    protected override void OnInit()
    {
        base.OnInit();
        time = 0;
        Slide();
    }

    protected override void OnUpdate(float m_fInterpolation)
    {
        time += Updater.delta;
        Slide();
        if (time >= playtime)
            overDistance();
    }

    private void Slide()
    {
        if (boxList is [var box, ..])
            box.Center = new Vector3(0, 0, Math.Min(time / playtime, 1) * centerz);
    }
}
