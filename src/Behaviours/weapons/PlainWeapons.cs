/*
 * Declares weapons as empty classes, so each behaves just as the class it derives from. Some
 * derive straight from WeaponBase or WeaponCallBase, others from another weapon here. Code added
 * to one of those parents therefore reaches its whole branch.
 */
namespace Game.Battle;

// Weapons that add nothing to their base

public class Weapon1001 : WeaponBase;

public class Weapon1002 : WeaponBase;

public class Weapon1018 : WeaponBase;

public class Weapon1032 : WeaponBase;

public class Weapon1063 : WeaponBase;

public class Weapon1065 : WeaponBase;

public class Weapon1077 : WeaponBase;

public class Weapon1081 : WeaponCallBase;

public class Weapon1228 : WeaponBase;

public class Weapon3266 : WeaponBase;

public class Weapon4501 : WeaponCallBase;

public class Weapon4502 : WeaponCallBase;

public class Weapon6005 : WeaponBase;

public class Weapon6009 : WeaponCallBase;

public class Weapon8001 : WeaponBase;

public class Weapon8002 : WeaponBase;

public class Weapon8003 : WeaponBase;

/// <summary>
/// Follows Weapon1001, unlike its neighbours 8001 to 8003, which derive from WeaponBase directly.
/// </summary>
public class Weapon8004 : Weapon1001;

public class Weapon1010101 : Weapon1001;

public class Weapon1010102 : Weapon1001;

public class Weapon1010103 : Weapon1001;

public class Weapon1010104 : Weapon1001;

public class Weapon1010201 : Weapon8003;

public class Weapon1010202 : Weapon1010201;

public class Weapon1010203 : Weapon1010201;

public class Weapon1010204 : Weapon1010201;

/// <summary>
/// Passes on what Weapon8002 does to the three classes below, which derive from this one.
/// </summary>
public class Weapon1010301 : Weapon8002;

public class Weapon1010302 : Weapon1010301;

public class Weapon1010303 : Weapon1010301;

public class Weapon1010304 : Weapon1010301;

public class Weapon1010401 : Weapon8001;

public class Weapon1010402 : Weapon1010401;

public class Weapon1010403 : Weapon1010401;

public class Weapon1010404 : Weapon1010401;

/// <summary>
/// Derives from Weapon8002 itself, so changes to Weapon1010301 don't reach it.
/// </summary>
public class Weapon1010501 : Weapon8002;

public class Weapon1010601 : Weapon8002;

public class Weapon1010701 : WeaponBase;
