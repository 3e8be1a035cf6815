using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace ClientLogic.Logic;

/// <summary>
/// Other players, monsters and things in a scene that the server runs. The server of this game runs none, so most of these packets
/// are not known to <see cref="PacketPool"/>: they cannot come, and what is asked here does not leave.
/// </summary>
public sealed partial class BaseLogic
{
    private readonly Dictionary<string, ulong> m_CharNameToCharGUID = [];
    private readonly Dictionary<ulong, string> m_CharGUIDToCharName = [];
    private readonly Dictionary<ulong, ReqCharNameCallBack?> m_CharInfoReqList = [];

    public delegate void ReqCharNameCallBack(ulong char_guid, string char_name);

    private static LogicObjBox Objects => LogicClient.GetSingleton().GetObjBox();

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

    /// <summary>The server tells of its objects unasked.</summary>
    public void ReqObjBaseInfo_Request(uint obj_id)
    {
    }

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
    public string GetCharNameByGUID(ulong char_guid) => m_CharGUIDToCharName.GetValueOrDefault(char_guid, "");

    /// <summary>Asks for a name that is not known yet, once.</summary>
    public void RequestCharName(ulong char_guid, ReqCharNameCallBack? callback_func)
    {
        if (GetCharNameByGUID(char_guid) is { Length: > 0 } name)
            callback_func?.Invoke(char_guid, name);
        else if (m_CharInfoReqList.TryAdd(char_guid, callback_func))
            GetCharInfo_Request(char_guid);
    }

    public void RemoveCharNameToCharGUID(ulong char_guid, string char_name)
    {
        m_CharNameToCharGUID.Remove(char_name);
        m_CharGUIDToCharName.Remove(char_guid);
    }

    public void RemoveCharNameByCharGUID(ulong char_guid) => RemoveCharNameToCharGUID(char_guid, GetCharNameByGUID(char_guid));

    private void RegisterSceneObjects()
    {
        RegisterPacketEvent<PDPlayerToClientSC>(PE_PROPERTY_UPDATE_SC, OnPropertyUpdate);
        RegisterPacketEvent<PDLockObjResult>(PE_LOCK_OBJ_RESULT_SC, answer => OnLockObj(answer.ObjID));
        RegisterPacketEvent<PDPlayerDie>(PE_PLAYER_DIE_SC, answer => GetGraphicInterface().OnPlayerDie(answer));
        RegisterPacketEvent<PDPlayerReliveResult>(PE_PLAYER_RELIVE_RESULT_SC, _ => GetGraphicInterface().OnPlayerDieResult());
        RegisterPacketEvent<PDMonsterModelInfo>(PE_MONSTER_MODEL_INFO_SC, OnMonsterModelInfo);
        RegisterPacketEvent<PDObjLevelUp>(PE_OBJ_LEVEL_SC, OnObjLevelUp);
        RegisterPacketEvent<PDNewSpecialObj>(PE_NEW_SPECIAL_OBJ_SC, OnNewSpecialObj);
        RegisterPacketEvent<PDTouchObjResult>(PE_TOUCH_OBJ_RESULT_SC, answer => GetGraphicInterface().OnTouchObjResult(answer));
        RegisterPacketEvent<PDNewDisplayBox>(PE_NEW_DISPLAY_BOX_SC, OnNewDisplayBox);
        RegisterPacketEvent<PDAddExp>(PE_ADD_EXP_SC, answer => GetGraphicInterface().OnExpUp(answer.IsAdd == 1, answer.Val, answer.WorldAdd, answer.PropAdd));
        RegisterPacketEvent<PDSceneLineNumList>(PE_LINE_NUM_LIST_SC, OnLineNumList);
        RegisterPacketEvent<PDOperateNotice>(PE_OPERATE_RESULT_SC, answer => GetGraphicInterface().OperateNotice(answer.OprateType, answer.Result));
        RegisterPacketEvent<PDCampSettlement>(PE_CAMP_SETTLEMENT_SC, answer => GetGraphicInterface().CampSettlement(answer));
    }

    /// <summary>A shop has new goods: what was bought of the old ones no longer counts.</summary>
    private static void OnPropertyUpdate(PDPlayerToClientSC answer)
    {
        if (answer.Type == (byte)PDPlayerToClientSC.UPDATE_TYPE.UT_TYPE10)
            Local.item_lg.Shop_CleanUpShopItem(answer.PropID, answer.Val);
    }

    private void OnLineNumList(PDSceneLineNumList answer)
    {
        m_SceneLineNumList.CopyFrom(answer);
        GetGraphicInterface().OnSceneLineNumList();
    }

    private void OnLockObj(uint target_id)
    {
        GetMainPlayer().SetMainTargetID(target_id);
        GetGraphicInterface().OnLockObj(target_id);
    }

    private void OnMonsterModelInfo(PDMonsterModelInfo answer)
    {
        if (Objects.GetClientMonster(answer.ObjID) is not { } monster)
            return;
        var before = new PDMonsterModelInfo();
        before.CopyFrom(monster.GetModelInfo());
        monster.SetModelInfo(answer);
        GetGraphicInterface().OnUpdateMonsterModel(monster, before);
    }

    private void OnObjLevelUp(PDObjLevelUp answer)
    {
        if (Objects.GetClientLogicObj(answer.ObjID) is not { } one)
            return;
        var before = one.GetLevel();
        one.SetLevel(answer.NewLevel);
        GetGraphicInterface().OnPlayerLevelUp(answer, (ushort)before);
    }

    private void OnNewSpecialObj(PDNewSpecialObj answer)
    {
        if (Objects.NewClientObj(OBJ_TYPE.OBJ_SPECIAL_OBJ) is not ClientSpecialObj made)
            return;
        made.CleanUp();
        made.LoadData(answer);
        if (!made.IsValid())
            return;
        made.OnMoveTo(answer.DestPos, answer.Pos);
        Objects.RegisterClientObj(made);
        ReqObjBaseInfo_Request(answer.ObjID);
        switch (made.GetType())
        {
            case 0: GetGraphicInterface().OnNewFacilityModel(made); break;
            case 2: GetGraphicInterface().OnNewForceField(made); break;
            default: GetGraphicInterface().OnNewSpecialObjModel(made); break;
        }
    }

    private void OnNewDisplayBox(PDNewDisplayBox answer)
    {
        if (Objects.NewClientObj(OBJ_TYPE.OBJ_DISPLAY_BOX) is not ClientDisplayBox made)
            return;
        made.CleanUp();
        made.LoadData(answer);
        if (!made.IsValid())
            return;
        Objects.RegisterClientObj(made);
        GetGraphicInterface().OnNewDisplayBoxModel(made);
    }
}
