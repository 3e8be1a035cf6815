using ClientLogic.GameCommon;
using Com.Define;
using Com.Manager;
using Game.App;

namespace Game.Battle;

// What happens when no monster is left: the event of the room comes, or the stage is won.
public abstract partial class RoomGenerateBase
{
    /// <summary>The buffs that the hero gets after the room of a boss, and after a won stage.</summary>
    private const int BossBuff = 1100, VictoryBuff = 4003;

    /// <summary>Seconds for which the screen shows that the time of a room is over.</summary>
    private const float TimeOverSeconds = 3.2f;

    /// <summary>Whether no monster is in the room, and none is on its way.</summary>
    protected static bool IsEmpty =>
        GameLogic.Release.Entity.GetActiveEntityCount() == 0 && Map.GetInCreateEntityCount() == 0
            && Tables.Level_monsterMain.GetRanCount() == 0;

    /// <summary>Whether the fight of this room is over, and no chest has called its guards since.</summary>
    public bool IsWon => doorIsOpen && IsEmpty;

    /// <summary>Whether the battle is won when this room is.</summary>
    protected virtual bool IsLastFight => IsLastMap();

    /// <summary>Whether the doors can open, because the fight in this room is over.</summary>
    public virtual bool CanOpenDoor() => IsEmpty && Map.CanTowerDoor() && !Battle.IsTraining();

    /// <summary>Called when a monster has died. It may have been the last one.</summary>
    public virtual void CheckOpenDoor()
    {
        if (Battle.IsTraining() && IsEmpty)
            Map.After(DoorDelay, Map.RepeatMonsters);
        if (!CanOpenDoor())
            return;
        if (GameLogic.Release.Game.RoomState == RoomState.Throughing)
            GameLogic.Release.Game.SetRunning();
        var isLastMap = IsLastMap();
        Map.StopMonstrMove();
        Map.ShowTowerResult(success: true, isLastMap);
        Map.ClearLightRoom();
        Map.ClearHuntingRoom(IsHuntingEnd());
        var isVictory = TryWin();
        if (!isLastMap)
        {
            Map.RecordWin();
            OnCreateEventOnCall = OnRoomCleared;
        }
        else if (isVictory)
            WinStage();
    }

    /// <summary>
    /// Clears a room whose last monsters were beaten before it was known that no others would come. There is no last kill to do it.
    /// </summary>
    public void ClearWithoutKill()
    {
        CheckOpenDoor();
        if (!Map.TryStartHellBox())
            OnCreateEventOnCall?.Invoke();
    }

    /// <summary>Decides the battle if no other room follows this one. The stage is won only once, even if another monster dies later.</summary>
    protected bool TryWin() => IsLastFight && Battle.TryDecide(Outcome.Won);

    private void OnRoomCleared()
    {
        if (doorIsOpen)
            return;
        if (IsEnterWizard && GameLogic.Self is { } hero)
            MeetWizard(hero);
        else if (IsEnterTreasure)
            OpenTreasureMapDoor(DoorDelay);
        else
        {
            GameLogic.SetPauseDmg(true); // from bombs that still go off
            CreateProxy();
            if (Map.isRanMonster && Map.IsTimeRoom() && !Map.IsSkillSurvialTime())
                ShowTimeOver();
            else
                CreateEventOrOpen();
        }

        doorIsOpen = true;
    }

    private void CreateEventOrOpen()
    {
        if (!IsLastFight && TryStartEvent()) // after the last fight a skill would be of no use
            return;
        SetAbsorb();
        OpenDoor();
        WakeAfterInterruption(DoorDelay);
    }

    private void ShowTimeOver()
    {
        var screen = Map.GetBattleTrans()?.Transform;
        closingEffectKey = GameLogic.PlayUIEffect(CloseEffect, screen, closingEffect, isShow: true, playSound: true, (effect, isNew) =>
        {
            if (isNew && closingEffect.Exists())
                closingEffect.Destroy();
            closingEffect = effect;
        });
        mSequencePool.Get().Wait(TimeOverSeconds).Call(() =>
        {
            if (closingEffect.Exists())
                closingEffect.Destroy();
            closingEffect = null;
            closingEffectKey = -1;
            CreateEventOrOpen();
        });
    }

    private void WinStage()
    {
        var hero = GameLogic.Self;
        if (hero?.GetIsDead() == false)
            GameLogic.SendBuff(hero, VictoryBuff);
        if (IsXuZhangMap())
            Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_LOCK_WEEK_STAGE_UCCESS, 0, 0, 0);
        ReportVictory(hero);
        OpenExit(hero);
    }

    private void ReportVictory(EntityHero? hero)
    {
        var mode = Battle.IsHeroMode();
        if (Battle.Station != STATION_TYPE.ELITE)
        {
            Save.GameEndTime = (int)TimeAPI.GetTime();
            Save.base_lg.UpdateCustomData(PlayerSlot.RunIsWon, 1, resetsDaily: false);
        }

        Battle.SetLayer(currentRoomID);
        Battle.JudgeFeat(); // a won stage is never taken up again
        var hasCrownOfTrouble = Map.IsWonderfulFight && hero?.IsSkillActive(EventWonderfulStatueCtrl.CrownOfTroubleSkill) == true;
        Save.Reports.ReportStageEnd(isWin: true, currentRoomID, isInitMap, hasCrownOfTrouble);
        if (Save.IsSeaSonModel(mode))
            Save.RunData.IsSeasonNeedRollBack = false;
        Save.Reports.RankByTime();
        Save.Progress.FinishRun(Battle.GetLayer(), mode);
    }

    /// <summary>Opens the exit of the stage. While rewards still fall, it opens after the last of them.</summary>
    private static void OpenExit(EntityHero? hero)
    {
        var mustWait = Save.PreparedRewards.Items.Count > 0 || hero?.IsDropGoodIng == true;
        if (hero is not null)
            hero.IsThronesGame = mustWait;
        if (mustWait)
            return;
        var exitGoodsRow = Battle.Station == STATION_TYPE.SECRET ? Tuning.RealmExitGoods : Tuning.ExitGoods;
        Map.CreateDropGood(Tables.Config_config.GetValue<int>(exitGoodsRow));
    }
}
