using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Weapons of the monsters that are awake only at night: heavy, slow, and each to be passed in another way

public class Weapon6401() : FanWeapon(RingAngles(6));

/// <summary>The same ring, turned so that it closes the gaps of the other one.</summary>
public class Weapon6402() : FanWeapon(30, 90, 150, 210, 270, 330);

/// <summary>Calls shots out of a side wall, in rows that drift across the room. The middle one comes at the target.</summary>
public class Weapon6403 : WallWeapon
{
    private const int Rows = 3;
    private const float Gap = 1.2f;

    protected override WallShot[] DrawShots()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var comesFromLeft = MathQel.RandomBool();
        var wall = map.GetWorldPosition(comesFromLeft ? 0 : map.width - 1, 0).X;
        var middle = (m_Entity.m_HatredTarget ?? m_Entity).position.Z;
        return [.. Enumerable.Range(0, Rows)
            .Select(row => new WallShot(new(wall, 0, middle + Gap * (row - Rows / 2)), comesFromLeft ? 90 : -90))];
    }
}

public class Weapon6404() : BurstWeapon(salvoCount: 3, pause: 0.5f, 0);

/// <summary>Two shots fly straight on, one behind the other, and two weave across their way.</summary>
public class Weapon6405() : CurvingBurst(count: 3)
{
    protected override void FireSalvo(int number)
    {
        if (number < SalvoCount - 1)
        {
            CreateBulletOverride();
            return;
        }

        Shoot(angle: 0, isSecond: false);
        Shoot(angle: 0, isSecond: true);
    }
}

/// <summary>Sews: the middle, both sides, and the middle again.</summary>
public class Weapon6406() : ChangingBurst(pause: 0.55f, [-3, 3], [-30, -15, 15, 30], [-3, 3]);

public class Weapon6407() : FanWeapon(-14, 0, 14);

public class Weapon6408() : FanWeapon(RingAngles(5));

/// <summary>Strikes side by side, with the target in the middle: whoever steps aside walks into the next one.</summary>
public class Weapon6409() : PlacedStrikes(count: 3)
{
    private const float Gap = 3;

    protected override Vector3? PositionOf(int number) =>
        Target?.position + Utils.GetDirection(m_Entity.eulerAngles.Y + 90) * Gap * (number - SalvoCount / 2);
}
