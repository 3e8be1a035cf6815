using ClientLogic.Data;
using ClientLogic.Logic;

namespace Game.Save;

/// <summary>A pass: where its levels stand, what opens them, and which gifts were claimed.</summary>
public abstract partial class PassKind
{
    public static readonly PassKind Trail = new TrailPass(), HighTrail = new HighTrailPass(),
        Colours = new ColoursPass(), Baking = new BakingPass(), Elite = new AcornPass();

    /// <summary>Text id that says why only the free gift came.</summary>
    public abstract string Locked { get; }

    public bool HasLane => IsBought(Vip);

    /// <summary>What would be its last level is a chest that comes again and again.</summary>
    protected virtual bool HasChest => false;

    private static PlayerDBVipBox Vip => LocalSave.Instance.base_lg.GetVipBox();

    /// <summary>Its levels, from 0.</summary>
    public abstract LocalModel<PassLevel, int> Table(LocalModelManager tables);

    /// <summary>The gifts of the free lane that were claimed.</summary>
    public abstract CustomBitArray Free(PlayerDBVipBox vip);

    /// <summary>The gifts of the lane that is bought, as far as they were claimed.</summary>
    public abstract CustomBitArray Paid(PlayerDBVipBox vip);

    /// <summary>Whether a player has bought the second lane.</summary>
    public abstract bool IsBought(PlayerDBVipBox vip);

    /// <summary>What opens the levels; null where there are levels to rise through.</summary>
    public virtual int? Points(DPlayerGameRunData run) => null;

    /// <summary>The gifts of the bought lane.</summary>
    public virtual DBCKeyValue[]? PaidGifts(PassLevel level) => level.PayReward_2;

    public bool IsTaken(PassLevel level, bool isFree) => (isFree ? Free(Vip) : Paid(Vip))[level.ID];

    public bool IsReached(PassLevel level) => IsReached(LocalSave.Instance.RunData, Vip, level);

    public bool IsReached(DPlayerGameRunData run, PlayerDBVipBox vip, PassLevel level) =>
        Points(run) is { } points ? points >= level.Exp_2 : HasLevel(vip, level);

    /// <summary>Null for the last one; no way leads on to the chest.</summary>
    public PassLevel? Next(PassLevel level) =>
        level.ID + 1 < ChestOf(LocalModelManager.Instance) ? Table(LocalModelManager.Instance).GetBeanById(level.ID + 1) : null;

    /// <summary>How far the player is from a level to the next one.</summary>
    public float WayFrom(PassLevel level, PassLevel next) =>
        Points(LocalSave.Instance.RunData) is { } points
            ? Math.Clamp((points - level.Exp_2) / (float)(next.Exp_2 - level.Exp_2), 0, 1)
            : 0;

    /// <summary>The gifts of a level that can be claimed now: the free one, and that of the bought lane.</summary>
    public IEnumerable<bool> Claimable(PassLevel level) =>
        !IsReached(level) ? [] : new[] { true, false }.Where(isFree => !IsTaken(level, isFree) && (isFree || HasLane));

    /// <summary>Asks for all gifts of a level that can be claimed now.</summary>
    /// <returns>False when only the bought lane has something, and it is not open.</returns>
    public bool ClaimAll(PassLevel level)
    {
        var gifts = Claimable(level).ToArray();
        foreach (var isFree in gifts)
            Claim(LocalSave.Instance.base_lg, isFree, level.ID);
        return gifts.Length > 0;
    }

    /// <summary>Whether a gift can be claimed.</summary>
    public bool HasReward() => Table(LocalModelManager.Instance).GetAllBeans().Exists(level =>
        level.ID < ChestOf(LocalModelManager.Instance) && IsReached(level)
        && (!IsTaken(level, isFree: true) || HasLane && !IsTaken(level, isFree: false)));

    /// <summary>The level behind the others, whose chest comes again and again; int.MaxValue for none.</summary>
    public int ChestOf(LocalModelManager tables) =>
        HasChest && Table(tables).GetBeanById(0)?.MaxLevel_2 is > 0 and var last ? last : int.MaxValue;

    /// <summary>Each chest takes as many points more.</summary>
    public bool IsChestDue(LocalModelManager tables, DPlayerGameRunData run, PlayerDBVipBox vip)
    {
        if (Table(tables).GetBeanById(ChestOf(tables) - 1) is not { Exp_2: >= 0 and var before })
            return false;
        var perChest = Table(tables).GetBeanById(0)!.Option?.FirstOrDefault(static entry => entry.KeyStr == "[经验]")?.IntValue ?? 0;
        return perChest > 0 && Points(run) >= before + perChest * (vip.Passport2.GainLevel + 1);
    }

    /// <summary>Whether a player has risen to a level, where no points open it.</summary>
    protected virtual bool HasLevel(PlayerDBVipBox vip, PassLevel level) => true;

    /// <summary>Asks the server for one gift.</summary>
    protected abstract void Claim(BaseLogic logic, bool isFree, int level);
}
