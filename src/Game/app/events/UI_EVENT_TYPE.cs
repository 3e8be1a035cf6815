namespace Com.Define;

/// <summary>What scripts are told, by number. In brackets stand the values that come with an event.</summary>
public enum UI_EVENT_TYPE
{
    UI_EVENT_TYPE_BEGIN = 0,

    UI_EVENT_START_GAME = 1,

    /// <summary>A map or the account window has opened. (true) asks for a log-in, (false, 1) for the list of servers.</summary>
    UI_EVENT_STAGE_ENTER = 2,

    /// <summary>The account has no character. (whether one must be made)</summary>
    UI_EVENT_UPDATE_PLAYER_LIST = 3,

    UI_EVENT_SCENE_LOAD = 4,

    UI_EVENT_SCENE_DO = 5,

    UI_EVENT_SCENE_CLOSE = 6,

    /// <summary>The connection was made, failed or was lost. (0 when it was made, else the reason)</summary>
    UI_EVENT_SOCKET_CONNECT_RESULT = 7,

    UI_EVENT_SOCKET_DISCONNECT_RESULT = 8,

    /// <summary>The account window wants the host to log in.</summary>
    UI_EVENT_ACCOUNT_UI_CTRL_OPEN = 9,

    /// <summary>A purchase begins. (count, price, name, product, code at the store, ...)</summary>
    UI_EVENT_ACCOUNT_CHARGE = 10,

    /// <summary>The player is in the world.</summary>
    UI_EVENT_NEW_PLAYER = 11,

    /// <summary>The player has a new level. (level)</summary>
    UI_EVENT_PLAYER_LEVEL_UP = 12,

    /// <summary>The player wants another account. (1 when he leaves the game for that, 0 when he is at the login)</summary>
    UI_EVENT_CANCEL_ACCOUNT = 13,

    UI_EVENT_RE_CHAR_NAME = 14,

    /// <summary>Asks for a video to be shown. (video, parameter, code)</summary>
    UI_EVENT_SHOW_REWARD_VIDEO_AD = 15,

    /// <summary>Asks for a video to be loaded. (video, parameter, code)</summary>
    UI_EVENT_LOAD_REWARD_VIDEO_AD = 16,

    /// <summary>A video was watched. (video, parameter)</summary>
    UI_EVENT_GET_REWARD_VIDEO_AD = 17,

    /// <summary>The player has more or less of a currency. (currency, new amount, source, old amount)</summary>
    UI_EVENT_CURRENTY_UPDATE = 18,

    /// <summary>A battle begins. (kind, week, value)</summary>
    UI_EVENT_GAME_START = 19,

    /// <summary>A battle has ended. (hero mode, week, stage, room, result, seconds)</summary>
    UI_EVENT_GAME_END = 20,

    /// <summary>A character was made. (its id, its name)</summary>
    UI_EVENT_CREATE_PLAYER = 21,

    /// <summary>A purchase on a tribe page.</summary>
    UI_EVENT_FREE_PURCHASE_CHARGE = 22,

    /// <summary>A purchase that is offered to new players.</summary>
    UI_EVENT_GAME_PRE_PAY = 23,

    /// <summary>A week has opened. (kind, week, stage)</summary>
    UI_EVENT_LOCK_WEEK_SUCCESS = 24,

    UI_EVENT_OPEN_FRIST_UI = 25,

    /// <summary>A stage of a week has opened. (kind, week, stage)</summary>
    UI_EVENT_LOCK_WEEK_STAGE_UCCESS = 26,

    /// <summary>The player has bought something for the first time. (time)</summary>
    UI_EVENT_FIRST_CHARGE = 27,

    /// <summary>The player has chosen a kind of battle. (option)</summary>
    UI_EVENT_BATTLE_STATION_TYPE = 28,

    UI_EVENT_FORGE_EQUIP = 29,

    UI_EVENT_COMPOUND_GEM = 30,

    UI_EVENT_PET_LEVELUP = 31,

    /// <summary>The player has made a wish. (number, number)</summary>
    UI_EVENT_PRAY_WISH = 32,

    UI_EVENT_BUY_TILI = 33,

    UI_EVENT_EQUIP_STARUP = 34,

    /// <summary>The server ends the game.</summary>
    UI_EVENT_EXIT_CLIENT = 35,

    UI_EVENT_NEW_PLAYER_END = 36,

    UI_EVENT_TYPE_NUM = 37,
}
