using ClientLogic.NetPacket;
using Game.App;
using Game.Save;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>
/// Applies the results of the player's requests, and what the server changes by itself. Results are not matched with requests:
/// each one is applied whenever it comes.
/// </summary>
public sealed partial class BaseLogic
{
    private static LocalSave Save => LocalSave.Instance;

    private void WorldClientToClientOnResult(PDWorldClientToClientSC result)
    {
        switch ((PDWorldClientToClientSC.CMD_DEFINE)result.Cmd)
        {
            // The player
            case CMD_RE_CHAR_NAME: OnName(result); break;
            case CMD_NOTIFY_RE_CHAR_NAME: OnNameWanted(); break;
            case CMD_UPDATE_PLAYER_LEVEL: OnLevel(result); break;
            case CMD_UPDATE_PLAEYR_EXP: OnExperience(result); break;
            case CMD_UPDATE_MONEY: OnMoney(result); break;
            case CMD_AUTO_ADD_VIGOR: Run.UpdateAddVigorTime = result.GetArg(0); break;
            case CMD_UPDATE_OPEN_TIME: OnOpenTime(result); break;
            case CMD_UPDATE_OFFLINE_TIME: OnOfflineTime(result); break;
            case CMD_GET_OFFLINE_REWARD: offlineTime = result.GetArg(0); break;
            case CMD_EXIT_CLIENT: OnExit(); break;

            // What the server keeps for single features
            case CMD_UPDATE_CUSTOM_DATA: UpdateCustomDataResult(result); break;
            case CMD_UPDATE_COMMON_FLAG: GetMainPlayer().GetSetting().CommonFlag[result.GetArg(0)] = result.GetArg(1) == 1; break;
            case CMD_UPDATE_USER_GUIDE_LIST: OnUserGuide(result); break;
            case CMD_UPDATE_PLAEYR_KEY_VALUELIST_DATA: OnKeyValue(result); break;
            case CMD_UPDATE_GIVE_RANK_REWARD: OnRankReward(result); break;

            // Battles
            case CMD_GAME_OPTION: OnGameOption(result); break;
            case CMD_AI_BEHAVIOR: OnBattleCommand(result); break;
            case CMD_REPORT_STAGE_SUCCESS: OnStageSuccess(result); break;
            case CMD_HALLGREAT_SECTION_REWARD: OnSectionReward(result); break;
            case CMD_CARNIVAL_WEEKS_SWITCH: OnWeekSwitch(result); break;
            case CMD_CARNIVAL_GAME_REWARD: OnSeasonReward(result); break;
            case CMD_CARNIVAL_GAME_UPDATE: OnSeasonRound(result); break;
            case CMD_SECRET_PUNISH_RESET: OnSecretReset(); break;
            case CMD_RESET_DIE_TIMES: OnDeathsReset(result); break;

            // Items
            case CMD_UPDATE_EQUIP_BOX_STAR: OnSlotStar(result); break;
            case CMD_UPDATE_EQUIP_BOX_EXP: Equipment.SetExp(result.GetArg(0), result.GetArg(1)); break;
            case CMD_UPDATE_EQUIP_BOX_STAGE: Equipment.SetStage(result.GetArg(0), result.GetArg(1)); break;
            case CMD_UPDATE_EQUIP_BOX_LEVEL: OnSlotLevel(result); break;
            case CMD_EQUIP_SLOT_UP_STAR: OnSlotStarUp(result); break;
            case CMD_EQUIP_SLOT_UP_LEVELUP: OnSlotLevelUp(result); break;
            case CMD_UPDATE_EQUIP_NEW_FLAG: OnItemSeen(result); break;
            case CMD_USE_ITEM_BOX_DROP_ID: OnBoxOpened(); break;
            case CMD_ITEM_COMPOUND: OnCompound(result); break;
            case CMD_ITEM_SLOT_INSET: OnGemInserted(result); break;
            case CMD_ITEM_SLOT_UNINSET: OnGemRemoved(result); break;
            case CMD_EQUIP_SLOT_RESET_SLOT: OnSocketsReset(result); break;
            case CMD_EQUIP_ATTR_ENCHANTMENT: OnEnchantment(result); break;
            case CMD_EQUIP_DECOMPOSE: OnDecompose(result); break;
            case CMD_EQUIP_STAR_UP: OnItemStarUp(result); break;
            case CMD_EQUIP_STAGE_UP: Notice.Send(NotifyConst.Equip_StageUp_OnCall, ItemOf(result)); break;
            case CMD_GET_EQUIP_RECOIN: OnRecast(result); break;
            case CMD_EQUIP_RECOIN_SAVE: OnRecastSaved(result); break;
            case CMD_GET_ELDER_EQUIP_RECOIN: OnElderRecast(result); break;
            case CMD_ELDER_EQUIP_RECOIN_SAVE: OnElderRecastSaved(result); break;

            // Pets and talents
            case CMD_BABY_LEVEL_UN_LOCK: OnPetUnlocked(result); break;
            case CMD_BABY_LEVEL_UP: OnPetLevel(result); break;
            case CMD_BABY_SKILL_ACTIVE: OnPetSkill(result); break;
            case CMD_BABY_LEVEL_STAR: OnPetStar(result); break;
            case CMD_BABY_COMBAT_UPDATE: OnPetPlace(result); break;
            case CMD_BABY_OPTION: OnBabyOption(result); break;
            case CMD_BABY_ACHIEVE_GET_REWARD: Notice.Send(NotifyConst.On_Baby_Achieve_Update_OnCall, result.GetArg(0)); break;
            case CMD_RESET_TALENT: OnTalentsReset(); break;
            case CMD_USE_TALENT_POINT: OnTalentPoint(result); break;
            case CMD_BUILD_TALENT_LOCK: OnTalentUnlocked(result); break;

            // The tribe and its defence
            case CMD_BUILD_LIST_OPTION: OnBuildListOption(result); break;
            case CMD_BUILD_AUTO_PRODUCT: OnBuildAutoProduct(result); break;
            case CMD_GUARD_TRIBE_UPDATE_PROCESS_TYPE: OnGuardPhase(result); break;
            case CMD_GUARD_TRIBE_RENOWN_GET_REWARD: OnRenownReward(result); break;
            case CMD_GUARD_TRIBE_LOGISTICS_UNLOCK: OnLogistics(result); break;
            case CMD_GUARD_TRIBE_LOGISTICS_TIMES_REWARD: OnLogisticsReward(result); break;
            case CMD_GUARD_TRIBE_GAME_JOIN_REWARD: OnJoinReward(); break;
            case CMD_GUARD_TRIBE_CURRENTY_VALUE: OnRenown(result); break;
            case CMD_GUARD_TRIBE_TOTAL_BATTLE_MONEY_NUM: Run.GuardTribe.TotalBattleCurrentyNum = result.GetArg(0); break;
            case CMD_GUARD_TRIBE_RESET_CARNIVAL: OnGuardRound(result); break;

            // Music, bounties and quests
            case CMD_MUSIC_DAILY_SIGN: OnMusicSign(result); break;
            case CMD_MUSIC_ANSWER: OnMusicFlag(Run.MusicData.MusicList, result.GetArg(0)); break;
            case CMD_MUSIC_GET_REWARD: OnMusicFlag(Run.MusicData.StoriesRewardList, result.GetArg(2)); break;
            case CMD_MUSIC_GET_BIG_REWARD: OnMusicBigReward(result); break;
            case CMD_MUSIC_SELECT_MUSIC: OnMusicSelected(result); break;
            case CMD_MUSIC_UPDATE_MUSIC_ID: OnMusicProcess(result); break;
            case CMD_MUSIC_FINAL_REWARD: OnMusicRound(result); break;
            case CMD_MUSIC_UPDATE_FINAL_REWARD: OnMusicFinalReward(result); break;
            case CMD_QUEST_DAILY_EXP: Quests.GetQuestBox().DailyExp = result.GetArg(0); break;
            case CMD_QUEST_MONEY_RESET_ALL or CMD_QUEST_MONEY_GET_REWARD
                or CMD_QUEST_MONEY_RESET or CMD_QUEST_MONEY_ACCEPT: OnBounty(result); break;

            // Festivals and seasons
            case CMD_FESTIVAL_CARNIVAL_KEY_UPDATE: OnFestivalRun(result); break;
            case CMD_FESTIVAL_LOTTERY_REWARD: OnTurntable(result); break;
            case CMD_FESTIVAL_SCORE_BOX_EXCHANGE: OnFestivalFlag(result); break;
            case CMD_LOTTERY2_FESTIVAL_COUNT: OnFestivalDraws(result); break;
            case CMD_FESTIVAL_GAME_TOTAL_SCORE_UPDATE: OnFestivalScore(result); break;
            case CMD_SEASON_PRE_FESTIVAL_GAME_TOTAL_SCORE_UPDATE: OnPreSeasonScore(result); break;
            case CMD_QUEST_FESTIVAL_GET_REWARD: OnFestivalQuests(result); break;
            case CMD_QUEST_FESTIVAL_GET_REWARD2: OnFestivalQuests2(result); break;
            case CMD_QUEST_SMALL_FESTIVAL_GET_REWARD: OnSmallFestivalQuests(result); break;
            case CMD_QUEST_ACTIVITY_GET_REWARD: OnSeasonQuests(result); break;
            case CMD_QUEST_ACTIVITY2_GET_REWARD: OnSeasonQuests2(result); break;
            case CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD: OnPassQuests(result); break;
            case CMD_QUEST_CONSUME_GET_REWARD: Notice.Send(NotifyConst.On_TouTaoBaoLi_OnCall); break;

            // Shops, boxes and gifts
            case CMD_CHARGE_RESULT: GetGraphicInterface().OnChargeResult(result); break;
            case CMD_CHARGE_EXCHANGE: OnPurchase(result); break;
            case CMD_SHOP_SHOP_REFRESH_TIME: OnFreePurchases(result); break;
            case CMD_CHARGE_WISHING: OnWishing(result); break;
            case CMD_GET_LOTTERY2_EXP_BOX: Notice.Send(NotifyConst.On_Lottery2EXP_Updata_OnCall); break;
            case CMD_PAY_GIFT_CHECK_RESULT: OnPayGiftAllowed(result); break;
            case CMD_PAY_GIFT_COUNT_UPDATA: OnPayGiftCount(result); break;
            case CMD_PAY_GIFT_RESET_BUY_COUNT: OnPayGiftReset(result); break;
            case CMD_PRECISE_GIFT_CHECK_RESULT: OnPreciseGiftAllowed(result); break;
            case CMD_PRECISE_GIFT_DATA_UPDATA: OnPreciseGift(result); break;
            case CMD_CHARGE_PAYING: OnPaying(result); break;
            case CMD_QUERY_REFUND: OnRefund(result.GetArg_BYTE(0)); break;
            case CMD_GET_REFUND_REWARD: OnRefund(RefundTaken); break;
            case CMD_GET_CHARGE_FIRST_REWARD: OnFirstChargeReward(result); break;
            case CMD_UPDATE_CHARGE_FIRST_TIME: OnFirstCharge(result); break;
            case CMD_CHARGE_COLLECT_PEARL_BUY: OnPearl(result); break;

            // Looks and videos
            case CMD_REMOVE_FASION: OnFashionGone(result.GetArg(0)); break;
            case CMD_VIEW_VIDEO_UPDATE_TIMES: Run.ViewVideoList.Set(result.GetArg_BYTE(0), result.GetArg_BYTE(1)); break;
            case CMD_VIEW_VIDEO_OPTION: OnViewVideoOption(result); break;

            case CMD_OPEN_CHEST_SCORE_UPDATE: break;
            default:
                // Each of these says whether the result was for it.
                _ = TryApplyPass(result) || TryApplyRecharge(result);
                break;
        }
    }
}
