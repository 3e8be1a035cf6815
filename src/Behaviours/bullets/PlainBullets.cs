/*
 * Gives each of these bullets a type of its own, while its behaviour comes wholly from the class
 * it extends, so a change to Bullet1001, Bullet1003 or Bullet1022 reaches its heirs here too.
 */
namespace Game.Battle;

// Bullets that add nothing to their base

public class Bullet1022 : BulletBase;

public class Bullet1028 : BulletFastSlowBase;

public class Bullet1034 : BulletBase;

public class Bullet1039 : Bullet1022;

/// <summary>
/// Inherits the spin, the gain in speed and the harmless flight.
/// </summary>
public class Bullet1057 : Bullet1003;

public class Bullet1064 : BulletBase;

public class Bullet1267 : BulletBase;

public class Bullet4001 : BulletBase;

public class Bullet4003 : Bullet1001;

public class Bullet5037 : BulletBase;

public class Bullet5057 : Bullet1003;

public class Bullet5102 : BulletBase;

public class Bullet6028 : BulletBase;

public class Bullet6305 : BulletBase;

public class Bullet6312 : BulletBase;

public class Bullet8004 : Bullet1001;

public class Bullet8077 : BulletBase;

public class Bullet8079 : BulletBase;

public class Bullet8901 : Bullet1001;
