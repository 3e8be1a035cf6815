namespace Game.Battle;

/// <summary>Names that the battle shares with tables and templates.</summary>
public static partial class ConstString
{
    public const string MoveJoy = nameof(MoveJoy);
    public const string WarningJoy = nameof(WarningJoy);
    public const string AttackJoy = nameof(AttackJoy);

    // Beginnings of the names of classes that are made by name
    public const string WeaponClass = "Weapon";
    public const string BulletClass = "Bullet";
    public const string BossMoveClass = "EntityMove";

    // Attribute texts that are meant for pets, for worn pets, or for each level-up
    public const string BabyAttribute = "Baby:";
    public const string EquipBabyAttribute = "EquipBaby:";
    public const string LevelUpAttribute = "LevelUp:";

    /// <summary>Tags of the objects in a room.</summary>
    public static class Tags
    {
        public const string Map_Door = nameof(Map_Door);
    }

    /// <summary>Effects that several classes play.</summary>
    public static class Effect
    {
        public const int CallID = 3500023; // a summoned body appears
        public const int DivideID = 3100009;
        public const int DefenceWave = 3100023;
        public const int BornID = 3500127;
        public const int BornDeadID = 3500128;
    }
}
