using Qel.Util;

namespace Game.Battle;

/// <summary>Stands for a while before it flies, and already hits who touches it.</summary>
public abstract class StandingBullet(float seconds) : BulletBase
{
    private float start;

    protected override void OnInit()
    {
        base.OnInit();
        start = Updater.AliveTime + seconds;
    }

    protected override void OnUpdate(float interpolation)
    {
        if (Updater.AliveTime >= start)
            base.OnUpdate(interpolation);
    }
}

public class Bullet1009600() : StandingBullet(0.3f)
{
    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        ShowHit(entity.position);
    }
}

/// <summary>Makes a first step at once.</summary>
public class Bullet1010501() : StandingBullet(0.4f)
{
    protected override void OnInit()
    {
        base.OnInit();
        OnMove(0);
    }
}

/// <summary>Comes out of walls: at first none stops it.</summary>
public class Bullet6290() : StandingBullet(1)
{
    private const float Passes = 0.2f;

    private float passes;

    protected override void OnInit()
    {
        base.OnInit();
        passes = Updater.AliveTime + Passes;
        HitWallAction = wall =>
        {
            if (Updater.AliveTime >= passes)
                HitWall(wall);
        };
    }
}

/// <summary>Appears before it flies.</summary>
public class Bullet3014() : StandingBullet(AppearSeconds)
{
    private const float AppearSeconds = 1;

    private Engine.Models.Figure? figure;
    private float time;

    protected override void OnInit()
    {
        base.OnInit();
        figure = childMesh?.SceneObject.GetComponentInParent<Engine.Models.Figure>();
        Appear(0);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (time < AppearSeconds)
            Appear(time + Updater.delta);
        base.OnUpdate(interpolation);
    }

    private void Appear(float after)
    {
        time = after;
        if (figure is not null)
            figure.Alpha = Math.Min(1, time / AppearSeconds);
    }
}
