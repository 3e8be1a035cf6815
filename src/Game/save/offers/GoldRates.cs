using ClientLogic.Data;

namespace Game.Save;

/// <summary>What gold costs in diamonds, by how far a player is. Client and server ask it of their own records.</summary>
public sealed record GoldRates(LocalModelManager Tables, DPlayerGameRunData Run)
{
    /// <summary>The diamonds of the small offer.</summary>
    public const int SmallPrice = 50;

    /// <summary>The three packs hold what a harvest brings in so many hours.</summary>
    private static readonly int[] hours = [8, 24, 72];

    /// <summary>The gold of the small offer.</summary>
    public long SmallGold => (long)(GetDiamond2Gold() * SmallPrice);

    private long Harvest => HarvestRules.GoldOfMinute(Tables, HarvestRules.PointsOf(Run));

    /// <summary>The gold for a diamond of the small offer.</summary>
    public float GetDiamond2Gold()
    {
        var rows = Tables.Shop_Gold.GetAllBeans();
        var chapter = Run.GetWeeksMaxInfo(Station.Story).CurStage;
        return (rows.FindLast(row => row.Level <= chapter) ?? rows.FirstOrDefault())?.Price ?? 0;
    }

    /// <summary>Between the packs the price rises evenly, and it is rounded up.</summary>
    public long GetNeedDiamond(long gold)
    {
        long[] packs = [.. hours.Select(hour => Harvest * hour * 60)];
        // A shop without gold has no price for it.
        if (packs[^1] < 1)
            return long.MaxValue;
        var tier = 0;
        while (tier < packs.Length - 1 && gold > packs[tier])
            tier++;
        var (fromGold, fromPrice) = tier == 0 ? (0, 0) : (packs[tier - 1], Tables.Shop_Shop.get_buy_gold_diamond(tier - 1));
        var part = (float)(gold - fromGold) / (packs[tier] - fromGold);
        return fromPrice + (long)MathF.Ceiling(part * (Tables.Shop_Shop.get_buy_gold_diamond(tier) - fromPrice));
    }
}
