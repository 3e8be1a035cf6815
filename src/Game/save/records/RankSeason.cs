namespace Game.Save;

/// <summary>A season of the ranks. Players race for places for three days, and claim their rewards on the fourth.</summary>
/// <param name="Number">The number of the season since the server opened, from 1.</param>
/// <param name="IsOver">Whether the race is over and rewards can be claimed.</param>
/// <param name="SecondsLeft">Seconds until the end of the race, or of the day for rewards.</param>
public readonly record struct RankSeason(int Number, bool IsOver, int SecondsLeft)
{
    private const int RaceSeconds = 3 * TimeAPI.Day, SeasonSeconds = 4 * TimeAPI.Day;

    /// <summary>The number of seasons after which the rewards repeat.</summary>
    private const int SeasonsPerCycle = 8;

    public static RankSeason At(long now, long opened)
    {
        var pastSeasons = (now - opened) / SeasonSeconds;
        var age = now - opened - pastSeasons * SeasonSeconds;
        var isOver = age >= RaceSeconds;
        var phaseEnd = isOver ? SeasonSeconds : RaceSeconds;
        return new((int)pastSeasons + 1, isOver, (int)(phaseEnd - age));
    }

    /// <summary>When the season ends and the next one begins, in seconds since 1970.</summary>
    public long EndsAt(long opened) => opened + (long)Number * SeasonSeconds;

    /// <summary>The rewards for a place.</summary>
    public List<LocalSave.RewardData> RewardsOf(int rank, LocalModelManager tables)
    {
        var remainder = Number % SeasonsPerCycle;
        var seasonOfCycle = remainder == 0 ? SeasonsPerCycle : remainder;
        return tables.Rank_reword.GetAllBeans()
            .Find(row => row.SensonID == seasonOfCycle && row.MinRank <= rank && rank <= row.maxRank)?.Drop.ReadDrops() ?? [];
    }
}
