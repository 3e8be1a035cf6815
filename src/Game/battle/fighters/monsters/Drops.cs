using System.Collections.Frozen;
using Game.Save;

namespace Game.Battle;

/// <summary>Turns amounts of currencies and rewards into the pieces that fall to the ground.</summary>
internal static class Drops
{
    // Types of rewards
    internal const int EquipReward = 0;
    internal const int CurrencyReward = 1;
    private const int ExpReward = 3;

    /// <summary>The smallest piece of each currency. The next two numbers are its larger pieces.</summary>
    private static readonly FrozenDictionary<int, FoodOneType> smallestPieces = new Dictionary<int, FoodOneType>
    {
        [Currency.StoneKeys] = FoodOneType.eMuCai01,
        [Currency.WoodKeys] = FoodOneType.eShiCai01,
        [Currency.ForgeKeys] = FoodOneType.eDuanZao01,
        [Currency.TalentKeys] = FoodOneType.eTianFu01,
        [Currency.PetFood] = FoodOneType.eShouLiang01,
        [Currency.KitePaper] = FoodOneType.eChunLian01,
        [Currency.KiteBamboo] = FoodOneType.eBaoZhu01,
        [Currency.KiteString] = FoodOneType.eDengLong01,
        [Currency.CourageMedals] = FoodOneType.eYongShi01,
        [Currency.ChiefMedals] = FoodOneType.eQiuZhang01,
        [Currency.Pearls] = FoodOneType.eCollectMoney01,
        [Currency.BarleyEars] = FoodOneType.eChunLian2_01,
        [Currency.PumpkinSeeds] = FoodOneType.eBaoZhu2_01,
        [Currency.DrumSkins] = FoodOneType.eDengLong2_01,
        [Currency.SeasonLoot] = FoodOneType.eSaijiZhanJi_01,
        [Currency.Merit] = FoodOneType.eBuLuoZhanGong_01,
        [Currency.Supplies] = FoodOneType.eBuLuoJingPo_01,
        [Currency.Renown] = FoodOneType.eBuLuoMingWang_01,
    }.ToFrozenDictionary();

    /// <summary>The currencies of a room that its monsters drop; all others lie on the ground from the start.</summary>
    private static readonly int[] monsterCurrencies = [
        Currency.Spoils, Currency.KitePaper, Currency.KiteBamboo, Currency.KiteString,
        Currency.CourageMedals, Currency.ChiefMedals, Currency.Pearls, Currency.SeasonLoot,
        Currency.Merit, Currency.Supplies, Currency.Renown,
    ];

    /// <summary>The part of each share that falls now. In rooms with waves most of it falls in the last one.</summary>
    public static float WaveFactor => Singletons.Get<ShownWaves>().DropFactor;

    public static bool IsDroppedByMonsters(int currency) => monsterCurrencies.Contains(currency);

    /// <summary>One monster's share of what is left of an amount.</summary>
    public static int GetShare(int amountLeft, int monsters) => Math.Min(amountLeft, (int)(WaveFactor * (amountLeft / monsters)));

    /// <summary>Takes one monster's share out of what is left of each currency.</summary>
    public static Dictionary<int, int> TakeShares(Dictionary<int, int> amountsLeft, int monsters)
    {
        var shares = new Dictionary<int, int>();
        foreach (var (currency, amount) in amountsLeft)
        {
            var share = GetShare(amount, monsters);
            if (amount >= 1 && share >= 1 && IsDroppedByMonsters(currency))
                shares[currency] = share;
        }

        foreach (var (currency, share) in shares)
            amountsLeft[currency] -= share;
        return shares;
    }

    /// <param name="offerings">The currency that falls as pieces of offerings: spoils from monsters, offerings from the room.</param>
    public static List<BattleDropData> AddCurrency(List<BattleDropData> list, int currency, int amount, int offerings = Currency.Spoils)
    {
        currency = LocalSave.Instance.GetFestivalCurrencyType(currency);
        var piece = currency == offerings ? FoodOneType.eExp01 : smallestPieces.GetValueOrDefault(currency, FoodOneType.eShiBi01);
        switch (currency)
        {
            case Currency.Merit or Currency.Supplies or Currency.Renown:
                return AddPieces(list, piece, amount >= 1 ? 1 : 0);
            case Currency.Pearls:
                AddPieces(list, piece + 2, amount / 10);
                AddPieces(list, piece + 1, amount % 10 / 5);
                return AddPieces(list, piece, amount % 5);
            default:
                AddPieces(list, piece + 2, amount / 100);
                AddPieces(list, piece + 1, amount % 100 / 10);
                // The offerings of monsters do not fall in the smallest pieces.
                if (currency == Currency.Spoils && offerings == Currency.Spoils)
                    return AddPieces(list, piece + 1, amount % 10 > 0 ? 1 : 0);
                return AddPieces(list, piece, amount % 10);
        }
    }

    public static List<BattleDropData> AddExp(List<BattleDropData> list, int amount) => amount switch
    {
        >= 1000 => AddPieces(list, FoodOneType.eDropExp03, count: 1),
        >= 100 => AddPieces(list, FoodOneType.eDropExp02, count: 1),
        >= 1 => AddPieces(list, FoodOneType.eDropExp01, count: 1),
        _ => list,
    };

    public static void AddEquip(List<BattleDropData> list, int id, int count) =>
        list.Add(new(FoodType.eEquip, LocalSave.Instance.GetNewEquipByID(id, count)));

    /// <summary>Adds a reward of the treasure monster.</summary>
    public static void AddTreasure(List<BattleDropData> list, int type, int id, int count)
    {
        if (type == EquipReward)
            AddEquip(list, id, count);
        else if (type == CurrencyReward)
            AddCurrency(list, id, count);
        else if (type == ExpReward)
            AddExp(list, count);
    }

    private static List<BattleDropData> AddPieces(List<BattleDropData> list, FoodOneType piece, int count)
    {
        for (var i = 0; i < count; i++)
            list.Add(new(FoodType.eGold, piece, 0));
        return list;
    }
}
