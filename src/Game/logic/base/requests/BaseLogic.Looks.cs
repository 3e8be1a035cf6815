using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>How the player looks: fashions, heads, wings and clothes.</summary>
public sealed partial class BaseLogic
{
    public void Fashion_Buy(int fashionID) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_FASHION_BUY, NoBuilding, fashionID);

    public void Fashion_Use(int fashionID, bool isUse, int variant) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION, NoBuilding, fashionID, Flag(isUse), variant);

    public void Fashion_LevelUp(int fashionID) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP, NoBuilding, fashionID);

    public void Head_Lock(int headID) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_LOCK, headID);

    public void Head_Use(int headID, bool isUse) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_USE, headID, Flag(isUse));

    /// <summary>Opens a place for a fashion that helps without being worn.</summary>
    public void Fashion_UnLockSlot(int slot) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_UNLOCK_FASHION_ASSIST, slot);

    /// <summary>Puts a fashion into a place where it helps without being worn.</summary>
    public void Fashion_UnLockSlot(int slot, int fashion) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_USE_FASHION_ASSIST, slot, fashion);

    public void Fashion_QualityLevelUp(int fashion) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_FASHION_LEVEL_UP_QUALITY, fashion);

    public void Wing_Lock(int wingID) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WING_LOCK, wingID);

    public void Wing_Use(int wingID, bool isUse) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WING_USE, wingID, Flag(isUse));

    public void Wardrobe_Lock(int wardrobeID) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_LOCK, wardrobeID);

    public void Wardrobe_Use(int wardrobeID, bool isUse) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_USE, wardrobeID, Flag(isUse));
}
