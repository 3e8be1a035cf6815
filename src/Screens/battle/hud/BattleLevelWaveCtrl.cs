using System.Numerics;
using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>
/// The clock of a room. It shows how long it is until the next wave, or how long the hero must survive, and acts when the time is over.
/// </summary>
public sealed partial class BattleLevelWaveCtrl : Component, IUpdate
{
    /// <summary>How many of the last seconds are counted in red.</summary>
    private const int UrgentSeconds = 30;

    private const int TimeOverHit = 100; // a kind of hits

    [View] private SceneObject child = null!, imageBg = null!;
    [View] private Label Text_Wave = null!;

    private BattleLevelWaveData? clock;
    private Label? roomTime;
    private float startTime;
    private int shownSeconds;

    private static ShownWaves WaveState => Singletons.Get<ShownWaves>();

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public void SetActive(bool isShown) => child.SetActive(isShown);

    /// <summary>Restarts the clock with these data, or ends it if their <c>showui</c> is off.</summary>
    public void SetInfo(BattleLevelWaveData clock)
    {
        this.clock = clock;
        startTime = Updater.AliveTime;
        shownSeconds = int.MinValue;
        SetActive(clock.showui);
        if (clock.showui)
        {
            WaveState.nowwave = clock.currentwave;
            WaveState.maxwave = clock.maxwave;
            WaveState.havewave = true;
            Update();
            if (clock is { maxwave: < 0, isSurvialTime: false })
                PlayRoomEffects(isTimeOver: false);
            if (clock is { isTimeMode: true, isSurvialTime: true })
                TipsUIManager.Instance.Show(Text("技能描述9002014", clock.lasttime));
            return;
        }

        ResetWaves();
        if (roomTime.Exists())
            roomTime.SceneObject.Destroy();
        roomTime = null;
    }

    public void Deinit() => ResetWaves();

    public void Update()
    {
        if (this.clock is not { showui: true } clock)
            return;
        var secondsLeft = SecondsLeftOf(clock.lasttime);
        var seconds = (int)MathF.Ceiling(secondsLeft);
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            if (Map.IsHellBoxFighting)
                Map.SetHellBoxProgress(seconds);
            Write(clock);
            if (seconds < 0)
                EndTime(clock);
        }

        if (clock is { isTimeMode: true, isSurvialTime: true })
            ShowClock(secondsLeft);
    }

    private float SecondsLeftOf(int seconds) => startTime - Updater.AliveTime + seconds;

    private void ResetWaves()
    {
        CleanEffect();
        WaveState.nowwave = 0;
        WaveState.maxwave = 0;
        WaveState.havewave = false;
    }

    private void EndTime(BattleLevelWaveData clock)
    {
        if (clock is { isTimeMode: true, isSurvialTime: true })
        {
            // This runs once a second, so a hero who needs too long loses life each second.
            if (GameLogic.Self is { } hero)
                GameLogic.SendHit_Skill(hero, hero, -(hero.m_EntityData.MaxHP / 10), TimeOverHit);
            if (shownSeconds == -1)
                TipsUIManager.Instance.Show(Text("超时掉血"));
            PlayRoomEffects(isTimeOver: true);
            return;
        }

        if (!clock.isTimeMode)
        {
            clock.currentwave++;
            if (clock.currentwave < clock.maxwave)
            {
                SetInfo(clock);
                return;
            }
        }

        clock.showui = false;
        SetActive(false);
    }

    /// <summary>Writes the room's own time, which runs beside the time to survive. When it is over, all monsters die.</summary>
    private void WriteRoomTime(BattleLevelWaveData clock)
    {
        if (roomTime is null)
        {
            roomTime = Text_Wave.SceneObject.Copy(Text_Wave.Transform.Parent!.SceneObject).GetComponent<Label>()!;
            PlaceLabel(roomTime, RowY, isSurvival: false);
        }

        var secondsLeft = (int)MathF.Ceiling(SecondsLeftOf(clock.sceneTableSurvialTime));
        WriteTime(roomTime, secondsLeft, clock.sceneTableSurvialTime);
        if (secondsLeft >= 0)
            return;
        Tables.Level_monsterMain.ClearCurrentList();
        GameLogic.Release.Entity.KillAllMonster();
    }

    private static void PlaceLabel(Label text, float y, bool isSurvival)
    {
        // The time to survive stands at the right, and jumps to the left: it would leave the screen otherwise.
        var side = isSurvival ? 1 : 0.5f;
        text.Rect.Pivot = new(side, 0.5f);
        text.Rect.AnchoredPosition = new(330 + (side - 0.5f) * text.Rect.Size.X, y);
        text.Align = new(side, 0.5f);
        text.Color = Color.White;
        text.Transform.LocalScale = Vector3.One;
    }
}
