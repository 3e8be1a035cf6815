namespace Game.Battle;

/// <summary>What the run counts.</summary>
public sealed partial class BattleModuleData
{
    private readonly Dictionary<int, int> hittedcounts = []; // by room
    private readonly Dictionary<int, int> killmonsters = [], killboss = []; // by character

    public void AddHittedCount(int roomid) => Add(hittedcounts, roomid);

    /// <summary>Hits that the hero took up to a room.</summary>
    public int GetHittedCount(int layer)
    {
        var count = 0;
        foreach (var (room, hits) in hittedcounts)
            count += room >= 1 && room <= layer ? hits : 0;
        return count;
    }

    public int GetHittedCount() => Sum(hittedcounts);

    public void AddKillMonsters(int charId) => Add(killmonsters, charId);

    public int GetKillMonsters(int charId) => killmonsters.GetValueOrDefault(charId);

    public int GetKillMonsters() => Sum(killmonsters);

    public void AddKillBoss(int charId) => Add(killboss, charId);

    public int GetKillBoss(int charId) => killboss.GetValueOrDefault(charId);

    public int GetKillBoss() => Sum(killboss);

    private static void Add(Dictionary<int, int> counts, int key) => counts[key] = counts.GetValueOrDefault(key) + 1;

    private static int Sum(Dictionary<int, int> counts)
    {
        var sum = 0;
        foreach (var (_, count) in counts)
            sum += count;
        return sum;
    }
}
