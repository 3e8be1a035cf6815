using ClientLogic.GameCommon;
using Game.Services;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Rewards of quests, festivals, seasons and the defence of the tribe.</summary>
public sealed partial class BaseLogic
{
    public void HallGreat_GetSectionReward(int get_reward_id, int week_id, bool is_video) =>
        Request(CMD_HALLGREAT_SECTION_REWARD, get_reward_id, week_id, Flag(is_video));

    public void Canrival_CarnivalWeeksSwitch(int week_id, int is_elite) => Request(CMD_CARNIVAL_WEEKS_SWITCH, week_id, is_elite);

    public void DieTimes_Reset(int station_type, int week_id, int stage_id) => Request(CMD_RESET_DIE_TIMES, station_type, week_id, stage_id);

    public void QuestMoney_QuestMoneyGetReward(int quest_money_id, bool is_view_video) =>
        Request(CMD_QUEST_MONEY_GET_REWARD, quest_money_id, Flag(is_view_video));

    public void QuestMoney_QuestMoneyReset() => Request(CMD_QUEST_MONEY_RESET);

    public void QuestFestival_GetReward(int quest_id) => Request(CMD_QUEST_FESTIVAL_GET_REWARD, quest_id);

    public void FestivalLottery_Lottery(int opt_type, bool is_view_video) => Request(CMD_FESTIVAL_LOTTERY_REWARD, opt_type, Flag(is_view_video));

    public void QuestSmallFestival_GetReward(int quest_id) => Request(CMD_QUEST_SMALL_FESTIVAL_GET_REWARD, quest_id);

    public void QuestActivity_GetReward(int quest_id) => Request(CMD_QUEST_ACTIVITY_GET_REWARD, quest_id);

    public void QuestConsume_GetReward(int quest_id) => Request(CMD_QUEST_CONSUME_GET_REWARD, quest_id);

    public void SmallFestivalPassportQuest_GetReward(int quest_id) => Request(CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD, quest_id);

    public void QuestFestival_GetReward2(int quest_id) => Request(CMD_QUEST_FESTIVAL_GET_REWARD2, quest_id);

    public void QuestActivity2_GetReward(int quest_id) => Request(CMD_QUEST_ACTIVITY2_GET_REWARD, quest_id);

    public void BabyAchieve_GetReward(int quest_id) => Request(CMD_BABY_ACHIEVE_GET_REWARD, quest_id);

    public void PassportQuest2_GetReward(int quest_id) => Request(CMD_PASSPORT_QUEST2_GET_REWARD, quest_id);

    public void GuardTribeRenown_GetReward(int type, int level) => Request(CMD_GUARD_TRIBE_RENOWN_GET_REWARD, type, level);

    public void GuardTribeLogistics_Unlock(int id) => Request(CMD_GUARD_TRIBE_LOGISTICS_UNLOCK, id);

    public void GuardTribeLogistics_TimesReward() => Request(CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD);

    public void GuardTribeGameStart_Reward(STATION_TYPE station_type) => Request(CMD_GUARD_TRIBE_GAME_JOIN_REWARD, (int)station_type);

    /// <summary>Exchanges points for the reward of a box.</summary>
    public void FestivalLottery_BoxExchange(int type, int select_index)
    {
        Request(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, type, select_index);
        SoundManager.Instance?.PlayUI(Sounds.Claim);
    }

    /// <summary>A gift code, as the player typed it.</summary>
    public void InvateCode_Use(string code) => Request(CMD_USE_INVATE_CODE, code);
}
