using Qel.Util;

namespace Game.Battle;

/// <summary>Bursts into a ring of other bullets, whatever ends it.</summary>
/// <param name="weaponIndex">The weapon of the ring, by its index among the shooter's other weapons; -1 for none of them.</param>
/// <param name="defaultWeapon">The weapon to take when the shooter has none there.</param>
public abstract class SplinterBullet(int count, int weaponIndex, [IdOf("Weapon_weapon")] int defaultWeapon) : BulletBase
{
    protected override void OnDeInit()
    {
        base.OnDeInit();
        FireRing(OtherWeapon(weaponIndex, defaultWeapon), count, bulletAngle, Transform.Position, onFired: PassOnRebound);
    }
}

public class Bullet1029() : SplinterBullet(count: 10, weaponIndex: -1, defaultWeapon: 3036);

public class Bullet6029() : SplinterBullet(count: 10, weaponIndex: 0, defaultWeapon: 6031);

public class Bullet6229() : SplinterBullet(count: 10, weaponIndex: 0, defaultWeapon: 6031);

/// <summary>Bursts into four other bullets at the end of its way.</summary>
public class Bullet5050 : BulletBase
{
    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        FireRing(5051, count: 4, firstAngle: 45, Transform.Position with { Y = 1 });
    }
}

/// <summary>Bounces about, and then bursts into as many bullets as its recipe says.</summary>
public class Bullet1258() : ReboundBullet(extraBounces: 20, extraLimit: 20)
{
    private const int SplinterWeapon = 1259;

    public int DivideCount { get; set; }

    /// <summary>Whether the new bullets have only the shooter's attack, and none of its abilities.</summary>
    public bool ClearAttribute { get; set; } = true;

    protected override void OnInit()
    {
        base.OnInit();
        Distance = -1;
    }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        FireRing(OtherWeapon(4, SplinterWeapon), DivideCount, (int)bulletAngle,
            Transform.Position with { Y = 1 }, onlyAttack: ClearAttribute);
    }
}

/// <summary>Sends another bullet at its shooter when it ends.</summary>
public class Bullet7007 : BulletBase
{
    protected override void OnDeInit()
    {
        base.OnDeInit();
        if (m_Entity.Exists())
            Fire(OtherWeapon(7, 7008), Transform.Position, Utils.getAngle(m_Entity.position - Transform.Position));
    }
}

/// <summary>Bursts into a row of bullets along its way, after a time or at a wall.</summary>
public class Bullet7017 : DividingBullet
{
    private float startTime;

    /// <summary>Seconds until it bursts.</summary>
    public float DivideTime { get; set; }

    /// <summary>The distance from one bullet of the row to the next.</summary>
    public float DisOffset { get; set; }

    protected override void AwakeInit() => startTime = Updater.AliveTime;

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (bInit && Updater.AliveTime - startTime > DivideTime)
            overDistance();
    }

    protected override void OnHitWall() => OnOverDistance();

    protected override void OnOverDistance()
    {
        if (!CanDivide("BulletDivideBase", nameof(OnOverDistance)))
            return;
        for (var i = 0; i < DivideCount; i++)
            Create(Transform.Position + moveDirection * (DisOffset * i), bulletAngle);
    }
}
