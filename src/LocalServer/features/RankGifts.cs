using System.Collections.Frozen;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static Game.Save.LocalSave;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The rewards for ranks. The player's rank is settled when no more points can be won. After that he can claim the reward for some days.
/// </summary>
internal static class RankGifts
{
    /// <summary>Stands for the final score in a list that is not settled yet.</summary>
    private const int NotSettled = -1;

    /// <summary>The lists that are settled when an event ends, by that event.</summary>
    private static readonly FrozenDictionary<int, byte> listsByEndEvent = new Dictionary<int, byte>
    {
        [GameEvent.KitePoints] = RankList.Kites,
        [GameEvent.SeasonPlay] = RankList.Season,
        [GameEvent.DrumPoints] = RankList.Drums,
        [GameEvent.OpeningDays] = RankList.Opening,
        [GameEvent.OpeningDays2] = RankList.Opening2,
        [GameEvent.SeasonPlay2] = RankList.Season2,
        [GameEvent.SeasonEve] = RankList.EveLoot,
        [GameEvent.SeasonEve2] = RankList.EveLoot2,
        [GameEvent.Attack] = RankList.Defence,
        [GameEvent.Attack2] = RankList.Defence2,
        [GameEvent.Baking] = RankList.BakeOff,
    }.ToFrozenDictionary();

    public static void Register(HandlerTable on)
    {
        on.PacketFromPlayer<PDRank>(PE_GET_RANK_REWARD_CS, (request, ask) =>
        {
            if (ask.RankType == RankList.Race)
                SettleSeason(request.Server, request.Player);
            SendRank(request.Session, request.Player, ask.RankType);
        });
        on.Command(Command.CMD_GIVE_RANK_REWARD, Claim);
    }

    /// <summary>The event with which a list is settled; 0 for none.</summary>
    public static int EndEventOf(byte type) => listsByEndEvent.FirstOrDefault(list => list.Value == type).Key;

    /// <summary>Clears the player's last rank in a list that begins again.</summary>
    public static void ClearRank(EventRun run)
    {
        if (listsByEndEvent.TryGetValue(run.Event, out var type))
            ClearRank(run.Player, type);
    }

    /// <summary>Settles the player's rank in a list that has ended. The client asks for it by itself when the new day has begun.</summary>
    public static void SettleRank(EventRun run)
    {
        if (!listsByEndEvent.TryGetValue(run.Event, out var type))
            return;
        var standing = run.Player.Places.Lists[type];
        standing.CleanUp();
        run.Player.Places.Scores[type] = Ranks.EarnedScore(run.Server, run.Player, type);
        var rank = Ranks.FinalRank(run.Server, run.Player, type);
        if (rank > 0)
        {
            standing.RewardTime = run.Server.Now;
            standing.Ranking = (ushort)rank;
        }
    }

    /// <summary>Takes rewards that the player has not claimed in time: until the list closes, or until it is settled again.</summary>
    public static List<RewardData> TakeUnclaimed(EventRun run)
    {
        var unclaimed = new List<RewardData>();
        foreach (var (endEvent, type) in listsByEndEvent)
        {
            if (endEvent != run.Event && Ranks.EventOf(type) != run.Event)
                continue;
            var standing = run.Player.Places.Lists[type];
            if (standing.Rewarded != 0 || RowOf(run.Server, run.Player, type) is not { } row)
                continue;
            standing.Rewarded = 1;
            unclaimed.AddRange(row.RewardSet.Rewards());
        }

        return unclaimed;
    }

    /// <summary>
    /// The rewards of the last season of the ranks, for a player who has not claimed them on the one day on which he could.
    /// </summary>
    /// <param name="lastDay">The day on which he was here before.</param>
    public static List<RewardData> TakeUnclaimedOfSeason(GameServer server, Character player, uint lastDay)
    {
        var season = RankSeason.At(lastDay * TimeOfDay.Day, server.OpenTime);
        var standing = player.Places.Lists[RankList.Race];
        var endTime = season.EndsAt(server.OpenTime);
        if (lastDay < player.Progress.FirstDay || server.Now < endTime)
            return [];
        if (standing.RewardTime != endTime)
            return season.RewardsOf(Ranks.FinalRank(server, player, RankList.Race, endTime - TimeOfDay.Day), server.Rules);
        return standing.Rewarded == 0 ? season.RewardsOf(standing.Ranking, server.Rules) : [];
    }

    /// <summary>When the ranks of the present season were settled; null while it goes on.</summary>
    public static long? SeasonSettledAt(GameServer server, Character player)
    {
        SettleSeason(server, player);
        var settledAt = player.Places.Lists[RankList.Race].RewardTime;
        return settledAt == uint.MaxValue ? null : settledAt - TimeOfDay.Day;
    }

    private static void Claim(Request request)
    {
        var type = (byte)request.Argument(0, max: request.Player.Places.Lists.GetSize() - 1);
        var standing = request.Player.Places.Lists[type];
        var isRace = type == RankList.Race;
        var gifts = isRace ? SettleSeason(request.Server, request.Player) : GiftsOf(request, type);
        if (standing.Rewarded != 0)
            throw new Refusal(RefusalCode.Taken, $"the reward of list {type} was claimed");
        if (gifts.Count == 0)
            throw new Refusal(RefusalCode.NotDone, $"list {type} has no reward for this player");
        standing.Rewarded = 1;
        if (isRace)
            request.Give(gifts); // one by one: the window shows them itself
        else
            request.GiveWithMessage(gifts);
        request.Answer(Result.CMD_UPDATE_GIVE_RANK_REWARD, type);
    }

    private static List<RewardData> GiftsOf(Request request, byte type)
    {
        if (RowOf(request.Server, request.Player, type) is not { } row)
            return [];
        var closingTime = request.Player.Places.Lists[type].RewardTime + row.RewardKeepDay * TimeOfDay.Day;
        return request.Server.Now < closingTime ? row.RewardSet.Rewards() : [];
    }

    /// <summary>
    /// Settles the player's rank in the present season, if its race is over. Seasons have no event, so this is called when it is needed.
    /// </summary>
    /// <returns>The rewards for the rank.</returns>
    private static List<RewardData> SettleSeason(GameServer server, Character player)
    {
        // The time is kept within the player's present day. The rewards of that day may still have to be given when the next one begins
        // for him, and a clock that is set back must not bring a day again.
        var today = player.Progress.Day * TimeOfDay.Day;
        var season = RankSeason.At(Math.Clamp(server.Now, today, today + TimeOfDay.Day - 1), server.OpenTime);
        var standing = player.Places.Lists[RankList.Race];
        var endTime = season.EndsAt(server.OpenTime);
        if (!season.IsOver)
        {
            ClearRank(player, RankList.Race);
            return [];
        }

        if (standing.RewardTime != endTime)
        {
            ClearRank(player, RankList.Race);
            var rank = Ranks.FinalRank(server, player, RankList.Race, endTime - TimeOfDay.Day);
            if (rank <= 0)
                return [];
            standing.RewardTime = (uint)endTime;
            standing.Ranking = (ushort)rank;
            player.Places.Scores[RankList.Race] = Ranks.EarnedScore(server, player, RankList.Race);
        }

        return season.RewardsOf(standing.Ranking, server.Rules);
    }

    private static void ClearRank(Character player, byte type)
    {
        player.Places.Lists[type].CleanUp();
        player.Places.Scores[type] = NotSettled;
    }

    /// <summary>The row with the reward for the player's last rank in a list; null when he has none.</summary>
    private static Rank_3? RowOf(GameServer server, Character player, byte type)
    {
        var standing = player.Places.Lists[type];
        if (standing.RewardTime == uint.MaxValue)
            return null;
        return server.Rules.Rank_3.GetAllBeans().Find(row => row.RankType == type && row.RewardKeepDay > 0
            && row.MinRanking <= standing.Ranking && standing.Ranking <= row.MaxRanking);
    }

    private static void SendRank(Session session, Character player, byte type) =>
        session.SendPacket<PDGetRankRewardResult>(PE_GET_RANK_REWARD_RESULT_SC, answer =>
        {
            answer.RankType = type;
            if (type >= player.Places.Lists.GetSize() || player.Places.Lists[type] is not { RewardTime: not uint.MaxValue } standing)
                return;
            var rankInfo = new PDRankRewardInfo();
            rankInfo.CopyFrom(standing);
            answer.RankData.Add(rankInfo);
        });
}
