using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>The buildings of the tribe: kitchen, smithy, hunting ground and the rest.</summary>
public sealed partial class BaseLogic
{
    /// <summary>One command serves buildings, collections and small features: the option says which.</summary>
    public void Player_BuildListOption(GAME_BUILD_LIST_OPTION_TYPE cmd_id, long arg1 = Unused, long arg2 = Unused, long arg3 = Unused, long arg4 = Unused,
        long arg5 = Unused) =>
        Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_BUILD_LIST_OPTION, (int)cmd_id, arg1, arg2, arg3, arg4, arg5);

    /// <summary>Begins the next level of a building.</summary>
    public void Player_BuildListLevelUp(int build_type) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP, build_type);

    /// <summary>Collects what a building has produced.</summary>
    public void Player_BuildListGetReward(int build_type) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD, build_type);

    public void Player_BuildOpenBuild(int build_type) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_OPEN_BUILD, build_type);

    public void Item_CookingProduction(int cookingid) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_COOKING_PRODUCTION, 5, cookingid);

    public void Item_CookingUse(int cookingid) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_COOKING_USE, 5, cookingid);

    public void Item_BuildSmithMakeStart(int smith_slot, bool is_borrow) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START, 8, smith_slot, Flag(is_borrow));

    /// <summary>Begins a piece that takes its time, out of stone, wood and forge stones.</summary>
    public void Item_BuildSmithMakeStart(int smith_slot, IReadOnlyList<int> amounts) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START, 8, smith_slot, amounts[0], amounts[1], amounts[2]);

    public void Item_BuildSmithGetReward(int smith_slot) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_GET_REWARD, 8, smith_slot);

    /// <summary>A building is done.</summary>
    public void Player_BuildListLevelUpComplate(int build_type) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE, build_type);

    public void Item_BuildSmithOpenSlot(int smith_slot) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_OPEN_SLOT, 8, smith_slot);

    public void Item_BuildSmithFormula(long uid) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA, uid);

    public void Item_BuildSmithFormulaDel(long uid) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA_DEL, uid);

    /// <summary>Finishes a work order of the smithy at once, for charcoal.</summary>
    public void Item_BuildSmithSpeedFinal(int smith_slot) => Player_BuildListOption(GMAE_BUILD_LIST_OPTION_BUILD_SPEED_FINAL, smith_slot);

    /// <summary>Finishes a building at once, for diamonds.</summary>
    public void Player_BuildListSpeedUp(int build_type) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_SPEED_UP, build_type);

    public void Hunting_GetReward(bool is_consume_vigor, bool is_view_video) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD, 5, Flag(is_consume_vigor), Flag(is_view_video));

    public void GM_BuildResetUpdateTime() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_GM_RESET_PRODUCT_TIME);
}
