/*
 * Gives each leaping weapon a class that hands JumpWeapon two numbers: the weapon whose damage a
 * touch deals, and the length of the leap. Most of the classes fix that length, while PounceWeapon
 * measures it in OnInit from the target's position. Weapon1082 keeps a fixed length but sets its
 * own delay once the base is installed. The movement and the arc come from JumpWeapon.
 */
namespace Game.Battle;

// Leaps that differ in the weapon whose damage a touch deals, and in their length

public class Weapon1204() : JumpWeapon(sprintWeapon: 1204, distance: 7);

public class Weapon1207() : JumpWeapon(sprintWeapon: 1207, distance: 6);

public class Weapon1209() : JumpWeapon(sprintWeapon: 1209, distance: 6.5f);

public class Weapon1212() : JumpWeapon(sprintWeapon: 1212, distance: 7);

public class Weapon1219() : JumpWeapon(sprintWeapon: 1219, distance: 5);

public class Weapon1221() : JumpWeapon(sprintWeapon: 1221, distance: 5);

public class Weapon1225() : JumpWeapon(sprintWeapon: 1225, distance: 6.5f);

/// <summary>
/// Barely moves forward, yet rises as high as the longer leaps, because the height follows the
/// completed part of the leap and not its length.
/// </summary>
public class Weapon1231() : JumpWeapon(sprintWeapon: 1231, distance: 1);

public class Weapon1232() : JumpWeapon(sprintWeapon: 1232, distance: 7);

public class Weapon1233() : JumpWeapon(sprintWeapon: 1233, distance: 5);

public class Weapon1234() : JumpWeapon(sprintWeapon: 1234, distance: 6);

public class Weapon1240() : JumpWeapon(sprintWeapon: 1240, distance: 5);

public class Weapon6001() : JumpWeapon(sprintWeapon: 6001, distance: 6);

public class Weapon6002() : JumpWeapon(sprintWeapon: 6002, distance: 5);

public class Weapon6008() : JumpWeapon(sprintWeapon: 6008, distance: 6);

public class Weapon6011() : JumpWeapon(sprintWeapon: 6011, distance: 6);

public class Weapon6013() : JumpWeapon(sprintWeapon: 6013, distance: 6);

/// <summary>
/// Takes its touch damage from weapon 6002, so a change to that row affects this class too.
/// </summary>
public class Weapon6047() : JumpWeapon(sprintWeapon: 6002, distance: 5);

public class Weapon6213() : JumpWeapon(sprintWeapon: 6213, distance: 6);

public class Weapon8020() : JumpWeapon(sprintWeapon: 8020, distance: 6);

public class Weapon8022() : JumpWeapon(sprintWeapon: 8022, distance: 6.5f);

public class Weapon8024() : JumpWeapon(sprintWeapon: 8024, distance: 7);

public class Weapon8032() : JumpWeapon(sprintWeapon: 8032, distance: 8);

public class Weapon8033() : JumpWeapon(sprintWeapon: 8033, distance: 8);

public class Weapon8037() : JumpWeapon(sprintWeapon: 8037, distance: 4);

/// <summary>
/// Shares the touch damage of weapon 1234, and its distance.
/// </summary>
public class Weapon8065() : JumpWeapon(sprintWeapon: 1234, distance: 6);

public class Weapon8075() : JumpWeapon(sprintWeapon: 8075, distance: 7);

public class Weapon8076() : JumpWeapon(sprintWeapon: 8076, distance: 7);

public class Weapon8080() : JumpWeapon(sprintWeapon: 8080, distance: 3);

public class Weapon8081() : JumpWeapon(sprintWeapon: 8081, distance: 4);

public class Weapon8088() : JumpWeapon(sprintWeapon: 8088, distance: 5);

public class Weapon8089() : JumpWeapon(sprintWeapon: 8089, distance: 6.5f);

/// <summary>Leaps as far as its target is, and somewhat further.</summary>
public abstract class PounceWeapon([IdOf("Weapon_weapon")] int sprintWeapon, float extraDistance)
    : JumpWeapon(sprintWeapon, PounceWeapon.DistanceWithoutTarget)
{
    private const float DistanceWithoutTarget = 7;

    protected override void OnInit()
    {
        // AutoDistance leaves the length alone when there is no target, so without this reset a
        // length measured earlier would remain.
        distance = DistanceWithoutTarget;
        // A target 4 units away and an extra distance of 3 give a leap of 7.
        AutoDistance(extraDistance, auto: true);
    }
}

public class Weapon6053() : PounceWeapon(sprintWeapon: 6053, extraDistance: 0);

public class Weapon8077() : PounceWeapon(sprintWeapon: 8077, extraDistance: 1);

public class Weapon8079() : PounceWeapon(sprintWeapon: 8079, extraDistance: 3);

/// <summary>Hurts nobody on the way. It takes off after a fixed time, whatever warning its row has.</summary>
public class Weapon1082() : JumpWeapon(sprintWeapon: 0, distance: 4)
{
    protected override void OnInstall()
    {
        // Loads the height curve; without it the fighter would stay on the ground.
        base.OnInstall();
        // Comes after the base call, so that this value is the one that remains.
        delaytime = 0.4f;
    }
}
