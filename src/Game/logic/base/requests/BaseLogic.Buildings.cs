using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>The buildings of the tribe: kitchen, smithy, hunting ground and the rest.</summary>
public sealed partial class BaseLogic
{
    private const int KitchenType = 5; // its number in commands about cooking

    /// <summary>Buildings whose end was reported to the server, which has not answered yet.</summary>
    private readonly HashSet<int> reportedBuildings = [];

    /// <summary>Sends the command that buildings, collections and small features share. The option says what is meant.</summary>
    public void Player_BuildListOption(GAME_BUILD_LIST_OPTION_TYPE cmdID,
        long arg1 = UnusedArgument, long arg2 = UnusedArgument, long arg3 = UnusedArgument,
        long arg4 = UnusedArgument, long arg5 = UnusedArgument) =>
        Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_BUILD_LIST_OPTION, (int)cmdID, arg1, arg2, arg3, arg4, arg5);

    /// <summary>Begins the next level of a building.</summary>
    public void Player_BuildListLevelUp(int buildType) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP, buildType);

    /// <summary>Collects what a building has produced.</summary>
    public void Player_BuildListGetReward(int buildType) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD, buildType);

    public void Player_BuildOpenBuild(int buildType) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_OPEN_BUILD, buildType);

    public void Item_CookingProduction(int cookingID) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_COOKING_PRODUCTION, KitchenType, cookingID);

    public void Item_CookingUse(int cookingID) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_COOKING_USE, KitchenType, cookingID);

    public void Item_BuildSmithMakeStart(int smithSlot, bool isBorrow) => Items.RequestForPage(() =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START, Building.Forge, smithSlot, Flag(isBorrow)));

    /// <summary>Begins a piece that takes its time, out of stone, wood and forge stones.</summary>
    public void Item_BuildSmithMakeStart(int smithSlot, IReadOnlyList<int> amounts) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START,
            Building.Forge, smithSlot, amounts[0], amounts[1], amounts[2]);

    public void Item_BuildSmithGetReward(int smithSlot) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_GET_REWARD, Building.Forge, smithSlot);

    /// <summary>
    /// Tells the server that a building is done. The map and an open window can both notice that; only the first of them is heard.
    /// </summary>
    /// <returns>False if nothing is being built there, or the server already knows.</returns>
    public bool Player_BuildListLevelUpComplate(int buildType)
    {
        if (Save.GetBuildData(buildType).LevelUpTime <= 0 || !reportedBuildings.Add(buildType))
            return false;
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE, buildType);
        AfterAnswerOrLoss(() => reportedBuildings.Remove(buildType));
        return true;
    }

    public void Item_BuildSmithOpenSlot(int smithSlot) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_OPEN_SLOT, Building.Forge, smithSlot);

    public void Item_BuildSmithFormula(long recipeID) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA, recipeID);

    public void Item_BuildSmithFormulaDel(long recipeID) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA_DEL, recipeID);

    /// <summary>Finishes a work order of the smithy at once, for charcoal.</summary>
    public void Item_BuildSmithSpeedFinal(int smithSlot) => Player_BuildListOption(GMAE_BUILD_LIST_OPTION_BUILD_SPEED_FINAL, smithSlot);

    /// <summary>Finishes a building at once, for diamonds.</summary>
    public void Player_BuildListSpeedUp(int buildType) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_SPEED_UP, buildType);

    public void Hunting_GetReward(bool isConsumeVigor, bool isViewVideo) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD,
            Building.HuntingGround, Flag(isConsumeVigor), Flag(isViewVideo));

    public void GM_BuildResetUpdateTime() => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_GM_RESET_PRODUCT_TIME);
}
