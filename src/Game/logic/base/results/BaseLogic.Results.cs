using ClientLogic.NetPacket;
using Game.App;
using Game.Save;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>
/// What comes of the player's operations, and what the server changes by itself. Nothing ties a result to a request: it is
/// applied whenever it comes.
/// </summary>
public sealed partial class BaseLogic
{
    private static LocalSave Local => LocalSave.Instance;

    private void WorldClientToClientOnResult(PDWorldClientToClientSC r)
    {
        switch ((PDWorldClientToClientSC.CMD_DEFINE)r.Cmd)
        {
            // The player
            case CMD_RE_CHAR_NAME: OnName(r); break;
            case CMD_NOTIFY_RE_CHAR_NAME: OnNameWanted(); break;
            case CMD_UPDATE_PLAYER_LEVEL: OnLevel(r); break;
            case CMD_UPDATE_PLAEYR_EXP: OnExperience(r); break;
            case CMD_UPDATE_MONEY: OnMoney(r); break;
            case CMD_AUTO_ADD_VIGOR: Run.UpdateAddVigorTime = r.GetArg(0); break;
            case CMD_UPDATE_OPEN_TIME: OnOpenTime(r); break;
            case CMD_UPDATE_OFFLINE_TIME: OnOfflineTime(r); break;
            case CMD_GET_OFFLINE_REWARD: offlineTime = r.GetArg(0); break;
            case CMD_EXIT_CLIENT: OnExit(); break;

            // What the server keeps for single features
            case CMD_UPDATE_CUSTOM_DATA: UpdateCustomDataResult(r); break;
            case CMD_UPDATE_COMMON_FLAG: GetMainPlayer().GetSetting().CommonFlag[r.GetArg(0)] = r.GetArg(1) == 1; break;
            case CMD_UPDATE_USER_GUIDE_LIST: OnUserGuide(r); break;
            case CMD_UPDATE_PLAEYR_KEY_VALUELIST_DATA: OnKeyValue(r); break;
            case CMD_UPDATE_GIVE_RANK_REWARD: OnRankReward(r); break;

            // Battles
            case CMD_GAME_OPTION: OnGameOption(r); break;
            case CMD_AI_BEHAVIOR: OnBattleCommand(r); break;
            case CMD_REPORT_STAGE_SUCCESS: OnStageSuccess(r); break;
            case CMD_HALLGREAT_SECTION_REWARD: OnSectionReward(r); break;
            case CMD_CARNIVAL_WEEKS_SWITCH: OnWeekSwitch(r); break;
            case CMD_CARNIVAL_GAME_REWARD: OnSeasonReward(r); break;
            case CMD_CARNIVAL_GAME_UPDATE: OnSeasonRound(r); break;
            case CMD_SECRET_PUNISH_RESET: OnSecretReset(); break;
            case CMD_RESET_DIE_TIMES: OnDeathsReset(r); break;

            // Items
            case CMD_UPDATE_EQUIP_BOX_STAR: OnSlotStar(r); break;
            case CMD_UPDATE_EQUIP_BOX_EXP: Equipment.SetExp(r.GetArg(0), r.GetArg(1)); break;
            case CMD_UPDATE_EQUIP_BOX_STAGE: Equipment.SetStage(r.GetArg(0), r.GetArg(1)); break;
            case CMD_UPDATE_EQUIP_BOX_LEVEL: OnSlotLevel(r); break;
            case CMD_EQUIP_SLOT_UP_STAR: OnSlotStarUp(r); break;
            case CMD_EQUIP_SLOT_UP_LEVELUP: OnSlotLevelUp(r); break;
            case CMD_UPDATE_EQUIP_NEW_FLAG: OnItemSeen(r); break;
            case CMD_USE_ITEM_BOX_DROP_ID: OnBoxOpened(); break;
            case CMD_ITEM_COMPOUND: OnCompound(r); break;
            case CMD_ITEM_SLOT_INSET: OnGemIn(r); break;
            case CMD_ITEM_SLOT_UNINSET: OnGemOut(r); break;
            case CMD_EQUIP_SLOT_RESET_SLOT: OnSocketsReset(r); break;
            case CMD_EQUIP_ATTR_ENCHANTMENT: OnEnchantment(r); break;
            case CMD_EQUIP_DECOMPOSE: OnDecompose(r); break;
            case CMD_EQUIP_STAR_UP: OnItemStarUp(r); break;
            case CMD_EQUIP_STAGE_UP: Notice.Send(NotifyConst.Equip_StageUp_OnCall, ItemOf(r)); break;
            case CMD_GET_EQUIP_RECOIN: OnRecast(r); break;
            case CMD_EQUIP_RECOIN_SAVE: OnRecastSaved(r); break;
            case CMD_GET_ELDER_EQUIP_RECOIN: OnElderRecast(r); break;
            case CMD_ELDER_EQUIP_RECOIN_SAVE: OnElderRecastSaved(r); break;

            // Pets and talents
            case CMD_BABY_LEVEL_UN_LOCK: OnPetUnlocked(r); break;
            case CMD_BABY_LEVEL_UP: OnPetLevel(r); break;
            case CMD_BABY_SKILL_ACTIVE: OnPetSkill(r); break;
            case CMD_BABY_LEVEL_STAR: OnPetStar(r); break;
            case CMD_BABY_COMBAT_UPDATE: OnPetPlace(r); break;
            case CMD_BABY_OPTION: OnBabyOption(r); break;
            case CMD_BABY_ACHIEVE_GET_REWARD: Notice.Send(NotifyConst.On_Baby_Achieve_Update_OnCall, r.GetArg(0)); break;
            case CMD_RESET_TALENT: OnTalentsReset(); break;
            case CMD_USE_TALENT_POINT: OnTalentPoint(r); break;
            case CMD_BUILD_TALENT_LOCK: OnTalentUnlocked(r); break;

            // The tribe and its defence
            case CMD_BUILD_LIST_OPTION: OnBuildListOption(r); break;
            case CMD_BUILD_AUTO_PRODUCT: OnBuildAutoProduct(r); break;
            case CMD_GUARD_TRIBE_UPDATE_PROCESS_TYPE: OnGuardPhase(r); break;
            case CMD_GUARD_TRIBE_RENOWN_GET_REWARD: OnRenownReward(r); break;
            case CMD_GUARD_TRIBE_LOGISTICS_UNLOCK: OnLogistics(r); break;
            case CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD: OnLogisticsReward(r); break;
            case CMD_GUARD_TRIBE_GAME_JOIN_REWARD: OnJoinReward(); break;
            case CMD_GUARD_TRIBE_CURRENTY_VALUE: OnRenown(r); break;
            case CMD_GUARD_TRIBE_TOTAL_BATTLE_MONEY_NUM: Run.GuardTribe.TotalBattleCurrentyNum = r.GetArg(0); break;
            case CMD_GUARD_TRIBE_RESET_CARNIVAL: OnGuardRound(r); break;

            // Music, bounties and quests
            case CMD_MUSIC_DAILY_SIGN: OnMusicSign(r); break;
            case CMD_MUSIC_ANSWER: OnMusicFlag(Run.MusicData.MusicList, r.GetArg(0)); break;
            case CMD_MUSIC_GET_REWARD: OnMusicFlag(Run.MusicData.StoriesRewardList, r.GetArg(2)); break;
            case CMD_MUSIC_GET_BIG_REWARD: OnMusicBigReward(r); break;
            case CMD_MUSIC_SELECT_MUSIC: OnMusicSelected(r); break;
            case CMD_MUSIC_UPDATE_MUSIC_ID: OnMusicProcess(r); break;
            case CMD_MUSIC_FINAL_REWARD: OnMusicRound(r); break;
            case CMD_MUSIC_UPDATE_FINAL_REWARD: OnMusicFinalReward(r); break;
            case CMD_QUEST_DAILY_EXP: Quests.GetQuestBox().DailyExp = r.GetArg(0); break;
            case CMD_QUEST_MONEY_RESET_ALL or CMD_QUEST_MONEY_GET_REWARD
                or CMD_QUEST_MONEY_RESET or CMD_QUEST_MONEY_ACCEPT: OnBounty(r); break;

            // Festivals and seasons
            case CMD_FESTIVAL_CARNIVAL_KEY_UPDATE: OnFestivalRun(r); break;
            case CMD_FESTIVAL_LOTTERY_REWARD: OnTurntable(r); break;
            case CMD_FESTIVAL_SCORE_BOX_EXCHANGE: OnFestivalFlag(r); break;
            case CMD_LOTTERY2_FESTIVAL_COUNT: OnFestivalDraws(r); break;
            case CMD_FESTIVAL_GAME_TOTAL_SCORE_UPDATE: OnFestivalScore(r); break;
            case CMD_SEASON_PRE_FESTIVAL_GAME_TOTAL_SCORE_UPDATE: OnPreSeasonScore(r); break;
            case CMD_QUEST_FESTIVAL_GET_REWARD: OnFestivalQuests(r); break;
            case CMD_QUEST_FESTIVAL_GET_REWARD2: OnFestivalQuests2(r); break;
            case CMD_QUEST_SMALL_FESTIVAL_GET_REWARD: OnSmallFestivalQuests(r); break;
            case CMD_QUEST_ACTIVITY_GET_REWARD: OnSeasonQuests(r); break;
            case CMD_QUEST_ACTIVITY2_GET_REWARD: OnSeasonQuests2(r); break;
            case CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD: OnPassQuests(r); break;
            case CMD_QUEST_CONSUME_GET_REWARD: Notice.Send(NotifyConst.On_TouTaoBaoLi_OnCall); break;

            // Shops, boxes and gifts
            case CMD_CHARGE_RESULT: GetGraphicInterface().OnChargeResult(r); break;
            case CMD_CHARGE_EXCHANGE: OnPurchase(r); break;
            case CMD_SHOP_SHOP_REFRESH_TIME: OnFreePurchases(r); break;
            case CMD_CHARGE_WISHING: OnWishing(r); break;
            case CMD_GET_LOTTERY2_EXP_BOX: Notice.Send(NotifyConst.On_Lottery2EXP_Updata_OnCall); break;
            case CMD_PAY_GIFT_CHECK_RESULT: OnPayGiftAllowed(r); break;
            case CMD_PAY_GIFT_COUNT_UPDATA: OnPayGiftCount(r); break;
            case CMD_PAY_GIFT_RESET_BUY_COUNT: OnPayGiftReset(r); break;
            case CMD_PRECISE_GIFT_CHECK_RESULT: OnPreciseGiftAllowed(r); break;
            case CMD_PRECISE_GIFT_DATA_UPDATA: OnPreciseGift(r); break;
            case CMD_CHARGE_PAYING: OnPaying(r); break;
            case CMD_QUERY_REFUND: OnRefund(r.GetArg_BYTE(0)); break;
            case CMD_GET_REFUND_REWARD: OnRefund(1); break;
            case CMD_GET_CHARGE_FIRST_REWARD: OnFirstChargeReward(r); break;
            case CMD_UPDATE_CHARGE_FIRST_TIME: OnFirstCharge(r); break;
            case CMD_CHARGE_COLLECT_PEARL_BUY: OnPearl(r); break;

            // Looks and videos
            case CMD_REMOVE_FASION: OnFashionGone(r.GetArg(0)); break;
            case CMD_VIEW_VIDEO_UPDATE_TIMES: Run.ViewVideoList.Set(r.GetArg_BYTE(0), r.GetArg_BYTE(1)); break;
            case CMD_VIEW_VIDEO_OPTION: OnViewVideoOption(r); break;

            case CMD_OPEN_CHEST_SCORE_UPDATE: break;
            default: _ = OnPass(r) || OnRecharge(r); break;
        }
    }
}
