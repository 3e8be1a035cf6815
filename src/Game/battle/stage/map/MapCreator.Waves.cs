using Game.App;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Rooms with waves, and rooms that are won by staying alive.
public sealed partial class MapCreator
{
    private readonly SequencePool waveroom_pool = new();
    private readonly BattleLevelWaveData mWaveData = new();

    /// <summary>The wave that is fought, from 1.</summary>
    private int waveroom_currentwave;
    private bool waveroom_currentwave_createend;

    /// <summary>How many waves there are; -1 when no monsters come at random.</summary>
    public int max_wave => ranMonsterData?.Wave ?? -1;

    /// <summary>0 in a room without waves, and when the last of them is over.</summary>
    public int GetCurrentWave() => IsWaveRoom() && waveroom_currentwave <= max_wave ? waveroom_currentwave : 0;

    public bool IsWaveRoom() => ranMonsterData?.Wave > 0;

    public bool IsTimeRoom() => ranMonsterData?.Wave < 1 && mSurvialTime > 0;

    /// <summary>Whether the room itself has a time, and not only a skill of the hero.</summary>
    public bool IsTimeRoomForTable() => ranMonsterData?.SurvialTime > 0;

    /// <summary>Starts the clock of a room that is won by staying alive.</summary>
    public void CreateTimeMonster()
    {
        if (IsQuiet)
            return;
        isTimeOver = false;
        send_ui(mSurvialTime, true, true);
        if (!IsTimeRoomForTable())
            return;
        SequencePool.Get().Wait(ranMonsterData!.SurvialTime).Call(() =>
        {
            if (!IsTimeRoom())
                return;
            isTimeOver = true;
            Tables.Level_monsterMain.ClearCurrentList();
            GameLogic.Release.Entity.KillAllMonster();
        });
    }

    public void CreateWaveMonster()
    {
        if (IsQuiet || !IsWaveRoom())
            return;
        waveroom_currentwave++;
        if (waveroom_currentwave > max_wave)
        {
            send_ui(mSurvialTime, false, false);
            waveroom_currentwave_createend = true;
            return;
        }

        send_ui(mSurvialTime, false, true);
        SequencePool.Get().Wait(mSurvialTime).Call(() =>
        {
            Tables.Level_monsterMain.RemovePrevWave();
            CreateMonster(ranMonsterData!.Count, false, 0, 0);
            if (max_wave >= waveroom_currentwave)
                CreateWaveMonster();
        });
    }

    public void waveroom_init()
    {
        waveroom_currentwave = 1;
        waveroom_currentwave_createend = false;
        waveroom_battlecache_init();
    }

    /// <summary>In a battle that is taken up again all waves have come already.</summary>
    public void waveroom_battlecache_init()
    {
        if (LocalSave.Instance.Resumption.IsDue())
            (waveroom_currentwave, waveroom_currentwave_createend) = (1, true);
    }

    public void waveroom_killseq() => waveroom_pool.Clear();

    public void waveroom_deinit()
    {
        waveroom_currentwave_createend = false;
        waveroom_killseq();
    }

    public void waveroom_currentwave_clear()
    {
        if (max_wave >= waveroom_currentwave && waveroom_currentwave_createend)
            waveroom_killseq();
    }

    public bool waveroom_is_clear() => IsQuiet || (waveroom_currentwave_createend && waveroom_currentwave >= max_wave);

    /// <summary>Shows the wave or the time that is left above the battle.</summary>
    public void send_ui(int time, bool isTimeMode, bool showui)
    {
        (mWaveData.maxwave, mWaveData.currentwave) = (max_wave, waveroom_currentwave);
        (mWaveData.lasttime, mWaveData.showui, mWaveData.isTimeMode) = (time, showui, isTimeMode);
        (mWaveData.isSurvialTime, mWaveData.skillSurvialTime) = (IsSkillSurvialTime(), GetSkillSurvialTime());
        mWaveData.sceneTableSurvialTime = Math.Max(0, ranMonsterData?.SurvialTime ?? 0);
        Notice.Send(NotifyConst.BattleUI.BattleUI_level_wave_update, mWaveData);
    }
}
