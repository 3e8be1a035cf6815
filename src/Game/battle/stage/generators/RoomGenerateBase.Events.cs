using Game.App;
using Game.Ui;
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Game.Battle;

// What happens between the last kill and the open doors: the room's event, and the windows that follow it in a fixed order.
public abstract partial class RoomGenerateBase
{
    /// <summary>The last room in which a master may wait.</summary>
    private const int MasterRooms = 9023;

    /// <summary>The objects of events that wake when the doors open.</summary>
    private static readonly string[] sleepers = ["EventsCollectionProxy", "EventsWizardProxy", "EventSpringProxy", "EventsTreasureProxy"];

    /// <summary>A window that was closed.</summary>
    public sealed record EventCloseTransfer(WindowID windowid, object? data = null);

    protected static IFacade Facade => Mvc.Patterns.Facade.Instance;

    /// <summary>Lets the event of a room without a fight appear, or opens its doors.</summary>
    public void OnCheckCreateEvents()
    {
        AwaitEvent(OpenDoorAction2, cleansUp: true);
        if (Battle.IsDefence && Map.RoomID == 0 && GameLogic.Self?.GetWonderfulSkillCount() == 0)
        {
            Save.SetUICtrlOpenEvent(new Notification(NotifyConst.On_AddWonderfulSkill));
            WindowUI.ShowWindow(WindowID.WindowID_WonderfulFightInfo);
            mSequencePool.Get().Wait(1).Call(OpenUnlessEvent);
        }
        else
            OpenUnlessEvent();

        void OpenUnlessEvent()
        {
            if (HasEvent())
                return;
            OpenDoorDelay(0);
            WakeAgain();
        }
    }

    public void CreateProxy() => AwaitEvent(OpenDoorAction, cleansUp: true);

    public void CreateWizardProxy() => AwaitEvent(OpenDoorAction3, cleansUp: false);

    public void CreateVideoProxy(Action callAction) => Facade.RegisterProxy(new TryCreateVideoProxy(new() { Callback = callAction }));

    /// <summary>Wakes the objects of this room that waited for its doors.</summary>
    public void RetrieveProxy()
    {
        foreach (var name in sleepers)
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

    /// <summary>Where a battle is taken up again behind the room's event, no event wakes who waited for the doors.</summary>
    private void WakeAgain()
    {
        if (Map.isContinue2)
            RetrieveProxy();
    }

    /// <summary>
    /// Decides whether the master comes with his offer: in one of some runs, by a chance that grows. When he does, the player's slots
    /// remember it.
    /// </summary>
    public bool IsNeedShowZongShi()
    {
        if (Run.MasterOffers.Count > 0)
            return true; // he was here when the game was closed
        if (Run.ZongShiIsShow || currentRoomID <= 0 || currentRoomID > Tables.Config_config.GetValue<int>(MasterRooms))
            return false;
        if (Video(VideoFor.Master) is not { AttrSet.Length: > 0 } video || video.OpenSet.At(1) is not { } cycles)
            return false;
        var runs = Math.Max(0, Save.CustomData[PlayerSlot.MasterRuns] - 1);
        var (cycle, index) = cycles.IntValue > 0 ? (runs / cycles.IntValue, runs % cycles.IntValue) : (0, runs);
        if (cycle < Math.Max(0, Save.CustomData[PlayerSlot.MasterCycle]))
            return false;
        if (currentRoomID == 1 && cycles.GetArg((byte)index, 0) * 100 < GameLogic.Random(0, 10000))
            return false;
        Save.base_lg.UpdateCustomData(PlayerSlot.MasterCycle, cycle + 1, false);
        return true;
    }

    /// <summary>Whether a boss that is not the last has left a lucky draw.</summary>
    public bool IsNeedShowLuckDraw() =>
        Save.SeasonRuns.HasTurntable && Map.MapHaveBoss && !IsLastMap() && Video(VideoFor.Jar) is not null;

    /// <summary>A boss on the way leaves his slayer a shield, if a skill says so.</summary>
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

    public void EventClose(EventCloseTransfer data) => OnEventClose(data);

    /// <summary>The event has given what it had, though its window is still open: who closes the game now finds what follows it.</summary>
    public void EventPaid()
    {
        Run.IsEventOver = true;
        CleanRoomSkillData();
    }

    public void SendEvent(string eventName, object? data = null) => OnReceiveEvent(eventName, data);

    public void MonsterDead(EntityBase entity) => OnMonsterDead(entity);

    public void PlayerHitted(long changehp) => OnPlayerHitted(changehp);

    /// <summary>Tells the server how the room ended.</summary>
    public void SendGameEnd(bool isWin) => Save.Reports.EndStage(isWin, currentRoomID, isInitMap, false);

    public void ShowGameOver(float delay)
    {
        SetAbsorb();
        mSequencePool.Get().Wait(delay).Call(static () =>
        {
            Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, false);
            WindowUI.ShowWindow(WindowID.WindowID_GameOver);
        });
    }

    public void OpenLevelUpPanel() => Save.OpenLevelUpPanel(0.5f, null);

    protected virtual void OnEventClose(EventCloseTransfer data)
    {
    }

    protected virtual void OnMonsterDead(EntityBase entity)
    {
    }

    protected virtual void OnPlayerHitted(long changehp)
    {
    }

    protected virtual void OnReceiveEvent(string eventName, object? data)
    {
    }

    protected virtual object? OnGetEvent(string eventName, object? data) => null;

    /// <summary>Whether the doors have to wait for the room's event, or for what still followed it when the game was closed.</summary>
    private static bool HasEvent() => Map.TryCreateEvents() || GoesOn();

    /// <summary>Whether the event was over when the game was closed: what follows it comes now.</summary>
    private static bool GoesOn()
    {
        if (!Run.IsEventOver || TryCreateEventsProxy.Given?.Callback is not { } goOn)
            return false;
        goOn();
        return true;
    }

    /// <summary>
    /// Leaves word for the window of the room's event. When it closes, a skill may have to go, the master or the lucky draw may
    /// come, and then the doors open.
    /// </summary>
    private void AwaitEvent(Action open, bool cleansUp)
    {
        var transfer = new TryCreateEventsProxy.Transfer();
        transfer.Callback = WhileHere(AfterEvent);
        Facade.RegisterProxy(new TryCreateEventsProxy(transfer));

        void AfterEvent()
        {
            Run.IsEventOver = true;
            Run.Refresh();
            if (!NeedRemoveSkill())
            {
                Offer();
                return;
            }

            CleanRoomSkillData();
            Facade.RegisterProxy(new RemoveSkillProxy(new() { Closeback = WhileHere(Offer) }));
            if (!WindowUI.ShowWindow(WindowID.WindowID_RemoveSkill))
                Offer();
        }

        void Offer()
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
            CreateVideoProxy(WhileHere(End));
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

    /// <summary>Without its server the player leaves the battle, and its windows close; but whoever he has met waits for him.</summary>
    private static Action WhileHere(Action step) => () =>
    {
        if (GameLogic.Self is not null)
            step();
    };

    /// <summary>The row of a video that can still be seen today.</summary>
    private ViewVideo? Video(int id) => !IsXuZhangMap() && Save.Videos.LeftOf(id).Left > 0 ? Tables.ViewVideo.GetBeanById(id) : null;

    private static void SetWonderfulButton(bool open)
    {
        if (Battle.IsDefence)
            Facade.RetrieveProxy("WonderfulInfoUpdate")?.Event_Para1?.Invoke(open);
    }
}
