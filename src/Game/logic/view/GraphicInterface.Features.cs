using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>What the player has: quests, mails, items, ranks and events.</summary>
public partial class GraphicInterface
{
    public virtual void OnInitQuest() { }
    public virtual void OnAcceptQuest(ushort quest_id) { }
    public virtual void OnSubmitQuest(ushort quest_id) { }
    public virtual void OnRemoveQuest(ushort quest_id) { }
    public virtual void OnUpdateQuest(ushort quest_id) { }
    public virtual void OnNotifyAcceptQuest(ushort quest_id) { }
    public virtual void OnMailNew(long mail_id) { }
    public virtual void OnUpdateMailFlag(long mail_id) { }
    public virtual void OnUpdateMailAttachent(long mail_id) { }
    public virtual void OnUpdateMailDelete(long mail_id) { }
    public virtual void OnMailList() { }
    public virtual void OnChargeResult(PDWorldClientToClientSC input) { }
    public virtual void OnServiceResult(PDNpcServiceResult input) { }
    public virtual void OnItemAdd(PDAddItem input) { }
    public virtual void OnItemDelete(PDDeleteItemResult input, DItem old_item) { }
    public virtual void OnItemBoxUpdate(byte box_type, bool init_data) { }
    public virtual void OnUpdateBoxPos(BOX_POS box_pos) { }
    public virtual void OnRewardItemMessage(PDItemRewardNoticeResult input) { }
    public virtual void OnGetShopBox() { }
    public virtual void OnRankUpdate(byte rank_type) { }
    public virtual void OnRankRewardUpdate(byte rank_type) { }
    public virtual void OnCarnivalStatusList() => Notice.Send(NotifyConst.On_OnCarnivalStatusList_OnCall);
    public virtual void OnUpdateCarnivalStatus(ushort carnival_id, bool is_start) => Notice.Send(NotifyConst.Get_SeasonRefresh_OnCall, carnival_id);
    public virtual void OnBoard(PDBoard input) { }
    public virtual void OnGetVipBox() { }
    public virtual void OnChargedFlagUpdate(PDChargedFlag input) { }
    public virtual void OnLevelUp(int level) { }
    public virtual void OnGetAchieveResult() { }
    public virtual void OnAchieveUpdate(PDAchieveUpdate input) { }
}
