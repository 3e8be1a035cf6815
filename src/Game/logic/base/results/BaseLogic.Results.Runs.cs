using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Battle;
using Game.Services;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;

namespace ClientLogic.Logic;

/// <summary>What the server answers while a battle runs. The answer to the preparation is what starts it.</summary>
public sealed partial class BaseLogic
{
    /// <summary>The mode of the last battle. When the answers to its end come, home may show another one.</summary>
    private int lastRunMode;

    /// <summary>Called when the server has stopped a wheel of a battle, with the wheel and the field.</summary>
    public Action<int, int>? WheelStopped { get; set; }

    private void OnGameOption(PDWorldClientToClientSC result)
    {
        var option = (GAME_BEHAVIOR_TYPE)result.GetArg(0);
        var isOrder = option is GAME_BEHAVIOR_RANDOM_DOOR or GAME_BEHAVIOR_OBLATION_DEDUCTION or GAME_BEHAVIOR_GOD_SPRING_OBLATION;
        // What was paid for before the game was closed waits until the hero is back in his room.
        if (isOrder && TryPostponeOrder())
            return;
        switch (option)
        {
            case GAME_BEHAVIOR_PRE_STAR_GAME: OnRunPrepared(result); break;
            case GAME_BEHAVIOR_START_GAME: OnRoomStarted(result); break;
            case GAME_BEHAVIOR_END_GAME: OnRoomEnded(result); break;
            case GAME_BEHAVIOR_END_GAME_REPORT: Save.Reports.OnAnswered(result.GetArg(1)); break;
            case GAME_BEHAVIOR_END_GAME_FINAL:
                Run.SetRunIsElite(Station.Story);
                Run.ItemReviveCount = 0;
                break;
            case GAME_BEHAIVOR_SEASON_FAIL: OnSeasonFailed(); break;
            case GAME_BEHAIVOR_PAUSE when result.GetArg(1) != 1: Run.BeginTime = result.GetArg(8); break;
            case GAME_BEHAVIOR_STAGE_END_TIME: OnStageRecord(seconds: result.GetArg(1)); break;
            case GAME_BEHAVIOR_RELIVE:
                Run.PayReviveCount++;
                OnRevived(withPotion: false);
                break;
            case GAME_BEHAVIOR_PASSPORT_FREE_REVIVE when result.GetArg(1) == 1:
                Run.FreeReviveCount++;
                Run.PayReviveCount++;
                OnRevived(withPotion: false);
                break;
            case GAME_BEHAVIOR_PASSPORT_FREE_REVIVE:
                Run.ItemReviveCount++;
                OnRevived(withPotion: true);
                break;
            case GAME_BEHAVIOR_LUCK_TURNTABLE: WheelStopped?.Invoke(result.GetArg(1), result.GetArg(2)); break;
            case GAME_BEHAVIOR_RANDOM_DOOR: TakeOrderedRoom(); break;
            case GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM: OnTraderPaid(boughtItem: result.GetArg_INT64(8)); break;
            case GAME_BEHAVIOR_OBLATION_DEDUCTION: OnWishPaid(result.GetArg(1)); break;
            case GAME_BEHAVIOR_GOD_SPRING_OBLATION:
                ForgetOrder();
                OnSpring(spring: result.GetArg(1), offer: result.GetArg(2),
                    newSpring: result.GetArg(5), newOffer: result.GetArg(6));
                break;
            case GAME_BEHAVIOR_OBLATION_NOT_SKILL:
                Run.OblationNotSkill = result.GetArg_BYTE(8);
                Notice.Send(NotifyConst.Windows.SkillRefused);
                GameLogic.ShowGoldNumChange(Currency.Offerings, result.GetArg(9));
                SoundManager.Instance?.PlayUI(Sounds.TakeOfferings);
                break;
            case GAME_BEHAVIOR_COLLECTION: Run.CollectionData.IsCollection = 1; break;
            case GAME_BEHAVIOR_GAME_END_REWARD_UPDATE: OnRunReward(result); break;
            case GAME_BEHAVIOR_GET_HELL_TREASURE_BOX:
                Run.TreasureBox.CleanUp();
                GameLogic.Release.MapCreatorCtrl.HellBox?.Clearing();
                break;
            case GAME_BEHAVIOR_SKILL_GODS: OnPunishment(result); break;
            case GAME_BEHAVIOR_SKILL_GODS_START:
                Run.GodPunishValue = 0;
                Run.SkillGodsList.CleanUp();
                Notice.Send(NotifyConst.Gods_Skill_Punish_Start);
                break;
            case GAME_BEHAVIOR_SKILL_GODS_GET_REWARD:
                Run.SkillGodsRewardList[result.GetArg(1)] = true;
                Save.Offers.Trigger("[秘境神罚值]", Save.GetGodPunishValue());
                Notice.Send(NotifyConst.Game_Behavior_Option, (int)GAME_BEHAVIOR_SKILL_GODS_GET_REWARD);
                break;
        }
    }

    private void OnStageRecord(int seconds)
    {
        var week = Run.GetCurWeeksInfo(lastRunMode);
        var timeIndex = LocalModelManager.Instance.CarnivalWeeks.GetTimeIndex(lastRunMode, week.WeeksID, Run.RunStage);
        week.TimeList.Set((byte)timeIndex, seconds);
        Save.ShowNewRecord = true;
    }

    private void OnRunPrepared(PDWorldClientToClientSC result)
    {
        var modifyKey = result.GetArg(1) == 1;
        var isNewRun = result.GetArg(3) == 1;
        var mode = result.GetArg(4);
        var room = result.GetArg(11);
        isBattleAwaited = false;
        lastRunMode = mode;
        Run.RunStage = result.GetArg(5);
        Run.FirstTime = result.GetArg(10);
        if (Station.IsDefence(mode))
            BattleData.Level_CurrentStage = Run.RunStage;
        ResumeFrom(room);
        StartClock();
        GameLogic.nRandom.setSeed(result.GetArg(8));
        GameLogic.PlayBattle_Main(modifyKey);
        CountRun(mode, isNewRun, result);
        if (!isNewRun)
            return;
        Run.ItemReviveCount = Run.PayReviveCount = 0; // practice has no first room, with which other runs do this
        if (Station.IsDefence(mode))
        {
            Run.GuardTribe.StageList.CleanUp();
            Run.GuardTribe.StageList.Add(new DPlayerGameGuardInfo { ProcessType = Run.GuardTribe.ProcessType });
            Run.GuardTribe.JoinTimes++;
        }

        Run.GetRewardData.CleanUp();
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_BATTLE_STATION_TYPE, mode);
    }

    /// <summary>Lets a kept run go on from a later room, if the server knows that the hero has come farther.</summary>
    private static void ResumeFrom(int room)
    {
        if (Save.BattleIn is not { } run || room <= run.RoomID)
            return;
        run.RoomID = room;
        run.Battle_Room_ID = -1;
        run.Battle_Room_ChildID = -1;
        run.Refresh();
    }

    /// <summary>Updates the day's numbers of runs. A run that is resumed was already counted when it began.</summary>
    private void CountRun(int mode, bool isNewRun, PDWorldClientToClientSC result)
    {
        const int firstSeasonStage = 1001;
        var newRunCount = isNewRun ? 1 : 0;
        var festivalRuns = result.GetArg(9);
        var realmRuns = result.GetArg(12);
        Run.FestivalBox.FesivalGameTimes = festivalRuns;
        Run.FestivalBox2.FesivalGameTimes = festivalRuns;
        switch (mode)
        {
            case Station.Story or Station.HeroRoad when Run.GetCurWeeks(mode) == 0: Run.AddWeeksInfo(mode, 0); break;
            case Station.Realm:
                Run.AddWeeksInfo(mode, Run.GetCurWeeks(mode));
                if (realmRuns >= 1)
                    Run.BabyData.BabySecretTimes = (byte)realmRuns;
                break;
            case Station.Season or Station.Season2:
                Run.QuestActivityGameTimes += newRunCount;
                if (Run.AddWeeksInfo(mode, Run.GetCurWeeks(mode)) >= 0)
                    Run.GetCurWeeksInfo(mode).CurStage = Run.RunStage == firstSeasonStage ? 1 : Run.RunStage;
                if (IsSeasonAtRisk(mode))
                    Run.IsSeasonNeedRollBack = true;
                break;
            case Station.Immortal:
                Run.FestivalBox.SeasonPreFesivalGameTimes += newRunCount;
                Run.FestivalBox2.SeasonPreFesivalGameTimes += newRunCount;
                break;
        }
    }

    /// <summary>
    /// Whether a lost run costs the progress of the week. It does so in the last week of a season, up to a certain stage. A run that
    /// began in an earlier season costs nothing.
    /// </summary>
    private bool IsSeasonAtRisk(int mode)
    {
        var lastWeek = Run.GetMaxWeeks(mode);
        if (Run.GetCurWeeks(mode) != lastWeek || GetClientConfig().GetCarnivalWeeks(mode, lastWeek) is not { } week)
            return false;
        var stage = Run.GetCurWeeksInfo(mode).CurStage;
        return stage >= week.GetInt("BeginStageIndex", -1) && stage <= week.GetInt("MaxStage", -1);
    }

    /// <summary>Begins the week again if a lost run costs its progress, and returns its first stage; -1 when nothing is lost.</summary>
    private int RollSeasonBack(int mode)
    {
        if (!IsSeasonAtRisk(mode))
            return -1;
        var week = Run.GetCurWeeksInfo(mode);
        week.Reset();
        week.CurStage = GetClientConfig().GetCarnivalWeeks(mode, week.WeeksID)!.GetInt("BeginStageIndex", -1);
        return week.CurStage;
    }

    private void OnSeasonFailed()
    {
        var mode = !IsEventOpen(GameEvent.SeasonPlay) && IsEventOpen(GameEvent.SeasonPlay2) ? Station.Season2 : Station.Season;
        var stage = RollSeasonBack(mode);
        if (stage < 0)
            return;
        Run.IsSeasonNeedRollBack = false;
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.Cur_Activity_StageNum, stage);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.SaiJiSuccessStage, 0);
    }

    private static void OnRevived(bool withPotion)
    {
        Notice.Send(NotifyConst.BattleReborn_Reborn_OnCall, withPotion ? 1 : null);
        WearSeasonFashion();
    }

    /// <summary>A revived hero wears the season's fashion again.</summary>
    private static void WearSeasonFashion()
    {
        if (Save.SaiJiFashionID >= 0)
            GameLogic.MainPlayerChangeFashionInBattle(Save.SaiJiFashionID,
                Save.SaiJiFashionLv, Save.SaiJiFashionCharIndex, isInit: false);
    }

    private void OnRunReward(PDWorldClientToClientSC result)
    {
        var reward = new DGameRunKeyValue { DataType = result.GetArg(8), Key = result.GetArg(9), Value = result.GetArg(10) };
        var index = Run.GetRewardData.Find(reward);
        if (index >= 0)
        {
            Run.GetRewardData[index].Value = reward.Value;
            return;
        }

        Run.GetRewardData.Shrink();
        Run.GetRewardData.Add(reward);
    }

    /// <summary>Adds a punishment of the gods to the secret realm, makes it harder or takes it away.</summary>
    private void OnPunishment(PDWorldClientToClientSC result)
    {
        var punishment = new DGameKeyValue { Key = result.GetArg(1), Value = result.GetArg(8) };
        var isAdded = result.GetArg(2) == 1;
        Run.GodPunishValue = result.GetArg(9);
        var index = Run.SkillGodsList.Find(punishment);
        if (index < 0 && !isAdded)
            return;
        if (index < 0)
            Run.SkillGodsList.Add(punishment);
        else if (punishment.Value > 0)
            Run.SkillGodsList[index].Value = punishment.Value;
        else
        {
            Run.SkillGodsList.Remove(index);
            Run.SkillGodsList.Shrink();
        }

        Notice.Send(NotifyConst.Gods_Skill_Punish_Update, punishment.Key, punishment.Value);
    }
}
