using ClientLogic.Data;
using Game.Save;

namespace LocalServer;

/// <summary>
/// The ranks of the players who came farthest in the adventure, on the hero road, and in the realm of the gods. Villagers are among them.
/// </summary>
internal static class WayRanks
{
    public static bool Includes(byte type) => type is RankList.Adventure or RankList.HeroRoad or RankList.Realm;

    public static IEnumerable<(string Name, InputRankValue Value)> EntriesOf(Request request, byte type) =>
        Villagers.Names.Select((name, villager) =>
            (Name: name, Id: Villagers.IdOf(villager), Progress: ProgressOf(request, type, villager)))
            .Append((request.Player.Name, request.Player.Id, Progress: OwnProgress(request, type)))
            .Where(static entry => entry.Progress != default)
            .OrderByDescending(static entry => entry.Progress.Primary)
            // In the realm this is a time, and less is better. On the other lists it is a chapter, and more is better.
            .ThenBy(entry => type == RankList.Realm ? entry.Progress.Secondary : -entry.Progress.Secondary)
            .ThenBy(static entry => entry.Progress.Seconds)
            .Select((entry, index) =>
            {
                var (primary, secondary, seconds) = entry.Progress;
                return (entry.Name,
                    new InputRankValue(entry.Id, type, (ushort)(index + 1), primary, secondary, seconds, request.Server.Now));
            });

    /// <summary>
    /// How far the player has come: his journey, its chapter, and how long that took. In the realm of the gods it is the number of dreams
    /// that he has won, and the time of the last one. It is the default value if he has won nothing.
    /// </summary>
    private static (long Primary, long Secondary, long Seconds) OwnProgress(Request request, byte type)
    {
        if (type == RankList.Realm)
        {
            var dreams = Enumerable.Range(0, Realm.MaxRewards).TakeWhile(step => request.Player.Run.SkillGodsRewardList[step]).Count();
            return dreams > 0 ? (dreams, request.Player.Memory.DreamSeconds, 0) : default;
        }

        var best = FurthestChapter.Of(request.Player.Run, request.Server.Rules.CarnivalWeeks, ModeOf(type));
        return best.Stage > 0 ? (best.Journey, best.Stage, best.Seconds) : default;
    }

    /// <summary>The mode whose players a list ranks. The lists are numbered like the modes, but from 1.</summary>
    private static int ModeOf(byte type) => type - 1;

    /// <summary>How far a villager has come, in the same form as <see cref="OwnProgress"/>.</summary>
    private static (long Primary, long Secondary, long Seconds) ProgressOf(Request request, byte type, int villager)
    {
        var chapters = Villagers.WonChapters(request.Server, villager);
        var wonCount = (int)(type == RankList.Adventure ? chapters : chapters / 4);
        var seconds = 190 + villager * 37 % 240;
        if (wonCount < 1)
            return default;
        if (type == RankList.Realm)
            return (wonCount, seconds, 0);
        var weeks = request.Server.Rules.CarnivalWeeks.GetAllBeans()
            .Where(week => week.StationType == ModeOf(type)).OrderBy(static week => week.WeekID).ToList();
        var lastWeek = weeks.Find(week => wonCount <= week.MaxStage) ?? weeks[^1];
        return (lastWeek.WeekID, Math.Min(wonCount, lastWeek.MaxStage), seconds);
    }
}
