/*
 * Connects packets about scene objects to handlers, and keeps what a scene needs between packets.
 * RegisterSceneObjects binds each packet type to a method or a short lambda. Most handlers change
 * the client's own state first, through the object box, the main player or the line list, and then
 * call the graphic interface, so that the interface finds the new state when it looks. Packets
 * that change nothing here are passed straight on. The name tables and the line list belong to one
 * scene, and OnLeaveScene empties them.
 */
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace ClientLogic.Logic;

/// <summary>
/// Other players, monsters and things in a scene that the server runs. The server of this game runs none, so most of these packets
/// are not registered in <see cref="PacketPool"/>: they can neither come nor be sent.
/// </summary>
public sealed partial class BaseLogic
{
    private readonly Dictionary<string, ulong> charNameToCharGUID = [];
    private readonly Dictionary<ulong, string> charGUIDToCharName = [];
    /// <summary>
    /// The callback may be null, so a caller must check it before invoking it. OnLeaveScene drops
    /// the entries without calling them.
    /// </summary>
    private readonly Dictionary<ulong, ReqCharNameCallBack?> nameRequests = [];

    public delegate void ReqCharNameCallBack(ulong charGuid, string charName);

    /// <summary>
    /// Fetched anew at each use, so no handler holds on to a box.
    /// </summary>
    private static LogicObjBox Objects => LogicClient.GetSingleton().GetObjBox();

    /// <summary>Does nothing: the server tells of its objects without being asked.</summary>
    public void ReqObjBaseInfo_Request(uint objID)
    {
    }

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
        // Only an IsAdd of exactly 1 becomes true; 0, 2 or another value reaches the interface as
        // false.
        RegisterPacketEvent<PDAddExp>(PE_ADD_EXP_SC,
            answer => GetGraphicInterface().OnExpUp(answer.IsAdd == 1, answer.Val, answer.WorldAdd, answer.PropAdd));
        RegisterPacketEvent<PDSceneLineNumList>(PE_LINE_NUM_LIST_SC, OnLineNumList);
        RegisterPacketEvent<PDOperateNotice>(PE_OPERATE_RESULT_SC,
            answer => GetGraphicInterface().OperateNotice(answer.OprateType, answer.Result));
        RegisterPacketEvent<PDCampSettlement>(PE_CAMP_SETTLEMENT_SC, answer => GetGraphicInterface().CampSettlement(answer));
    }

    /// <summary>A shop has new goods: what was bought of the old ones no longer counts.</summary>
    private static void OnPropertyUpdate(PDPlayerToClientSC answer)
    {
        // Other update types are ignored here. For this one, PropID and Val are handed on as the
        // arguments of the shop clean-up.
        if (answer.Type == (byte)PDPlayerToClientSC.UPDATE_TYPE.UT_TYPE10)
            Save.item_lg.Shop_CleanUpShopItem(answer.PropID, answer.Val);
    }

    private void OnLineNumList(PDSceneLineNumList answer)
    {
        // The list is copied before the interface is told, because the call below carries no data.
        sceneLineNumList.CopyFrom(answer);
        GetGraphicInterface().OnSceneLineNumList();
    }

    private void OnLockObj(uint targetID)
    {
        // The target is set on the player first, so the interface is told of a lock that already
        // holds.
        GetMainPlayer().SetMainTargetID(targetID);
        GetGraphicInterface().OnLockObj(targetID);
    }

    private void OnMonsterModelInfo(PDMonsterModelInfo answer)
    {
        // A monster that the box does not know is skipped, and the interface hears nothing of it.
        if (Objects.GetClientMonster(answer.ObjID) is not { } monster)
            return;
        // The old model is copied into a record of its own before SetModelInfo runs. A mere
        // reference could show the new values by the time the interface compares the two.
        var oldModel = new PDMonsterModelInfo();
        oldModel.CopyFrom(monster.GetModelInfo());
        monster.SetModelInfo(answer);
        GetGraphicInterface().OnUpdateMonsterModel(monster, oldModel);
    }

    private void OnObjLevelUp(PDObjLevelUp answer)
    {
        if (Objects.GetClientLogicObj(answer.ObjID) is not { } logicObject)
            return;
        // Read before SetLevel overwrites it. When a level goes from 4 to 5, the interface gets
        // the packet with 5 and, beside it, 4.
        var oldLevel = logicObject.GetLevel();
        logicObject.SetLevel(answer.NewLevel);
        GetGraphicInterface().OnPlayerLevelUp(answer, (ushort)oldLevel);
    }

    private void OnNewSpecialObj(PDNewSpecialObj answer)
    {
        // The pattern fails on null as well as on another type, so the handler ends quietly if the
        // box yields no special object.
        if (Objects.NewClientObj(OBJ_TYPE.OBJ_SPECIAL_OBJ) is not ClientSpecialObj specialObject)
            return;
        specialObject.CleanUp();
        specialObject.LoadData(answer);
        // Validity can be judged only after LoadData. An object that fails is left before it is
        // registered or shown.
        if (!specialObject.IsValid())
            return;
        specialObject.OnMoveTo(answer.DestPos, answer.Pos);
        Objects.RegisterClientObj(specialObject);
        ReqObjBaseInfo_Request(answer.ObjID);
        // Types 0 and 2 have displays of their own; type 1 and all others take the default branch.
        const int facility = 0, forceField = 2;
        switch (specialObject.GetType())
        {
            case facility: GetGraphicInterface().OnNewFacilityModel(specialObject); break;
            case forceField: GetGraphicInterface().OnNewForceField(specialObject); break;
            default: GetGraphicInterface().OnNewSpecialObjModel(specialObject); break;
        }
    }

    private void OnNewDisplayBox(PDNewDisplayBox answer)
    {
        if (Objects.NewClientObj(OBJ_TYPE.OBJ_DISPLAY_BOX) is not ClientDisplayBox displayBox)
            return;
        displayBox.CleanUp();
        displayBox.LoadData(answer);
        if (!displayBox.IsValid())
            return;
        // Registered before the interface is called, so the box can already be found when its
        // model is made.
        Objects.RegisterClientObj(displayBox);
        GetGraphicInterface().OnNewDisplayBoxModel(displayBox);
    }
}
