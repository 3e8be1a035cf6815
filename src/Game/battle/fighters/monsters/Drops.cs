using System.Collections.Frozen;
using Game.Save;

namespace Game.Battle;

/// <summary>Turns amounts into pieces that lie on the ground, large ones first.</summary>
internal static class Drops
{
    /// <summary>The first piece of each currency; the next two are larger.</summary>
    private static readonly FrozenDictionary<int, FoodOneType> pieces = new Dictionary<int, FoodOneType>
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

    /// <summary>What the monsters hold of a room's drops; all else lies on the ground at once.</summary>
    private static readonly int[] held = [
        Currency.Spoils, Currency.KitePaper, Currency.KiteBamboo, Currency.KiteString,
        Currency.CourageMedals, Currency.ChiefMedals, Currency.Pearls, Currency.SeasonLoot,
        Currency.Merit, Currency.Supplies, Currency.Renown,
    ];

    /// <summary>With waves, most comes with the last of them.</summary>
    public static float WaveFactor => Singletons.Get<ShownWaves>().Factor;

    public static bool IsHeld(int currency) => held.Contains(currency);

    /// <summary>What one of so many monsters gets of an amount.</summary>
    public static int Share(int left, int monsters) => Math.Min(left, (int)(WaveFactor * (left / monsters)));

    /// <summary>Takes one monster's share out of what is left of each currency.</summary>
    public static Dictionary<int, int> TakeGold(Dictionary<int, int> left, int monsters)
    {
        var shares = new Dictionary<int, int>();
        if (monsters == 0)
            return shares;
        foreach (var (currency, amount) in left)
        {
            var share = Share(amount, monsters);
            if (amount >= 1 && share >= 1 && IsHeld(currency))
                shares[currency] = share;
        }

        foreach (var (currency, share) in shares)
            left[currency] -= share;
        return shares;
    }

    /// <param name="offerings">The number under which offerings fall: monsters have another one than their room.</param>
    public static List<BattleDropData> AddCurrency(List<BattleDropData> list, int currency, int amount, int offerings = Currency.Spoils)
    {
        currency = LocalSave.Instance.GetFestivalCurrencyType(currency);
        var piece = currency == offerings ? FoodOneType.eExp01 : pieces.GetValueOrDefault(currency, FoodOneType.eShiBi01);
        switch (currency)
        {
            case Currency.Merit or Currency.Supplies or Currency.Renown:
                return Add(list, piece, amount >= 1 ? 1 : 0);
            case Currency.Pearls:
                Add(list, piece + 2, amount / 10);
                Add(list, piece + 1, amount % 10 / 5);
                return Add(list, piece, amount % 5);
            default:
                Add(list, piece + 2, amount / 100);
                Add(list, piece + 1, amount % 100 / 10);
                // What monsters have taken does not fall in its smallest pieces.
                if (currency == Currency.Spoils && offerings == Currency.Spoils)
                    return Add(list, piece + 1, amount % 10 > 0 ? 1 : 0);
                return Add(list, piece, amount % 10);
        }
    }

    public static List<BattleDropData> AddExp(List<BattleDropData> list, int amount) => amount switch
    {
        >= 1000 => Add(list, FoodOneType.eDropExp03, 1),
        >= 100 => Add(list, FoodOneType.eDropExp02, 1),
        >= 1 => Add(list, FoodOneType.eDropExp01, 1),
        _ => list,
    };

    public static void AddEquip(List<BattleDropData> list, int id, int count) =>
        list.Add(new(FoodType.eEquip, LocalSave.Instance.GetNewEquipByID(id, count)));

    /// <summary>A reward of the treasure monster: equipment, a currency or experience.</summary>
    public static void AddTreasure(List<BattleDropData> list, int type, int id, int count)
    {
        if (type == 0)
            AddEquip(list, id, count);
        else if (type == 1)
            AddCurrency(list, id, count);
        else if (type == 3)
            AddExp(list, count);
    }

    private static List<BattleDropData> Add(List<BattleDropData> list, FoodOneType piece, int count)
    {
        for (var i = 0; i < count; i++)
            list.Add(new(FoodType.eGold, piece, 0));
        return list;
    }
}
