using ClientLogic.GameCommon;
using Com.Define;
using Com.Manager;
using Game.App;

namespace Game.Battle;

// Nobody is left to fight: the room's event comes, or the stage is won.
public abstract partial class RoomGenerateBase
{
    /// <summary>Blessings for a cleared room of a boss, and for a won stage.</summary>
    private const int BossBuff = 1100, VictoryBuff = 4003;

    /// <summary>How long the sign is shown that the time of a room is over.</summary>
    private const float TimeOverShown = 3.2f;

    /// <summary>Whether nobody is left to fight, and nobody comes any more: somebody may be rising from a grave right now.</summary>
    public virtual bool CanOpenDoor() => IsEmpty && Map.CanTowerDoor() && !Battle.IsTraining();

    protected static bool IsEmpty =>
        GameLogic.Release.Entity.GetActiveEntityCount() == 0 && Map.GetInCreateEntityCount() == 0
            && Tables.Level_monsterMain.GetRanCount() == 0;

    /// <summary>A monster has died: perhaps it was the last one.</summary>
    public virtual void CheckOpenDoor()
    {
        if (Battle.IsTraining() && IsEmpty)
            Map.After(DoorDelay, Map.ComeAgain);
        if (!CanOpenDoor())
            return;
        if (GameLogic.Release.Game.RoomState == RoomState.Throughing)
            GameLogic.Release.Game.SetRunning();
        var lastMap = IsLastMap();
        Map.StopMonstrMove();
        Map.ShowTowerResult(true, lastMap);
        Map.ClearLightRoom();
        Map.ClearHuntingRoom(IsHuntingEnd());
        if (!lastMap)
        {
            Map.KeepWon();
            OnCreateEventOnCall = OnRoomCleared;
        }
        else if (!isWon) // somebody may die behind the last one
            WinStage();
    }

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
        if (HasEvent())
            return;
        SetAbsorb();
        OpenDoor();
        WakeAgain();
    }

    private void ShowTimeOver()
    {
        closingEffectKey = GameLogic.PlayUIEffect(CloseEffect, Map.GetBattleTrans()?.Transform, closingEffect, true, true, (o, isNew) =>
        {
            if (isNew && closingEffect.Exists())
                closingEffect.Destroy();
            closingEffect = o;
        });
        mSequencePool.Get().Wait(TimeOverShown).Call(() =>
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
        isWon = true;
        var hero = GameLogic.Self;
        if (hero?.GetIsDead() == false)
            GameLogic.SendBuff(hero, VictoryBuff, 1, 0);
        if (IsXuZhangMap())
            Notice.Tell(UI_EVENT_TYPE.UI_EVENT_LOCK_WEEK_STAGE_UCCESS, 0, 0, 0);
        var mode = Battle.IsHeroMode();
        if (Battle.Station != STATION_TYPE.ELITE)
        {
            Save.GameEndTime = (int)TimeAPI.GetTime();
            Save.base_lg.UpdateCustomData(PlayerSlot.RunIsWon, 1, false);
        }

        Battle.SetLayer(currentRoomID);
        Battle.JudgeFeat(); // nobody comes back to a stage that is won
        var isDoomed = Map.IsWonderfulFight() && hero?.IsSkillActive(EventWonderfulStatueCtrl.Doom) == true;
        Save.Reports.EndStage(true, currentRoomID, isInitMap, isDoomed);
        if (Save.IsSeaSonModel(mode))
            Save.RunData.IsSeasonNeedRollBack = false;
        Save.Reports.RankTime();
        Save.Progress.Finish(Battle.GetLayer(), mode);
        // While things still fall, the way out waits for the last of them.
        var waits = Save.Prepared.Items.Count > 0 || hero?.IsDropGoodIng == true;
        if (hero is not null)
            hero.IsThronesGame = waits;
        if (waits)
            return;
        var wayOut = Battle.Station == STATION_TYPE.SECRET ? Tuning.RealmWayOut : Tuning.WayOut;
        Map.CreateDropGood(Tables.Config_config.GetValue<int>(wayOut));
    }
}
