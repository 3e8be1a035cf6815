using Game.App;
using Game.Ui;
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Game.Battle;

// What happens between the last kill and the opening of the doors: the event of the room, then some windows in a fixed order.
public abstract partial class RoomGenerateBase
{
    /// <summary>The row of Config_config with the last room in which the master may come.</summary>
    private const int MasterRoomsRow = 9023;

    /// <summary>The proxies of figures that wake when the doors open.</summary>
    private static readonly string[] sleeperNames =
    [
        "EventsCollectionProxy", "EventsWizardProxy", "EventSpringProxy", "EventsTreasureProxy",
    ];

    /// <summary>A window that was closed.</summary>
    public sealed record EventCloseTransfer(WindowID windowid, object? data = null);

    protected static IFacade Facade => Mvc.Patterns.Facade.Instance;

    /// <summary>Lets the event of a room without a fight appear, or opens its doors.</summary>
    public void OnCheckCreateEvents()
    {
        RegisterEventEnd(OpenDoorAction2, cleansUp: true);
        if (Battle.IsDefence && Map.RoomID == 0 && GameLogic.Self?.GetWonderfulSkillCount() == 0)
        {
            Save.SetUICtrlOpenEvent(new Notification(NotifyConst.On_AddWonderfulSkill));
            WindowUI.ShowWindow(WindowID.WindowID_WonderfulFightInfo);
            mSequencePool.Get().Wait(1).Call(StartEventOrOpenDoors);
        }
        else
            StartEventOrOpenDoors();

        void StartEventOrOpenDoors()
        {
            if (TryStartEvent())
                return;
            OpenDoorDelay(0);
            WakeAfterInterruption(doorDelay: 0);
        }
    }

    public void CreateProxy() => RegisterEventEnd(OpenDoorAction, cleansUp: true);

    public void CreateWizardProxy() => RegisterEventEnd(OpenDoorAction3, cleansUp: false);

    public void CreateVideoProxy(Action callAction) => Facade.RegisterProxy(new TryCreateVideoProxy(new() { Callback = callAction }));

    /// <summary>Wakes the objects of this room that waited for its doors.</summary>
    public void RetrieveProxy()
    {
        foreach (var name in sleeperNames)
            Wake(name);
        if (!Battle.IsDefence)
            return;
        Wake("WonderfulStatue");
        SetWonderfulButton(true);

        void Wake(string name)
        {
            if (Facade.RetrieveProxy($"{name}{GetCurrentRoomID()}")?.Data is SleeperTransfer sleeper)
                sleeper.Openback?.Invoke();
        }
    }

    /// <summary>
    /// Draws whether the master comes with his offer, and notes it in the player's data when he does. He comes once in a cycle of runs: by
    /// chance after the first room, else after the next one.
    /// </summary>
    public bool IsNeedShowZongShi()
    {
        if (Run.MasterOffers.Count > 0)
            return true; // the battle was interrupted while he was here
        if (Run.ZongShiIsShow || currentRoomID <= 0 || currentRoomID > Tables.Config_config.GetValue<int>(MasterRoomsRow))
            return false;
        if (VideoRow(VideoFor.Master) is not { AttrSet.Length: > 0 } video || video.OpenSet.EntryAt(1) is not { } cycleRule)
            return false;
        var runs = Math.Max(0, Save.CustomData[PlayerSlot.MasterRuns] - 1);
        // Without a length, the first cycle never ends.
        var runsPerCycle = cycleRule.IntValue > 0 ? cycleRule.IntValue : int.MaxValue;
        var (cycle, runInCycle) = Math.DivRem(runs, runsPerCycle);
        var nextCycle = Math.Max(0, Save.CustomData[PlayerSlot.MasterCycle]);
        if (cycle < nextCycle)
            return false; // he has already come in this cycle
        if (currentRoomID == 1)
        {
            var chancePercent = cycleRule.GetArg((byte)runInCycle, 0);
            if (chancePercent * 100 < GameLogic.Random(0, 10000))
                return false;
        }

        Save.base_lg.UpdateCustomData(PlayerSlot.MasterCycle, cycle + 1, resetsDaily: false);
        return true;
    }

    /// <summary>Whether the lucky draw comes, after a boss that is not the last.</summary>
    public bool IsNeedShowLuckDraw() =>
        Save.SeasonRuns.HasTurntable && Map.MapHaveBoss && !IsLastMap() && VideoRow(VideoFor.Jar) is not null;

    /// <summary>Gives the hero a shield for a boss that is not the last, if his attributes say so.</summary>
    public void ShowBossDeadEvent()
    {
        if (rooms.GetValueOrDefault(currentRoomID)?.IsBossRoom != true || IsLastRoom() || GameLogic.Self is not { } hero)
            return;
        var data = hero.m_EntityData;
        data.UpdateShieldValueChange((long)data.attribute.KillBossShield.Value);
        data.UpdateShieldValueChange((long)Math.Ceiling(data.attribute.KillBossShieldPercent.Value * data.attribute.HPValue.ValueCount));
    }

    /// <summary>Whether the next room shows a sign at its door: a trader, an artisan, a god.</summary>
    public bool IsSignRoom() =>
        currentRoomID != maxRoomID && Tables.Level_main.IsSignRoom(Battle.IsHeroMode(), week_id, currentStageID, currentRoomID + 1);

    /// <summary>
    /// Notes that the event has given its reward, although its window is still open. An interrupted battle then goes on after it.
    /// </summary>
    public void MarkEventPaid()
    {
        Run.IsEventOver = true;
        CleanRoomSkillData();
    }

    // What windows and fighters report to the rooms of the mode
    public void EventClose(EventCloseTransfer data) => OnEventClose(data);

    public void SendEvent(string eventName, object? data = null) => OnReceiveEvent(eventName, data);

    public void MonsterDead(EntityBase entity) => OnMonsterDead(entity);

    public void PlayerHitted(long hpChange) => OnPlayerHitted(hpChange);

    /// <summary>Tells the server how the room ended.</summary>
    public void SendGameEnd(bool isWin) => Save.Reports.ReportStageEnd(isWin, currentRoomID, isInitMap, isWinEnd: false);

    public void ShowGameOver(float delay)
    {
        SetAbsorb();
        mSequencePool.Get().Wait(delay).Call(static () =>
        {
            Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, body: false);
            WindowUI.ShowWindow(WindowID.WindowID_GameOver);
        });
    }

    protected virtual void OnEventClose(EventCloseTransfer data)
    {
    }

    protected virtual void OnMonsterDead(EntityBase entity)
    {
    }

    protected virtual void OnPlayerHitted(long hpChange)
    {
    }

    protected virtual void OnReceiveEvent(string eventName, object? data)
    {
    }

    protected virtual object? OnGetEvent(string eventName, object? data) => null;

    /// <summary>
    /// Wakes the figures of the room in a battle that is taken up after the event, which would have woken them. Its trader is there again,
    /// too, but the doors do not wait for him any more.
    /// </summary>
    private void WakeAfterInterruption(float doorDelay)
    {
        if (!Map.isContinue2)
            return;
        RetrieveProxy();
        TryCreateEventsProxy.Arguments?.Callback = null;
        Map.After(doorDelay, Map.RestoreTrader);
    }

    /// <summary>Starts the event of the room, or what followed it when the battle was interrupted; false when there is neither.</summary>
    private static bool TryStartEvent() => Map.TryCreateEvents() || TryResumeAfterEvent();

    /// <summary>Goes on after an event that was over when the battle was interrupted; false when there was none.</summary>
    private static bool TryResumeAfterEvent()
    {
        if (!Run.IsEventOver || TryCreateEventsProxy.Arguments?.Callback is not { } goOn)
            return false;
        goOn();
        return true;
    }

    /// <summary>
    /// Registers what follows when the window of the room's event closes: a skill may have to go, the master or the lucky draw may
    /// come, and then the doors open.
    /// </summary>
    private void RegisterEventEnd(Action open, bool cleansUp)
    {
        var transfer = new TryCreateEventsProxy.Transfer();
        transfer.Callback = IfStillInBattle(OnEventOver);
        Facade.RegisterProxy(new TryCreateEventsProxy(transfer));

        void OnEventOver()
        {
            Run.IsEventOver = true;
            Run.Refresh();
            if (!NeedRemoveSkill())
            {
                OfferExtras();
                return;
            }

            CleanRoomSkillData();
            Facade.RegisterProxy(new RemoveSkillProxy(new() { Closeback = IfStillInBattle(OfferExtras) }));
            if (!WindowUI.ShowWindow(WindowID.WindowID_RemoveSkill))
                OfferExtras();
        }

        void OfferExtras()
        {
            if (cleansUp)
                CleanRoomSkillData();
            if (IsNeedShowZongShi())
                Show(WindowID.WindowID_EventZhongShi);
            else if (IsNeedShowLuckDraw())
                Show(WindowID.WindowID_LuckDraw);
            else
                End();
        }

        void Show(WindowID window)
        {
            CreateVideoProxy(IfStillInBattle(End));
            if (!WindowUI.ShowWindow(window))
                End();
        }

        void End()
        {
            Run.IsEventOver = false;
            Run.Refresh();
            open();
            transfer.Callback = null;
        }
    }

    /// <summary>Forgets what waits for a window, so that no window of the next battle lets a room of this one go on.</summary>
    private static void ForgetEventEnd()
    {
        Facade.RemoveProxy(TryCreateEventsProxy.NAME);
        Facade.RemoveProxy(RemoveSkillProxy.NAME);
        Facade.RemoveProxy(TryCreateVideoProxy.NAME);
    }

    /// <summary>
    /// Makes a step that is skipped when the player has left the battle. When the connection to the server is lost, windows close too,
    /// but their events must not count as over.
    /// </summary>
    private static Action IfStillInBattle(Action step) => () =>
    {
        if (GameLogic.Self is not null)
            step();
    };

    /// <summary>The row of a video that can still be seen today.</summary>
    private ViewVideo? VideoRow(int id) =>
        !IsXuZhangMap() && Save.Videos.DailyCounts(id).Left > 0 ? Tables.ViewVideo.GetBeanById(id) : null;

    private static void SetWonderfulButton(bool isShown)
    {
        if (Battle.IsDefence)
            Facade.RetrieveProxy("WonderfulInfoUpdate")?.Event_Para1?.Invoke(isShown);
    }
}
