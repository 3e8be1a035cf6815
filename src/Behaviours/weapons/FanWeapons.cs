/*
 * Gives each weapon the directions of its single salvo, in degrees from straight ahead, and leaves
 * the firing to FanWeapon. Directions are written out, or computed by RingAngles for a full circle
 * and FanAngles for a given width. Some weapons derive from another one here and share its fan, so
 * a change to the parent reaches them too. Only Weapon1021029 steps into the firing itself,
 * through Shoot, which gets one angle at a time.
 */
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

// Weapons that fire once, in a fan or all around.

public class Weapon1004() : FanWeapon(-45, 0, 45);

public class Weapon1005() : FanWeapon(RingAngles(4));

public class Weapon1010() : FanWeapon(-60, -30, 0, 30, 60);

public class Weapon1011() : FanWeapon(RingAngles(8));

public class Weapon1028() : FanWeapon(RingAngles(12));

public class Weapon1033() : FanWeapon(-30, 0, 30);

public class Weapon1036() : FanWeapon(45, 0, -45);

public class Weapon1051() : FanWeapon(RingAngles(6));

public class Weapon1052() : FanWeapon(RingAngles(6));

public class Weapon1053() : FanWeapon(0, 180);

public class Weapon1058() : FanWeapon(-45, 0, 45);

public class Weapon1059() : FanWeapon(-20, 0, 20);

public class Weapon1060() : FanWeapon(FanAngles(width: 125, count: 6));

public class Weapon1064() : FanWeapon(-45, 0, 45);

public class Weapon1067() : FanWeapon(-45, 0, 45);

public class Weapon1078() : FanWeapon(FanAngles(width: 120, count: 3));

public class Weapon1084 : Weapon1058;

public class Weapon1085 : Weapon1004;

/// <summary>
/// With an even count no shot goes straight ahead: these two fly at -25 and 25.
/// </summary>
public class Weapon1093() : FanWeapon(FanAngles(width: 50, count: 2));

public class Weapon1098() : FanWeapon(FanAngles(width: 90, count: 4));

public class Weapon1103() : FanWeapon(-60, -30, 0, 30, 60);

public class Weapon1107 : Weapon1004;

public class Weapon1108 : Weapon1010;

public class Weapon1109 : Weapon1005;

public class Weapon1110 : Weapon1011;

public class Weapon1205() : FanWeapon(0);

public class Weapon1229() : FanWeapon(-45, 0, 45);

public class Weapon1250() : FanWeapon(-45, 0, 45);

public class Weapon3263() : FanWeapon(RingAngles(4));

public class Weapon4006 : Weapon1004;

public class Weapon4012() : FanWeapon(-45, 0, 45);

public class Weapon4015() : FanWeapon(-45, 0, 45);

public class Weapon4016() : FanWeapon(-45, 0, 45);

public class Weapon4017() : FanWeapon(-45, 0, 45);

public class Weapon4018() : FanWeapon(-45, 0, 45);

public class Weapon4019() : FanWeapon(-45, 0, 45);

public class Weapon4020() : FanWeapon(-45, 0, 45);

public class Weapon4021() : FanWeapon(-45, 0, 45);

public class Weapon4022() : FanWeapon(-45, 0, 45);

public class Weapon4023() : FanWeapon(-45, 0, 45);

public class Weapon4024() : FanWeapon(-45, 0, 45);

public class Weapon5001() : FanWeapon(ThrowSound, [-30, 0, 30]);

public class Weapon5002() : FanWeapon(ThrowSound, [-60, -30, 0, 30, 60]);

/// <summary>
/// Seven shots leave six gaps, so a width of six sevenths of 180, about 154.3, sets them 180 / 7 or
/// about 25.7 degrees apart.
/// </summary>
public class Weapon5009() : FanWeapon(FanAngles(width: 180f / 7 * 6, count: 7));

public class Weapon5018() : FanWeapon(FanAngles(width: 150, count: 9));

/// <summary>
/// Lopsided: the middle shot flies at 10, not at 0, so the fan leans to the positive side.
/// </summary>
public class Weapon5021() : FanWeapon(ThrowSound, [-30, -10, 10, 30, 50]);

public class Weapon5029() : FanWeapon(-25, 0, 25);

public class Weapon5035() : FanWeapon(RingAngles(8));

public class Weapon5050() : FanWeapon(-30, 0, 30);

public class Weapon5066() : FanWeapon(ThrowSound, [-30, -10, 10, 30, 50]);

public class Weapon5071() : FanWeapon(FanAngles(width: 150, count: 5));

public class Weapon5083() : FanWeapon(FanAngles(width: 60, count: 2));

public class Weapon5091() : FanWeapon(-30, 30);

public class Weapon5094() : FanWeapon(FanAngles(width: 120, count: 2));

public class Weapon5096() : FanWeapon(-40, 0, 40);

public class Weapon5101() : FanWeapon(-30, 30);

public class Weapon5104() : FanWeapon(FanAngles(width: 240, count: 6));

public class Weapon5116() : FanWeapon(FanAngles(width: 180, count: 7));

public class Weapon5117() : FanWeapon(FanAngles(width: 90, count: 3));

public class Weapon5118() : FanWeapon(FanAngles(width: 90, count: 4));

public class Weapon5124() : FanWeapon(FanAngles(width: 120, count: 10));

public class Weapon5125() : FanWeapon(FanAngles(width: 180, count: 6));

public class Weapon5128() : FanWeapon(0);

public class Weapon5132() : FanWeapon(-60, -30, 0, 30, 60);

public class Weapon6029() : FanWeapon(-15, 15);

/// <summary>
/// Covers one side only; nothing flies at a positive angle.
/// </summary>
public class Weapon6030() : FanWeapon(-60, -30, 0);

/// <summary>
/// Four weapons below inherit this fan, so new angles here change theirs as well.
/// </summary>
public class Weapon6042() : FanWeapon(-45, 0, 45);

public class Weapon6043 : Weapon6042;

public class Weapon6045 : Weapon6042;

public class Weapon6057 : Weapon3263;

public class Weapon6229() : FanWeapon(-15, 15);

public class Weapon6243 : Weapon6042;

public class Weapon6245 : Weapon6042;

public class Weapon7005() : FanWeapon(0);

public class Weapon8006() : FanWeapon(-45, 0, 45);

public class Weapon8009() : FanWeapon(45, 0, -45);

public class Weapon8060() : FanWeapon(-60, -30, 0, 30, 60);

public class Weapon8183() : FanWeapon(FanAngles(width: 180, count: 7));

/// <summary>The middle one of its three shots has a flash at the muzzle.</summary>
public class Weapon1021029() : FanWeapon(FanAngles(width: 90, count: 3))
{
    private const int MuzzleFlash = 10009006;

    /// <summary>
    /// Creating the bullet is part of the condition and has to stay its first half: with the angle
    /// tested first, the two outer shots would never be fired.
    /// </summary>
    protected override void Shoot(float angle)
    {
        // The exact comparison relies on a fan with a shot at 0, as here with -45, 0 and 45. An
        // even count would leave no flash.
        if (CreateBulletOverride(angle) is { } bullet && angle == 0)
            PlayEffect(bullet);
    }

    private void PlayEffect(BulletBase bullet) => m_Entity.PlayEffect(MuzzleFlash, useMap: false, onLoaded: effect =>
    {
        if (effect is null)
            return;
        // Registers the effect to be shown for one second.
        ShownEffects.Add(effect, 1);
        // The parent comes first, as attaching without keeping the world place would move an
        // effect already put at the muzzle. Afterwards the flash goes along with the fighter, not
        // with the bullet.
        effect.Transform.SetParent(m_Entity.Transform, keepWorldPlace: false);
        // Read when the effect has loaded, so a late flash appears where the bullet is by then.
        effect.Transform.Position = bullet.Transform.Position;
        effect.Transform.Rotation = bullet.Transform.Rotation;
    });
}
