namespace ClientLogic.Common;

/// <summary>What happens to the main player. The modules of the logic register handlers for these events.</summary>
public enum MAX_PLAYER_EVENT
{
    ON_MAIN_PLAYER_CREATED,

    /// <summary>The player's data has come, and modules ask for the rest.</summary>
    ON_ENTER_SCENE_FIRST,
    ON_ENTER_SCENE,
    ON_LEAVE_SCENE,
    ON_ITEM_NUM_UPDATE,
    ON_RESET_DAILY,
    ON_RESET_WEEK,
    ON_RESET_MONTH,
    ON_MPE_NUM,
}
