using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>What the player has: quests, mails, items, ranks and events.</summary>
public partial class GraphicInterface
{
    public virtual void OnInitQuest() { }
    public virtual void OnAcceptQuest(ushort questID) { }
    public virtual void OnSubmitQuest(ushort questID) { }
    public virtual void OnRemoveQuest(ushort questID) { }
    public virtual void OnUpdateQuest(ushort questID) { }
    public virtual void OnNotifyAcceptQuest(ushort questID) { }
    public virtual void OnMailNew(long mailID) { }
    public virtual void OnUpdateMailFlag(long mailID) { }
    public virtual void OnUpdateMailAttachent(long mailID) { }
    public virtual void OnUpdateMailDelete(long mailID) { }
    public virtual void OnMailList() { }
    public virtual void OnChargeResult(PDWorldClientToClientSC input) { }
    public virtual void OnServiceResult(PDNpcServiceResult input) { }
    public virtual void OnItemAdd(PDAddItem input) { }
    public virtual void OnItemDelete(PDDeleteItemResult input, DItem oldItem) { }
    public virtual void OnItemBoxUpdate(byte boxType, bool initData) { }
    public virtual void OnUpdateBoxPos(BOX_POS boxPosition) { }
    public virtual void OnRewardItemMessage(PDItemRewardNoticeResult input) { }
    public virtual void OnGetShopBox() { }
    public virtual void OnRankUpdate(byte rankType) { }
    public virtual void OnRankRewardUpdate(byte rankType) { }
    public virtual void OnCarnivalStatusList() => Notice.Send(NotifyConst.On_OnCarnivalStatusList_OnCall);
    public virtual void OnUpdateCarnivalStatus(ushort carnivalID, bool isStart) =>
        Notice.Send(NotifyConst.Get_SeasonRefresh_OnCall, carnivalID);
    public virtual void OnBoard(PDBoard input) { }
    public virtual void OnGetVipBox() { }
    public virtual void OnChargedFlagUpdate(PDChargedFlag input) { }
    public virtual void OnLevelUp(int level) { }
    public virtual void OnGetAchieveResult() { }
    public virtual void OnAchieveUpdate(PDAchieveUpdate input) { }
}
