using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public partial class GraphicInterface
{
    public virtual void OnServerError(int err, ulong arg1, ulong arg2) { }

    public virtual void OnLogicClientInfo(int err, string err_str) { }

    public virtual void PacketInfo(string err_str) { }

    public virtual void OnUpdateObstacle(int door_id, bool is_obstacle) { }

    public virtual void OnCommonServerToClient(int pack_id, PacketStream input) { }

    public virtual void OnNewPlayerModel(ClientPlayer player) { }

    public virtual void OnUpdatePlayerModel(ClientPlayer player, PDPlayerModelInfo old_info) { }

    public virtual void OnFirstEnterScene() { }

    public virtual void OnDeleteObj(ClientObj obj) { }

    public virtual void OnUpdateObjBaseInfo(ClientLogicObj logic_obj, PDLogicObjBaseInfo old_info) { }

    public virtual void OnUpdatePlayerDetail(PDPlayerDetail new_detail, PDPlayerDetail old_detail, bool is_ushort_msg) { }

    public virtual void OnUpdatePropertyNotice(byte type, ushort pid, int value, int value2) { }

    public virtual void OnMainPlayerDataChanged() { }

    public virtual void OnShowMainPlayerCharName() { }

    public virtual void OnUpdatePlayerCharName(ulong char_guid) { }

    public virtual void EnterSceneNotifyPos(PDWorldClientToClientSC input) { }

    public virtual void OnPlayerKill(uint obj_id) { }

    public virtual void OnNewMonsterModel(ClientMonster mon) { }

    public virtual void OnUpdateFacilityModel(ClientSpecialObj spec_obj) { }

    public virtual void OnUpdateForceField(ClientSpecialObj spec_obj) { }

    public virtual void OnDisplayBoxPick(int obj_id) { }

    public virtual void OnCampUpdate(uint obj_id) { }

    public virtual void OnSelectCampResult(PDSelectCampResult input) { }

    public virtual void OnUpdateNpcQuestStatus(int npc_template_id) { }

    public virtual void OnNpcGossipShow() { }

    public virtual void OnNpcListUpdated() { }

    public virtual void OnPlayerCustomDataUpdate(ushort propID) { }

    public virtual void OnPlayerUpdateHorse(uint obj_id, bool is_udpate) { }

    public virtual void OnGetCreateTime(uint create_time) { }

    public virtual void OnEnterSceneComplete() { }
}
