using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>Shops, passes, the bank and other features outside a battle.</summary>
public sealed partial class BaseLogic
{
    public void Shop_RandShopRefresh(int shop_id, bool is_free, bool is_video) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_REFRESH_SHOP, -1, shop_id, Flag(is_free), Flag(is_video));

    public void Shop_RandShopBuyItem(int shop_id, int buy_num, int shop_rand_idx) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SHOP_BUY_ITEM, -1, shop_id, buy_num, shop_rand_idx);

    public void Passport_GetReward(bool is_free, int level) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_GET_REWARD, Flag(is_free), level);

    public void Passport_BuyExp(int level) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_BUY_EXP, level);

    public void QuestBox_GetReward(int index) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD, index);

    /// <summary>Asks for all quests.</summary>
    public void Quest_Request() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_REQ_QUEST);

    public void CharacterBabyItemID_Buy(int character_baby_id, int num) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_CHARACTER_BABY_BUY, character_baby_id, num);

    public void FestivalShop_Buy(int shop_id, int buy_num) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM, -1, shop_id, buy_num);

    public void DyingPassport_FeedFood() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_FEED_FOOD);

    public void SmallFestivalPassport_GetReward(int opt_type, int level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_GET_REWARD, opt_type, level);

    public void SmallFestivalPassport_CurBuy() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_CUR_BUY);

    /// <summary>An account of the platform is bound: 0 Google, 1 Facebook, 2 Apple.</summary>
    [ForScripts]
    public void SDKRecord_Cmd(int opt, int param0, int param1, int param2) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_SDK_RECORD, opt, param0, param1, param2);

    /// <summary>Locks an item so that it is not used up by mistake.</summary>
    public void Item_IsLock(long item_guid, bool is_lock, int lock_id) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK, item_guid, lock_id, Flag(is_lock));

    public void CustomCard_SelectItem(int card_id, int queue_type, int select_index, int dbc_key) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_CUSTOM_CARD_SELECT, card_id, queue_type, select_index, dbc_key);

    public void DyingPassport_GetReward(int opt_type, int level) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_DYING_PASSPORT_GET_REWARD, opt_type, level);

    public void SeasonAddition_ActiveFlag(int equip_id) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SEASON_ADDITION_ACTIVE_FLAG, equip_id);

    public void Fish_Option(int opt_type) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_FISH_OPTION, opt_type);

    public void Season_GetEndReward() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SEASON_END_REWARD);

    public void Season_UpdateStar(int set_star_val) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SEASON_STAR_UPDATE, set_star_val);

    /// <summary>Asks for the bank.</summary>
    public void Bank_Request() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_GET_BANK);

    public void Bank_UnLockSlot(int index) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT, index);

    public void LaceWedding_Sign() => Player_BuildListOption(GAME_BUILD_LIST_OPION_LACE_WEDDING_SIGN);

    public void Passport2_GetReward(byte opt_type, int passport2_id) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_PASSPORT_QUEST_GET_REWARD, opt_type, passport2_id);

    public void PassportFineFood_GetReward(byte opt_type, int passport_food_id) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_PASSPORT_FINEFOOD_GET_REWARD, opt_type, passport_food_id);

    /// <summary>The pass of the small festival is fed from its own page only.</summary>
    public void SmallFestivalPassport_FeedFood()
    {
    }

    /// <summary>Its experience cannot be bought.</summary>
    public void SmallFestivalPassport_CurBuyExp(int level)
    {
    }
}
