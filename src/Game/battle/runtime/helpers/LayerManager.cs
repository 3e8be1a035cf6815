namespace Game.Battle;

/// <summary>
/// The layers of bodies. They decide which bodies collide. Fighters are on <see cref="Player"/>; a stone stops walkers with a body on
/// <see cref="Stone"/> and bullets with another on <see cref="Bullet2Map"/>; the walls around the room are <see cref="MapOutWall"/>.
/// </summary>
public static class LayerManager
{
    public const int UI = 5, Player = 8, Map = 9, Goods = 10, Fly = 11, MapOutWall = 12, Bullet = 13, Bullet2Map = 14;
    public const int PlayerAbsorb = 15, PlayerAbsorbImme = 16, Entity2MapOutWall = 17, Entity2Stone = 18, Entity2Water = 19;
    public const int Stone = 20, Waters = 21, Hide = 22, BattleHits = 23, BulletResist = 24;

    public const int HitEntity = 1 << Player;
    public const int MapAllInt = 1 << Stone | 1 << Waters | 1 << MapOutWall;
    public const int Move_Fly = 0;
    public const int Move_Ground = 1 << Stone | 1 << Waters;

    public const int RenderQueue_Default = 2000;
    public const int RenderQueue_Fly = 3000;

    private const int AlwaysStopping = 1 << Player | 1 << BulletResist;

    [ForScripts]
    public static bool IsCollisionMap(int layer) => layer is Stone or Waters or MapOutWall;

    /// <summary>Which walls stop a bullet: all, only those around the room, or none.</summary>
    public enum BulletLayer
    {
        eAll = 0,
        eOnlyOut = 1,
        eNone = 2,
    }

    /// <summary>The layers that stop a bullet. Fighters and shields always do.</summary>
    public static int GetBullet(BulletLayer type) => type switch
    {
        BulletLayer.eAll => AlwaysStopping | 1 << MapOutWall | 1 << Bullet2Map,
        BulletLayer.eOnlyOut => AlwaysStopping | 1 << MapOutWall,
        _ => AlwaysStopping,
    };

    /// <summary>The layer of a name as recipes write it; 0 for an unknown one.</summary>
    public static int NameToLayer(string name) => name switch
    {
        nameof(UI) => UI,
        nameof(Player) => Player,
        nameof(Map) => Map,
        nameof(Goods) => Goods,
        nameof(Fly) => Fly,
        nameof(MapOutWall) => MapOutWall,
        nameof(Bullet) => Bullet,
        nameof(Bullet2Map) => Bullet2Map,
        nameof(PlayerAbsorb) => PlayerAbsorb,
        nameof(PlayerAbsorbImme) => PlayerAbsorbImme,
        nameof(Entity2MapOutWall) => Entity2MapOutWall,
        nameof(Entity2Stone) => Entity2Stone,
        nameof(Entity2Water) => Entity2Water,
        nameof(Stone) => Stone,
        nameof(Waters) => Waters,
        nameof(Hide) => Hide,
        nameof(BattleHits) => BattleHits,
        nameof(BulletResist) => BulletResist,
        _ => 0,
    };
}
