using Qel.Util;

namespace Game.Battle;

/// <summary>One bullet after the other, each turned a little further than the last.</summary>
/// <param name="ahead">Each begins so far out on its way.</param>
public abstract class SweepWeapon(int bullets, float pause, float first, float step, float ahead = 0) : BurstWeapon(bullets, pause)
{
    protected override void Salvo(int number)
    {
        var angle = first + step * number;
        CreateBulletOverride(Utils.GetDirection(angle) * ahead, angle);
    }
}

public class Weapon1006() : SweepWeapon(4, 0.04f, 0, -90);

public class Weapon1012() : SweepWeapon(8, 0.037f, 0, -45);

public class Weapon1255() : SweepWeapon(2, 0.04f, 0, -90);

public class Weapon3039() : SweepWeapon(2, 0.04f, 0, -90);

public class Weapon5063 : Weapon1012;

public class Weapon5078 : Weapon1012;

public class Weapon5079() : SweepWeapon(8, 0.037f, 0, -45, ahead: 1);

public class Weapon5080() : SweepWeapon(3, 0, -45, 45);

public class Weapon5081() : SweepWeapon(4, 0, -60, 40);

public class Weapon8069() : SweepWeapon(3, 0.1f, -45, 45);

public class Weapon8078() : SweepWeapon(3, 0.2f, -60, 30);

/// <summary>Sweeps from one side to the other, and back.</summary>
public abstract class DoubleSweepWeapon(float width, int count) : BurstWeapon(2 * count, 0.1f)
{
    protected override void Salvo(int number)
    {
        var step = number < count ? number : 2 * count - 1 - number;
        CreateBulletOverride(width / (count - 1) * step - width / 2);
    }
}

public class Weapon5040() : DoubleSweepWeapon(90, 3);

public class Weapon8056() : DoubleSweepWeapon(90, 6);

/// <summary>Four arms that turn all around.</summary>
public class Weapon1030() : BurstWeapon(36, 0.01f)
{
    protected override void Salvo(int number)
    {
        for (var arm = 0; arm < 360; arm += 90)
            CreateBulletOverride(10 * number + arm);
    }
}

/// <summary>A spiral of five turns.</summary>
public class Weapon7017() : SweepWeapon(60, 0.05f, 0, 30);

/// <summary>A spiral of three turns, for which its fighter plays a clip with each bullet.</summary>
public class Weapon9000() : SweepWeapon(36, 0.05f, 0, 30)
{
    protected override void Salvo(int number)
    {
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        base.Salvo(number);
    }
}
