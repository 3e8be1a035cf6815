namespace Game.Save;

/// <summary>What the player has of what things cost.</summary>
public sealed partial class LocalSave
{
    public long Owned(RewardData thing) => thing.type == (int)PropType.eCurrency ? CurrencyData.ElementAtOrDefault(thing.id) : GetPropByID(thing.id)?.Count ?? 0;

    public bool IsCovered(RewardData cost) => Owned(cost) >= cost.count;

    /// <summary>What the player has too little of. Costs of one kind are added up first, as they are paid together.</summary>
    public List<RewardData> Missing(IEnumerable<RewardData> costs) => [.. Sum(costs).Where(cost => !IsCovered(cost))];

    internal static IEnumerable<RewardData> Sum(IEnumerable<RewardData> costs) =>
        costs.GroupBy(static cost => (cost.type, cost.id)).Select(static sum => new RewardData(sum.Key.type, sum.Key.id, sum.Sum(static cost => cost.count)));
}
