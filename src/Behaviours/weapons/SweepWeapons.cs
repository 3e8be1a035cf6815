using Qel.Util;

namespace Game.Battle;

/// <summary>Fires one bullet after the other, each turned further than the last.</summary>
/// <param name="firstAngle">The angle of the first bullet.</param>
/// <param name="stepAngle">The angle between two bullets.</param>
/// <param name="startDistance">How far out on its way each bullet begins.</param>
public abstract class SweepWeapon(int bulletCount, float pause, float firstAngle, float stepAngle, float startDistance = 0)
    : BurstWeapon(bulletCount, pause, SweepAngles(bulletCount, firstAngle, stepAngle))
{
    protected override void FireSalvo(int number)
    {
        var angle = firstAngle + stepAngle * number;
        CreateBulletOverride(Utils.GetDirection(angle) * startDistance, angle);
    }

    /// <summary>The directions of its first turn.</summary>
    private static float[] SweepAngles(int bulletCount, float first, float step) =>
        [.. Enumerable.Range(0, Math.Min(bulletCount, (int)(360 / Math.Abs(step)))).Select(i => first + step * i)];
}

public class Weapon1006() : SweepWeapon(bulletCount: 4, pause: 0.04f, firstAngle: 0, stepAngle: -90);

public class Weapon1012() : SweepWeapon(bulletCount: 8, pause: 0.037f, firstAngle: 0, stepAngle: -45);

public class Weapon1255() : SweepWeapon(bulletCount: 2, pause: 0.04f, firstAngle: 0, stepAngle: -90);

public class Weapon3039() : SweepWeapon(bulletCount: 2, pause: 0.04f, firstAngle: 0, stepAngle: -90);

public class Weapon5063 : Weapon1012;

public class Weapon5078 : Weapon1012;

public class Weapon5079() : SweepWeapon(bulletCount: 8, pause: 0.037f, firstAngle: 0, stepAngle: -45, startDistance: 1);

public class Weapon5080() : SweepWeapon(bulletCount: 3, pause: 0, firstAngle: -45, stepAngle: 45);

public class Weapon5081() : SweepWeapon(bulletCount: 4, pause: 0, firstAngle: -60, stepAngle: 40);

public class Weapon8069() : SweepWeapon(bulletCount: 3, pause: 0.1f, firstAngle: -45, stepAngle: 45);

public class Weapon8078() : SweepWeapon(bulletCount: 3, pause: 0.2f, firstAngle: -60, stepAngle: 30);

/// <summary>Sweeps from one side to the other, and back.</summary>
public abstract class DoubleSweepWeapon(float width, int count) : BurstWeapon(2 * count, pause: 0.1f, FanAngles(width, count))
{
    protected override void FireSalvo(int number)
    {
        var step = number < count ? number : 2 * count - 1 - number;
        CreateBulletOverride(width / (count - 1) * step - width / 2);
    }
}

public class Weapon5040() : DoubleSweepWeapon(width: 90, count: 3);

public class Weapon8056() : DoubleSweepWeapon(width: 90, count: 6);

/// <summary>Fires in four directions, which turn all around.</summary>
public class Weapon1030() : BurstWeapon(salvoCount: 36, pause: 0.01f, RingAngles(12))
{
    protected override void FireSalvo(int number)
    {
        for (var arm = 0; arm < 360; arm += 90)
            CreateBulletOverride(10 * number + arm);
    }
}

/// <summary>Fires a spiral of five turns.</summary>
public class Weapon7017() : SweepWeapon(bulletCount: 60, pause: 0.05f, firstAngle: 0, stepAngle: 30);

/// <summary>Fires a spiral of three turns, and plays a clip with each bullet.</summary>
public class Weapon9000() : SweepWeapon(bulletCount: 36, pause: 0.05f, firstAngle: 0, stepAngle: 30)
{
    protected override void FireSalvo(int number)
    {
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        base.FireSalvo(number);
    }
}
