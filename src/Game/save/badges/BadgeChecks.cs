using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// What the questions about badges have in common. A badge marks a button behind which something can be taken or has not been
/// seen yet. Such a question reads records and tables at the moment it is asked, changes nothing, and takes whatever is
/// missing for a no.
/// </summary>
internal static class BadgeChecks
{
    /// <summary>Whether an amount paid opens a reward that was not taken.</summary>
    public static bool HasReachedTier(LocalModel<AccMoney, int> tiers, FestivalAccMoney paid) =>
        tiers.GetAllBeans().Exists(row => paid.AccMoneyNum >= row.AccMoneyNum && !paid.FlagList[row.ID]);

    /// <summary>Whether the reward of one of the first days waits.</summary>
    public static bool HasDay(CustomBitArray reached, CustomBitArray taken, int days)
    {
        for (var day = 1; day <= days; day++)
            if (reached[day] && !taken[day])
                return true;
        return false;
    }

    /// <summary>Whether a run of days that began for the player is still going on.</summary>
    public static bool IsRunning(LocalModel<ContAccMoneySmall, int> run, uint begin)
    {
        if (run.GetBeanById(1) is not { ContDay: > 0, Option: [{ IntArray: [> 0 and var days, ..] }, ..] })
            return false;
        var now = TimeAPI.GetTime();
        return begin <= now && now <= begin + (ulong)days * TimeAPI.Day;
    }

    /// <summary>How many days an event has been open.</summary>
    public static int CarnivalDay(CarnivalStatus? carnival) =>
        carnival is null || TimeAPI.GetTime() < carnival.ActiveTime ? 0 : (int)((TimeAPI.GetTime() - carnival.ActiveTime) / TimeAPI.Day);

    /// <summary>Whether the reward for the player's place in a ranking waits.</summary>
    public static bool HasRankReward(int type, uint rewardTime, ushort ranking, byte rewarded)
    {
        if (ranking is 0 or ushort.MaxValue || rewarded == 1 || rewardTime == uint.MaxValue)
            return false;
        var prize = LocalModelManager.Instance.Rank_3.GetAllBeans()
            .Find(row => row.RankType == type && row.MinRanking <= ranking && ranking <= row.MaxRanking);
        var days = prize?.RewardKeepDay ?? 0;
        return days > 0 && rewardTime <= TimeAPI.GetTime() && TimeAPI.GetTime() < rewardTime + (ulong)days * TimeAPI.Day;
    }
}
