using Game.Battle;
using Mvc.Interfaces;
using Qel.Util;

namespace Screens.Battle;

/// <summary>The time of a run that ends with it: each event adds some. In the game of the immortal, he grows when it is over.</summary>
public sealed partial class BattleClockCtrl : HudPart
{
    private const int LastSeconds = 9, PhaseRooms = 10, AlarmEffect = 10008063;
    private const float AddedSeconds = 1;

    [View] private Label LeftTimeText = null!, DaoJiShiText = null!;

    private readonly SequencePool clock = new(), added = new();
    private readonly EffectLoader alarm = new();
    private int endlessLeftTime = -1, levelupCount;
    private bool isPlayTimeEffect;

    private static bool IsTimed => Run.IsEndlessGame() || Run.IsImmortalGame();

    private static bool CanOpenDoor => GameLogic.Release.Entity.GetActiveEntityCount() == 0 && Tables.Level_monsterMain.GetRanCount() == 0;

    public override void Open()
    {
        Stop();
        InitImmortal();
        endlessLeftTime = -1;
        LeftTimeText.Text = "";
        SceneObject.SetActive(IsTimed);
    }

    public override void Close()
    {
        Stop();
        added.Clear();
        EndImmortal();
    }

    public override void Hear(INotification news)
    {
        if (news.Name == NotifyConst.BATTLE_LEVEL_UP)
        {
            SoundManager.Instance?.PlayUI(Sounds.BattleLevelUp);
            levelupCount++;
        }
        else if (news.Name == NotifyConst.BATTLE_CHOOSESKILL_TO_BATTLE_CLOSE)
            OnCloseLevelUpUI();
        if (!IsTimed)
            return;
        switch (news.Name)
        {
            case NotifyConst.On_Set_EndlessTime_OnCall:
                SetTime(news.Body is int seconds ? seconds : 0);
                break;
            case NotifyConst.On_Endless_TimeUpdata_OnCall:
                if (news.Type != "0")
                    KeepTime();
                UpdateEndlessLeftTime(news.Body is true && !CanOpenDoor);
                break;
            case NotifyConst.On_UpdataImmortalBuffCount_OnCall:
                StartPhase();
                break;
        }
    }

    /// <summary>Empty before the first room: there no time runs, and other texts stand in this place.</summary>
    private static string Left(int seconds) =>
        seconds < 1 && Map.RoomID == 0 ? "" : Text("剩余时间：%s1", Amounts.TimeLeft(Math.Max(0, seconds), false));

    private void KeepTime()
    {
        if (endlessLeftTime < 0 || Save.BattleIn is not { } run)
            return;
        run.EndlessLeftTime = endlessLeftTime;
        run.Refresh();
    }

    private static int Kept() => Math.Max(0, Save.BattleIn?.EndlessLeftTime ?? 0);

    private void OnCloseLevelUpUI()
    {
        if (--levelupCount < 0)
            LeftTimeText.Text = DaoJiShiText.Text = "";
    }

    private void Stop()
    {
        clock.Clear();
        PlayTimeCountEffect(false);
        DaoJiShiText.Text = "";
    }

    /// <summary>Rings while the last seconds pass.</summary>
    private void PlayTimeCountEffect(bool isPlay)
    {
        if (!isPlay)
            alarm.StopLoad();
        else if (!isPlayTimeEffect && Map.GetBattleTrans() is { } battle)
            alarm.PlayUIEffect(AlarmEffect, battle.Transform);
        isPlayTimeEffect = isPlay;
    }

    /// <summary>Shows for a moment what was added to the old time.</summary>
    private void SetTime(int more)
    {
        added.Clear();
        Stop();
        if (more > 0)
        {
            LeftTimeText.Text = $"{Left(endlessLeftTime)} <color=#66FF00>+{LanguageManager.Instance.GetSecond(more)}</color>";
            added.After(AddedSeconds, ShowKeptTime);
            return;
        }

        ShowKeptTime();
        ReadBuffs();
    }

    private void ShowKeptTime()
    {
        endlessLeftTime = Kept();
        LeftTimeText.Text = Left(endlessLeftTime);
    }

    private void UpdateEndlessLeftTime(bool isStart)
    {
        Stop();
        var hasBoss = Run.IsImmortalGame() && GameLogic.Release.Entity.HaveBossInRoom();
        // A new phase is announced first; then the clock begins.
        var isPhase = isStart && !hasBoss && Run.IsImmortalGame() && Map.RoomID % PhaseRooms == 1 && !Map.IsOpenDoor();
        SceneObject.SetActive(!isPhase);
        LeftTimeText.Text = hasBoss ? "" : Left(endlessLeftTime);
        if (isStart && !hasBoss && !isPhase && endlessLeftTime >= 0)
            clock.After(1, TimeCountDown);
    }

    private void TimeCountDown()
    {
        if (endlessLeftTime < 1)
        {
            Stop();
            if (Run.IsImmortalGame())
                StartGrowing();
            else
                EndRun();
            return;
        }

        endlessLeftTime--;
        // The time is kept at once, so that nobody gains any by closing the game.
        Save.BattleIn?.EndlessLeftTime = endlessLeftTime;
        Save.BattleIn?.RefreshLate();
        clock.After(1, TimeCountDown);
        if (endlessLeftTime > LastSeconds)
        {
            LeftTimeText.Text = Left(endlessLeftTime);
            return;
        }

        PlayTimeCountEffect(true);
        LeftTimeText.Text = Text("剩余时间：%s1", "");
        DaoJiShiText.Text = LanguageManager.Instance.GetSecond(endlessLeftTime);
        clock.Get().Change(1, part => DaoJiShiText.Transform.LocalScale = new(2 - part, 2 - part, 1));
    }

    private void EndRun()
    {
        KeepTime();
        Save.Reports.EndStage(false, Save.BattleIn?.RoomID ?? 0, Map.mTransfer?.isInitMap ?? false, false);
        WindowUI.ShowWindow(WindowID.WindowID_GameOver);
    }
}
