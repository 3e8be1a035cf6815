using ClientLogic.GameCommon;
using Game.Battle;
using Game.Ui;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>What the server must know, or has to be paid for, while a battle runs.</summary>
public sealed partial class BaseLogic
{
    public void OnGameOption(GAME_BEHAVIOR_TYPE cmd_type, int param0 = -1, int param1 = -1, int param2 = -1, int param3 = -1, int param4 = -1, int param5 = -1,
        int param6 = -1) =>
        Request(CMD_GAME_OPTION, (int)cmd_type, param0, param1, param2, param3, param4, param5, param6);

    /// <summary>Has the server turn one of the wheels on the way.</summary>
    public void Game_LuckTurntable(int select_idx, int arg1, int arg2) => OnGameOption(GAME_BEHAVIOR_LUCK_TURNTABLE, select_idx, arg1, arg2);

    public void Game_GetRewardItem(int item_type, int item_id, int item_value) =>
        OnGameOption(GAME_BEHAVIOR_GET_REWARD_PICKUP, item_type, item_id, item_value);

    /// <summary>Draws the doors of a room anew, for a destiny key.</summary>
    public void Game_ReRandomDoor(int door_param0, int doop_param1) =>
        Order(Currency.DestinyKeys, Ware.Doors, [], () => OnGameOption(GAME_BEHAVIOR_RANDOM_DOOR, door_param0, doop_param1));

    /// <summary>Tells the six offers that the black shop has drawn.</summary>
    public void Game_GameBuyMysticShopID(int elite, int cur_stage, int shop_id1, int shop_id2, int shop_id3, int shop_id4, int shop_id5, int shop_id6) =>
        OnGameOption(GAME_BEHAVIOR_MYSTIC_SHOP_ITEM_ID, cur_stage, shop_id1, shop_id2, shop_id3, shop_id4, shop_id5, shop_id6);

    public void Game_GameBuyMysticShop(int shop_id) =>
        Order(LocalModelManager.Instance.Shop_MysticShop.GetBeanById(shop_id)?.PriceType ?? Currency.Diamonds, Ware.Goods, [shop_id],
            () => OnGameOption(GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM, shop_id));

    /// <summary>Buys a wish from a god.</summary>
    public void Game_OblationDeduct(int deduct_id, int deduct_money, int deduct_discount, int abs_deduct_value)
    {
        var (skill, other) = GodWishLearnSkillProxy.Given?.Skills ?? (0, 0);
        Order(Currency.Offerings, Ware.Wish, [deduct_id, skill, other],
            () => OnGameOption(GAME_BEHAVIOR_OBLATION_DEDUCTION, deduct_id, deduct_money, deduct_discount, abs_deduct_value));
    }

    /// <summary>Whether the hero gains oblation gold.</summary>
    public void Game_IsAllowGetOblation(bool is_get) => OnGameOption(GAME_BEHAVIOR_NOT_GET_OBLATION, Flag(is_get));

    /// <summary>Adds a punishment of the gods to the secret realm, or takes it away.</summary>
    public void Game_SkillGods(int id, bool add, int god_punish_id) => OnGameOption(GAME_BEHAVIOR_SKILL_GODS, id, Flag(add), god_punish_id);

    public void Game_SkillGodsGetReward(int index) => OnGameOption(GAME_BEHAVIOR_SKILL_GODS_GET_REWARD, index);

    /// <summary>Revives the hero for an item, or free after a video.</summary>
    public void Game_PassportFreeRevive(bool is_free) => OnGameOption(GAME_BEHAVIOR_PASSPORT_FREE_REVIVE, Flag(is_free));

    public void Game_GameChargeStage() => OnGameOption(GAME_BEHAVIOR_GAME_CHARGE_STAGE);

    /// <summary>The player takes oblation gold in place of a skill.</summary>
    public void Game_GameNotSkillOblation() => OnGameOption(GAME_BEHAVIOR_OBLATION_NOT_SKILL);

    public void Game_GameSelectSkillID(int skill_id, int skill_id1) => OnGameOption(GAME_BEHAVIOR_SELECT_SKILL, skill_id, skill_id1);

    public void Game_GameFestivalGame(FESTAIVAL_GAME_REPORT is_game_start, int time, int param1) =>
        OnGameOption(GAME_BEHAVIOR_FESTIVAL_GAME_TIME_UPDATE, (int)is_game_start, time, param1);

    public void Game_GameCollection(int collection_id) => OnGameOption(GAME_BEHAVIOR_COLLECTION, collection_id);

    public void Game_GameHuntingType(int map_id, bool is_win) => OnGameOption(GAME_BEHAIVOR_HUNTING_TYPE, map_id, Flag(is_win));

    /// <summary>A run of the season is lost.</summary>
    public void Game_SeasonSail(int heroModel, int week_id) => OnGameOption(GAME_BEHAIVOR_SEASON_FAIL, heroModel, week_id);

    public void HellTreasure_GetReward(int hp_pct, bool is_njury) => OnGameOption(GAME_BEHAVIOR_GET_HELL_TREASURE_BOX, hp_pct, Flag(is_njury));

    public void OnAdventureOption(int option, bool select_result, int param1, int param2, int param3) =>
        OnGameOption(GAME_BEHVAIOR_ADVENTURE_OPTION, option, Flag(select_result), param1, param2, param3);

    public void Adventure_IsAllowGetOblation(bool is_get) => OnGameOption(GAME_BEHAVIOR_ADVENTURE_NOT_GET_OBLATION, Flag(is_get));

    /// <summary>Buys from a spring of the gods. The hero's bonuses travel along.</summary>
    public void Game_SpringBuyItem(int deduct_id, int sub_price_id, int deduct_discount, int abs_deduct_value, int target_deduct_id, int target_deduct_idx)
    {
        var hero = GameLogic.Self!.m_EntityData.attribute;
        Order(Currency.Offerings, Ware.Spring, [deduct_id, sub_price_id, target_deduct_id, target_deduct_idx], () =>
            Request(CMD_GAME_OPTION, (int)GAME_BEHAVIOR_GOD_SPRING_OBLATION, deduct_id, sub_price_id, deduct_discount, abs_deduct_value, target_deduct_id,
                target_deduct_idx, Share(hero.GainStonePercent.Value), Share(hero.GainTalentPercent.Value), Share(hero.GainAnimalPercent.Value),
                Share(hero.GainOblationPercent.Value)));
    }
}
