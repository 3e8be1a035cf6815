using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A thrown bomb. Where it lands it explodes along its row and its column: two boxes grow out of it.</summary>
/// <param name="effect">The explosion, which shows how far the boxes reach.</param>
/// <param name="blastLength">How long the boxes get.</param>
public abstract class CrossBlast([IdOf("Fx_fx")] int effect, float blastLength = 11) : BulletBase
{
    private const int CrossMark = 1005028;
    private const float MinDistance = 3;

    private float growthSeconds;
    private bool isExploding;

    /// <summary>Seconds in which the explosion grows.</summary>
    public float BombTime { get; set; } = 0.3f;

    protected override int LandingMark => CrossMark;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        PosFromStart2Target = Math.Max(MinDistance, PosFromStart2Target);
    }

    /// <summary>Only the end of the explosion ends it.</summary>
    public override void overDistance()
    {
        if (bInit && !isExploding)
            Explode();
    }

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (!bInit || !isExploding)
            return;
        growthSeconds += Updater.delta;
        Grow(Math.Min(1, growthSeconds / BombTime) * blastLength);
        if (growthSeconds >= BombTime)
            End();
    }

    protected override void AwakeInit() => Parabola_MaxHeight = 4;

    protected override void OnInit()
    {
        base.OnInit();
        growthSeconds = 0;
        isExploding = false;
        Grow(1);
    }

    protected void Explode()
    {
        RemoveMark();
        bMoveEnable = false;
        isExploding = true;
        Transform.Rotation = Quaternion.Identity;
        GameLogic.PlayEffect(effect, Transform.Position);
        childMesh?.SceneObject.SetActive(false);
        ShadowShow(false);
        BoxEnable(true);
    }

    /// <summary>Ends it without an explosion.</summary>
    protected void End() => base.overDistance();

    private void Grow(float length)
    {
        if (boxList is [var across, var along])
        {
            across.Size = new(length, 1, 1);
            along.Size = new(1, 1, length);
        }
    }
}

public class Bullet5060() : CrossBlast(effect: 1005025);

public class Bullet8043() : CrossBlast(effect: 3500080);

public class Bullet8069() : CrossBlast(effect: 1005026);

/// <summary>Explodes at once, where it was fired.</summary>
public class Bullet5135() : CrossBlast(effect: 1005027, blastLength: 20)
{
    protected override void OnInit()
    {
        base.OnInit();
        Transform.Position = Transform.Position with { Y = 0 };
        Explode();
    }
}

/// <summary>Explodes when its fuse has burned down, and hurts nobody before. If it lands earlier, it never explodes.</summary>
public class BulletBombBase : CrossBlast
{
    private float fuseSecondsLeft;

    public BulletBombBase() : base(1005015) => BombTime = 0.5f;

    /// <summary>Seconds from the throw to the explosion.</summary>
    public float DelayTime { get; set; } = 1;

    public override void overDistance()
    {
        if (fuseSecondsLeft > 0)
            End();
    }

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (!bInit || fuseSecondsLeft <= 0)
            return;
        fuseSecondsLeft -= BattleTime.Delta;
        if (fuseSecondsLeft <= 0)
            Explode();
    }

    protected override void OnInit()
    {
        base.OnInit();
        fuseSecondsLeft = DelayTime;
        BoxEnable(false);
    }
}
