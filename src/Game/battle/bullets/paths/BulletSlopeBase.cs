using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>A bullet that flies straight to a point, mostly down from the sky.</summary>
public class BulletSlopeBase : BulletBase
{
    protected Vector3 endpos { get; private set; }

    public void SetEndPos(Vector3 endPosition) => endpos = endPosition;

    protected override void OnUpdate(float interpolation)
    {
        Transform.Position = Arc.MoveTowards(Transform.Position, endpos, FrameDistance);
        if (Arc.HasArrived(Transform.Position, endpos))
            overDistance();
    }
}

/// <summary>A bullet that bursts into others where it arrives. Its shadow grows as it comes down.</summary>
public class BulletSlopeCreateBase : BulletSlopeBase
{
    private float startHeight;

    /// <summary>The weapon of the bullets into which it bursts.</summary>
    [IdOf("Weapon_weapon")] public int DivideID { get; set; }

    public int DivideCount { get; set; }

    /// <summary>The heading of the first of these bullets, in degrees.</summary>
    public int AngelOffset { get; set; }

    /// <summary>The height at which the others begin.</summary>
    public float Height { get; set; } = 0.3f;

    /// <summary>How far from the middle of the burst they begin.</summary>
    public float ForwardLength { get; set; }

    protected override void OnInit()
    {
        base.OnInit();
        startHeight = Transform.Position.Y;
        ScaleShadow(startHeight);
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        ScaleShadow(startHeight);
    }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        if (DivideID == 0 || DivideCount == 0)
        {
            var missing = DivideID == 0 ? nameof(DivideID) : nameof(DivideCount);
            SdkManager.CrashReport("BulletDivideBase", $"{SceneObject.Name} OnOverDistance {missing} == 0");
            return;
        }

        FireRing(DivideID, DivideCount, AngelOffset, Transform.Position with { Y = Height }, ForwardLength);
    }
}
