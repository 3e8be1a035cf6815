using ClientLogic.Data;

namespace Game.Save;

/// <summary>The furnaces of the smithy, and the recipes that players put into them.</summary>
public sealed class Furnaces(LocalSave save)
{
    private const int MaxFurnaces = 10;

    /// <summary>The last journey, from 0, for which the table names materials of its own.</summary>
    private const int LastPricedJourney = 4;

    /// <summary>The furnaces by their places.</summary>
    public readonly Dictionary<int, SmithProcessData> ByPlace = [];

    /// <summary>The recipes that all players have used, the newest first.</summary>
    public List<SmithInfo> AllRecipes { get; private set; } = [];

    /// <summary>The recipes that the player has kept, the newest first.</summary>
    public List<SmithInfo> OwnRecipes { get; private set; } = [];

    private static Smith_smithModel Smithy => LocalModelManager.Instance.Smith_smith;

    /// <summary>The least that a mixture costs: first the tinder that lights it, then some of each material.</summary>
    public static List<LocalSave.RewardData> LeastMixture
    {
        get
        {
            var row = Smithy.GetBeanById(1) ?? new();
            return [LocalSave.RewardData.OfItem(row.ConsumeItem, row.ConsumeItemNum),
                .. FurnaceRules.Materials.Zip(row.LeastAmounts, LocalSave.RewardData.OfCurrency)];
        }
    }

    public IEnumerable<SmithProcessData> OpenFurnaces =>
        Enumerable.Range(0, MaxFurnaces).Select(ByPlace.GetValueOrDefault).OfType<SmithProcessData>()
            .Where(static furnace => furnace.IsLock != 0);

    public void Init(CustomArray<SmithProcessData> list)
    {
        ByPlace.Clear();
        for (var slot = 0; slot < list.GetSize(); slot++)
            ByPlace[slot] = list[slot];
    }

    public void SetAllRecipes(IEnumerable<SmithInfo> first, IEnumerable<SmithInfo> second) =>
        AllRecipes = SortNewestFirst([.. first, .. second]);

    public void KeepRecipe(long number) => SetOwnRecipes([.. OwnRecipes, .. AllRecipes.Where(recipe => recipe.UID == number)]);

    public void DropRecipe(long number) => SetOwnRecipes(OwnRecipes.Where(recipe => recipe.UID != number));

    public void SetOwnRecipes(IEnumerable<SmithInfo> recipes) => OwnRecipes = SortNewestFirst(recipes);

    /// <summary>The items that a furnace needs to work. In later journeys it needs more.</summary>
    public List<LocalSave.RewardData> MaterialsFor(int furnaceID)
    {
        var journey = Math.Clamp(save.RunData.GetMaxWeeks(Station.Story), 0, LastPricedJourney);
        return Smithy.GetBeanById(furnaceID)?.MatCondSET.EntriesAt(journey).Costs() ?? [];
    }

    /// <summary>What it costs to raise a furnace from a level to the next one.</summary>
    public List<LocalSave.RewardData> PriceOf(int furnaceID, int level) =>
        Smithy.GetBeanById(furnaceID)?.UseMoney.EntriesAt(level).Costs() ?? [];

    public void SetFurnace(SmithProcessData data, int index) => ByPlace[index] = data;

    /// <summary>Whether any furnace has finished its work.</summary>
    public bool IsDone() =>
        OpenFurnaces.Any(static furnace => furnace.UID > 0 && TimeAPI.GetTime() >= furnace.CreateTime + (long)furnace.Duration);

    /// <summary>Whether a furnace is free, and the bag holds what it needs.</summary>
    public bool CanWork()
    {
        const int leastTinder = 10;
        return Smithy.GetBeanKeyList().Exists(furnaceID =>
            ByPlace.GetValueOrDefault(furnaceID) is { IsLock: not 0, UID: < 1 } && MaterialsFor(furnaceID).TrueForAll(IsThere));

        bool IsThere(LocalSave.RewardData need)
        {
            var count = need.id == Fuel.Tinder ? Math.Max(leastTinder, need.count) : need.count;
            return (save.GetPropByID(need.id)?.Count ?? 0) >= count;
        }
    }

    private static List<SmithInfo> SortNewestFirst(IEnumerable<SmithInfo> recipes) =>
        [.. recipes.DistinctBy(static recipe => recipe.UID).OrderByDescending(static recipe => recipe.CreateTime)];
}
