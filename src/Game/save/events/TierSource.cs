using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>Gifts for all that was bought in an event: the table of their steps, what was bought, and how one is claimed.</summary>
/// <param name="Events">The first of them that is open is counted down.</param>
/// <param name="Unit">Text id around the amount.</param>
/// <param name="IsEnergy">It counts glow cubes, which come with other things, in place of money.</param>
public sealed record TierSource(Func<LocalModelManager, LocalModel<AccMoney, int>> Table, Func<PlayerDBVipBox, FestivalAccMoney> Paid, Action<BaseLogic, int> Claim, [IdOf("EventCalendar")] int[] Events,
    string Unit, bool IsEnergy)
{
    public static readonly TierSource
        Leaves = new(static tables => tables.AccMoney, static vip => vip.AccMoney,
            static (logic, tier) => logic.ChargeFirst_GetAccMoneyTotalReward(tier),
            [GameEvent.Market, GameEvent.Market2], "累计充值%s1元", IsEnergy: false),
        FestivalLeaves = new(static tables => tables.AccMoney2, static vip => vip.AccMoney2,
            static (logic, tier) => logic.ChargeFirst_GetAccMoneyTotalReward2(tier),
            [GameEvent.Lanterns], "累计充值%s1元", IsEnergy: false),
        Glow = new(static tables => tables.AccMoneyNew, static vip => vip.AccMoneyNew,
            static (logic, tier) => logic.ChargeFirst_GetAccMoneyTotalRewardNew(tier), [GameEvent.Glow],
            "获得能量块%s1", IsEnergy: true),
        GlowOfTheDay = new(static tables => tables.AccMoneyNew2, static vip => vip.AccMoneyNew2,
            static (logic, tier) => logic.ChargeFirst_GetAccMoneyTotalRewardNew2(tier),
            [GameEvent.GlowOfTheDay], "获得能量块%s1", IsEnergy: true);

    public FestivalAccMoney Now => Paid(LocalSave.Instance.base_lg.GetVipBox());

    public bool IsTaken(AccMoney tier) => Now.FlagList[tier.ID];

    public bool IsReached(AccMoney tier) => tier.AccMoneyNum <= Now.AccMoneyNum;
}
