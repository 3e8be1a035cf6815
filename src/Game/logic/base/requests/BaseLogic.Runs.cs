using ClientLogic.GameCommon;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The frame of a battle: its preparation, each room's start and end, pauses, revives and the way out.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Asks for a battle. It begins with the answer.</summary>
    public void GamePreStartGame(int heroMode, bool is_modifyKey, long target_guid, bool Is_first) => throw new NotImplementedException(); // SOON

    public void Game_StartGame(bool is_first, int scene_id, int room_type, int room_config_key, int elite, int skill_reward_factor, int stage_id, int room_id,
        int god) => throw new NotImplementedException(); // SOON

    public void Game_EndGame(int map_id, bool is_win, int stage_num, bool init_map, int monster_hp_times, int monster_hp_die, bool _is_win_end) =>
        throw new NotImplementedException(); // SOON

    /// <summary>The player has left the battle.</summary>
    public void Game_GameLeaveGame() => OnGameOption(GAME_BEHAVIOR_END_GAME_FINAL);

    public void Game_GamePause(bool is_pause) => OnGameOption(GAME_BEHAIVOR_PAUSE, Flag(is_pause));

    /// <summary>Revives the hero for diamonds.</summary>
    public void Game_Relive(int section, int child_section) => OnGameOption(GAME_BEHAVIOR_RELIVE, section, child_section);

    /// <summary>Tells the end of a room once more: the server has not confirmed it.</summary>
    public void Game_EndGameReport(int stage_num) => Request(CMD_GAME_OPTION, (int)GAME_BEHAVIOR_END_GAME_REPORT, stage_num);

    public void Game_EndGameGetReward(int map_id) => OnGameOption(GAME_BEHAVIOR_GET_REWARD, map_id);

    public void Game_GameStageEndTime(int time) => OnGameOption(GAME_BEHAVIOR_STAGE_END_TIME, time);

    /// <summary>Sweeps a stage: its rewards without the battle.</summary>
    public void Game_QuickGameEnd(int week_id, int stage_id, int station_type) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_TYPE.GAME_BUILD_LIST_OPTION_QUICK_GAME_END, week_id, stage_id, station_type);
}
