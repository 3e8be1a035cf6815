namespace Game.Battle;

// Bullets that fly as their base does.

public class Bullet1022 : BulletBase;

public class Bullet1028 : BulletFastSlowBase;

public class Bullet1034 : BulletBase;
