namespace Game.Battle;

// Leaps that differ in the weapon whose damage a touch deals, and in their length

public class Weapon1204() : JumpWeapon(1204, 7);

public class Weapon1207() : JumpWeapon(1207, 6);

public class Weapon1209() : JumpWeapon(1209, 6.5f);

public class Weapon1212() : JumpWeapon(1212, 7);

public class Weapon1219() : JumpWeapon(1219, 5);

public class Weapon1221() : JumpWeapon(1221, 5);

public class Weapon1225() : JumpWeapon(1225, 6.5f);

public class Weapon1231() : JumpWeapon(1231, 1);

public class Weapon1232() : JumpWeapon(1232, 7);

public class Weapon1233() : JumpWeapon(1233, 5);

public class Weapon1234() : JumpWeapon(1234, 6);

public class Weapon1240() : JumpWeapon(1240, 5);

public class Weapon6001() : JumpWeapon(6001, 6);

public class Weapon6002() : JumpWeapon(6002, 5);

public class Weapon6008() : JumpWeapon(6008, 6);

public class Weapon6011() : JumpWeapon(6011, 6);

public class Weapon6013() : JumpWeapon(6013, 6);

public class Weapon6047() : JumpWeapon(6002, 5);

public class Weapon6213() : JumpWeapon(6213, 6);

public class Weapon8020() : JumpWeapon(8020, 6);

public class Weapon8022() : JumpWeapon(8022, 6.5f);

public class Weapon8024() : JumpWeapon(8024, 7);

public class Weapon8032() : JumpWeapon(8032, 8);

public class Weapon8033() : JumpWeapon(8033, 8);

public class Weapon8037() : JumpWeapon(8037, 4);

public class Weapon8065() : JumpWeapon(1234, 6);

public class Weapon8075() : JumpWeapon(8075, 7);

public class Weapon8076() : JumpWeapon(8076, 7);

public class Weapon8080() : JumpWeapon(8080, 3);

public class Weapon8081() : JumpWeapon(8081, 4);

public class Weapon8088() : JumpWeapon(8088, 5);

public class Weapon8089() : JumpWeapon(8089, 6.5f);

/// <summary>Leaps as far as its target is, and somewhat further.</summary>
public abstract class PounceWeapon([IdOf("Weapon_weapon")] int sprintWeapon, float beyond)
    : JumpWeapon(sprintWeapon, PounceWeapon.DistanceWithoutTarget)
{
    private const float DistanceWithoutTarget = 7;

    protected override void OnInit()
    {
        distance = DistanceWithoutTarget;
        AutoDistance(beyond, true);
    }
}

public class Weapon6053() : PounceWeapon(6053, 0);

public class Weapon8077() : PounceWeapon(8077, 1);

public class Weapon8079() : PounceWeapon(8079, 3);

/// <summary>Hurts nobody on the way. It takes off after a fixed time, whatever warning its row has.</summary>
public class Weapon1082() : JumpWeapon(0, 4)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        delaytime = 0.4f;
    }
}
