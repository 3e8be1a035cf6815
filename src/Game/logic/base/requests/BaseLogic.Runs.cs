using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The frame of a battle: its preparation, each room's start and end, pauses, revives and the way out.</summary>
public sealed partial class BaseLogic
{
    private const string WitchAddition = "SkillAlone9000430";

    /// <summary>Asks for a battle. It begins with the answer.</summary>
    public void GamePreStartGame(int heroMode, bool is_modifyKey, long target_guid, bool Is_first)
    {
        Request(CMD_GAME_OPTION, (int)GAME_BEHAVIOR_PRE_STAR_GAME, Flag(is_modifyKey), target_guid, Flag(Is_first), heroMode, BattleData.Level_CurrentStage);
        if (Is_first)
        {
            UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.PlayerEnterSeasonNum, -1);
            Local.OfferedSkills.ForgetSkills();
            Local.OfferedSkills.ForgetGods();
        }

        Notice.Send(NotifyConst.Windows.QuestionGone);
        Notice.Send(NotifyConst.Clean_ForwardGiftTimer_OnCall);
    }

    /// <summary>A room begins. Ends of rooms that the server has not confirmed are told again first.</summary>
    public void Game_StartGame(bool is_first, int scene_id, int room_type, int room_config_key, int elite, int skill_reward_factor, int stage_id, int room_id, int god)
    {
        Local.Reports.Repeat();
        Run.StageMonsterData.CleanUp();
        Run.CollectionData.CleanUp();
        Request(CMD_GAME_OPTION, (int)GAME_BEHAVIOR_START_GAME, Flag(is_first), scene_id, room_type, Halves(room_config_key, god), elite, skill_reward_factor,
            room_id | stage_id << 16);
    }

    /// <summary>A room is won, or the run is lost in it. The hero's bonuses on rewards travel along.</summary>
    public void Game_EndGame(int map_id, bool is_win, int stage_num, bool init_map, int monster_hp_times, int monster_hp_die, bool _is_win_end)
    {
        var hero = GameLogic.Self!.m_EntityData;
        var a = hero.attribute;
        var addition = hero.GetArgs<float>(WitchAddition, "addpecent");
        Request(CMD_GAME_OPTION, (int)GAME_BEHAVIOR_END_GAME,
            Halves(Flag(is_win), monster_hp_die | monster_hp_times << 16),
            Halves(map_id, stage_num),
            Halves(Flag(init_map), Bonus(a.ForgedStonePercent, a.WitchForgedStonePercent)),
            Halves(Bonus(a.GainStonePercent, a.WitchGainStonePercent), Flag(_is_win_end)),
            Bonus(a.GainTalentPercent, a.WitchGainTalentPercent),
            Bonus(a.GainAnimalPercent, a.WitchGainAnimalPercent),
            Halves(Bonus(a.GainOblationPercent, a.WitchGainOblationPercent), Share(a.GainOblationPercent2.Value)));
        Local.Reports.Await(stage_num);

        int Bonus(EntityAttributeBase.ValueFloatBase own, EntityAttributeBase.ValueFloatBase witch) => Share(own.Value + witch.Value + (witch.Value > 0 ? addition : 0));
    }

    /// <summary>An earlier version kept only what it had to tell of rooms and stages.</summary>
    private void SendOldReports()
    {
        if (Local.BattleIn is not { Reports: [_, ..] } run)
            return;
        foreach (var report in run.Reports)
            if (report[0] == Run.FirstTime) // else it tells of another run, perhaps another player's
                Surely(() => Request((PDClientToWorldClientCS.CMD_DEFINE)report[1], report.AsSpan(2)));
        run.Reports = [];
        run.Refresh();
    }

    /// <summary>Parts travel in ten-thousandths.</summary>
    private static int Share(float part) => (int)(part * 10000);

    /// <summary>Two numbers in one argument.</summary>
    private static long Halves(int high, int low) => (long)high << 32 | (uint)low;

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
