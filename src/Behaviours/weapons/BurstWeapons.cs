using static Game.Battle.WeaponSounds;

namespace Game.Battle;

// Weapons that fire the same salvo several times: how many salvos, the seconds between two of them, and the angles of their shots

public class Weapon1016() : BurstWeapon(salvoCount: 3, pause: 0.1f, 0)
{
    protected override bool HasPauseAtEnd => false;
}

/// <summary>Pets throw two quills: with three they would do twice as much as their friends.</summary>
public class Weapon1040107() : BurstWeapon(salvoCount: 2, pause: 0.1f, 0)
{
    protected override bool HasPauseAtEnd => false;
}

public class Weapon1040109 : Weapon1040107;

public class Weapon1040126 : Weapon1040107;

public class Weapon1039() : BurstWeapon(salvoCount: 5, pause: 0.3f, 0);

public class Weapon1254() : BurstWeapon(salvoCount: 2, pause: 0.5f, 0);

public class Weapon1266() : BurstWeapon(salvoCount: 3, pause: 0.15f, -45, 0, 45);

public class Weapon5003() : BurstWeapon(salvoCount: 2, pause: 0.3f, ThrowSound, [-45, 0, 45]);

public class Weapon5004() : BurstWeapon(salvoCount: 5, pause: 0.2f, ThrowSound, [0]);

public class Weapon5006() : BurstWeapon(salvoCount: 3, pause: 0.2f, RoarSound, FanAngles(width: 180, count: 7));

public class Weapon5010() : BurstWeapon(salvoCount: 3, pause: 0.5f, RingAngles(16));

public class Weapon5023() : BurstWeapon(salvoCount: 2, pause: 0.3f, ThrowSound, [-60, -30, 0, 30, 60]);

public class Weapon5024() : BurstWeapon(salvoCount: 5, pause: 0.2f, ThrowSound, [-10, 10]);

public class Weapon5027() : BurstWeapon(salvoCount: 3, pause: 0.2f, RoarSound, FanAngles(width: 180, count: 7));

public class Weapon5052() : BurstWeapon(salvoCount: 7, pause: 0.2f, 0)
{
    protected override bool HasPauseAtEnd => false;
}

public class Weapon5068() : BurstWeapon(salvoCount: 2, pause: 0.3f, ThrowSound, [-60, -30, 0, 30, 60]);

public class Weapon5069() : BurstWeapon(salvoCount: 5, pause: 0.2f, ThrowSound, [-10, 10]);

public class Weapon5093() : TimedBurst(salvoCount: 2, pause: 0.4f, 0);

public class Weapon5103() : TimedBurst(salvoCount: 2, pause: 0.4f, 0);

public class Weapon5115() : BurstWeapon(salvoCount: 3, pause: 0.4f, FanAngles(width: 90, count: 3));

public class Weapon5123 : Weapon5010;

public class Weapon5133() : BurstWeapon(salvoCount: 3, pause: 0.3f, -60, -30, 0, 30, 60);

public class Weapon7007() : BurstWeapon(salvoCount: 9, pause: 0.4f, FanAngles(width: 359, count: 12));

public class Weapon8061() : BurstWeapon(salvoCount: 3, pause: 0.3f, -60, -30, 0, 30, 60);

public class Weapon8184 : Weapon9004;

public class Weapon8185 : Weapon9002;

public class Weapon9001() : BurstWeapon(salvoCount: 6, pause: 0.4f, -60, -30, 0, 30, 60);

public class Weapon9003() : BurstWeapon(salvoCount: 15, pause: 0.2f, 0);

public class Weapon9004 : Weapon9001;

/// <summary>Each salvo has directions of its own, which show before it.</summary>
public abstract class ChangingBurst(float pause, params float[][] salvos) : BurstWeapon(salvos.Length, pause)
{
    private int next;

    public override ReadOnlySpan<float> Aims => salvos[next];

    protected override void OnInstall() => next = 0;

    protected override void FireSalvo(int number)
    {
        foreach (var angle in salvos[number])
            CreateBulletOverride(angle);
        next = (number + 1) % salvos.Length;
    }
}
