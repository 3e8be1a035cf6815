using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Events that reward what the player pays: in all, and on each day.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Most amounts of money are sent in ten-thousandths.</summary>
    private const float MoneyUnit = 10_000;

    /// <summary>Applies a result about an event that rewards paying. False when it is about something else.</summary>
    private bool TryApplyRecharge(PDWorldClientToClientSC result)
    {
        var vip = vipBox;
        switch ((PDWorldClientToClientSC.CMD_DEFINE)result.Cmd)
        {
            case CMD_UPDATE_CHARGE_MONEY: OnTotalPaid(vip.AccMoney, result); break;
            case CMD_UPDATE_CHARGE_MONEY2: OnTotalPaid(vip.AccMoney2, result); break;
            case CMD_UPDATE_CHARGET_MONEY_NEW: OnTotalPaid(vip.AccMoneyNew, result); break;
            case CMD_UPDATE_CHARGET_MONEY_NEW2: OnTotalPaid(vip.AccMoneyNew2, result); break;
            case CMD_GET_CHARGET_MONEY_TOTAL: SetFlag(vip.AccMoney.FlagList, result, NotifyConst.Get_TotalChargeReward_OnCall); break;
            case CMD_GET_CHARGET_MONEY_TOTAL2: SetFlag(vip.AccMoney2.FlagList, result, NotifyConst.Get_TotalChargeReward_OnCall); break;
            case CMD_GET_CHARGET_MONEY_NEW_TOTAL:
                SetFlag(vip.AccMoneyNew.FlagList, result, NotifyConst.Get_TotalChargeReward_OnCall);
                break;
            case CMD_GET_CHARGET_MONEY_NEW_TOTAL2:
                SetFlag(vip.AccMoneyNew2.FlagList, result, NotifyConst.Get_TotalChargeReward_OnCall);
                break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY: OnTotalReset(vip.AccMoney); break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY2: OnTotalReset(vip.AccMoney2); break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY_NEW: OnTotalReset(vip.AccMoneyNew); break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY_NEW2: OnTotalReset(vip.AccMoneyNew2); break;
            case CMD_UPDATE_TOTAL_MONEY_NUM: vip.TotalMoneyNum = (uint)result.GetArg(0); break;

            case CMD_ACC_MONEY_DATA_SMALL_FLAG: OnDayPaid(vip.MoneyData, result, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG2: OnDayPaid(vip.MoneyData2, result, NotifyConst.On_LuckyRecharge_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG3: OnDayPaid(vip.MoneyData3, result, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG4: OnDayPaid(vip.MoneyData4, result, NotifyConst.On_LuckyRechargeNew_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG5: OnDayPaid(vip.MoneyData5, result, NotifyConst.On_LuckyRechargeNew_OnCall2); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG_ENERGY: OnDayPaid(vip.MoneyDataEnergy, result, NotifyConst.Get_BlessUpdate_OnCall); break;

            case CMD_ACC_MONEY_GET_DAY_REWARD: MarkTaken(vip.MoneyData.AccReward, result, NotifyConst.Get_BlessSmallReward_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD2: MarkTaken(vip.MoneyData2.AccReward, result, NotifyConst.On_LuckyRecharge_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD3: MarkTaken(vip.MoneyData3.AccReward, result, NotifyConst.Get_BlessSmallReward_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD4: MarkTaken(vip.MoneyData4.AccReward, result, NotifyConst.On_LuckyRechargeNew_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD5: MarkTaken(vip.MoneyData5.AccReward, result, NotifyConst.On_LuckyRechargeNew_OnCall2); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY:
                MarkTaken(vip.MoneyDataEnergy.AccReward, result, NotifyConst.Get_BlessSmallReward_OnCall);
                break;

            case CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG:
                SetFlag(vip.MoneyData.AccBigRewardFlag, result, NotifyConst.Get_BlessUpdate_OnCall);
                break;
            case CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG3:
                SetFlag(vip.MoneyData3.AccBigRewardFlag, result, NotifyConst.Get_BlessUpdate_OnCall);
                break;
            case CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG_ENERGY:
                SetFlag(vip.MoneyDataEnergy.AccBigRewardFlag, result, NotifyConst.Get_BlessUpdate_OnCall);
                break;
            case CMD_ACC_MONEYGET_DAY_BIG_REWARD:
                MarkTaken(vip.MoneyData.AccBigReward, result, NotifyConst.Get_BlessBigReward_OnCall);
                break;
            case CMD_ACC_MONEYGET_DAY_BIG_REWARD3:
                MarkTaken(vip.MoneyData3.AccBigReward, result, NotifyConst.Get_BlessBigReward_OnCall);
                break;
            case CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY:
                MarkTaken(vip.MoneyDataEnergy.AccBigReward, result, NotifyConst.Get_BlessBigReward_OnCall);
                break;

            case CMD_ACC_MONEY_DAY_TOTAL_MONEY:
                vip.MoneyData.DayMoneyNum = result.GetArg_INT64(0) / MoneyUnit;
                vip.MoneyData3.DayMoneyNum = vip.MoneyData.DayMoneyNum;
                Notice.Send(NotifyConst.Get_BlessUpdate_OnCall);
                break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ENERGY: vip.MoneyDataEnergy.DayMoneyNum = result.GetArg_INT64(0) / MoneyUnit; break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY2:
                vip.MoneyData2.DayMoneyNum = result.GetArg_INT64(0);
                Notice.Send(NotifyConst.On_LuckyRecharge_OnCall);
                break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY4:
                vip.MoneyData4.DayMoneyNum = result.GetArg_INT64(0);
                Notice.Send(NotifyConst.On_LuckyRechargeNew_OnCall);
                break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY5:
                vip.MoneyData5.DayMoneyNum = result.GetArg_INT64(0);
                Notice.Send(NotifyConst.On_LuckyRechargeNew_OnCall2);
                break;

            case CMD_ACC_MONEY_CARNIVAL_UPDATE: OnPaidDaysRestarted(vip.MoneyData, result, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE4: OnPaidDaysRestarted(vip.MoneyData4, result); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE5: OnPaidDaysRestarted(vip.MoneyData5, result); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE_ENERGY:
                OnPaidDaysRestarted(vip.MoneyDataEnergy, result, NotifyConst.Get_BlessUpdate_OnCall);
                break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE2: vip.MoneyData2.Begin(result.GetArg_BYTE(0), (uint)result.GetArg(1)); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE3: vip.MoneyData3.Begin(result.GetArg_BYTE(0), (uint)result.GetArg(1)); break;
            default: return false;
        }

        return true;
    }

    private static void OnTotalPaid(FestivalAccMoney money, PDWorldClientToClientSC result)
    {
        money.AccMoneyNum = result.GetArg_INT64(0) / MoneyUnit;
        Notice.Send(NotifyConst.Get_TotalChargeReward_OnCall);
    }

    private static void OnTotalReset(FestivalAccMoney money)
    {
        money.OnReset();
        Notice.Send(NotifyConst.Get_TotalChargeReward_OnCall, body: true);
    }

    private static void SetFlag(CustomBitArray flags, PDWorldClientToClientSC result, string notice)
    {
        flags[result.GetArg(0)] = true;
        Notice.Send(notice);
    }

    private static void MarkTaken(CustomBitArray flags, PDWorldClientToClientSC result, string notice)
    {
        flags[result.GetArg(0)] = true;
        Notice.Send(notice, result.GetArg(0));
    }

    private static void OnDayPaid(NewAccMoneyData days, PDWorldClientToClientSC result, string notice)
    {
        days.DayMoneyTime = result.GetArg(1);
        SetFlag(days.AccFlag, result, notice);
    }

    private static void OnDayPaid(NewAccMoneyData2 days, PDWorldClientToClientSC result, string notice)
    {
        days.DayMoneyTime = result.GetArg(1);
        SetFlag(days.AccFlag, result, notice);
    }

    private static void OnPaidDaysRestarted(NewAccMoneyData days, PDWorldClientToClientSC result, string? notice = null)
    {
        days.Begin(new((ulong)result.GetArg_INT64(0)));
        if (notice is not null)
            Notice.Send(notice);
    }
}
