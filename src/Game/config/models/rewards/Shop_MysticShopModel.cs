using Game.Services;
using Qel.Util;

namespace TableTool;

/// <summary>Draws which mysterious trader comes, and what he sells.</summary>
public sealed class Shop_MysticShopModel(LocalModelManager tables) : LocalModel<Shop_MysticShop, int>(tables)
{
    /// <summary>How many things a kind of trader sells.</summary>
    public static int GetSellCount(int shopType)
    {
        var count = shopType switch
        {
            1 => 3,
            2 => 4,
            3 or 4 => 5,
            5 => 6,
            _ => 0,
        };
        if (count == 0)
            Report($"the shoptype:{shopType} is not in mSellCounts!");
        return count;
    }

    /// <summary>Draws the kind of trader for the running chapter; 0 when none comes there.</summary>
    public int GetRandomShopType()
    {
        var kinds = new WeightRandom();
        var weights = Tables.Shop_MysticShopShow.GetBeanById(Tables.Battle.Stage)?.ShopTypeProb ?? [];
        foreach (var (index, weight) in weights.Index())
            kinds.Add(index + 1, weight);
        if (kinds.GetAllWeight() > 0)
            return kinds.GetRandom();
        Report($"stage {Tables.Battle.Stage} is not in mCountList!");
        return 0;
    }

    /// <summary>Draws what a trader sells: one thing for each place, none twice, and only what exists.</summary>
    public List<Shop_MysticShop> GetListByStage(int mode, int week, int stage, int shopType)
    {
        var sold = new List<Shop_MysticShop>();
        var offersOfWeek = GetAllBeans().FindAll(offer => offer.HeroMode.Contains(mode) && offer.WeekID.Contains(week));
        if (offersOfWeek.Count == 0)
            return sold;
        var offers = offersOfWeek.FindAll(offer => offer.Stage.Contains(stage));
        if (offers.Count == 0)
        {
            Report($"GetListByStage[{stage}] is not in mList.");
            return sold;
        }

        offers.RemoveAll(offer => offer.ShopType != shopType);
        var count = GetSellCount(shopType);
        for (var slot = 1; slot <= count; slot++)
        {
            var candidates = new WeightRandom();
            foreach (var offer in offers.Where(offer => offer.Position.Contains(slot)))
                candidates.Add(offer.ID, offer.Weights);
            if (candidates.GetAllWeight() <= 0)
                continue;
            var drawnOffer = GetBeanById(candidates.GetRandom())!;
            if (!sold.Contains(drawnOffer) && Exists(drawnOffer))
                sold.Add(drawnOffer);
        }

        return sold;
    }

    /// <summary>Always 0: the rooms of a chapter say where traders come, and no chance that grows.</summary>
    [ForScripts]
    public int RandomShop(int stage, int roomID, int roomType) => 0;

    /// <summary>Does nothing, for the same reason as <see cref="RandomShop"/>.</summary>
    [ForScripts]
    public void AddRatio(int stage)
    {
    }

    private static void Report(string fault) => SdkManager.CrashReport("Shop_MysticShopModel_Extra", fault);

    private bool Exists(Shop_MysticShop offer) => (PropType)offer.ProductType switch
    {
        PropType.eCurrency => Tables.Currency_Info.GetBeanById(offer.ProductId) is not null,
        PropType.eEquip => Tables.Equip_equip.GetBeanById(offer.ProductId) is not null,
        _ => false,
    };
}
