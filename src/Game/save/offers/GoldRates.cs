using ClientLogic.Data;

namespace Game.Save;

/// <summary>What gold costs in diamonds, by the player's progress. Client and server both use it, each with its own records.</summary>
public sealed record GoldRates(LocalModelManager Tables, DPlayerGameRunData Run)
{
    /// <summary>How many diamonds the small offer costs.</summary>
    public const int SmallPrice = 50;

    /// <summary>How many hours of harvest bring as much gold as each of the three packs holds.</summary>
    private static readonly int[] packHours = [8, 24, 72];

    /// <summary>How much gold the small offer brings.</summary>
    public long SmallGold => (long)(GetDiamond2Gold() * SmallPrice);

    /// <summary>The gold that the harvest brings in a minute.</summary>
    private long GoldPerMinute => HarvestRules.GoldPerMinute(Tables, HarvestRules.PointsOf(Run));

    /// <summary>How much gold a diamond brings in the small offer.</summary>
    public float GetDiamond2Gold()
    {
        var rows = Tables.Shop_Gold.GetAllBeans();
        var chapter = Run.GetWeeksMaxInfo(Station.Story).CurStage;
        return (rows.FindLast(row => row.Level <= chapter) ?? rows.FirstOrDefault())?.Price ?? 0;
    }

    /// <summary>What an amount of gold costs. From pack to pack the price rises evenly; it is rounded up.</summary>
    public long GetNeedDiamond(long gold)
    {
        long[] packs = [.. packHours.Select(hour => GoldPerMinute * hour * 60)];
        // A shop without gold has no price for it.
        if (packs[^1] < 1)
            return long.MaxValue;
        var tier = 0;
        while (tier < packs.Length - 1 && gold > packs[tier])
            tier++;
        var fromGold = tier == 0 ? 0 : packs[tier - 1];
        var fromPrice = tier == 0 ? 0 : Tables.Shop_Shop.get_buy_gold_diamond(tier - 1);
        var part = (float)(gold - fromGold) / (packs[tier] - fromGold);
        return fromPrice + (long)MathF.Ceiling(part * (Tables.Shop_Shop.get_buy_gold_diamond(tier) - fromPrice));
    }
}
