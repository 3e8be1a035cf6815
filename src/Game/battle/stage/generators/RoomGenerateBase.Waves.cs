using ClientLogic.GameCommon;
using Game.App;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

// Waves of monsters, and the time of endless runs.
public abstract partial class RoomGenerateBase
{
    private const int MaxRunSecondsRow = 10002; // the row of Config_config with the longest time of an endless run

    /// <summary>Starts the waves of a room one after the other. The first has a delay of its own.</summary>
    public sealed class WaveData
    {
        private readonly float firstWaveDelay;
        private readonly int waveCount = 1;
        private readonly float secondsBetweenWaves;
        private int createdWaves;
        private float lastWaveTime;
        private Sequence? nextWave;

        /// <param name="firstWaveDelay">Seconds until the first wave.</param>
        /// <param name="args">The number of waves, and the seconds between two of them. Without both there is one wave.</param>
        public WaveData(float firstWaveDelay, string[]? args)
        {
            this.firstWaveDelay = firstWaveDelay;
            if (args is [var count, var time])
            {
                waveCount = int.Parse(count);
                secondsBetweenWaves = ValueHelper.ConvertFloatParse(time);
            }
        }

        public Action? OnCreateWave { get; set; }

        /// <summary>Whether the last wave came more than a second ago.</summary>
        public bool IsEnd => createdWaves >= waveCount && Updater.AliveTime - lastWaveTime > 1;

        public void Start()
        {
            Stop();
            createdWaves = 0;
            ScheduleWave();
        }

        public void Stop() => nextWave?.Kill();

        private void ScheduleWave()
        {
            if (createdWaves < waveCount)
                nextWave = Tweens.After(createdWaves == 0 ? firstWaveDelay : secondsBetweenWaves, CreateWave);
        }

        private void CreateWave()
        {
            lastWaveTime = Updater.AliveTime;
            createdWaves++;
            OnCreateWave?.Invoke();
            ScheduleWave();
        }
    }

    /// <summary>Adds the seconds of a room to the time of an endless run, up to a limit.</summary>
    public void AddEndlessLeftTime()
    {
        if (!Battle.IsEndlessGame() && !Battle.IsImmortalGame())
            return;
        // The window saves the time that is left, before that changes.
        Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, body: false);
        var addedSeconds = GetAddedSeconds();
        if (addedSeconds >= 1)
        {
            Run.EndlessLeftTime += addedSeconds;
            Run.EndlessAllTime += addedSeconds;
            Run.Refresh();
            Notice.Send(NotifyConst.On_Set_EndlessTime_OnCall, addedSeconds);
            GameLogic.ShowTextChange($"<color=#66FF00>+{LanguageManager.Instance.GetLanguageByTID("倒计时_s", addedSeconds)}</color>",
                Color.White, HitType.Text);
        }

        Save.base_lg.Game_GameFestivalGame(FESTAIVAL_GAME_REPORT.FESTAIVAL_GAME_REPORT_1, Run.EndlessLeftTime, addedSeconds);
    }

    /// <summary>Lets the time of an endless run go on in a new room.</summary>
    private static void StartEndlessTime()
    {
        if (!Battle.IsEndlessGame() && !Battle.IsImmortalGame())
            return;
        Notice.Send(NotifyConst.On_Set_EndlessTime_OnCall);
        Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, body: true);
        Save.base_lg.Game_GameFestivalGame(FESTAIVAL_GAME_REPORT.FESTAIVAL_GAME_REPORT_0, Run.EndlessLeftTime, -1);
    }

    /// <summary>How many seconds the room adds to the time of the run; below 1 for none.</summary>
    private int GetAddedSeconds()
    {
        if (currentRoomID < 1 || IsEnterWizard || Run.bIsSpecial)
            return -1;
        var row = Tables.EndlessAddTime.GetAllBeans().Find(row => row.MinRoom <= currentRoomID && currentRoomID <= row.MaxRoom);
        if (row is null)
            return -1;
        var seconds = Battle.IsImmortalGame() ? row.AddTime2 : row.AddTime;
        if (seconds < 1)
            return seconds;
        return Math.Min(seconds, Tables.Config_config.GetValue<int>(MaxRunSecondsRow) - Run.EndlessLeftTime);
    }
}
