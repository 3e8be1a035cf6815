using ClientLogic.GameCommon;
using Game.Services;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Gifts, cards and rewards for what the player pays.</summary>
public sealed partial class BaseLogic
{
    public void Sign_Card(int card_type) => Request(CMD_SIGN_MONTH_CARD_DAY, card_type);

    public void PayGift_Check(int reset_type, int gift_id, bool is_view_video, int pay_param) =>
        Request(CMD_PAY_GIFT_CHECK, reset_type, gift_id, Flag(is_view_video), pay_param);

    public void PreciseGift_Opt(PRECISE_GIFT_OPT opt_type, int gift_id, int arg) => Request(CMD_PRECISE_GIFT_OPT, (int)opt_type, gift_id, arg);

    public void Refund_QueryRefund() => Request(CMD_QUERY_REFUND);

    public void Refund_GetRefundReward() => Request(CMD_GET_REFUND_REWARD);

    public void ChargeFirst_GetAccMoneyTotalReward(int acc_money_id) => Request(CMD_GET_CHARGET_MONEY_TOTAL, acc_money_id);

    public void PayGift_ResetBuyCount(int reset_type, int gift_id) => Request(CMD_PAY_GIFT_RESET_BUY_COUNT, reset_type, gift_id);

    public void Money_GetDayChargeReward(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD, index);

    public void Money_GetDayTotalChargeReward(int index) => Request(CMD_ACC_MONEYGET_DAY_BIG_REWARD, index);

    public void Money_GetDayChargeReward2(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD2, index);

    public void Money_GetDayChargeReward3(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD3, index);

    public void Money_GetDayTotalChargeReward3(int index) => Request(CMD_ACC_MONEYGET_DAY_BIG_REWARD3, index);

    public void ChargeFirst_GetAccMoneyTotalReward2(int acc_money_id) => Request(CMD_GET_CHARGET_MONEY_TOTAL2, acc_money_id);

    public void Money_GetDayChargeReward4(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD4, index);

    public void Money_GetDayChargeReward5(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD5, index);

    public void ChargeFirst_GetAccMoneyTotalRewardNew(int acc_money_id) => Request(CMD_GET_CHARGET_MONEY_NEW_TOTAL, acc_money_id);

    public void ChargeFirst_GetAccMoneyTotalRewardNew2(int acc_money_id) => Request(CMD_GET_CHARGET_MONEY_NEW_TOTAL2, acc_money_id);

    public void Fund_GetReward(int reward_index) => Request(CMD_GET_FUND_REWARD, reward_index);

    public void Money_GetBlessShovelReward(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY, index);

    public void Money_GetDayTotalChargeRewardEnergy(int index) => Request(CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY, index);

    public void Feedback_GetReward(int reward_index) => Request(CMD_GET_FEEDBACK_REWARD, reward_index);

    /// <summary>The gifts for the first payment, with a choice on the first day.</summary>
    public void ChargeFirst_GetReward(int select_index)
    {
        SoundManager.Instance?.PlayUI(Sounds.Claim);
        Request(CMD_GET_CHARGE_FIRST_REWARD, select_index);
    }
}
