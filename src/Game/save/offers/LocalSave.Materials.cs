using Game.Services;

namespace Game.Save;

/// <summary>What the player is short of can be bought in the festival shop. Plans are kept as offers by how often each is bought.</summary>
public sealed partial class LocalSave
{
    /// <summary>The cheapest sensible purchases that cover what is short; none when the shop lacks any of it.</summary>
    public Dictionary<int, int> GetDuiHuanNeedIDDict(IEnumerable<RewardData> BuyItemList)
    {
        var plan = new Dictionary<int, int>();
        foreach (var need in BuyItemList)
        {
            var packs = PacksWith(need);
            if (packs.Count == 0)
                return [];
            foreach (var (pack, times) in packs.Zip(Split(need.count, packs)))
                if (times > 0)
                    plan[pack.Shop] = plan.GetValueOrDefault(pack.Shop) + times;
        }

        return plan;
    }

    /// <summary>The price of a plan by currency.</summary>
    public Dictionary<int, int> GetShopCostDict(Dictionary<int, int> ShopIDDict) =>
        Sum(ShopIDDict, static offer => offer.ConsumeSet.Costs()).Where(static cost => cost.type == (int)PropType.eCurrency).ToDictionary(static cost => cost.id, static cost => cost.count);

    /// <summary>What a plan brings.</summary>
    public List<RewardData> GetShopRewardDict(Dictionary<int, int> ShopIDDict) => [.. Sum(ShopIDDict, static offer => offer.RewardList.Rewards())];

    /// <summary>Whether the shop sells a thing, although perhaps no more of it today.</summary>
    public bool IsHaveFestShopByItemID(int Type, int ID) => MaterialOffers.Any(offer => Holds(offer, Type, ID));

    /// <summary>What stands between the entries of a list.</summary>
    public string GetCommaStr() => LanguageManager.Instance switch
    {
        { IsChinese: true } or { IsJapanese: true } => "、",
        { CurrentLanguage: LanguageIds.Thai } => " ",
        _ => ",",
    };

    public int GetFestivalShopBought(int shop) => item_lg.GetPlayerDBShopBox().FindFestivalItem((ushort)shop).ItemNum;

    private IEnumerable<FestivalShop> MaterialOffers => LocalModelManager.Instance.FestivalShop.GetAllBeans()
        .Where(offer => offer.ShopType == FestivalShop.Materials && offer.IsOpenIn(RunData.GetMaxWeeks(0)));

    /// <summary>A type other than item and currency stands for either.</summary>
    private static bool Holds(FestivalShop offer, int type, int id) =>
        offer.RewardList.Rewards() is [var reward, ..] && reward.id == id && (type is not (0 or 1) || reward.type == type);

    /// <summary>What can be bought of a thing, the largest pack first.</summary>
    private List<(int Shop, int Amount, int Price)> PacksWith(RewardData need) =>
    [
        .. from offer in MaterialOffers
        where !offer.IsSoldOut(GetFestivalShopBought(offer.ID)) && Holds(offer, need.type, need.id)
        let price = offer.ConsumeSet.Costs().FirstOrDefault()
        where price is { type: (int)PropType.eCurrency }
        let pack = (Shop: offer.ID, Amount: offer.RewardList.Rewards()[0].count, Price: price.count)
        group pack by pack.Amount into same
        orderby same.Key descending
        select same.First(),
    ];

    /// <summary>Large packs first; a larger one takes the place of smaller ones that cost as much.</summary>
    private static int[] Split(int count, List<(int Shop, int Amount, int Price)> packs)
    {
        var times = new int[packs.Count];
        for (var i = 0; i < times.Length && count > 0; i++)
        {
            times[i] = i < times.Length - 1 ? count / packs[i].Amount : (count + packs[i].Amount - 1) / packs[i].Amount;
            count -= times[i] * packs[i].Amount;
        }

        for (var i = times.Length - 1; i > 0 && packs[i].Price * times[i] >= packs[i - 1].Price; i--)
            (times[i], times[i - 1]) = (0, times[i - 1] + 1);
        return times;
    }

    private static IEnumerable<RewardData> Sum(Dictionary<int, int> plan, Func<FestivalShop, List<RewardData>> part) => Sum(
        from bought in plan
        let offer = LocalModelManager.Instance.FestivalShop.GetBeanById(bought.Key)
        where offer is not null
        from thing in part(offer).Take(1)
        select thing.Times(bought.Value));
}
