namespace Game.Battle;

/// <summary>Places where skills and buffs leave something for each other. Nothing here reads them.</summary>
public sealed partial class EntityData
{
    public int mThunderCount { get; set; }

    public int PoisonBuffID { get; set; }

    public float PoisonRange { get; set; }

    public bool IsPoison { get; set; }

    public bool IsSpread { get; set; }

    /// <summary>By how much a buff of speed, or one of a trap, is stronger.</summary>
    public float ExtraMoveSpeed { get; set; }

    /// <inheritdoc cref="ExtraMoveSpeed"/>
    public float ExtraTrapHitted { get; set; }

    /// <summary>Seconds by which skills that come again and again come sooner.</summary>
    public float ExtraUpdateTime { get; set; }

    /// <summary>Seconds that things burn, if not 0.</summary>
    public float ExtraFireTime { get; set; }

    /// <summary>What a skill has applied for a while, so that it can take it back.</summary>
    public Goods_goods.GoodData? BattleRage { get; set; }

    /// <inheritdoc cref="BattleRage"/>
    public Goods_goods.GoodData? ReBulletFire { get; set; }

    /// <inheritdoc cref="BattleRage"/>
    public Goods_goods.GoodData? LargeSpare { get; set; }
}
