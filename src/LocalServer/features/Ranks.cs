using System.Collections.Frozen;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>
/// The ranks of events. The villagers take part, too, and their scores grow from day to day. A player who does everything is ahead of all
/// villagers, and one who plays each day is ahead of most.
/// </summary>
internal static class Ranks
{
    private const int Always = 0;

    /// <summary>The lists, each with the event during which it is shown, its highest score, and the score of a player.</summary>
    private static readonly FrozenDictionary<byte, ScoreList> lists = new Dictionary<byte, ScoreList>
    {
        [RankList.Race] = new(Always, MaxScore: 0, FurthestRoom), // the scores of villagers are computed by their chapters
        [RankList.Kites] = new(GameEvent.Kites, 370, static player => player.Purse.GetAmount(Currency.FestivalPoints)),
        [RankList.KiteRun] = new(GameEvent.KiteRun, 180, static player => player.Run.FestivalBox.FestivalGameTotalScore),
        [RankList.Season] = new(GameEvent.Season, 1_000, static player => Sum(player.Run.FestivalBox.QuestActivitySeasonHotspotList)),
        [RankList.Drums] = new(GameEvent.Drums, 370, static player => player.Purse.GetAmount(Currency.FestivalPoints)),
        [RankList.DrumRun] = new(GameEvent.DrumRun, 180, static player => player.Run.FestivalBox2.FestivalGameTotalScore),
        [RankList.Opening] = new(GameEvent.OpeningRanks, 95, static player => player.Purse.GetAmount(Currency.OpeningPoints)),
        [RankList.Opening2] = new(GameEvent.OpeningRanks2, 95, static player => player.Purse.GetAmount(Currency.OpeningPoints)),
        [RankList.Season2] = new(GameEvent.Season2, 1_000, static player => Sum(player.Run.FestivalBox.QuestActivity2SeasonHotspotList)),
        [RankList.EveRun] = new(GameEvent.SeasonEve, 80, static player => player.Run.FestivalBox.SeasonPreFestivalGameTotalScore),
        [RankList.EveRun2] = new(GameEvent.SeasonEve2, 80, static player => player.Run.FestivalBox2.SeasonPreFestivalGameTotalScore),
        [RankList.EveLoot] = new(GameEvent.SeasonEveLoot, 120, static player => player.Purse.GetAmount(Currency.SeasonLoot)),
        [RankList.EveLoot2] = new(GameEvent.SeasonEveLoot2, 120, static player => player.Purse.GetAmount(Currency.SeasonLoot)),
        [RankList.Defence] = new(GameEvent.Defence, 650, static player => player.Run.GuardTribe.TotalBattleCurrentyNum),
        [RankList.Defence2] = new(GameEvent.Defence2, 650, static player => player.Run.GuardTribe.TotalBattleCurrentyNum),
        [RankList.BakeOff] = new(GameEvent.BakeOff, 385, static player => player.Memory.Baked),
    }.ToFrozenDictionary();

    public static void Register(HandlerTable on)
    {
        on.PacketFromPlayer<PDRank>(PE_RANK_CS, (request, ask) => SendRanks(request, ask.RankType));
        on.PacketFromPlayer<PDUpdateRankDataCS>(PE_PLAYER_UPDATE_RANK_CS, static (_, _) => { }); // the server knows the scores
    }

    /// <summary>
    /// The player's score, with the points of tasks that he has done but not claimed. He may still claim them after the list has ended.
    /// </summary>
    public static int EarnedScore(GameServer server, Character player, byte type)
    {
        var list = lists[type];
        var waiting = EventQuests.UnclaimedQuests(server, player, list.Event);
        return (int)list.ScoreOf(player) + type switch
        {
            RankList.Season or RankList.Season2 => waiting.Where(static quest => quest.HotSpotIndex >= 0)
                .Sum(static quest => quest.HotSpotCount),
            RankList.Kites or RankList.Drums => waiting.SelectMany(static quest => quest.RewardList.Rewards())
                .Where(static reward => reward.type == Rewards.Money && reward.id == Currency.FestivalPoints)
                .Sum(static reward => reward.count),
            _ => 0,
        };
    }

    /// <summary>The event during which a list is shown; 0 for always.</summary>
    public static int EventOf(byte type) => lists.TryGetValue(type, out var list) ? list.Event : Always;

    /// <summary>The player's rank at the end of a list, from 1; 0 when he has no points.</summary>
    /// <param name="endTime">When the list has ended; null for now.</param>
    public static int FinalRank(GameServer server, Character player, byte type, long? endTime = null) =>
        lists.ContainsKey(type)
            ? RankPlayers(server, player, type, passedShare: 1, endTime).FirstOrDefault(entry => entry.Id == player.Id).Rank
            : 0;

    private static void SendRanks(Request request, byte type) =>
        request.Session.SendPacket<PDPlayerRankResult>(PE_PLAYER_RANK_RESULT_SC, answer =>
        {
            answer.RankType = type;
            answer.LastUpdateTime = request.Server.Now;
            foreach (var (name, value) in WayRanks.Includes(type) ? WayRanks.EntriesOf(request, type) : EntriesOf(request, type))
            {
                var line = new PlayerRankClientDataBase();
                line.CharName.SetString(name);
                line.RankData.CopyFrom(value);
                Villagers.Describe(line, request);
                answer.RankData.Add(line);
            }
        });

    /// <summary>The player's score in a list. After its end the score of that moment stays, whatever he claims later.</summary>
    private static long OwnScore(Character player, byte type)
    {
        var finalScore = player.Places.Scores[type];
        return finalScore >= 0 ? finalScore : lists[type].ScoreOf(player);
    }

    private static long Sum(CArray<int> points) => points.GetBuf().Sum(static value => (long)value);

    /// <summary>How far the player has come: 1000 for each chapter up to his present one, and 1 for each room of that.</summary>
    private static long FurthestRoom(Character player)
    {
        if (player.Run.WeeksList.IsEmpty())
            return 0;
        var best = player.Run.GetWeeksMaxInfo(Station.Story);
        return best.CurStage * 1000L + best.StageNum;
    }

    private static IEnumerable<(string Name, InputRankValue Value)> EntriesOf(Request request, byte type) =>
        CurrentRanks(request, type).Select(entry =>
            (entry.Name, new InputRankValue(entry.Id, type, (ushort)entry.Rank,
                entry.Score, subSortData: 0, extendData: 0, request.Server.Now)));

    /// <summary>The ranks of a list as they are now; empty while the list is not shown.</summary>
    private static IEnumerable<(string Name, long Id, long Score, int Rank)> CurrentRanks(Request request, byte type)
    {
        if (!lists.TryGetValue(type, out var list) || (list.Event != Always && !request.Player.Events.IsOpen(list.Event)))
            return [];
        if (type == RankList.Race)
            return RankPlayers(request.Server, request.Player, type, passedShare: 1,
                RankGifts.SeasonSettledAt(request.Server, request.Player));
        var calendar = request.Server.Rules.EventCalendar;
        var passedShare = 1f;
        if (calendar.GetBeanById(list.Event) is { Days: > 0 } shownEvent)
        {
            // Points can be won for a shorter time than the list is shown. After that time the final ranks stay.
            var pointEvent = calendar.GetBeanById(RankGifts.EndEventOf(type)) ?? shownEvent;
            var seconds = Math.Max(1f, (pointEvent.FromDay + pointEvent.Days - shownEvent.FromDay) * TimeOfDay.Day);
            var passed = (long)request.Server.Now - request.Player.Events.Opened[list.Event]; // clocks can be set back
            passedShare = Math.Clamp(passed / seconds, 0, 1);
        }

        return RankPlayers(request.Server, request.Player, type, passedShare);
    }

    /// <summary>
    /// The ranks, the best first. Entries without points are left out. Some ranks need a certain score: an entry with less gets a later
    /// rank.
    /// </summary>
    /// <param name="passedShare">How much of the list's time has passed.</param>
    /// <param name="time">The moment at which the ranks are asked for; null for now.</param>
    private static IEnumerable<(string Name, long Id, long Score, int Rank)> RankPlayers(GameServer server,
        Character player, byte type, float passedShare, long? time = null)
    {
        var list = lists[type];
        var limitedRanks = server.Rules.Rank_3.GetAllBeans().FindAll(row => row.RankType == type && row.NeedValue > 0);
        var ranked = Villagers.Names.Select((name, villager) => (Name: name, Id: Villagers.IdOf(villager), Score: ScoreOf(villager)))
            .Append((player.Name, player.Id, Score: OwnScore(player, type)))
            .Where(static entry => entry.Score > 0)
            .OrderByDescending(static entry => entry.Score)
            .ThenByDescending(entry => entry.Id == player.Id);
        var rank = 0;
        foreach (var (name, id, score) in ranked)
        {
            rank = Math.Max(rank + 1, BestRankFor(score));
            yield return (name, id, score, rank);
        }

        long ScoreOf(int villager) => type == RankList.Race
            ? Villagers.ProgressScore(server, villager, time)
            : (long)MathF.Ceiling(list.MaxScore * passedShare * ShareOf(villager));

        int BestRankFor(long score)
        {
            if (limitedRanks.Count == 0)
                return 1;
            return limitedRanks.Find(row => row.NeedValue <= score)?.MinRanking ?? limitedRanks[^1].MaxRanking + 1;
        }
    }

    /// <summary>Which part of all possible points a villager gets. The first one gets nearly all, and the tenth a third.</summary>
    private static float ShareOf(int villager) => 0.95f * MathF.Pow(1 - villager / (float)Villagers.Names.Count, 2);

    /// <param name="Event">The event during which the list is shown.</param>
    /// <param name="MaxScore">The highest score that can be reached in that time without diamonds.</param>
    /// <param name="ScoreOf">Reads the score of a player.</param>
    private sealed record ScoreList([IdOf("EventCalendar")] int Event, int MaxScore, Func<Character, long> ScoreOf);
}
