namespace Game.Save;

/// <summary>A season of the ranks: for three days places are won, on the fourth they pay.</summary>
/// <param name="Number">From 1, since the server opened.</param>
/// <param name="IsOver">The places are settled, and their rewards can be claimed.</param>
/// <param name="Left">Seconds until that changes.</param>
public readonly record struct RankSeason(int Number, bool IsOver, int Left)
{
    private const int Contest = 3 * TimeAPI.Day, Length = 4 * TimeAPI.Day, Kinds = 8;

    public static RankSeason At(long now, long opened)
    {
        var past = (now - opened) / Length;
        var age = now - opened - past * Length;
        return new((int)past + 1, age >= Contest, (int)((age < Contest ? Contest : Length) - age));
    }

    /// <summary>When the day is over on which it pays, and the next one begins.</summary>
    public long EndsAt(long opened) => opened + (long)Number * Length;

    /// <summary>What a place brings. The rewards repeat every eight seasons.</summary>
    public List<LocalSave.RewardData> RewardsOf(int rank, LocalModelManager tables)
    {
        var kind = Number % Kinds == 0 ? Kinds : Number % Kinds;
        return tables.Rank_reword.GetAllBeans()
            .Find(row => row.SensonID == kind && row.MinRank <= rank && rank <= row.maxRank)?.Drop.ReadDrops() ?? [];
    }
}
