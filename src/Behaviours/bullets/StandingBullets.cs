using Qel.Util;

namespace Game.Battle;

/// <summary>Stands for a while before it flies. Meanwhile it already hits whoever touches it.</summary>
public abstract class StandingBullet(float seconds) : BulletBase
{
    private float flightStartTime;

    protected override void OnInit()
    {
        base.OnInit();
        flightStartTime = Updater.AliveTime + seconds;
    }

    protected override void OnUpdate(float interpolation)
    {
        if (Updater.AliveTime >= flightStartTime)
            base.OnUpdate(interpolation);
    }
}

/// <summary>Plays its weapon's effect on the fighters that it hits.</summary>
public class Bullet1009600() : StandingBullet(0.3f)
{
    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        ShowHitEffect(entity.position);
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

/// <summary>Comes out of walls: for a moment no wall stops it.</summary>
public class Bullet6290() : StandingBullet(1)
{
    private const float WallFreeSeconds = 0.2f;

    private float wallsStopFrom;

    protected override void OnInit()
    {
        base.OnInit();
        wallsStopFrom = Updater.AliveTime + WallFreeSeconds;
        HitWallAction = wall =>
        {
            if (Updater.AliveTime >= wallsStopFrom)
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

    private void Appear(float seconds)
    {
        time = seconds;
        if (figure is not null)
            figure.Alpha = Math.Min(1, time / AppearSeconds);
    }
}
