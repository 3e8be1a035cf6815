using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Events that reward what the player pays: in all, and on each day.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Most amounts of money travel in ten thousandths.</summary>
    private const float MoneyUnit = 10_000;

    /// <summary>False for a result that is about something else.</summary>
    private bool OnRecharge(PDWorldClientToClientSC r)
    {
        var vip = vipBox;
        switch ((PDWorldClientToClientSC.CMD_DEFINE)r.Cmd)
        {
            case CMD_UPDATE_CHARGE_MONEY: OnTotal(vip.AccMoney, r); break;
            case CMD_UPDATE_CHARGE_MONEY2: OnTotal(vip.AccMoney2, r); break;
            case CMD_UPDATE_CHARGET_MONEY_NEW: OnTotal(vip.AccMoneyNew, r); break;
            case CMD_UPDATE_CHARGET_MONEY_NEW2: OnTotal(vip.AccMoneyNew2, r); break;
            case CMD_GET_CHARGET_MONEY_TOTAL: Set(vip.AccMoney.FlagList, r, NotifyConst.Get_TotalChargeReward_OnCall); break;
            case CMD_GET_CHARGET_MONEY_TOTAL2: Set(vip.AccMoney2.FlagList, r, NotifyConst.Get_TotalChargeReward_OnCall); break;
            case CMD_GET_CHARGET_MONEY_NEW_TOTAL: Set(vip.AccMoneyNew.FlagList, r, NotifyConst.Get_TotalChargeReward_OnCall); break;
            case CMD_GET_CHARGET_MONEY_NEW_TOTAL2: Set(vip.AccMoneyNew2.FlagList, r, NotifyConst.Get_TotalChargeReward_OnCall); break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY: OnTotalReset(vip.AccMoney); break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY2: OnTotalReset(vip.AccMoney2); break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY_NEW: OnTotalReset(vip.AccMoneyNew); break;
            case CMD_ACC_MONEY_RESET_TOP_UP_MONEY_NEW2: OnTotalReset(vip.AccMoneyNew2); break;
            case CMD_UPDATE_TOTAL_MONEY_NUM: vip.TotalMoneyNum = (uint)r.GetArg(0); break;

            case CMD_ACC_MONEY_DATA_SMALL_FLAG: OnDayPaid(vip.MoneyData, r, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG2: OnDayPaid(vip.MoneyData2, r, NotifyConst.On_LuckyRecharge_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG3: OnDayPaid(vip.MoneyData3, r, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG4: OnDayPaid(vip.MoneyData4, r, NotifyConst.On_LuckyRechargeNew_OnCall); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG5: OnDayPaid(vip.MoneyData5, r, NotifyConst.On_LuckyRechargeNew_OnCall2); break;
            case CMD_ACC_MONEY_DATA_SMALL_FLAG_ENERGY: OnDayPaid(vip.MoneyDataEnergy, r, NotifyConst.Get_BlessUpdate_OnCall); break;

            case CMD_ACC_MONEY_GET_DAY_REWARD: Take(vip.MoneyData.AccReward, r, NotifyConst.Get_BlessSmallReward_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD2: Take(vip.MoneyData2.AccReward, r, NotifyConst.On_LuckyRecharge_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD3: Take(vip.MoneyData3.AccReward, r, NotifyConst.Get_BlessSmallReward_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD4: Take(vip.MoneyData4.AccReward, r, NotifyConst.On_LuckyRechargeNew_OnCall); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD5: Take(vip.MoneyData5.AccReward, r, NotifyConst.On_LuckyRechargeNew_OnCall2); break;
            case CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY: Take(vip.MoneyDataEnergy.AccReward,
                r, NotifyConst.Get_BlessSmallReward_OnCall); break;

            case CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG: Set(vip.MoneyData.AccBigRewardFlag, r, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG3: Set(vip.MoneyData3.AccBigRewardFlag, r, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_DATA_BIG_REWARD_FLAG_ENERGY: Set(vip.MoneyDataEnergy.AccBigRewardFlag,
                r, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEYGET_DAY_BIG_REWARD: Take(vip.MoneyData.AccBigReward, r, NotifyConst.Get_BlessBigReward_OnCall); break;
            case CMD_ACC_MONEYGET_DAY_BIG_REWARD3: Take(vip.MoneyData3.AccBigReward, r, NotifyConst.Get_BlessBigReward_OnCall); break;
            case CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY: Take(vip.MoneyDataEnergy.AccBigReward,
                r, NotifyConst.Get_BlessBigReward_OnCall); break;

            case CMD_ACC_MONEY_DAY_TOTAL_MONEY:
                vip.MoneyData.DayMoneyNum = vip.MoneyData3.DayMoneyNum = r.GetArg_INT64(0) / MoneyUnit;
                Notice.Send(NotifyConst.Get_BlessUpdate_OnCall);
                break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ENERGY: vip.MoneyDataEnergy.DayMoneyNum = r.GetArg_INT64(0) / MoneyUnit; break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY2:
                vip.MoneyData2.DayMoneyNum = r.GetArg_INT64(0);
                Notice.Send(NotifyConst.On_LuckyRecharge_OnCall);
                break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY4:
                vip.MoneyData4.DayMoneyNum = r.GetArg_INT64(0);
                Notice.Send(NotifyConst.On_LuckyRechargeNew_OnCall);
                break;
            case CMD_ACC_MONEY_DAY_TOTAL_MONEY_ACCMONEY5:
                vip.MoneyData5.DayMoneyNum = r.GetArg_INT64(0);
                Notice.Send(NotifyConst.On_LuckyRechargeNew_OnCall2);
                break;

            case CMD_ACC_MONEY_CARNIVAL_UPDATE: OnMoneyRun(vip.MoneyData, r, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE4: OnMoneyRun(vip.MoneyData4, r); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE5: OnMoneyRun(vip.MoneyData5, r); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE_ENERGY: OnMoneyRun(vip.MoneyDataEnergy, r, NotifyConst.Get_BlessUpdate_OnCall); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE2: vip.MoneyData2.Begin(r.GetArg_BYTE(0), (uint)r.GetArg(1)); break;
            case CMD_ACC_MONEY_CARNIVAL_UPDATE3: vip.MoneyData3.Begin(r.GetArg_BYTE(0), (uint)r.GetArg(1)); break;
            default: return false;
        }

        return true;
    }

    private static void OnTotal(FestivalAccMoney money, PDWorldClientToClientSC r)
    {
        money.AccMoneyNum = r.GetArg_INT64(0) / MoneyUnit;
        Notice.Send(NotifyConst.Get_TotalChargeReward_OnCall);
    }

    private static void OnTotalReset(FestivalAccMoney money)
    {
        money.OnReset();
        Notice.Send(NotifyConst.Get_TotalChargeReward_OnCall, true);
    }

    private static void Set(CustomBitArray flags, PDWorldClientToClientSC r, string notice)
    {
        flags[r.GetArg(0)] = true;
        Notice.Send(notice);
    }

    private static void Take(CustomBitArray flags, PDWorldClientToClientSC r, string notice)
    {
        flags[r.GetArg(0)] = true;
        Notice.Send(notice, r.GetArg(0));
    }

    private static void OnDayPaid(NewAccMoneyData days, PDWorldClientToClientSC r, string notice)
    {
        days.DayMoneyTime = r.GetArg(1);
        Set(days.AccFlag, r, notice);
    }

    private static void OnDayPaid(NewAccMoneyData2 days, PDWorldClientToClientSC r, string notice)
    {
        days.DayMoneyTime = r.GetArg(1);
        Set(days.AccFlag, r, notice);
    }

    private static void OnMoneyRun(NewAccMoneyData days, PDWorldClientToClientSC r, string? notice = null)
    {
        days.Begin(new((ulong)r.GetArg_INT64(0)));
        if (notice is not null)
            Notice.Send(notice);
    }
}
