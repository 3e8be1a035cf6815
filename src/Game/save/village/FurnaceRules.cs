using static ClientLogic.GameCommon.Currency;

namespace Game.Save;

/// <summary>
/// What a furnace makes out of a mixture of stone, wood and forge stones. The server draws by these rules, and the window of the furnace
/// shows the player what he can hope for.
/// </summary>
public static class FurnaceRules
{
    /// <summary>How far a furnace can be improved.</summary>
    public const int LastStage = 5;

    /// <summary>For each of these amounts of material the furnace draws a piece once more. Then it gives the best one.</summary>
    public const int MaterialForAnotherTry = 150;

    private const int MaxTries = 3;

    /// <summary>The row of DropRewardChance that belongs to the forge.</summary>
    private const int ForgeChancesRow = 3;

    /// <summary>The materials of a mixture, in the order of their amounts.</summary>
    public static readonly int[] Materials = [StoneKeys, WoodKeys, ForgeKeys];

    /// <summary>Lists the items that a furnace can make, with their chances.</summary>
    /// <param name="stage">How far the furnace has been improved.</param>
    public static List<(int Item, int Chance)> ItemChances(LocalModelManager tables, int stage)
    {
        var entries = tables.DropRewardChance.GetBeanById(ForgeChancesRow)?.RewardChance.ElementAtOrDefault(Math.Min(stage, LastStage) - 1);
        return [.. (entries ?? []).Select(static entry => (entry.KeyInt, entry.IntValue))];
    }

    /// <summary>Lists the items that a mixture can become. The more there is of a material, the likelier are the items made of it.</summary>
    public static List<(int Item, int Chance)> ItemChances(LocalModelManager tables, int stage, IReadOnlyList<int> amounts) =>
        ItemChances(tables, stage).ConvertAll(entry => entry with { Chance = entry.Chance * amounts[MaterialOf(tables, entry.Item)] });

    /// <summary>How many items the furnace draws, to give the best of them.</summary>
    public static int TriesFor(IEnumerable<int> amounts) => Math.Min(1 + amounts.Sum() / MaterialForAnotherTry, MaxTries);

    /// <summary>
    /// The index of the material that makes an item likely: wood for weapons, forge stones for rings and amulets, and stone for all others.
    /// </summary>
    public static int MaterialOf(LocalModelManager tables, int item) => Array.IndexOf(Materials,
        tables.Equip_equip.GetBeanById(item)?.Position switch
        {
            WornPlace.Weapon => WoodKeys,
            WornPlace.Ring or WornPlace.Amulet => ForgeKeys,
            _ => StoneKeys,
        });

    /// <summary>How likely a mixture becomes an item of each material, from 0 to 1.</summary>
    public static double[] MaterialChances(LocalModelManager tables, int stage, IReadOnlyList<int> amounts)
    {
        var chances = new double[Materials.Length];
        var items = ItemChances(tables, stage, amounts);
        double total = items.Sum(static entry => entry.Chance);
        var tries = TriesFor(amounts);
        var worseWeight = 0;
        foreach (var equals in items.Where(static entry => entry.Chance > 0)
            .GroupBy(entry => tables.Equip_equip.GetBeanById(entry.Item)?.Quality).OrderBy(static group => group.Key))
        {
            var weight = equals.Sum(static entry => entry.Chance);
            var chanceToBeBest = Math.Pow((worseWeight + weight) / total, tries) - Math.Pow(worseWeight / total, tries);
            foreach (var (item, chance) in equals)
                chances[MaterialOf(tables, item)] += chanceToBeBest * chance / weight;
            worseWeight += weight;
        }

        return chances;
    }
}
