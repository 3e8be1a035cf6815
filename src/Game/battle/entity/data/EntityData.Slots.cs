namespace Game.Battle;

/// <summary>Values that skills and buffs keep at a fighter for each other.</summary>
public sealed partial class EntityData
{
    public int mThunderCount { get; set; }

    public int PoisonBuffID { get; set; }

    public float PoisonRange { get; set; }

    public bool IsPoison { get; set; }

    public bool IsSpread { get; set; }

    /// <summary>By how much buffs of speed, or those of traps, are stronger.</summary>
    public float ExtraMoveSpeed { get; set; }

    /// <inheritdoc cref="ExtraMoveSpeed"/>
    public float ExtraTrapHitted { get; set; }

    /// <summary>Seconds by which the pause of repeating skills is shorter.</summary>
    public float ExtraUpdateTime { get; set; }

    /// <summary>Seconds that things burn, if not 0.</summary>
    public float ExtraFireTime { get; set; }

    /// <summary>The attribute change that a skill has applied for a while, so that it can undo it.</summary>
    public Goods_goods.GoodData? BattleRage { get; set; }

    /// <inheritdoc cref="BattleRage"/>
    public Goods_goods.GoodData? ReBulletFire { get; set; }

    /// <inheritdoc cref="BattleRage"/>
    public Goods_goods.GoodData? LargeSpare { get; set; }
}
