using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>An offer to this player alone, for some hours.</summary>
public sealed class Offer(PreciseGift row, bool asks = false) : Ware
{
    private const int Buying = 1;

    public int ID => row.ID;

    /// <summary>The rest of what its table tells.</summary>
    public PreciseGift Row => row;

    public override string Name => Text(row.GiftName ?? "");

    public override string Tip => Text(row.Tip ?? "");

    public override string? Icon => row.Icon;

    public override string? Background => row.BackResource1;

    public override int Effect => row.UIParamSet?.FirstOrDefault(static entry => entry.KeyStr == "[effectid]")?.IntValue ?? 0;

    public override int Multiple => row.Multiple;

    public override PriceTag Price => PriceTag.Of(row);

    public override IReadOnlyList<LocalSave.RewardData> Rewards => (row.ShowReward1 is [_, ..] shown ? shown : row.Reward).Rewards();

    public override DBCKeyValue[]? Other => row.OtherReward;

    public override int? Left => Save.Buyer is var buyer && buyer.IsSoldOut(row) ? 0 : LeftOf(row.LimitCount, buyer.RecordOf(row).BuyCount);

    public override int SecondsLeft => Save.Buyer is var buyer && row.IsOpen == 1 && buyer.IsActive(row) ? (int)Math.Min(buyer.SecondsLeft(row), buyer.RecordOf(row).EndTime - buyer.Now) : -1;

    public override bool IsOwned => !Rewards.Any(static thing => thing.type == (int)PropType.eCurrency || Save.ItemCanKeepBuy(thing.id));

    protected override string? Question => asks && row.PayType == InGameMoney ? Text("是否花费%s1购买礼包？", Price.Now) : null;

    /// <summary>Null when there is no such offer.</summary>
    /// <param name="asks">Set: it asks before it takes diamonds.</param>
    public static Offer? Of(int id, bool asks = false) => LocalModelManager.Instance.PreciseGift.GetBeanById(id) is { } row ? new(row, asks) : null;

    /// <summary>Those that are open, kind by kind in their order.</summary>
    public static List<Offer> Open(params IEnumerable<int> kinds) => [.. kinds.SelectMany(static kind => Save.GetPreciseIDList(kind, false)).Select(static id => Of(id)!)];

    protected override void Order() => Save.base_lg.PreciseGift_Opt(Buying, row.GiftID, -1);
}
