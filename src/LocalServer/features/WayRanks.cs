using ClientLogic.Data;
using Game.Save;

namespace LocalServer;

/// <summary>
/// The ranks of those who came farthest: on the adventure, on the hero road, and in the realm of the gods. Villagers are on their way too.
/// </summary>
internal static class WayRanks
{
    public static bool Has(byte type) => type is RankList.Adventure or RankList.HeroRoad or RankList.Realm;

    public static IEnumerable<(string Name, InputRankValue Value)> Of(Request r, byte type) =>
        Villagers.Names.Select((name, i) =>
            (Name: name, Id: Villagers.IdOf(i), Place: Villager(r, type, i, Villagers.Chapters(r.Server, i))))
            .Append((r.Player.Name, r.Player.Id, Place: OwnProgress(r, type))).Where(static entry => entry.Place != default)
            .OrderByDescending(static entry => entry.Place.First)
            .ThenBy(entry => type == RankList.Realm ? entry.Place.Second : -entry.Place.Second)
            .ThenBy(static entry => entry.Place.Seconds)
            .Select((entry, index) => (entry.Name,
                new InputRankValue(entry.Id, type, (ushort)(index + 1), entry.Place.First,
                    entry.Place.Second, entry.Place.Seconds, r.Server.Now)));

    private static (long First, long Second, long Seconds) OwnProgress(Request r, byte type)
    {
        if (type == RankList.Realm)
            return Enumerable.Range(0, 256).TakeWhile(step => r.Player.Run.SkillGodsRewardList[step]).Count() is > 0 and var steps
                ? (steps, r.Player.Memory.DreamSeconds, 0)
                : default;
        var best = FurthestChapter.Of(r.Player.Run, r.Server.Rules.CarnivalWeeks, type - 1);
        return best.Stage > 0 ? (best.Week, best.Stage, best.Seconds) : default;
    }

    /// <param name="chapters">How many he has won by now.</param>
    private static (long First, long Second, long Seconds) Villager(Request r, byte type, int number, float chapters)
    {
        var won = (int)(type == RankList.Adventure ? chapters : chapters / 4);
        var seconds = 190 + number * 37 % 240;
        if (won < 1)
            return default;
        if (type == RankList.Realm)
            return (won, seconds, 0);
        var weeks = r.Server.Rules.CarnivalWeeks.GetAllBeans()
            .Where(week => week.StationType == type - 1).OrderBy(static week => week.WeekID).ToList();
        var last = weeks.Find(week => won <= week.MaxStage) ?? weeks[^1];
        return (last.WeekID, Math.Min(won, last.MaxStage), seconds);
    }
}
