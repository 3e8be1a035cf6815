using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>Shops, passes, the bank and other features outside a battle.</summary>
public sealed partial class BaseLogic
{
    public void Shop_RandShopRefresh(int shopID, bool isFree, bool isVideo) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_REFRESH_SHOP, NoBuilding, shopID, Flag(isFree), Flag(isVideo));

    public void Shop_RandShopBuyItem(int shopID, int buyNum, int shopRandIndex) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SHOP_BUY_ITEM, NoBuilding, shopID, buyNum, shopRandIndex);

    public void Passport_GetReward(bool isFree, int level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_GET_REWARD, Flag(isFree), level);

    public void Passport_BuyExp(int level) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_BUY_EXP, level);

    public void QuestBox_GetReward(int index) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD, index);

    /// <summary>Asks for all quests.</summary>
    public void Quest_Request() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_REQ_QUEST);

    public void CharacterBabyItemID_Buy(int characterBabyID, int count) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_CHARACTER_BABY_BUY, characterBabyID, count);

    public void FestivalShop_Buy(int shopID, int buyNum) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM, NoBuilding, shopID, buyNum);

    public void DyingPassport_FeedFood() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_FEED_FOOD);

    public void SmallFestivalPassport_GetReward(int lane, int level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_GET_REWARD, lane, level);

    public void SmallFestivalPassport_CurBuy() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_CUR_BUY);

    /// <summary>Tells the server that an account of a platform is bound.</summary>
    /// <param name="operation">The platform: 0 Google, 1 Facebook, 2 Apple.</param>
    [ForScripts]
    public void SDKRecord_Cmd(int operation, int param0, int param1, int param2) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_SDK_RECORD, operation, param0, param1, param2);

    /// <summary>Locks an item so that it is not used up by mistake. It is safe at once, also from presses that come before the answer.</summary>
    public void Item_IsLock(long itemGuid, bool isLock, int lockID)
    {
        if (isLock)
            Items.GetItemByGUID(itemGuid)?.Locker.Lock(lockID, uint.MaxValue, TimeAPI.GetTime());
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK, itemGuid, lockID, Flag(isLock));
    }

    public void CustomCard_SelectItem(int cardID, int rank, int selectIndex, int giftKey) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_CUSTOM_CARD_SELECT, cardID, rank, selectIndex, giftKey);

    public void DyingPassport_GetReward(int lane, int level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_DYING_PASSPORT_GET_REWARD, lane, level);

    public void SeasonAddition_ActiveFlag(int equipID) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_SEASON_ADDITION_ACTIVE_FLAG, equipID);

    public void Fish_Option(int optType) => Items.RequestForPage(() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_FISH_OPTION, optType));

    public void Season_GetEndReward() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SEASON_END_REWARD);

    public void Season_UpdateStar(int value) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_SEASON_STAR_UPDATE, value);

    /// <summary>Asks for the bank.</summary>
    public void Bank_Request() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_GET_BANK);

    public void Bank_UnLockSlot(int index) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT, index);

    public void LaceWedding_Sign() => Player_BuildListOption(GAME_BUILD_LIST_OPION_LACE_WEDDING_SIGN);

    public void Passport2_GetReward(byte optType, int passport2ID) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_PASSPORT_QUEST_GET_REWARD, optType, passport2ID);

    public void PassportFineFood_GetReward(byte lane, int level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_PASSPORT_FINEFOOD_GET_REWARD, lane, level);

    /// <summary>Does nothing: the pass of the small festival is fed from its own page only.</summary>
    public void SmallFestivalPassport_FeedFood()
    {
    }

    /// <summary>Does nothing: the experience of this pass cannot be bought.</summary>
    public void SmallFestivalPassport_CurBuyExp(int level)
    {
    }
}
