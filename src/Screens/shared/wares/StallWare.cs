using ClientLogic.Common.ConfigBase;
using Com.Define;

namespace Screens.Shared;

/// <summary>Something that the stall always sells to everybody, such as a card.</summary>
public class StallWare(Shop_Shop row) : Ware
{
    public Shop_Shop Row => row;

    public override string Name => Text($"商店_钻石{row.ID}");

    public override PriceTag Price => PriceTag.Of(row);

    public override IReadOnlyList<LocalSave.RewardData> Rewards => row.FirstReward.Rewards();

    public override DBCKeyValue[]? ExtraRewards => row.OtherReward;

    public override bool HasFallenPrice => Save.Packs.HasFallenPrice(row.ID);

    public override int? PurchasesLeft => null;

    public override int SecondsLeft => int.MaxValue;

    protected override void Order() => Save.OnCharge(row.ID, (int)UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE);
}
