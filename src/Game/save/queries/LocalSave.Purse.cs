using System.Numerics;

namespace Game.Save;

/// <summary>Whether the player has what something costs.</summary>
public sealed partial class LocalSave
{
    internal Wallet Money => userInfo.Money;

    /// <summary>The currency that the information window explains.</summary>
    public int ShowCurrencyType = -1;

    /// <summary>A gain on the screen: the currency, its amount or several with + between them, and where it starts.</summary>
    public sealed record CurrencyFlyClass(int flyCurrencyType, string flyCurrencyNum, Vector3 flystartpos)
    {
        /// <summary>Whether the server adds a bonus of its own, which flies apart from the rest.</summary>
        public bool HasBonus { get; init; }
    }

    /// <summary>Lets the icons of a currency fly over the screen.</summary>
    /// <param name="isReward">Set for all pieces of a gain but the first.</param>
    public delegate void FlyAction(CurrencyType type, int count, Vector3 start, bool isReward);

    public long OwnedCount(RewardData item) =>
        item.type == (int)PropType.eCurrency ? CurrencyData.ElementAtOrDefault(item.id) : GetPropByID(item.id)?.Count ?? 0;

    public bool IsCovered(RewardData cost) => OwnedCount(cost) >= cost.count;

    /// <summary>What the player lacks for these costs. Several costs in the same currency or item are added up first.</summary>
    public List<RewardData> Missing(IEnumerable<RewardData> costs) =>
    [
        .. from cost in Sum(costs)
           where !IsCovered(cost)
           select new RewardData(cost.type, cost.id, cost.count - (int)OwnedCount(cost)),
    ];

    /// <summary>Adds up costs in the same currency or item.</summary>
    public static IEnumerable<RewardData> Sum(IEnumerable<RewardData> costs) =>
        costs.GroupBy(static cost => (cost.type, cost.id))
            .Select(static same => new RewardData(same.Key.type, same.Key.id, same.Sum(static cost => cost.count)));
}
