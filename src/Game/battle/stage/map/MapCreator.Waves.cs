using Game.App;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Rooms with waves, and rooms in which the hero has to survive for a time.
public sealed partial class MapCreator
{
    private readonly BattleLevelWaveData waveData = new();

    /// <summary>The current wave, counted from 1.</summary>
    private int currentWave;

    private bool isWaveComplete;

    /// <summary>
    /// Steps that scripts add to the waves. The game's own are in <see cref="SequencePool"/>, which ends them with the room.
    /// </summary>
    public SequencePool waveroom_pool { get; } = new();

    /// <summary>How many waves there are; -1 when no monsters come at random.</summary>
    public int max_wave => ranMonsterData?.Wave ?? -1;

    /// <summary>The current wave; 0 in a room without waves, and after the last one.</summary>
    public int GetCurrentWave() => IsWaveRoom() && currentWave <= max_wave ? currentWave : 0;

    public bool IsWaveRoom() => ranMonsterData?.Wave > 0;

    public bool IsTimeRoom() => ranMonsterData?.Wave < 1 && survivalSeconds > 0;

    /// <summary>Whether the room itself has a time, and not only a skill of the hero.</summary>
    public bool IsTimeRoomForTable() => ranMonsterData?.SurvialTime > 0;

    /// <summary>Starts the clock of a room in which the hero has to survive.</summary>
    public void CreateTimeMonster()
    {
        if (HasNoMonsters)
            return;
        isTimeOver = false;
        Debug.Log($"TimeMonster:{survivalSeconds}");
        send_ui(survivalSeconds, isTimeMode: true, showUI: true);
        if (!IsTimeRoomForTable())
            return;
        SequencePool.Get().Wait(ranMonsterData!.SurvialTime).Call(() =>
        {
            if (!IsTimeRoom())
                return;
            isTimeOver = true;
            Tables.Level_monsterMain.ClearCurrentList();
            if (GameLogic.Release.Entity.GetActiveEntityCount() > 0)
                KillWithParts();
            else
                Rooms?.ClearWithoutKill();
            Debug.Log("TimeOver!");
        });
    }

    public void CreateWaveMonster()
    {
        if (HasNoMonsters || !IsWaveRoom())
            return;
        currentWave++;
        if (currentWave > max_wave)
        {
            send_ui(survivalSeconds, isTimeMode: false, showUI: false);
            isWaveComplete = true;
            return;
        }

        Debug.Log($"Wave:{currentWave},Time:{survivalSeconds}");
        send_ui(survivalSeconds, isTimeMode: false, showUI: true);
        SequencePool.Get().Wait(survivalSeconds).Call(() =>
        {
            Tables.Level_monsterMain.RemovePrevWave();
            CreateMonster(ranMonsterData!.Count, allAtOnce: false, doorIndex: 0, order: 0);
            if (max_wave >= currentWave)
                CreateWaveMonster();
        });
    }

    public void waveroom_init()
    {
        currentWave = 1;
        isWaveComplete = false;
        waveroom_battlecache_init();
    }

    /// <summary>In an interrupted battle that goes on, all waves count as over.</summary>
    public void waveroom_battlecache_init()
    {
        if (LocalSave.Instance.Resumption.CheckOffer())
        {
            currentWave = 1;
            isWaveComplete = true;
        }
    }

    /// <summary>Ends the steps that scripts have added to the waves.</summary>
    public void waveroom_killseq() => waveroom_pool.Clear();

    public void waveroom_deinit()
    {
        isWaveComplete = false;
        waveroom_killseq();
    }

    /// <summary>Ends the steps of scripts once all waves have come.</summary>
    public void waveroom_currentwave_clear()
    {
        if (max_wave >= currentWave && isWaveComplete)
            waveroom_killseq();
    }

    public bool waveroom_is_clear() => HasNoMonsters || (isWaveComplete && currentWave >= max_wave);

    /// <summary>Shows the wave or the time that is left above the battle.</summary>
    public void send_ui(int secondsLeft, bool isTimeMode, bool showUI)
    {
        waveData.maxwave = max_wave;
        waveData.currentwave = currentWave;
        waveData.lasttime = secondsLeft;
        waveData.showui = showUI;
        waveData.isTimeMode = isTimeMode;
        waveData.isSurvialTime = IsSkillSurvialTime();
        waveData.skillSurvialTime = GetSkillSurvialTime();
        waveData.sceneTableSurvialTime = Math.Max(0, ranMonsterData?.SurvialTime ?? 0);
        Notice.Send(NotifyConst.BattleUI.BattleUI_level_wave_update, waveData);
    }

    /// <summary>Kills all monsters, and those that come out of them when they die.</summary>
    private static void KillWithParts()
    {
        const int MaxSplits = 5;
        for (var splits = 0; splits <= MaxSplits && GameLogic.Release.Entity.GetActiveEntityCount() > 0; splits++)
            GameLogic.Release.Entity.KillAllMonster();
    }
}
