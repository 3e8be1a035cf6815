using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>A pass as the rows of its levels see it.</summary>
/// <param name="Table">Its levels, from 0.</param>
/// <param name="Free">The gifts of the free lane that were claimed.</param>
/// <param name="Paid">Those of the lane that is bought.</param>
/// <param name="IsBought">Whether that lane is open.</param>
/// <param name="HasLevel">Whether a player has risen to a level; where points open them, that says nothing.</param>
/// <param name="Points">What opens the levels; null where there are levels to rise through.</param>
/// <param name="PaidGifts">The gifts of the bought lane.</param>
/// <param name="Claim">Asks for one gift: free or not, and the level.</param>
/// <param name="Locked">Text id that says why only the free gift came.</param>
public sealed record PassKind(Func<LocalModelManager, LocalModel<PassLevel, int>> Table, Func<PlayerDBVipBox, CustomBitArray> Free, Func<PlayerDBVipBox, CustomBitArray> Paid,
    Func<PlayerDBVipBox, bool> IsBought, Func<PlayerDBVipBox, PassLevel, bool> HasLevel, Func<DPlayerGameRunData, int>? Points, Func<PassLevel, DBCKeyValue[]?> PaidGifts,
    Action<BaseLogic, bool, int> Claim, string Locked)
{
    public static readonly PassKind
        Trail = new(static tables => tables.SmallFestivalPassport,
            static vip => vip.SmallFestPassport.FreeFlagList, static vip => vip.SmallFestPassport.PayFlagList,
            static vip => vip.SmallFestPassport.BuyTime >= 1, HasAll,
            static run => run.FestivalBox.FestivalPassportHotSpotCount, static level => level.PayReward_2,
            static (logic, isFree, level) => logic.SmallFestivalPassport_GetReward(isFree ? 0 : 2, level), "购买试炼令牌后可继续领取"),
        HighTrail = new(static tables => tables.Passport2,
            static vip => vip.Passport2.FreeFlagList, static vip => vip.Passport2.PayFlagList,
            static vip => vip.Passport2.BuyTime >= 1, HasAll,
            static run => run.PassportAndQuestHotSpotCount, static level => level.PayReward_2,
            static (logic, isFree, level) => logic.Passport2_GetReward((byte)(isFree ? 0 : 2), level), "购买试炼令牌后可继续领取") { HasChest = true },
        Colours = new(static tables => tables.DyinglPassport,
            static vip => vip.DyingPassport.FreeFlagList, static vip => vip.DyingPassport.CurFlagList,
            static vip => vip.DyingPassport.CurBuyTime >= 1,
            static (vip, level) => vip.DyingPassport.Level >= level.ID, null, static level => level.CurReward_2,
            static (logic, isFree, level) => logic.DyingPassport_GetReward(isFree ? 0 : 1, level), "购买染色令牌后可继续领取"),
        Baking = new(static tables => tables.PassportFood, static vip => vip.PassportFineFood.FreeFlagList,
            static vip => vip.PassportFineFood.PayFlagList,
            static vip => vip.PassportFineFood.BuyTime >= 1,
            static (vip, level) =>
                vip.PassportFineFood is var oven && (oven.Level > level.ID || oven.Level == level.ID && oven.Exp >= level.Exp_2),
            null, static level => level.PayReward_2,
            static (logic, isFree, level) => logic.PassportFineFood_GetReward((byte)(isFree ? 0 : 2), level),
            "购买美食令牌后可继续领取"),
        Elite = new(static tables => tables.Passport, static vip => vip.Passport.FreeFlagList,
            static vip => vip.Passport.PayFlagList, static vip => vip.Passport.BuyTime >= 1,
            static (vip, level) => vip.Passport.Level >= level.ID,
            null, static level => ElitePass.Gifts(level, LocalSave.Instance.Badges.PassEdition, isFree: false),
            static (logic, isFree, level) => logic.Passport_GetReward(isFree, level), "购买远古令牌解锁");

    /// <summary>What would be its last level is a chest that comes again and again.</summary>
    public bool HasChest { get; private init; }

    private static PlayerDBVipBox Vip => LocalSave.Instance.base_lg.GetVipBox();

    public bool HasLane => IsBought(Vip);

    /// <summary>Null for the last one; no way leads on to the chest.</summary>
    public PassLevel? Next(PassLevel level) =>
        level.ID + 1 < ChestOf(LocalModelManager.Instance) ? Table(LocalModelManager.Instance).GetBeanById(level.ID + 1) : null;

    public bool IsTaken(PassLevel level, bool isFree) => (isFree ? Free : Paid)(Vip)[level.ID];

    public bool IsReached(PassLevel level) => IsReached(LocalSave.Instance.RunData, Vip, level);

    public bool IsReached(DPlayerGameRunData run, PlayerDBVipBox vip, PassLevel level) =>
        (Points is null || Points(run) >= level.Exp_2) && HasLevel(vip, level);

    /// <summary>The gifts of a level that can be claimed now: the free one, and that of the bought lane.</summary>
    public IEnumerable<bool> Claimable(PassLevel level) =>
        !IsReached(level) ? [] : new[] { true, false }.Where(isFree => !IsTaken(level, isFree) && (isFree || HasLane));

    /// <summary>Asks for all of them.</summary>
    /// <returns>False when only the bought lane has something, and it is not open.</returns>
    public bool ClaimAll(PassLevel level)
    {
        var gifts = Claimable(level).ToArray();
        foreach (var isFree in gifts)
            Claim(LocalSave.Instance.base_lg, isFree, level.ID);
        return gifts.Length > 0;
    }

    /// <summary>The level behind the others, whose chest comes again and again; int.MaxValue for none.</summary>
    public int ChestOf(LocalModelManager tables) =>
        HasChest && Table(tables).GetBeanById(0)?.MaxLevel_2 is > 0 and var last ? last : int.MaxValue;

    /// <summary>Each chest takes as many points more.</summary>
    public bool IsChestDue(LocalModelManager tables, DPlayerGameRunData run, PlayerDBVipBox vip) => Table(tables)
        .GetBeanById(ChestOf(tables) - 1) is { Exp_2: >= 0 and var before }
        && Table(tables).GetBeanById(0)!.Option?.FirstOrDefault(static entry => entry.KeyStr == "[经验]") is { IntValue: > 0 and var each }
        && Points!(run) >= before + each * (vip.Passport2.GainLevel + 1);

    /// <summary>Whether a gift can be claimed.</summary>
    public bool HasReward() => Table(LocalModelManager.Instance).GetAllBeans().Exists(level =>
        level.ID < ChestOf(LocalModelManager.Instance) && IsReached(level)
            && (!IsTaken(level, isFree: true) || HasLane && !IsTaken(level, isFree: false)));

    /// <summary>How far the player is from a level to the next one.</summary>
    public float WayFrom(PassLevel level, PassLevel next) =>
        Points is null ? 0 : Math.Clamp((Points(LocalSave.Instance.RunData) - level.Exp_2) / (float)(next.Exp_2 - level.Exp_2), 0, 1);

    private static bool HasAll(PlayerDBVipBox vip, PassLevel level) => true;
}
