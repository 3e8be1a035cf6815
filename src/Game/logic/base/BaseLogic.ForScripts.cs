using System.Numerics;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Battle;
using LuaInterfaces;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

public sealed partial class BaseLogic
{
    private const int NoObject = -1;
    private const int CreateGoods = 5;
    private const int CreateSummon = 6;
    private const int CreateMonster = 7;

    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 0;

    public DPlayerOtherBox GetOtherBox() => otherBox;

    public CustomBitArray GetDailyFightRewardList() => otherBox.DailyFightRewarded;

    public PDSceneLineNumList GetSceneLineList() => sceneLineNumList;

    /// <summary>The server does not tell when the character was made.</summary>
    public uint GetCreateTime() => 0;

    /// <summary>Only the low byte tells the kind.</summary>
    public static bool IS_VIRTUAL_CURRENCY(uint cur_type) => CurrencyHelper.IS_VIRTUAL_CURRENCY((byte)cur_type);

    public long GetLoginCharGUID() => loginCharGUID;

    /// <summary>The server sends the characters unasked.</summary>
    public void GetCharList_Request()
    {
    }

    public void CharDelete_Request(long guid) => Send<PDCharLogin>(GAME_PACKET_LIST.PE_DELETE_CHAR_CS, packet => packet.CharGUID = guid);

    public void EnterSceneConfirm_Request(uint scn_id) =>
        Send<PDEnterSceneConfirm>(GAME_PACKET_LIST.PE_ENTER_SCENE_CONFIRM_CS, packet => packet.SceneID = scn_id);

    public void CharLogout_Request() =>
        Send<PDCharLogout>(GAME_PACKET_LIST.PE_CHAR_LOGOUT_CS, packet => packet.CharGUID = GetMainPlayer().GetCharGUID());

    public void CharPreLogout_Request() => Send<PDCharPreLogout>(GAME_PACKET_LIST.PE_CHAR_PRE_LOGOUT_CS);

    public void CharCancelLogout_Request() => Send<PDCharCancelLogout>(GAME_PACKET_LIST.PE_CHAR_CANCEL_LOGOUT_CS);

    public void CharConfirmLogout_Request() => Send<PDCharConfirmLogout>(GAME_PACKET_LIST.PE_CHAR_CONFIRM_LOGOUT_CS);

    public void SetClientVersion(string? client_version)
    {
        if (client_version is not null)
            tempAccountLogin.ClientVersion.SetString(client_version);
    }

    public void CleanUpTempAccountLogin()
    {
        tempAccountLogin.CleanUp();
        tempAccountLogin.RandValid = 0;
        tempAccountLogin.DeviceUniqueID.CleanUp();
    }

    public void AccountLogin_Request(PDAccountLogin record) =>
        Send<PDAccountLogin>(GAME_PACKET_LIST.PE_ACCOUNT_LOGIN_CS, packet => packet.CopyFrom(record));

    /// <summary>Which of the four stages of its week a stage is.</summary>
    public int OnStationWeekStageID(int station_type, int run_cur_weeks, int run_stage, int stage_index)
    {
        if (run_stage == -1 || GetClientConfig().GetCarnivalWeeks(station_type, run_cur_weeks) is not { } week)
            return -1;
        var isFirstWeek = station_type == 0 && run_cur_weeks == 0 && run_stage > 0;
        return Math.Clamp(run_stage - (isFirstWeek ? 1 : 0) - week.GetInt("BeginStageIndex", -1), 0, 3);
    }

    /// <summary>When the season that is played began; the largest number outside of seasons.</summary>
    public uint GetLastSeasonPassTime() =>
        Station.IsSeason(Run.RunIsElite) ? (uint)Run.GetSeasonOpenTime(Run.GetCurWeeks(Run.RunIsElite)) : uint.MaxValue;

    /// <summary>Milliseconds from the last ping to its answer.</summary>
    public uint GetLastPingResult() => pingMs;

    public void LockObj_Request(uint obj_id)
    {
        if (obj_id == uint.MaxValue || Objects.GetClientLogicObj(obj_id) is not null)
            Send<PDLockObj>(PE_LOCK_OBJ_CS, packet => packet.ObjID = obj_id);
    }

    public void TouchObj_Request(uint obj_id)
    {
        if (Objects.GetClientSpecialObj(obj_id) is not null)
            Send<PDTouchObj>(PE_TOUCH_OBJ_CS, packet => packet.ObjID = obj_id);
    }

    public void TouchSpecialObj_Request(uint obj_id, uint special_obj_id)
    {
        if (Objects.GetClientLogicObj(obj_id) is not null && Objects.GetClientSpecialObj(special_obj_id) is not null)
            Send<PDCollideObj>(PE_COLLIDE_OBJ_CS, packet => (packet.ObjID, packet.SpecialObjID) = (obj_id, special_obj_id));
    }

    public void ChangeBranch_OnRequest() => Send<PDChangeBranch>(PE_CHANGE_BRANCH_CS);

    public void GetCharInfo_Request(ulong char_guid) => Send<PDGetCharInfo>(PE_GET_CHAR_INFO_CG, packet => packet.CharGUID = char_guid);

    public void ClientScript_Request(int event_id, int arg0, int arg1, int arg2, int arg3) => Send<PDClientScript>(PE_CLIENT_SCRIPT_CS,
        packet => (packet.EventID, packet.Arg0, packet.Arg1, packet.Arg2, packet.Arg3) = (event_id, arg0, arg1, arg2, arg3));

    public void Transmission_Request(int transmission_id, byte cmd_id = (byte)PDTransmission.CMD_ID.CMD_TRANSMISSION) =>
        Send<PDTransmission>(PE_TRANSMISSION_CS, packet => (packet.CmdID, packet.TransmisionID) = (cmd_id, transmission_id));

    public void PathTransmission_Request(int path_id) => Transmission_Request(path_id, (byte)PDTransmission.CMD_ID.CMD_PATH_ID);

    public void LineTransmission_Request(int line_id) => Transmission_Request(line_id, (byte)PDTransmission.CMD_ID.CMD_LINE_ID);

    /// <summary>Things of a scene wait for nobody's quest.</summary>
    public bool IsActiveSpecialObj(ClientSpecialObj special_obj) => false;

    // The server tells of lines and other players unasked.

    public void FindTargetBaseInfo_Request(ulong char_guid, Action<ulong>? call_back, int param1)
    {
    }

    public void QueryLineInfo_Request()
    {
    }

    /// <summary>The name of another character as far as it is known, else empty.</summary>
    public string GetCharNameByGUID(ulong char_guid) => charGUIDToCharName.GetValueOrDefault(char_guid, "");

    /// <summary>Asks for a name that is not known yet, once.</summary>
    public void RequestCharName(ulong char_guid, ReqCharNameCallBack? callback_func)
    {
        if (GetCharNameByGUID(char_guid) is { Length: > 0 } name)
            callback_func?.Invoke(char_guid, name);
        else if (nameRequests.TryAdd(char_guid, callback_func))
            GetCharInfo_Request(char_guid);
    }

    public void RemoveCharNameToCharGUID(ulong char_guid, string char_name)
    {
        charNameToCharGUID.Remove(char_name);
        charGUIDToCharName.Remove(char_guid);
    }

    public void RemoveCharNameByCharGUID(ulong char_guid) => RemoveCharNameToCharGUID(char_guid, GetCharNameByGUID(char_guid));

    /// <summary>A name counts from the answer on that brings it.</summary>
    public void OnNewCharNameGUID(long char_guid, string char_name)
    {
    }

    /// <summary>Rewards are taken one by one.</summary>
    public void OnClientToWorldClient_OnGameAddAllPreRewardList()
    {
    }

    public int GetStarLevel(ushort map_id) => 0;

    public void SetStarLevel(ushort map_id, byte star_level)
    {
    }

    public RowData? GetLastSectionConf(byte scene_rank_type, byte section_type) => null;

    public void OnMapStarLevel_Request(ushort map_id, byte level)
    {
    }

    public void OnStarReward_Request(byte rank_type, byte section_type, byte reward_idx)
    {
    }

    public void ClientSetting_Request()
    {
    }

    public void ClientDataFlag_Request(ushort flag_idx, bool flag)
    {
    }

    public void ClientDataUserGuide_Request(int key, int val, bool is_compare_data)
    {
    }

    public void Game_Angel(int lottery_idx, int arg1, int arg2) => OnGameOption(GAME_BEHAVIOR_ANGEL, lottery_idx);

    public void Game_Demon(int select_idx, int arg1, int arg2) => OnGameOption(GAME_BEHAVIOR_DEMON, select_idx, arg1, arg2);

    public void Game_RandGod(int god1, int god2, int god3) => OnGameOption(GAME_BEHAVIOR_RAND_GOD, god1, god2, god3);

    public void Game_GameEnterDoor(int god1, int map_id, int stage_id) => OnGameOption(GAME_BEHAVIOR_ENTER_DOOR, god1, map_id, stage_id);

    public void Game_GameOblation(int oblation_type, int value) => OnGameOption(GAME_BEHAVIOR_OBLATION, oblation_type, value);

    public void Game_SkillGodsStart() => OnGameOption(GAME_BEHAVIOR_SKILL_GODS_START);

    public int GetFpsValue() => fpsValue;

    public void SetFpsValue(int fps) => fpsValue = fps;

    public int GetCurrentFrame() => currentFrame;

    public void SetCurrentFrame(int v) => currentFrame = v;

    public int GetFrameTime() => frameTime;

    public void SetFrameTime(int v) => frameTime = v;

    public void AI_AIBehavior(uint obj_id, int type, string eventName, int param0, int param1) =>
        SendCommand(eventName, text2: null, (int)obj_id, type, param0, param1, (int)TimeAPI.GetTick());

    public void AI_AIRotateHero(uint obj_id, int move_type, float angle) =>
        SendCommand(text: null, text2: null, (int)obj_id, move_type, ToThousandths(angle));

    public void AI_AICreateOneGoods(int GoodsID, int x, int y) =>
        SendCommand(text: null, text2: null, NoObject, CreateGoods, GoodsID, x, y);

    public void AI_AICreateSummon(uint owner_obj_id, int callid, Vector3 pos, bool showcalleffect) =>
        SendCommand(text: null, text2: null, (int)owner_obj_id, CreateSummon, callid,
            ToThousandths(pos.X), ToThousandths(pos.Y), ToThousandths(pos.Z), Flag(showcalleffect));

    public void AI_AICreateMonster(MapCreator.CreateData data) =>
        SendCommand(text: null, text2: null, NoObject, CreateMonster, data.entityid,
            ToThousandths(data.v.x), ToThousandths(data.v.y), ToThousandths(data.x), ToThousandths(data.y),
            Flag(data.m_bElite), Flag(data.bDivide), Flag(data.bCall), data.CallBackIndex);

    public void Item_BuildGMLevelUp(int build_type, int add_level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_BUILD_GM_LEVEL, build_type, add_level);

    /// <summary>The server tells of the smithy by itself.</summary>
    public void Item_BuildSmithInfo()
    {
    }

    public void Canrival_CarnivalGameReward(int index) => Request(CMD_CARNIVAL_GAME_REWARD, index);

    public void Quest_GMSetFlag(int quest_id, int flag_indx, int flag) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_GM_QUEST_FINAL, quest_id, flag_indx, flag);

    public void Achieve_GMSetFlag(int acc_id, int flag_indx, int flag) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_GM_ACHIEVE_FINAL, acc_id, flag_indx, flag);

    public void GmAhcieveCond(int cond_type, int param0, int param1, int param2, int param3) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_GM_ACHIEVE_COND, cond_type, param0, param1, param2, param3);

    public void Item_EquipAttrEnchantment(int box_type, int box_index, int attr_index) =>
        Request(CMD_EQUIP_ATTR_ENCHANTMENT, box_type, box_index, attr_index);

    public void Music_MusicGMSetMusicMainID(int main_id) => Request(CMD_MUSIC_GM_SET_MUSIC_MAIN_ID, main_id);

    public void Pet_BabySkillActive(int baby_id, int skill_idx) => Request(CMD_BABY_SKILL_ACTIVE, baby_id, skill_idx);

    public void UpdateKeyValueListData(int type, int key, int value_idx, int value) =>
        Request(CMD_UPDATE_PLAEYR_KEY_VALUELIST_DATA, type, key, value_idx, value);

    public void CleanUpOfflineTime() => Request(CMD_CLEAR_OFFLINE_TIME);

    // What follows is for developers: the server obeys marked accounts only.

    public void UpdateCharLevel_Request(int new_level) => Request(CMD_UPDATE_LEVEL, new_level);

    public void ModifyTime_Request(int add_run_tick) => Request(CMD_UPDATE_TIME, add_run_tick);

    public void Money_GetDayChargeRewardEnergy(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY, index);

    public void Money_GetBlessShovelBigReward(int index) => Request(CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY, index);

    // Videos are made ready one by one, and the host lets go of them itself.

    public void PreloadRewardAd()
    {
    }

    public void DisposeAds()
    {
    }

    /// <summary>By this text the advertiser's server tells the game's who has watched what.</summary>
    public string GetMediaExtra(int video_id, int param1) =>
        $"gi={BaseInterface.GetPlatformID()}|pi={BaseInterface.GetRunPlatform()}"
        + $"|video_id={video_id}|uid={GetMainPlayer().GetCharGUID()}|param1={param1}"
        + $"|code={BaseInterface.GetDeviceUniqueID()}|si={AccountInterface.GetServerID()}"
        + $"|acc={AccountInterface.GetUserName()}|pack={BaseInterface.GetIdentifier()}";
}
