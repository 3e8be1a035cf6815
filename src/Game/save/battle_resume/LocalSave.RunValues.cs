/*
 * Carries single values between battle code and mBattleIn, the run's record, with a neutral answer
 * (0 or false) when there is none. Setters differ in how they treat the record after writing:
 * those built on Keep refresh it at once, BattleIn_UpdateHP chooses between Refresh and
 * RefreshLate by the size of the loss, and the rest only assign. A new setter has to pick one of
 * these ways, depending on whether its value may wait for a later refresh.
 */
namespace Game.Save;

/// <summary>
/// What battle code writes down of a run, and reads when the run goes on. Without a record nothing is kept, and the answers
/// are those of a run that has just begun. Frequent small counters reach the file with the next change that matters.
/// </summary>
public sealed partial class LocalSave
{
    /// <summary>This part of his life the hero seldom loses by a hit.</summary>
    private const int Price = 10;

    public void BattleIn_UpdateExp(float value) => Keep(static (run, v) => run.exp = v, value);

    public void BattleIn_UpdateLevel(int value) => Keep(static (run, v) => run.level = v, value);

    /// <summary>
    /// Life changes often, so only a loss of at least a tenth of the maximum is refreshed at once;
    /// smaller losses and healing go to RefreshLate.
    /// </summary>
    public void BattleIn_UpdateHP(long value)
    {
        // An unchanged value ends here and causes no refresh of either kind.
        if (mBattleIn is not { } run || run.hp == value)
            return;
        // Some things are paid for with life: whoever leaves at once has paid, too.
        var isPrice = run.maxhp > 0 && (run.hp - value) * Price >= run.maxhp;
        // Must follow the test above, which needs the old life. With a maximum of 1000, falling
        // from 500 to 400 gives 100 * 10 >= 1000, a price; falling to 401 gives 990 and is not.
        // Healing makes the difference negative, and a maximum of 0 is ruled out first, as any
        // loss would pass against it.
        run.hp = value;
        if (isPrice)
            run.Refresh();
        else
            run.RefreshLate();
    }

    /// <summary>
    /// 0 can mean a missing record as well as a stored 0.
    /// </summary>
    public long BattleIn_GetHP() => mBattleIn?.hp ?? 0;

    /// <summary>
    /// BattleIn_UpdateHP measures losses against this maximum, so when both change, the order of
    /// the calls decides which maximum counts.
    /// </summary>
    public void BattleIn_UpdateMaxHP(long value) => Keep(static (run, v) => run.maxhp = v, value);

    public long BattleIn_GetMaxHP() => mBattleIn?.maxhp ?? 0;

    public void BattleIn_UpdateMaxHPInit(long value) => Keep(static (run, v) => run.maxhpInit = v, value);

    public long BattleIn_GetMaxHPInit() => mBattleIn?.maxhpInit ?? 0;

    /// <summary>
    /// The refresh is for the whole record, so values that other setters have only assigned go
    /// along with it.
    /// </summary>
    public void BattleIn_UpdateRoomID(int value) => Keep(static (run, v) => run.RoomID = v, value);

    public int BattleIn_GetRoomID() => mBattleIn?.RoomID ?? 0;

    public void BattleIn_UpdateResourcesID(int value) => Keep(static (run, v) => run.ResourcesID = v, value);

    public void BattleIn_UpdateTmxID(int value) => Keep(static (run, v) => run.TmxID = v, value);

    public int BattleIn_GetTmxID() => mBattleIn?.TmxID ?? 0;

    public bool BattleIn_GetRebornRatioalive() => mBattleIn?.RebornRatioalive ?? false;

    /// <summary>
    /// Only assigns, as do the setters of the three numbered flags below; the four flags are
    /// independent, and setting one leaves the others alone.
    /// </summary>
    public void BattleIn_SetRebornRatioalive(bool value)
    {
        if (mBattleIn is { } run)
            run.RebornRatioalive = value;
    }

    public bool BattleIn_GetRebornRatioalive2() => mBattleIn?.RebornRatioalive2 ?? false;

    public void BattleIn_SetRebornRatioalive2(bool value)
    {
        if (mBattleIn is { } run)
            run.RebornRatioalive2 = value;
    }

    public bool BattleIn_GetRebornRatioalive3() => mBattleIn?.RebornRatioalive3 ?? false;

    public void BattleIn_SetRebornRatioalive3(bool value)
    {
        if (mBattleIn is { } run)
            run.RebornRatioalive3 = value;
    }

    public bool BattleIn_GetRebornRatioalive4() => mBattleIn?.RebornRatioalive4 ?? false;

    public void BattleIn_SetRebornRatioalive4(bool value)
    {
        if (mBattleIn is { } run)
            run.RebornRatioalive4 = value;
    }

    public bool BattleIn_SkillAlone1000920_IsActive() => mBattleIn?.SkillAlone1000920_IsActive ?? false;

    /// <summary>
    /// Does not touch the Remove flag below, so a caller that wants both changed must set both.
    /// </summary>
    public void BattleIn_SetSkillAlone1000920_IsActive(bool value)
    {
        if (mBattleIn is { } run)
            run.SkillAlone1000920_IsActive = value;
    }

    public bool BattleIn_SkillAlone1000920Remove_IsActive() => mBattleIn?.SkillAlone1000920Remove_IsActive ?? false;

    public void BattleIn_SetSkillAlone1000920Remove_IsActive(bool value)
    {
        if (mBattleIn is { } run)
            run.SkillAlone1000920Remove_IsActive = value;
    }

    public int BettleIn_GetEffect1002000RoomNum() => mBattleIn?.Effect1002000RoomNum ?? 0;

    /// <summary>
    /// Replaces the stored number instead of adding to it; the caller works out the new count, as
    /// with the counters below.
    /// </summary>
    public void BettleIn_SaveEffect1002000RoomNum(int value)
    {
        if (mBattleIn is { } run)
            run.Effect1002000RoomNum = value;
    }

    /// <summary>
    /// Pairs with BettleIn_SaveEffect1003000RoomNum: both use Effect1003000RoomNum.
    /// </summary>
    public int BettleIn_GetEffect10003000RoomNum() => mBattleIn?.Effect1003000RoomNum ?? 0;

    public void BettleIn_SaveEffect1003000RoomNum(int value)
    {
        if (mBattleIn is { } run)
            run.Effect1003000RoomNum = value;
    }

    public int BettleIn_GetEffect1021005RoomNum() => mBattleIn?.Effect1021005RoomNum ?? 0;

    public void BettleIn_SaveEffect1021005RoomNum(int value)
    {
        if (mBattleIn is { } run)
            run.Effect1021005RoomNum = value;
    }

    /// <summary>
    /// Kept apart from Effect1021005RoomNum, which has its own getter and setter.
    /// </summary>
    public int BettleIn_GetEffect1021005Num() => mBattleIn?.Effect1021005Num ?? 0;

    public void BettleIn_SaveEffect1021005Num(int value)
    {
        if (mBattleIn is { } run)
            run.Effect1021005Num = value;
    }

    public int BettleIn_GetEffect9003012RoomNum() => mBattleIn?.Effect9003012RoomNum ?? 0;

    public void BettleIn_SaveEffect9003012RoomNum(int value)
    {
        if (mBattleIn is { } run)
            run.Effect9003012RoomNum = value;
    }

    public int BettleIn_GetWolfEquipAngryNum() => mBattleIn?.WolfEquipAngryNum ?? 0;

    public void BettleIn_SaveWolfEquipAngryNum(int value)
    {
        if (mBattleIn is { } run)
            run.WolfEquipAngryNum = value;
    }

    public bool BettleIn_GetSpringEffectHaveUse() => mBattleIn?.SpringEffectHaveUse ?? false;

    public void BettleIn_SaveSpringEffectHaveUse(bool value)
    {
        if (mBattleIn is { } run)
            run.SpringEffectHaveUse = value;
    }

    public int BettleIn_GetDropHpBallNum() => mBattleIn?.DropHpBallNum ?? 0;

    /// <summary>
    /// Unlike the counters above, this one goes through Keep and refreshes the record on every
    /// call.
    /// </summary>
    public void BettleIn_SaveDropHpBallNum(int value) => Keep(static (run, v) => run.DropHpBallNum = v, value);

    /// <summary>
    /// Writes one change and refreshes the record. The value is a parameter so that callers can
    /// pass static lambdas, which capture nothing. Equal values are not filtered out, so each call
    /// with a record costs a refresh.
    /// </summary>
    private void Keep<T>(Action<BattleInBase, T> write, T value)
    {
        if (mBattleIn is not { } run)
            return;
        // The write comes first so that Refresh sees the new value; if it throws, no refresh
        // follows.
        write(run, value);
        run.Refresh();
    }
}
