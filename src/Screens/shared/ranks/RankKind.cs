using System.Collections.Frozen;
using ClientLogic.Data;

namespace Screens.Shared;

/// <summary>What the scores of a ranking are, and whether its places bring rewards.</summary>
/// <param name="Score">The text id into which a score is written.</param>
/// <param name="OwnScore">The player's own score, for as long as the server does not list him.</param>
/// <param name="HasRewards">Whether the places bring rewards.</param>
/// <param name="Empty">The text id that says which score a free place needs.</param>
/// <param name="PodiumScore">The text id for the scores on the podium; empty if it is the same as for the others.</param>
/// <param name="IsInkColored">Whether the score is written in the colour of ink.</param>
public sealed record RankKind([TextId] string Score, Func<long> OwnScore, bool HasRewards = true,
    [TextId] string Empty = "", [TextId] string PodiumScore = "", bool IsInkColored = true)
{
    private static readonly RankKind
        festival = new("积分2：%s1", static () => BalanceOf(Currency.FestivalPoints), PodiumScore: "积分：%s1", IsInkColored: false),
        endless = new("最高关卡2：%s1", static () => 0, HasRewards: false, PodiumScore: "最高关卡：%s1", IsInkColored: false),
        openingPoints = new("积分2：%s1", static () => BalanceOf(Currency.OpeningPoints)),
        eve = new("战绩2：%s1", static () => BalanceOf(Currency.SeasonLoot), Empty: "需要%s1战绩"),
        tribe = new("战功：%s1", static () => Run.GuardTribe.TotalBattleCurrentyNum, Empty: "需要%s1战功");

    private static readonly FrozenDictionary<int, RankKind> kindByList = new Dictionary<int, RankKind>
    {
        [RankList.Kites] = festival,
        [RankList.Drums] = festival,
        [RankList.KiteRun] = endless,
        [RankList.DrumRun] = endless,
        [RankList.EveRun] = endless,
        [RankList.EveRun2] = endless,
        [RankList.Opening] = openingPoints,
        [RankList.Opening2] = openingPoints,
        [RankList.EveLoot] = eve,
        [RankList.EveLoot2] = eve,
        [RankList.Defence] = tribe,
        [RankList.Defence2] = tribe,
        [RankList.Season] = new("成就点：%s1", static () => Sum(Run.FestivalBox.QuestActivitySeasonHotspotList.GetBuf())),
        [RankList.Season2] = new("成就点：%s1", static () => Sum(Run.FestivalBox.QuestActivity2SeasonHotspotList.GetBuf())),
        [RankList.BakeOff] = new("美食值：%s1", static () => 0, IsInkColored: false) { IsOwnInkColored = true },
    }.ToFrozenDictionary();

    /// <summary>The same for the player's own score.</summary>
    public bool IsOwnInkColored { get; init; } = IsInkColored;

    private static DPlayerGameRunData Run => Save.RunData;

    public static RankKind? Of(int type) => kindByList.GetValueOrDefault(type);

    public string Write(long score, bool isOnPodium = false) =>
        Text(isOnPodium && PodiumScore.Length > 0 ? PodiumScore : Score, Color(score, IsInkColored));

    public string WriteOwn(long score) => Text(Score, Color(score, IsOwnInkColored));

    /// <summary>The row with what a place of a list brings.</summary>
    public static Rank_3? RowOf(int type, int rank) =>
        Tables.Rank_3.GetAllBeans().Find(row => row.RankType == type && row.MinRanking <= rank && rank <= row.MaxRanking);

    /// <summary>The last place that brings a reward; 0 where none does.</summary>
    public static int LastRewardedRank(int type) =>
        Tables.Rank_3.GetAllBeans().Where(row => row.RankType == type).Max(static row => (int?)row.MaxRanking) ?? 0;

    /// <summary>The player's reward of a list that has ended; null before that.</summary>
    public static PDRankRewardInfo? EndedRewardOf(int type) =>
        Save.Rank_lg.GetRankReward((byte)type)?.RewardData[0] is { RewardTime: not uint.MaxValue } reward ? reward : null;

    /// <summary>Whether the player can claim his reward of a list.</summary>
    public static bool CanClaim(int type)
    {
        if (Of(type)?.HasRewards != true || EndedRewardOf(type) is not { Rewarded: not 1 } reward)
            return false;
        var now = TimeAPI.GetTime();
        var days = Tables.Rank_3.GetAllBeans().Find(row => row.RankType == type)?.RewardKeepDay ?? 0;
        return days >= 1 && reward.RewardTime <= now && now < reward.RewardTime + days * TimeAPI.Day;
    }

    private static string Color(long score, bool isInkColored) => isInkColored ? $"<color=#183490>{score}</color>" : $"{score}";

    private static long BalanceOf(int currency) => Save.CurrencyData[currency];

    private static long Sum(int[] points) => points.Where(static value => value > 0).Sum(static value => (long)value);
}
