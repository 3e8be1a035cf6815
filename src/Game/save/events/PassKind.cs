using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>
/// A pass: its levels, what opens them, and which gifts were claimed. Each level has a gift in the free lane and one in the lane that
/// the player can buy.
/// </summary>
public abstract partial class PassKind
{
    public static readonly PassKind Trail = new TrailPass(), HighTrail = new HighTrailPass(),
        Colours = new ColoursPass(), Baking = new BakingPass(), Elite = new AcornPass();

    /// <summary>The text that tells the player why he has only got the free gift.</summary>
    public abstract string LockedText { get; }

    /// <summary>Whether the player has bought the second lane.</summary>
    public bool HasPaidLane => IsBought(Vip);

    /// <summary>Whether the last row of the table is not a level, but a chest that comes again and again.</summary>
    protected virtual bool HasChest => false;

    private static PlayerDBVipBox Vip => LocalSave.Instance.base_lg.GetVipBox();

    /// <summary>The levels of the pass, from 0.</summary>
    public abstract LocalModel<PassLevel, int> Table(LocalModelManager tables);

    /// <summary>Which gifts of the free lane were claimed.</summary>
    public abstract CustomBitArray ClaimedFreeGifts(PlayerDBVipBox vip);

    /// <summary>Which gifts of the bought lane were claimed.</summary>
    public abstract CustomBitArray ClaimedPaidGifts(PlayerDBVipBox vip);

    /// <summary>Whether a player has bought the second lane.</summary>
    public abstract bool IsBought(PlayerDBVipBox vip);

    /// <summary>The points that open the levels; null for a pass whose record counts levels instead.</summary>
    public virtual int? Points(DPlayerGameRunData run) => null;

    /// <summary>The gifts of the bought lane.</summary>
    public virtual DBCKeyValue[]? PaidGifts(PassLevel level) => level.PayReward_2;

    public bool IsTaken(PassLevel level, bool isFree) => (isFree ? ClaimedFreeGifts(Vip) : ClaimedPaidGifts(Vip))[level.ID];

    public bool IsReached(PassLevel level) => IsReached(LocalSave.Instance.RunData, Vip, level);

    public bool IsReached(DPlayerGameRunData run, PlayerDBVipBox vip, PassLevel level) =>
        Points(run) is { } points ? points >= level.Exp_2 : HasReachedLevel(vip, level);

    /// <summary>The level after this one; null for the last one, since the chest is not a level.</summary>
    public PassLevel? Next(PassLevel level) =>
        level.ID + 1 < ChestLevel(LocalModelManager.Instance) ? Table(LocalModelManager.Instance).GetBeanById(level.ID + 1) : null;

    /// <summary>Which part of the way from a level to the next one the player has gone: 0 to 1.</summary>
    public float ProgressBetween(PassLevel level, PassLevel next) =>
        Points(LocalSave.Instance.RunData) is { } points
            ? Math.Clamp((points - level.Exp_2) / (float)(next.Exp_2 - level.Exp_2), 0, 1)
            : 0;

    /// <summary>The gifts of a level that can be claimed now: true stands for the free one, false for that of the bought lane.</summary>
    public IEnumerable<bool> ClaimableLanes(PassLevel level)
    {
        if (!IsReached(level))
            yield break;
        if (!IsTaken(level, isFree: true))
            yield return true;
        if (HasPaidLane && !IsTaken(level, isFree: false))
            yield return false;
    }

    /// <summary>Asks for all gifts of a level that can be claimed now.</summary>
    /// <returns>Whether there was one.</returns>
    public bool ClaimAll(PassLevel level)
    {
        var gifts = ClaimableLanes(level).ToArray();
        foreach (var isFree in gifts)
            Claim(LocalSave.Instance.base_lg, isFree, level.ID);
        return gifts.Length > 0;
    }

    /// <summary>Whether a gift can be claimed.</summary>
    public bool HasReward() => Table(LocalModelManager.Instance).GetAllBeans().Exists(level =>
        level.ID < ChestLevel(LocalModelManager.Instance) && ClaimableLanes(level).Any());

    /// <summary>The row of the chest that comes again and again after the last level; int.MaxValue for a pass without one.</summary>
    public int ChestLevel(LocalModelManager tables)
    {
        var last = HasChest ? Table(tables).GetBeanById(0)?.MaxLevel_2 ?? -1 : -1;
        return last > 0 ? last : int.MaxValue;
    }

    /// <summary>Whether the next chest can be claimed. Each one takes the same number of points more than the one before.</summary>
    public bool IsChestDue(LocalModelManager tables, DPlayerGameRunData run, PlayerDBVipBox vip)
    {
        var lastLevelPoints = Table(tables).GetBeanById(ChestLevel(tables) - 1)?.Exp_2 ?? -1;
        if (lastLevelPoints < 0)
            return false;
        var perChest = Table(tables).GetBeanById(0)!.Option?.FirstOrDefault(static entry => entry.KeyStr == "[经验]")?.IntValue ?? 0;
        return perChest > 0 && Points(run) >= lastLevelPoints + perChest * (vip.Passport2.GainLevel + 1);
    }

    /// <summary>Whether a player has reached a level of a pass that has no points.</summary>
    protected virtual bool HasReachedLevel(PlayerDBVipBox vip, PassLevel level) => true;

    /// <summary>Asks the server for one gift.</summary>
    protected abstract void Claim(BaseLogic logic, bool isFree, int level);
}
