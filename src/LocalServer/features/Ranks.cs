using System.Collections.Frozen;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using ClientNet.Common.Collection;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>The ranks of events. The villagers take part: their scores grow from day to day, some faster than a player's, some slower.</summary>
internal static class Ranks
{
    private const int Always = 0;

    /// <summary>For each list its event, what a player reaches who comes each day, and what this one has.</summary>
    private static readonly FrozenDictionary<byte, (int Event, int Regular, Func<Character, long> Own)> lists = new Dictionary<byte, (int, int, Func<Character, long>)>
    {
        [RankList.Race] = (Always, 0, static p => p.Run.WeeksList.IsEmpty() ? 0 : p.Run.GetWeeksMaxInfo(Station.Story) is var best ? best.CurStage * 1000L + best.StageNum : 0),
        [RankList.Kites] = (GameEvent.Kites, 180, static p => p.Purse.GetAmount(Currency.FestivalPoints)),
        [RankList.KiteRun] = (GameEvent.KiteRun, 150, static p => p.Run.FestivalBox.FestivalGameTotalScore),
        [RankList.Season] = (GameEvent.Season, 1_200, static p => Sum(p.Run.FestivalBox.QuestActivitySeasonHotspotList)),
        [RankList.Drums] = (GameEvent.Drums, 180, static p => p.Purse.GetAmount(Currency.FestivalPoints)),
        [RankList.DrumRun] = (GameEvent.DrumRun, 150, static p => p.Run.FestivalBox2.FestivalGameTotalScore),
        [RankList.Opening] = (GameEvent.OpeningRanks, 60, static p => p.Purse.GetAmount(Currency.OpeningPoints)),
        [RankList.Opening2] = (GameEvent.OpeningRanks2, 60, static p => p.Purse.GetAmount(Currency.OpeningPoints)),
        [RankList.Season2] = (GameEvent.Season2, 1_200, static p => Sum(p.Run.FestivalBox.QuestActivity2SeasonHotspotList)),
        [RankList.EveRun] = (GameEvent.SeasonEve, 100, static p => p.Run.FestivalBox.SeasonPreFestivalGameTotalScore),
        [RankList.EveRun2] = (GameEvent.SeasonEve2, 100, static p => p.Run.FestivalBox2.SeasonPreFestivalGameTotalScore),
        [RankList.EveLoot] = (GameEvent.SeasonEveLoot, 100, static p => p.Purse.GetAmount(Currency.SeasonLoot)),
        [RankList.EveLoot2] = (GameEvent.SeasonEveLoot2, 100, static p => p.Purse.GetAmount(Currency.SeasonLoot)),
        [RankList.Defence] = (GameEvent.Defence, 1_400, static p => p.Run.GuardTribe.TotalBattleCurrentyNum),
        [RankList.Defence2] = (GameEvent.Defence2, 1_400, static p => p.Run.GuardTribe.TotalBattleCurrentyNum),
        [RankList.BakeOff] = (GameEvent.BakeOff, 300, static p => p.Memory.Baked),
    }.ToFrozenDictionary();

    public static void Register(HandlerTable on)
    {
        on.Player<PDRank>(PE_RANK_CS, (r, ask) => r.Session.Tell<PDPlayerRankResult>(PE_PLAYER_RANK_RESULT_SC, a =>
        {
            (a.RankType, a.LastUpdateTime) = (ask.RankType, r.Server.Now);
            var type = ask.RankType;
            foreach (var (name, value) in WayRanks.Has(type) ? WayRanks.Of(r, type) : Now(r, type).Select((one, place) =>
                (one.Name, new InputRankValue(one.Id, type, (ushort)(place + 1), one.Score, 0, 0, r.Server.Now))))
            {
                var line = new PlayerRankClientDataBase();
                line.CharName.SetString(name);
                line.RankData.CopyFrom(value);
                Villagers.Describe(line, r);
                a.RankData.Add(line);
            }
        }));
        on.Player<PDUpdateRankDataCS>(PE_PLAYER_UPDATE_RANK_CS, static (_, _) => { }); // the server knows the scores
    }

    /// <summary>The event as long as which a list can be seen; 0 for always.</summary>
    public static int EventOf(byte type) => lists.TryGetValue(type, out var list) ? list.Event : Always;

    /// <summary>The player's place when a list ends, from 1; 0 without a point.</summary>
    /// <param name="ended">When that was, if it was not just now.</param>
    public static int LastPlace(GameServer server, Character player, byte type, long? ended = null) =>
        lists.ContainsKey(type) ? Places(server, player, type, 1, ended).Select(static one => one.Id).ToList().IndexOf(player.Id) + 1 : 0;

    private static long Sum(CArray<int> points) => points.GetBuf().Sum(static value => (long)value);

    private static IEnumerable<(string Name, long Id, long Score)> Now(Request r, byte type)
    {
        if (!lists.TryGetValue(type, out var list) || list.Event != Always && !r.Player.Events.IsOpen(list.Event))
            return [];
        var (calendar, share) = (r.Server.Rules.EventCalendar, 1f);
        if (calendar.GetBeanById(list.Event) is { Days: > 0 } seen)
        {
            // A list can be seen for longer than points are won: then each stands where he is rewarded.
            var won = calendar.GetBeanById(RankGifts.EndOf(type)) ?? seen;
            share = Math.Clamp(((long)r.Server.Now - r.Player.Events.Opened[list.Event]) / Math.Max(1f, (won.FromDay + won.Days - seen.FromDay) * TimeOfDay.Day), 0, 1); // clocks can be set back
        }

        return Places(r.Server, r.Player, type, share);
    }

    /// <summary>The best first. Who has no point yet is not ranked.</summary>
    /// <param name="share">How much of the list's time has passed.</param>
    /// <param name="time">When; null for now.</param>
    private static IEnumerable<(string Name, long Id, long Score)> Places(GameServer server, Character player, byte type, float share, long? time = null)
    {
        var list = lists[type];
        return Villagers.Names.Select((name, i) => (name, Id: Villagers.IdOf(i),
            Score: type == RankList.Race ? Villagers.Way(server, i, time) : (long)(list.Regular * share * (1.3f - i / (float)Villagers.Names.Count))))
            .Append((player.Name, player.Id, Score: list.Own(player))).Where(static one => one.Score > 0).OrderByDescending(static one => one.Score);
    }
}
