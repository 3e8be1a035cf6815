using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>What the run counts: hits that the hero took, and kills.</summary>
public sealed partial class BattleModuleData
{
    private Dictionary<int, int> hitsByRoom = [];
    private Dictionary<int, int> monsterKills = [], bossKills = []; // by character
    private bool isFeatJudged;

    /// <summary>Keeps the counts in the record of the run. A run that was interrupted goes on with those of the record.</summary>
    public void BindCounts(LocalSave.BattleInBase run)
    {
        if (Save.Resumption.CheckOffer())
        {
            hitsByRoom = run.Hits;
            monsterKills = new(run.Kills);
            bossKills = new(run.BossKills);
            startTime = Updater.AliveTime - run.FeatSeconds;
            return;
        }

        run.Feat = ActiveID;
        run.FeatSeconds = 0;
        run.Hits = hitsByRoom;
        KeepKills(run);
    }

    /// <summary>
    /// Writes the kills into the record of the run, when a room is won. Who closes the game before that fights the room again, and its
    /// monsters must not count twice.
    /// </summary>
    public void KeepKills(LocalSave.BattleInBase run)
    {
        run.Kills = new(monsterKills);
        run.BossKills = new(bossKills);
    }

    /// <summary>How many monsters and bosses have fallen since <see cref="KeepKills"/>.</summary>
    public int CountNewKills(LocalSave.BattleInBase run) => GetKillMonsters() + GetKillBoss() - Sum(run.Kills) - Sum(run.BossKills);

    /// <summary>
    /// Checks whether the run has met the achievement for which it was begun. Only the first call counts: when the stage is won, or else
    /// at the result.
    /// </summary>
    public void JudgeFeat()
    {
        if (isFeatJudged)
            return;
        isFeatJudged = true;
        Save.Achieve_ExcuteCurrentStage();
    }

    public void AddHittedCount(int roomID) => AddOne(hitsByRoom, roomID);

    /// <summary>Hits that the hero took up to a room.</summary>
    public int GetHittedCount(int lastRoomID)
    {
        var count = 0;
        foreach (var (room, hits) in hitsByRoom)
            if (room >= 1 && room <= lastRoomID)
                count += hits;
        return count;
    }

    [ForScripts]
    public int GetHittedCount() => Sum(hitsByRoom);

    public void AddKillMonsters(int charId) => AddOne(monsterKills, charId);

    public int GetKillMonsters(int charId) => monsterKills.GetValueOrDefault(charId);

    public int GetKillMonsters() => Sum(monsterKills);

    public void AddKillBoss(int charId) => AddOne(bossKills, charId);

    public int GetKillBoss(int charId) => bossKills.GetValueOrDefault(charId);

    public int GetKillBoss() => Sum(bossKills);

    private static void AddOne(Dictionary<int, int> counts, int key) => counts[key] = counts.GetValueOrDefault(key) + 1;

    private static int Sum(Dictionary<int, int> counts)
    {
        var sum = 0;
        foreach (var (_, count) in counts)
            sum += count;
        return sum;
    }
}
