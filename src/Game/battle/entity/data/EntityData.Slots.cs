// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>Places where skills and buffs leave something for each other. Nothing here reads them.</summary>
public sealed partial class EntityData
{
    public int mThunderCount { get; set; } = default !;
    public int PoisonBuffID { get; set; } = default !;
    public float PoisonRange { get; set; } = default !;
    public bool IsPoison { get; set; } = default !;
    public bool IsSpread { get; set; } = default !;
    /// <summary>By how much a buff of speed, or one of a trap, is stronger.</summary>
    public float ExtraMoveSpeed { get; set; } = default !;
    /// <inheritdoc cref = "ExtraMoveSpeed"/>
    public float ExtraTrapHitted { get; set; } = default !;
    /// <summary>Seconds by which skills that come again and again come sooner.</summary>
    public float ExtraUpdateTime { get; set; } = default !;
    /// <summary>Seconds that things burn, if not 0.</summary>
    public float ExtraFireTime { get; set; } = default !;
    /// <summary>What a skill has applied for a while, so that it can take it back.</summary>
    public Goods_goods.GoodData? BattleRage { get; set; } = default !;
    /// <inheritdoc cref = "BattleRage"/>
    public Goods_goods.GoodData? ReBulletFire { get; set; } = default !;
    /// <inheritdoc cref = "BattleRage"/>
    public Goods_goods.GoodData? LargeSpare { get; set; } = default !;
}
