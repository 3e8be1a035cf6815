namespace Game.Battle;

/// <summary>A dash that only has its own numbers; a touch meanwhile deals the damage of this weapon.</summary>
public abstract class DashWeapon : WeaponSprintBase
{
    protected DashWeapon(int id, float distance, float delay = 0.4f, float time = 0.1f) =>
        (SprintWeaponID, this.distance, delaytime, updatetime) = (id, distance, delay, time);
}

public class Weapon1014() : DashWeapon(1014, 2);

public class Weapon1015() : DashWeapon(1015, 2);

public class Weapon1044() : DashWeapon(1044, 4);

public class Weapon1091() : DashWeapon(1091, 7, 0.8f, 0.2f);

public class Weapon5032() : DashWeapon(5032, 10, 0);

public class Weapon5033() : DashWeapon(5033, 8, 0);

public class Weapon5041() : DashWeapon(5041, 3.5f, 0.2f);

public class Weapon5042() : DashWeapon(5042, 5, 0.2f);

public class Weapon5070() : DashWeapon(5070, 7, 0.5f);

public class Weapon5097() : DashWeapon(5097, 7, 0.3f, 0.25f);

public class Weapon5098() : DashWeapon(5098, 8, 0.55f);

public class Weapon5099() : DashWeapon(5099, 10, 0.7f, 0.15f);

public class Weapon7000() : DashWeapon(7000, 2.5f, 0.2f);
