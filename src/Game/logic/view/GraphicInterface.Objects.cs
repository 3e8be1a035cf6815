using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Players, monsters and things of a scene.</summary>
public partial class GraphicInterface
{
    /// <summary>The player's data has come for the first time on this connection: the game can begin.</summary>
    public virtual void OnNewMainPlayerModel(ClientPlayer player) { }
    public virtual void OnNewPlayerModel(ClientPlayer player) { }
    public virtual void OnUpdatePlayerModel(ClientPlayer player, PDPlayerModelInfo old_info) { }
    public virtual void OnMainPlayerFirstEnterScene() { }
    public virtual void OnFirstEnterScene() { }
    public virtual void OnDeleteObj(ClientObj obj) { }
    public virtual void OnUpdateObjBaseInfo(ClientLogicObj logic_obj, PDLogicObjBaseInfo old_info) { }
    public virtual void OnUpdatePlayerDetail(PDPlayerDetail new_detail, PDPlayerDetail old_detail, bool is_ushort_msg) { }
    public virtual void OnUpdatePropertyNotice(byte type, ushort pid, int value, int value2) { }
    public virtual void OnExpUp(bool is_add, int add_exp, int world_add, int prop_add) { }
    public virtual void OnLockObj(uint obj_id) { }
    public virtual void OnMainPlayerDataChanged() { }
    public virtual void OnUpdateMainPlayerCharName() { }
    public virtual void OnShowMainPlayerCharName() { }
    public virtual void OnUpdatePlayerCharName(ulong char_guid) { }
    public virtual void EnterSceneNotifyPos(PDWorldClientToClientSC input) { }
    public virtual void OnPlayerDie(PDPlayerDie input) { }
    public virtual void OnPlayerDieResult() { }
    public virtual void OnPlayerKill(uint obj_id) { }
    public virtual void OnNewMonsterModel(ClientMonster mon) { }
    public virtual void OnUpdateMonsterModel(ClientMonster mon, PDMonsterModelInfo old_info) { }
    public virtual void OnUpdateFacilityModel(ClientSpecialObj spec_obj) { }
    public virtual void OnNewFacilityModel(ClientSpecialObj obj) { }
    public virtual void OnUpdateForceField(ClientSpecialObj spec_obj) { }
    public virtual void OnNewForceField(ClientSpecialObj obj) { }
    public virtual void OnNewSpecialObjModel(ClientSpecialObj obj) { }
    public virtual void OnNewDisplayBoxModel(ClientDisplayBox obj) { }
    public virtual void OnDisplayBoxPick(int obj_id) { }
    public virtual void OnPlayerLevelUp(PDObjLevelUp obj, ushort old_level) { }
    public virtual void OnCampUpdate(uint obj_id) { }
    public virtual void OnSelectCampResult(PDSelectCampResult input) { }
    public virtual void CampSettlement(PDCampSettlement input) { }
    public virtual void OnUpdateNpcQuestStatus(int npc_template_id) { }
    public virtual void OnNpcGossipShow() { }
    public virtual void OnTouchObjResult(PDTouchObjResult input) { }
    public virtual void OnNpcListUpdated() { }
    public virtual void OnPlayerCustomDataUpdate(ushort propID) { }
    public virtual void OnPlayerUpdateHorse(uint obj_id, bool is_udpate) { }
    public virtual void OnSceneLineNumList() { }
    public virtual void OnGetCreateTime(uint create_time) { }
}
