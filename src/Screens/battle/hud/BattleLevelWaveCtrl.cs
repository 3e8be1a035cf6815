using System.Numerics;
using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>The clock of a room: until the next wave comes, or until the hero has survived. It acts when the time is over.</summary>
public sealed partial class BattleLevelWaveCtrl : Component, IUpdate
{
    /// <summary>From so many seconds on the last ones are counted in red.</summary>
    private const int Urgent = 30;

    private const int TimeOverHit = 100;

    [View] private SceneObject child = null!, imageBg = null!;
    [View] private Label Text_Wave = null!;

    private BattleLevelWaveData? data;
    private Label? textWaveClone;
    private float starttime;
    private int lastTime;

    private static ShownWaves Shown => Singletons.Get<ShownWaves>();

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public void SetActive(bool value) => child.SetActive(value);

    /// <summary>Each record starts the clock anew; one that wants nothing shown ends it.</summary>
    public void SetInfo(BattleLevelWaveData data)
    {
        this.data = data;
        starttime = Updater.AliveTime;
        lastTime = int.MinValue;
        SetActive(data.showui);
        if (data.showui)
        {
            Shown.nowwave = data.currentwave;
            Shown.maxwave = data.maxwave;
            Shown.havewave = true;
            Update();
            if (data is { maxwave: < 0, isSurvialTime: false } && !Map.IsHellBoxFighting)
                PlayRoomEffects(timeOver: false);
            return;
        }

        Forget();
        if (textWaveClone.Exists())
            textWaveClone.SceneObject.Destroy();
        textWaveClone = null;
    }

    public void Deinit() => Forget();

    public void Update()
    {
        if (this.data is not { showui: true } data)
            return;
        var left = Left(data.lasttime);
        if ((int)MathF.Ceiling(left) is var seconds && seconds != lastTime)
        {
            lastTime = seconds;
            if (Map.IsHellBoxFighting)
                Map.SetHellBoxProgress(seconds);
            Write(data);
            if (seconds < 0)
                EndTime(data);
        }

        if (data is { isTimeMode: true, isSurvialTime: true })
            ShowClock(left);
    }

    private float Left(int seconds) => starttime - Updater.AliveTime + seconds;

    private void Forget()
    {
        CleanEffect();
        Shown.nowwave = 0;
        Shown.maxwave = 0;
        Shown.havewave = false;
    }

    private void EndTime(BattleLevelWaveData data)
    {
        if (data is { isTimeMode: true, isSurvialTime: true })
        {
            // Who needs longer than the time pays for each second.
            if (GameLogic.Self is { } hero)
                GameLogic.SendHit_Skill(hero, hero, -(hero.m_EntityData.MaxHP / 10), TimeOverHit);
            PlayRoomEffects(timeOver: true);
        }
        else if (!data.isTimeMode && ++data.currentwave <= data.maxwave)
            SetInfo(data);
        else
            SetActive(data.showui = false);
    }

    /// <summary>The room has a time of its own beside the hero's. When it is over, so is the fight.</summary>
    private void WriteRoomTime(BattleLevelWaveData data)
    {
        if (textWaveClone is null)
        {
            textWaveClone = Text_Wave.SceneObject.Copy(Text_Wave.Transform.Parent!.SceneObject).GetComponent<Label>()!;
            Place(textWaveClone, RowY, isSurvival: false);
        }

        var left = (int)MathF.Ceiling(Left(data.sceneTableSurvialTime));
        textWaveClone.Text = TimeText(left, data.sceneTableSurvialTime);
        if (left >= 0)
            return;
        Tables.Level_monsterMain.ClearCurrentList();
        GameLogic.Release.Entity.KillAllMonster();
    }

    private static void Place(Label text, float y, bool isSurvival)
    {
        text.Rect.AnchoredPosition = new(330, y);
        text.Align = new(isSurvival ? 1 : 0.5f, 0.5f);
        text.Color = Color.White;
        text.Transform.LocalScale = Vector3.One;
    }
}
