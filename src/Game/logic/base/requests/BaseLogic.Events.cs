/*
 * Sends claims and choices for quests, festivals and the tribe's defence through Request, each
 * under a command of its own. Unlike Player_BuildListOption, Request adds no filler, so the number
 * and order of arguments here are just what is sent. The methods return nothing and leave the
 * player's data as it is. Outside of battles a request is lost without a connection, so a call
 * does not prove that a reward was granted.
 */
using ClientLogic.GameCommon;
using Game.Services;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Rewards of quests, festivals, seasons and the defence of the tribe.</summary>
public sealed partial class BaseLogic
{
    /// <summary>
    /// Flag turns the boolean into 1 or 0, since commands carry numbers.
    /// </summary>
    public void HallGreat_GetSectionReward(int boxID, int weekID, bool isVideo) =>
        Request(CMD_HALLGREAT_SECTION_REWARD, boxID, weekID, Flag(isVideo));

    public void Canrival_CarnivalWeeksSwitch(int weekID, int mode) => Request(CMD_CARNIVAL_WEEKS_SWITCH, weekID, mode);

    public void DieTimes_Reset(int stationType, int weekID, int stageID) => Request(CMD_RESET_DIE_TIMES, stationType, weekID, stageID);

    public void QuestMoney_QuestMoneyGetReward(int questMoneyID, bool isViewVideo) =>
        Request(CMD_QUEST_MONEY_GET_REWARD, questMoneyID, Flag(isViewVideo));

    public void QuestMoney_QuestMoneyReset() => Request(CMD_QUEST_MONEY_RESET);

    /// <summary>
    /// The quest methods here send the same single argument, so the command alone tells the kinds
    /// of quest apart. Swapping two commands would still compile.
    /// </summary>
    public void QuestFestival_GetReward(int questID) => Request(CMD_QUEST_FESTIVAL_GET_REWARD, questID);

    /// <summary>
    /// The request is handed to Items.RequestForPage as an action instead of being sent directly,
    /// as FormulaUse does too.
    /// </summary>
    public void FestivalLottery_Lottery(int optType, bool isViewVideo) =>
        Items.RequestForPage(() => Request(CMD_FESTIVAL_LOTTERY_REWARD, optType, Flag(isViewVideo)));

    public void QuestSmallFestival_GetReward(int questID) => Request(CMD_QUEST_SMALL_FESTIVAL_GET_REWARD, questID);

    public void QuestActivity_GetReward(int questID) => Request(CMD_QUEST_ACTIVITY_GET_REWARD, questID);

    public void QuestConsume_GetReward(int questID) => Request(CMD_QUEST_CONSUME_GET_REWARD, questID);

    public void SmallFestivalPassportQuest_GetReward(int questID) => Request(CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD, questID);

    /// <summary>
    /// Differs from QuestFestival_GetReward only in its command.
    /// </summary>
    public void QuestFestival_GetReward2(int questID) => Request(CMD_QUEST_FESTIVAL_GET_REWARD2, questID);

    public void QuestActivity2_GetReward(int questID) => Request(CMD_QUEST_ACTIVITY2_GET_REWARD, questID);

    public void BabyAchieve_GetReward(int questID) => Request(CMD_BABY_ACHIEVE_GET_REWARD, questID);

    public void PassportQuest2_GetReward(int questID) => Request(CMD_PASSPORT_QUEST2_GET_REWARD, questID);

    public void GuardTribeRenown_GetReward(int type, int level) => Request(CMD_GUARD_TRIBE_RENOWN_GET_REWARD, type, level);

    public void GuardTribeLogistics_Unlock(int id) => Request(CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, id);

    public void GuardTribeLogistics_TimesReward() => Request(CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD);

    /// <summary>
    /// The station type is sent as the number behind the enum, so renumbering STATION_TYPE would
    /// change what is sent.
    /// </summary>
    public void GuardTribeGameStart_Reward(STATION_TYPE stationType) => Request(CMD_GUARD_TRIBE_GAME_JOIN_REWARD, (int)stationType);

    /// <summary>Exchanges points for the reward of a box.</summary>
    public void FestivalLottery_BoxExchange(int type, int selectIndex)
    {
        Request(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, type, selectIndex);
        // Plays as soon as the request is handed over, without waiting for a result, and is
        // skipped when there is no sound manager.
        SoundManager.Instance?.PlayUI(Sounds.Claim);
    }

    /// <summary>Uses a gift code, which is sent just as the player has typed it.</summary>
    public void InvateCode_Use(string code) => Request(CMD_USE_INVATE_CODE, code);
}
