using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>Gifts for what the player has bought during an event, one for each step that he reaches.</summary>
/// <param name="events">The events with these gifts. Windows count down the first one that is open.</param>
public abstract class TierSource([IdOf("EventCalendar")] params int[] events)
{
    public static readonly TierSource Leaves = new LeafTiers(), FestivalLeaves = new FestivalLeafTiers(),
        Glow = new GlowTiers(), GlowOfTheDay = new GlowTiersOfTheDay();

    public IReadOnlyList<int> Events => events;

    /// <summary>The text id of a step, with the amount that it takes.</summary>
    public virtual string StepText => "累计充值%s1元";

    /// <summary>Whether glow cubes are counted, which come with purchases, and not money.</summary>
    public virtual bool CountsGlowCubes => false;

    /// <summary>What the player has bought, and which gifts he has taken.</summary>
    public FestivalAccMoney PaidRecord => RecordOf(LocalSave.Instance.base_lg.GetVipBox());

    /// <summary>The steps and their gifts.</summary>
    public abstract LocalModel<AccMoney, int> Table(LocalModelManager tables);

    /// <summary>Asks the server for the gift of a step.</summary>
    public abstract void Claim(BaseLogic logic, int tier);

    public bool IsTaken(AccMoney tier) => PaidRecord.FlagList[tier.ID];

    public bool IsReached(AccMoney tier) => tier.AccMoneyNum <= PaidRecord.AccMoneyNum;

    protected abstract FestivalAccMoney RecordOf(PlayerDBVipBox vip);

    private sealed class LeafTiers() : TierSource(GameEvent.Market, GameEvent.Market2)
    {
        public override LocalModel<AccMoney, int> Table(LocalModelManager tables) => tables.AccMoney;

        public override void Claim(BaseLogic logic, int tier) => logic.ChargeFirst_GetAccMoneyTotalReward(tier);

        protected override FestivalAccMoney RecordOf(PlayerDBVipBox vip) => vip.AccMoney;
    }

    private sealed class FestivalLeafTiers() : TierSource(GameEvent.Lanterns)
    {
        public override LocalModel<AccMoney, int> Table(LocalModelManager tables) => tables.AccMoney2;

        public override void Claim(BaseLogic logic, int tier) => logic.ChargeFirst_GetAccMoneyTotalReward2(tier);

        protected override FestivalAccMoney RecordOf(PlayerDBVipBox vip) => vip.AccMoney2;
    }

    private sealed class GlowTiers() : TierSource(GameEvent.Glow)
    {
        public override string StepText => "获得能量块%s1";

        public override bool CountsGlowCubes => true;

        public override LocalModel<AccMoney, int> Table(LocalModelManager tables) => tables.AccMoneyNew;

        public override void Claim(BaseLogic logic, int tier) => logic.ChargeFirst_GetAccMoneyTotalRewardNew(tier);

        protected override FestivalAccMoney RecordOf(PlayerDBVipBox vip) => vip.AccMoneyNew;
    }

    private sealed class GlowTiersOfTheDay() : TierSource(GameEvent.GlowOfTheDay)
    {
        public override string StepText => "获得能量块%s1";

        public override bool CountsGlowCubes => true;

        public override LocalModel<AccMoney, int> Table(LocalModelManager tables) => tables.AccMoneyNew2;

        public override void Claim(BaseLogic logic, int tier) => logic.ChargeFirst_GetAccMoneyTotalRewardNew2(tier);

        protected override FestivalAccMoney RecordOf(PlayerDBVipBox vip) => vip.AccMoneyNew2;
    }
}
