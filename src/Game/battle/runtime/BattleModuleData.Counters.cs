using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>What the run counts.</summary>
public sealed partial class BattleModuleData
{
    private Dictionary<int, int> hittedcounts = []; // by room
    private Dictionary<int, int> killmonsters = [], killboss = []; // by character
    private bool isJudged;

    /// <summary>Counts in the record of the run from now on: on from what is there, if it is taken up again.</summary>
    public void KeepCounts(LocalSave.BattleInBase run)
    {
        if (Save.Resumption.IsDue())
        {
            hittedcounts = run.Hits;
            killmonsters = run.Kills;
            killboss = run.BossKills;
            gameStarttime = Updater.AliveTime - run.FeatSeconds;
            return;
        }

        run.Feat = ActiveID;
        run.FeatSeconds = 0;
        run.Hits = hittedcounts;
        run.Kills = killmonsters;
        run.BossKills = killboss;
    }

    /// <summary>The feat that the run was begun for looks at it, once: when the stage is won, or else at the result.</summary>
    public void JudgeFeat()
    {
        if (isJudged)
            return;
        isJudged = true;
        Save.Achieve_ExcuteCurrentStage();
    }

    public void AddHittedCount(int roomid) => Add(hittedcounts, roomid);

    /// <summary>Hits that the hero took up to a room.</summary>
    public int GetHittedCount(int layer)
    {
        var count = 0;
        foreach (var (room, hits) in hittedcounts)
            if (room >= 1 && room <= layer)
                count += hits;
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
