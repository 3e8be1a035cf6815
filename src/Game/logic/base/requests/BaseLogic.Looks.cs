using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>How the player looks: fashions, heads, wings and clothes.</summary>
public sealed partial class BaseLogic
{
    public void Fashion_Buy(int fashion_id) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_FASHION_BUY, -1, fashion_id);

    public void Fashion_Use(int fashion_id, bool is_use, int use_param1) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION, -1, fashion_id, Flag(is_use), use_param1);

    public void Fashion_LevelUp(int fashion_id) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP, -1, fashion_id);

    public void Head_Lock(int head_id) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_LOCK, head_id);

    public void Head_Use(int head_id, bool is_use) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_USE, head_id, Flag(is_use));

    /// <summary>Opens a place for a fashion that helps without being worn.</summary>
    public void Fashion_UnLockSlot(int slot) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_UNLOCK_FASHION_ASSIST, slot);

    /// <summary>Puts a fashion into such a place.</summary>
    public void Fashion_UnLockSlot(int slot, int fashion) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_USE_FASHION_ASSIST, slot, fashion);

    public void Fashion_QualityLevelUp(int fashion) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_FASHION_LEVEL_UP_QUALITY, fashion);

    public void Wing_Lock(int wing_id) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WING_LOCK, wing_id);

    public void Wing_Use(int wing_id, bool is_use) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WING_USE, wing_id, Flag(is_use));

    public void Wardrobe_Lock(int wardrobe_id) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_LOCK, wardrobe_id);

    public void Wardrobe_Use(int wardrobe_id, bool is_use) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_USE, wardrobe_id, Flag(is_use));
}
