namespace Game.Battle;

/// <summary>Values that skills and buffs keep at a fighter for each other.</summary>
public sealed partial class EntityData
{
    /// <summary>To how many more enemies thunder jumps.</summary>
    public int mThunderCount { get; set; }

    /// <summary>The buff that the hero's poison brings along; 0 for none.</summary>
    public int PoisonBuffID { get; set; }

    /// <summary>How far the hero's poison spreads from one enemy to others, in units; 0 if it does not.</summary>
    public float PoisonRange { get; set; }

    /// <summary>Whether the fighter is poisoned.</summary>
    public bool IsPoison { get; set; }

    /// <summary>Whether poison spreads from this fighter.</summary>
    public bool IsSpread { get; set; }

    /// <summary>By how much buffs that change the speed are stronger.</summary>
    public float ExtraMoveSpeed { get; set; }

    /// <summary>By how much buffs that change the damage of traps are stronger.</summary>
    public float ExtraTrapHitted { get; set; }

    /// <summary>Seconds by which the pause of repeating skills is shorter.</summary>
    public float ExtraUpdateTime { get; set; }

    /// <summary>How many seconds things burn; 0 for the usual time.</summary>
    public float ExtraFireTime { get; set; }

    /// <summary>The attribute change that a skill has applied for a while. The skill undoes it later.</summary>
    public Goods_goods.GoodData? BattleRage { get; set; }

    /// <inheritdoc cref="BattleRage"/>
    public Goods_goods.GoodData? ReBulletFire { get; set; }

    /// <inheritdoc cref="BattleRage"/>
    public Goods_goods.GoodData? LargeSpare { get; set; }
}
