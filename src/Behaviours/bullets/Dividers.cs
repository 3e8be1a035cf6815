using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bursts into bullets of another weapon. Recipes of bullets say which, and how many.</summary>
public abstract class DividingBullet : BulletBase
{
    private const float Height = 1;

    /// <summary>The weapon of what it bursts into.</summary>
    [IdOf("Weapon_weapon")] public int DivideID { get; set; }

    public int DivideCount { get; set; }

    /// <summary>Whether the new bullets have only the shooter's attack, and none of its abilities.</summary>
    public bool ClearAttribute { get; set; } = true;

    /// <summary>Bursts into a ring of bullets, if <see cref="CanDivide"/> allows it.</summary>
    /// <param name="firstAngle">The direction of the first bullet, in degrees.</param>
    protected void BurstIntoRing(string className, string method, float firstAngle)
    {
        if (CanDivide(className, method))
            FireRing(DivideID, DivideCount, firstAngle, Transform.Position with { Y = Height }, onlyAttack: ClearAttribute);
    }

    protected void Create(Vector3 position, float angle) => Fire(DivideID, position, angle, ClearAttribute);

    protected void CreateAtHeight(float angle) => Create(Transform.Position with { Y = Height }, angle);

    /// <summary>Whether its recipe says what it bursts into. If not, that is reported with the class and the method.</summary>
    protected bool CanDivide(string className, string method)
    {
        if (DivideID != 0 && DivideCount != 0)
            return true;
        var missing = DivideID == 0 ? nameof(DivideID) : nameof(DivideCount);
        SdkManager.CrashReport(className, $"{SceneObject.Name} {method} {missing} == 0");
        return false;
    }
}

/// <summary>Bursts into a ring at its end, or where it hits a wall.</summary>
public class BulletDivideBase : DividingBullet
{
    /// <summary>Where the first bullet of the ring flies, in degrees.</summary>
    public int AngelOffset { get; set; }

    protected override void OnHitWall() => OnOverDistance();

    protected override void OnOverDistance() => BurstIntoRing("BulletDivideBase", nameof(OnOverDistance), AngelOffset);
}

/// <summary>Bursts at its end into a fan between two directions, turned a little by chance.</summary>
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

/// <summary>Fires rings on its way, at a steady pace.</summary>
public class BulletFlyDivideBase : DividingBullet
{
    private float lastRingTime;

    public int AngelOffset { get; set; }

    /// <summary>Whether the rings turn with the direction of its flight.</summary>
    public bool DependBulletAngle { get; set; }

    /// <summary>Seconds between two rings.</summary>
    public float DivideTime { get; set; }

    protected override void OnInit()
    {
        base.OnInit();
        lastRingTime = Updater.AliveTime;
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (!bInit || DivideTime <= 0 || Updater.AliveTime - lastRingTime <= DivideTime)
            return;
        lastRingTime += DivideTime;
        BurstIntoRing("BulletFlyDivideBase", "CreateDivideBullet", (DependBulletAngle ? bulletAngle : 0) + AngelOffset);
    }
}
