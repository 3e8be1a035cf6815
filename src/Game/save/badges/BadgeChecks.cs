using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// Questions that several badges ask. A badge marks a button behind which something can be taken or has not been seen yet. Such a
/// question reads records and tables at the moment it is asked and changes nothing. Where a record is missing, the answer is no.
/// </summary>
internal static class BadgeChecks
{
    /// <summary>Whether the player has paid enough for a reward that he has not taken.</summary>
    public static bool HasReachedTier(LocalModel<AccMoney, int> tiers, FestivalAccMoney paid) =>
        tiers.GetAllBeans().Exists(row => paid.AccMoneyNum >= row.AccMoneyNum && !paid.FlagList[row.ID]);

    /// <summary>Whether one of the first days was reached and its reward not taken.</summary>
    public static bool HasUntakenDay(CustomBitArray reached, CustomBitArray taken, int days)
    {
        for (var day = 1; day <= days; day++)
            if (reached[day] && !taken[day])
                return true;
        return false;
    }

    /// <summary>Whether an event that lasts some days for each player, from his own first day on, is still open.</summary>
    public static bool IsRunning(LocalModel<ContAccMoneySmall, int> rows, uint begin)
    {
        if (rows.GetBeanById(1) is not { ContDay: > 0, Option: [{ IntArray: [var days, ..] }, ..] } || days <= 0)
            return false;
        var now = TimeAPI.GetTime();
        return begin <= now && now < begin + (ulong)days * TimeAPI.Day;
    }

    /// <summary>How many whole days an event has been open.</summary>
    public static int DaysOpen(CarnivalStatus? carnival)
    {
        var now = TimeAPI.GetTime();
        if (carnival is null || now < carnival.ActiveTime)
            return 0;
        return (int)((now - carnival.ActiveTime) / TimeAPI.Day);
    }

    /// <summary>Whether the reward for the player's place in a ranking waits.</summary>
    public static bool HasRankReward(int type, uint rewardTime, ushort ranking, byte rewarded)
    {
        if (!IsRanked(ranking) || rewarded == 1 || rewardTime == uint.MaxValue)
            return false;
        var prize = LocalModelManager.Instance.Rank_3.GetAllBeans()
            .Find(row => row.RankType == type && row.MinRanking <= ranking && ranking <= row.MaxRanking);
        var days = prize?.RewardKeepDay ?? 0;
        return days > 0 && rewardTime <= TimeAPI.GetTime() && TimeAPI.GetTime() < rewardTime + (ulong)days * TimeAPI.Day;
    }

    /// <summary>Places begin at 1; the server sends 65535 for a player who has none.</summary>
    public static bool IsRanked(ushort ranking) => ranking is not (0 or ushort.MaxValue);
}
