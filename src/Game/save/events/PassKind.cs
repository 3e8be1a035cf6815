using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>A pass as the rows of its levels see it.</summary>
/// <param name="Table">Its levels, from 0.</param>
/// <param name="Free">The gifts of the free lane that were claimed.</param>
/// <param name="Paid">Those of the lane that is bought.</param>
/// <param name="IsBought">Whether that lane is open.</param>
/// <param name="IsReached">Whether the player has come to a level.</param>
/// <param name="Points">What opens the levels; null where the server counts levels itself.</param>
/// <param name="PaidGifts">The gifts of the bought lane.</param>
/// <param name="Claim">Asks for one gift: free or not, and the level.</param>
/// <param name="Locked">Text id that says why only the free gift came.</param>
public sealed record PassKind(Func<LocalModelManager, LocalModel<PassLevel, int>> Table, Func<PlayerDBVipBox, CustomBitArray> Free, Func<PlayerDBVipBox, CustomBitArray> Paid,
    Func<PlayerDBVipBox, bool> IsBought, Func<PassLevel, bool> IsReached, Func<int>? Points, Func<PassLevel, DBCKeyValue[]?> PaidGifts, Action<BaseLogic, bool, int> Claim, string Locked)
{
    public static readonly PassKind
        Trail = new(static tables => tables.SmallFestivalPassport, static vip => vip.SmallFestPassport.FreeFlagList, static vip => vip.SmallFestPassport.PayFlagList,
            static vip => vip.SmallFestPassport.BuyTime >= 1, static level => TrailMarks() >= level.Exp_2, TrailMarks, static level => level.PayReward_2,
            static (logic, isFree, level) => logic.SmallFestivalPassport_GetReward(isFree ? 0 : 2, level), "购买试炼令牌后可继续领取"),
        HighTrail = new(static tables => tables.Passport2, static vip => vip.Passport2.FreeFlagList, static vip => vip.Passport2.PayFlagList,
            static vip => vip.Passport2.BuyTime >= 1, static level => HighTrailMarks() >= level.Exp_2, HighTrailMarks, static level => level.PayReward_2,
            static (logic, isFree, level) => logic.Passport2_GetReward((byte)(isFree ? 0 : 2), level), "购买试炼令牌后可继续领取") { HasChest = true },
        Colours = new(static tables => tables.DyinglPassport, static vip => vip.DyingPassport.FreeFlagList, static vip => vip.DyingPassport.CurFlagList,
            static vip => vip.DyingPassport.CurBuyTime >= 1, static level => Vip.DyingPassport.Level >= level.ID, null, static level => level.CurReward_2,
            static (logic, isFree, level) => logic.DyingPassport_GetReward(isFree ? 0 : 1, level), "购买染色令牌后可继续领取"),
        Baking = new(static tables => tables.PassportFood, static vip => vip.PassportFineFood.FreeFlagList, static vip => vip.PassportFineFood.PayFlagList,
            static vip => vip.PassportFineFood.BuyTime >= 1, static level => Vip.PassportFineFood is var oven && (oven.Level > level.ID || oven.Level == level.ID && oven.Exp >= level.Exp_2),
            null, static level => level.PayReward_2, static (logic, isFree, level) => logic.PassportFineFood_GetReward((byte)(isFree ? 0 : 2), level), "购买美食令牌后可继续领取");

    /// <summary>What would be its last level is a chest that comes again and again.</summary>
    public bool HasChest { get; private init; }

    private static PlayerDBVipBox Vip => LocalSave.Instance.base_lg.GetVipBox();

    public bool HasLane => IsBought(Vip);

    public PassLevel? Next(PassLevel level) => Table(LocalModelManager.Instance).GetBeanById(level.ID + 1);

    public bool IsTaken(PassLevel level, bool isFree) => (isFree ? Free : Paid)(Vip)[level.ID];

    /// <summary>Whether a gift can be claimed.</summary>
    public bool HasReward() => Table(LocalModelManager.Instance).GetAllBeans().Exists(level =>
        !(HasChest && level.ID >= Table(LocalModelManager.Instance).GetBeanById(0)?.MaxLevel_2) && IsReached(level) && (!IsTaken(level, isFree: true) || HasLane && !IsTaken(level, isFree: false)));

    /// <summary>How far the player is from a level to the next one.</summary>
    public float WayFrom(PassLevel level, PassLevel next) => Points is null ? 0 : Math.Clamp((Points() - level.Exp_2) / (float)(next.Exp_2 - level.Exp_2), 0, 1);

    private static int TrailMarks() => LocalSave.Instance.RunData.FestivalBox.FestivalPassportHotSpotCount;

    private static int HighTrailMarks() => LocalSave.Instance.RunData.PassportAndQuestHotSpotCount;
}
