using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>The kinds of passes.</summary>
public abstract partial class PassKind
{
    /// <summary>The lanes of a pass, as the server numbers them in a claim.</summary>
    private const byte FreeLane = 0, DiamondLane = 1, PaidLane = 2;

    private sealed class TrailPass : PassKind
    {
        public override string LockedText => "购买试炼令牌后可继续领取";

        public override LocalModel<PassLevel, int> Table(LocalModelManager tables) => tables.SmallFestivalPassport;

        public override CustomBitArray ClaimedFreeGifts(PlayerDBVipBox vip) => vip.SmallFestPassport.FreeFlagList;

        public override CustomBitArray ClaimedPaidGifts(PlayerDBVipBox vip) => vip.SmallFestPassport.PayFlagList;

        public override bool IsBought(PlayerDBVipBox vip) => vip.SmallFestPassport.BuyTime >= 1;

        public override int? Points(DPlayerGameRunData run) => run.FestivalBox.FestivalPassportHotSpotCount;

        protected override void Claim(BaseLogic logic, bool isFree, int level) =>
            logic.SmallFestivalPassport_GetReward(isFree ? FreeLane : PaidLane, level);
    }

    private sealed class HighTrailPass : PassKind
    {
        public override string LockedText => "购买试炼令牌后可继续领取";

        protected override bool HasChest => true;

        public override LocalModel<PassLevel, int> Table(LocalModelManager tables) => tables.Passport2;

        public override CustomBitArray ClaimedFreeGifts(PlayerDBVipBox vip) => vip.Passport2.FreeFlagList;

        public override CustomBitArray ClaimedPaidGifts(PlayerDBVipBox vip) => vip.Passport2.PayFlagList;

        public override bool IsBought(PlayerDBVipBox vip) => vip.Passport2.BuyTime >= 1;

        public override int? Points(DPlayerGameRunData run) => run.PassportAndQuestHotSpotCount;

        protected override void Claim(BaseLogic logic, bool isFree, int level) =>
            logic.Passport2_GetReward(isFree ? FreeLane : PaidLane, level);
    }

    /// <summary>The pass of colours. Its second lane is bought with diamonds.</summary>
    private sealed class ColoursPass : PassKind
    {
        public override string LockedText => "购买染色令牌后可继续领取";

        public override LocalModel<PassLevel, int> Table(LocalModelManager tables) => tables.DyinglPassport;

        public override CustomBitArray ClaimedFreeGifts(PlayerDBVipBox vip) => vip.DyingPassport.FreeFlagList;

        public override CustomBitArray ClaimedPaidGifts(PlayerDBVipBox vip) => vip.DyingPassport.CurFlagList;

        public override bool IsBought(PlayerDBVipBox vip) => vip.DyingPassport.CurBuyTime >= 1;

        public override DBCKeyValue[]? PaidGifts(PassLevel level) => level.CurReward_2;

        protected override bool HasReachedLevel(PlayerDBVipBox vip, PassLevel level) => vip.DyingPassport.Level >= level.ID;

        protected override void Claim(BaseLogic logic, bool isFree, int level) =>
            logic.DyingPassport_GetReward(isFree ? FreeLane : DiamondLane, level);
    }

    private sealed class BakingPass : PassKind
    {
        public override string LockedText => "购买美食令牌后可继续领取";

        public override LocalModel<PassLevel, int> Table(LocalModelManager tables) => tables.PassportFood;

        public override CustomBitArray ClaimedFreeGifts(PlayerDBVipBox vip) => vip.PassportFineFood.FreeFlagList;

        public override CustomBitArray ClaimedPaidGifts(PlayerDBVipBox vip) => vip.PassportFineFood.PayFlagList;

        public override bool IsBought(PlayerDBVipBox vip) => vip.PassportFineFood.BuyTime >= 1;

        protected override bool HasReachedLevel(PlayerDBVipBox vip, PassLevel level)
        {
            var oven = vip.PassportFineFood;
            return oven.Level > level.ID || (oven.Level == level.ID && oven.Exp >= level.Exp_2);
        }

        protected override void Claim(BaseLogic logic, bool isFree, int level) =>
            logic.PassportFineFood_GetReward(isFree ? FreeLane : PaidLane, level);
    }

    /// <summary>The great pass, whose gifts change from time to time: see <see cref="ElitePass"/>.</summary>
    private sealed class AcornPass : PassKind
    {
        public override string LockedText => "购买远古令牌解锁";

        public override LocalModel<PassLevel, int> Table(LocalModelManager tables) => tables.Passport;

        public override CustomBitArray ClaimedFreeGifts(PlayerDBVipBox vip) => vip.Passport.FreeFlagList;

        public override CustomBitArray ClaimedPaidGifts(PlayerDBVipBox vip) => vip.Passport.PayFlagList;

        public override bool IsBought(PlayerDBVipBox vip) => vip.Passport.BuyTime >= 1;

        public override DBCKeyValue[]? PaidGifts(PassLevel level) =>
            ElitePass.Gifts(level, LocalSave.Instance.Badges.PassEdition, isFree: false);

        protected override bool HasReachedLevel(PlayerDBVipBox vip, PassLevel level) => vip.Passport.Level >= level.ID;

        protected override void Claim(BaseLogic logic, bool isFree, int level) => logic.Passport_GetReward(isFree, level);
    }
}
