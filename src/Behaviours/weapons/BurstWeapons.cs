using static Game.Battle.WeaponSounds;

namespace Game.Battle;

// Weapons that fire the same salvo several times: how many salvos, the seconds between two of them, and the angles of their shots

public class Weapon1016() : BurstWeapon(3, 0.1f, 0)
{
    protected override bool RestsAtEnd => false;
}

public class Weapon1039() : BurstWeapon(5, 0.3f, 0);

public class Weapon1254() : BurstWeapon(2, 0.5f, 0);

public class Weapon1266() : BurstWeapon(3, 0.15f, -45, 0, 45);

public class Weapon5003() : BurstWeapon(2, 0.3f, ThrowSound, [-45, 0, 45]);

public class Weapon5004() : BurstWeapon(5, 0.2f, ThrowSound, [0]);

public class Weapon5006() : BurstWeapon(3, 0.2f, RoarSound, Fan(180, 7));

public class Weapon5010() : BurstWeapon(3, 0.5f, Ring(16));

public class Weapon5023() : BurstWeapon(2, 0.3f, ThrowSound, [-60, -30, 0, 30, 60]);

public class Weapon5024() : BurstWeapon(5, 0.2f, ThrowSound, [-10, 10]);

public class Weapon5027() : BurstWeapon(3, 0.2f, RoarSound, Fan(180, 7));

public class Weapon5052() : BurstWeapon(7, 0.2f, 0)
{
    protected override bool RestsAtEnd => false;
}

public class Weapon5068() : BurstWeapon(2, 0.3f, ThrowSound, [-60, -30, 0, 30, 60]);

public class Weapon5069() : BurstWeapon(5, 0.2f, ThrowSound, [-10, 10]);

public class Weapon5093() : TimedBurst(2, 0.4f, 0);

public class Weapon5103() : TimedBurst(2, 0.4f, 0);

public class Weapon5115() : BurstWeapon(3, 0.4f, Fan(90, 3));

public class Weapon5123 : Weapon5010;

public class Weapon5133() : BurstWeapon(3, 0.3f, -60, -30, 0, 30, 60);

public class Weapon7007() : BurstWeapon(9, 0.4f, Fan(359, 12));

public class Weapon8061() : BurstWeapon(3, 0.3f, -60, -30, 0, 30, 60);

public class Weapon8184 : Weapon9004;

public class Weapon8185 : Weapon9002;

public class Weapon9001() : BurstWeapon(6, 0.4f, -60, -30, 0, 30, 60);

public class Weapon9003() : BurstWeapon(15, 0.2f, 0);

public class Weapon9004 : Weapon9001;
