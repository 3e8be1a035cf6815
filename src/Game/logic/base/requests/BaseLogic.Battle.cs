using ClientLogic.GameCommon;
using Game.Battle;
using Game.Ui;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>What the server must know, or has to be paid for, while a battle runs.</summary>
public sealed partial class BaseLogic
{
    public void OnGameOption(GAME_BEHAVIOR_TYPE cmdType, int param0 = -1, int param1 = -1, int param2 = -1,
        int param3 = -1, int param4 = -1, int param5 = -1, int param6 = -1) =>
        Request(CMD_GAME_OPTION, (int)cmdType, param0, param1, param2, param3, param4, param5, param6);

    /// <summary>Has the server turn one of the wheels on the way.</summary>
    public void Game_LuckTurntable(int wheel, int amount, int turnIndex) =>
        OnGameOption(GAME_BEHAVIOR_LUCK_TURNTABLE, wheel, amount, turnIndex);

    /// <summary>Tells the server that a layer of an activity is done.</summary>
    /// <param name="find">Which of the two finds of a treasure chest was won; 0 for none.</param>
    public void Game_GetRewardItem(int activityID, int layer, int find) =>
        OnGameOption(GAME_BEHAVIOR_GET_REWARD_PICKUP, activityID, layer, find);

    /// <summary>Pays a destiny key for another room behind a door. It has been drawn already, so that nobody pays for nothing.</summary>
    /// <param name="door">As the run numbers its doors.</param>
    /// <param name="choice">The row of RoomConfig from which the new room was drawn.</param>
    public void Game_ReRandomDoor(int stage, int room, int door, int choice, int newRoom) =>
        Order(Ware.Doors, [door, choice, newRoom], () => OnGameOption(GAME_BEHAVIOR_RANDOM_DOOR, stage, room));

    /// <summary>Tells the server which six offers were drawn for the trader.</summary>
    public void Game_GameBuyMysticShopID(int elite, int currentStage, int shopId1,
        int shopId2, int shopId3, int shopId4, int shopId5, int shopId6) =>
        OnGameOption(GAME_BEHAVIOR_MYSTIC_SHOP_ITEM_ID, currentStage, shopId1, shopId2, shopId3, shopId4, shopId5, shopId6);

    public void Game_GameBuyMysticShop(int shopID) =>
        Order(Ware.Goods, [shopID], () => OnGameOption(GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM, shopID));

    /// <summary>Buys a wish from a god.</summary>
    public void Game_OblationDeduct(int wishID, int price, int discountShare, int discountChange)
    {
        var (skill, other) = GodWishLearnSkillProxy.Arguments?.Skills ?? (0, 0);
        Order(Ware.Wish, [wishID, skill, other],
            () => OnGameOption(GAME_BEHAVIOR_OBLATION_DEDUCTION, wishID, price, discountShare, discountChange));
    }

    /// <summary>Tells the server whether the hero gets offerings.</summary>
    public void Game_IsAllowGetOblation(bool isGet) => OnGameOption(GAME_BEHAVIOR_NOT_GET_OBLATION, Flag(isGet));

    /// <summary>Adds a punishment of the gods to the secret realm, or takes it away.</summary>
    public void Game_SkillGods(int id, bool add, int godPunishID) => OnGameOption(GAME_BEHAVIOR_SKILL_GODS, id, Flag(add), godPunishID);

    public void Game_SkillGodsGetReward(int index) => OnGameOption(GAME_BEHAVIOR_SKILL_GODS_GET_REWARD, index);

    /// <summary>Revives the hero for an item, or free after a video.</summary>
    public void Game_PassportFreeRevive(bool isFree) => OnGameOption(GAME_BEHAVIOR_PASSPORT_FREE_REVIVE, Flag(isFree));

    public void Game_GameChargeStage() => OnGameOption(GAME_BEHAVIOR_GAME_CHARGE_STAGE);

    /// <summary>Takes offerings in place of a skill.</summary>
    public void Game_GameNotSkillOblation() => OnGameOption(GAME_BEHAVIOR_OBLATION_NOT_SKILL);

    public void Game_GameSelectSkillID(int skillID, int secondSkillID) => OnGameOption(GAME_BEHAVIOR_SELECT_SKILL, skillID, secondSkillID);

    public void Game_GameFestivalGame(FESTAIVAL_GAME_REPORT report, int secondsLeft, int addedSeconds) =>
        OnGameOption(GAME_BEHAVIOR_FESTIVAL_GAME_TIME_UPDATE, (int)report, secondsLeft, addedSeconds);

    public void Game_GameCollection(int collectionID) => OnGameOption(GAME_BEHAVIOR_COLLECTION, collectionID);

    public void Game_GameHuntingType(int mapID, bool isWin) => OnGameOption(GAME_BEHAIVOR_HUNTING_TYPE, mapID, Flag(isWin));

    /// <summary>Tells the server that a run of the season is lost.</summary>
    public void Game_SeasonSail(int heroModel, int weekID) => OnGameOption(GAME_BEHAIVOR_SEASON_FAIL, heroModel, weekID);

    /// <summary>Asks for the reward of the box of shadows.</summary>
    /// <param name="timeLeftPercent">The percentage of the time that was left when the hero had won.</param>
    /// <param name="isUnhurt">Whether the hero was never hurt.</param>
    public void HellTreasure_GetReward(int timeLeftPercent, bool isUnhurt) =>
        OnGameOption(GAME_BEHAVIOR_GET_HELL_TREASURE_BOX, timeLeftPercent, Flag(isUnhurt));

    public void OnAdventureOption(int option, bool selectResult, int param1, int param2, int param3) =>
        OnGameOption(GAME_BEHVAIOR_ADVENTURE_OPTION, option, Flag(selectResult), param1, param2, param3);

    public void Adventure_IsAllowGetOblation(bool isGet) => OnGameOption(GAME_BEHAVIOR_ADVENTURE_NOT_GET_OBLATION, Flag(isGet));

    /// <summary>Buys from a spring of the gods. The hero's bonuses on rewards are sent along.</summary>
    public void Game_SpringBuyItem(int springID, int priceIndex, int discountShare,
        int discountChange, int otherSpringID, int otherPriceIndex)
    {
        var hero = GameLogic.Self!.m_EntityData.attribute;
        Order(Ware.Spring, [springID, priceIndex, otherSpringID, otherPriceIndex], () =>
            Request(CMD_GAME_OPTION, (int)GAME_BEHAVIOR_GOD_SPRING_OBLATION,
                springID, priceIndex, discountShare, discountChange, otherSpringID, otherPriceIndex,
                ToTenThousandths(hero.GainStonePercent.Value), ToTenThousandths(hero.GainTalentPercent.Value),
                ToTenThousandths(hero.GainAnimalPercent.Value), ToTenThousandths(hero.GainOblationPercent.Value)));
    }
}
