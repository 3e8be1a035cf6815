using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bursts into bullets of another weapon. Templates say which, and how many.</summary>
public abstract class DividingBullet : BulletBase
{
    private const float Height = 1;

    /// <summary>The weapon of what it bursts into.</summary>
    [IdOf("Weapon_weapon")] public int DivideID { get; set; }

    public int DivideCount { get; set; }

    /// <summary>The new ones have only the shooter's attack, and none of its abilities.</summary>
    public bool ClearAttribute { get; set; } = true;

    /// <summary>Bursts into a ring of bullets.</summary>
    protected void Ring(string label, string when, float first)
    {
        if (CanDivide(label, when))
            Ring(DivideID, DivideCount, first, Transform.Position with { Y = Height }, clear: ClearAttribute);
    }

    protected void Create(Vector3 position, float angle) => Fire(DivideID, position, angle, ClearAttribute);

    protected void CreateAtHeight(float angle) => Create(Transform.Position with { Y = Height }, angle);

    protected bool CanDivide(string label, string when)
    {
        if (DivideID != 0 && DivideCount != 0)
            return true;
        var missing = DivideID == 0 ? nameof(DivideID) : nameof(DivideCount);
        SdkManager.CrashReport(label, $"{SceneObject.Name} {when} {missing} == 0");
        return false;
    }
}

/// <summary>A ring at its end, or where it hits a wall.</summary>
public class BulletDivideBase : DividingBullet
{
    /// <summary>Where the first bullet of the ring flies, in degrees.</summary>
    public int AngelOffset { get; set; }

    protected override void OnHitWall() => OnOverDistance();

    protected override void OnOverDistance() => Ring("BulletDivideBase", nameof(OnOverDistance), AngelOffset);
}

/// <summary>A fan between two headings at its end, which chance turns a little.</summary>
public class BulletDivideRangeBase : DividingBullet
{
    public int angle_min { get; set; }

    public int angle_max { get; set; }

    public int angle_random { get; set; }

    protected override void OnHitWall() => OnOverDistance();

    protected override void OnOverDistance()
    {
        if (!CanDivide("BulletDivideRandomBase", nameof(OnOverDistance)))
            return;
        var middle = (angle_min + angle_max) / 2f + GameLogic.Random(-angle_random / 2f, angle_random / 2f);
        for (var i = 0; i < DivideCount; i++)
            CreateAtHeight(middle + (DivideCount == 1 ? 0 : Utils.GetBulletAngle(i, DivideCount, angle_max - angle_min)));
    }
}

/// <summary>A ring now and then on its way.</summary>
public class BulletFlyDivideBase : DividingBullet
{
    private float lastRing;

    public int AngelOffset { get; set; }

    /// <summary>The rings turn with the flight.</summary>
    public bool DependBulletAngle { get; set; }

    /// <summary>Seconds between two rings.</summary>
    public float DivideTime { get; set; }

    protected override void OnInit()
    {
        base.OnInit();
        lastRing = Updater.AliveTime;
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (!bInit || DivideTime <= 0 || Updater.AliveTime - lastRing <= DivideTime)
            return;
        lastRing += DivideTime;
        Ring("BulletFlyDivideBase", "CreateDivideBullet", (DependBulletAngle ? bulletAngle : 0) + AngelOffset);
    }
}
