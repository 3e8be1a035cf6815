using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using static ClientLogic.GameCommon.CUSTOM_DATA_LIST_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Slots in which the server has set a number.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Takes over a slot that the server has set, and tells the features that keep a number there.</summary>
    private void UpdateCustomDataResult(PDWorldClientToClientSC result)
    {
        var slot = (CUSTOM_DATA_LIST_DEFINE)result.GetArg(0);
        var value = result.GetArg(1);
        var isChange = CustomData(slot) != value;
        StoreCustomData((int)slot, value, result.GetArg(2) == 1);
        switch (slot)
        {
            case ForgeSlotIsLock_2 or ForgeSlotIsLock_3: Notice.Send(NotifyConst.Forge_UpdateSlot_OnCall); break;
            case NormalMode_DieCount: Save.Offers.Trigger("[普通副本死亡次数]", value); break;
            case HeroMode_DieCount: Save.Offers.Trigger("[精英副本死亡次数]", value); break;
            case MiJingMode_DieCount: Save.Offers.Trigger("[秘境副本死亡次数]", value); break;
            case LuckyRechargeIndex: Notice.Send(NotifyConst.On_LuckyRecharge_OnCall); break;
            case BlessNewIndex: Notice.Send(NotifyConst.Get_BlessUpdate_OnCall); break;
            case FestChargeActiveTime: Notice.Send(NotifyConst.Get_TotalChargeReward_OnCall); break;
            case FestivalDuiHuanRedTips: Notice.Send(NotifyConst.On_Festival_DuiHuan_OnCall); break;
            case TouTaoBaiLiActiveTime: Notice.Send(NotifyConst.On_TouTaoBaoLi_OnCall); break;
            case ChangeDayDiscountIndex: Notice.Send(NotifyConst.On_ChangeDayDiscountIndex_OnCall); break;
            default:
                if (isChange)
                    Notice.Send(NotifyConst.Update_Custom_Data);
                break;
        }
    }
}
