using ClientLogic.GameCommon;
using Game.Services;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Gifts, cards and rewards for what the player pays.</summary>
public sealed partial class BaseLogic
{
    public void Sign_Card(int cardType) => Request(CMD_SIGN_MONTH_CARD_DAY, cardType);

    public void PayGift_Check(int resetType, int giftID, bool isViewVideo, int payParam) =>
        Request(CMD_PAY_GIFT_CHECK, resetType, giftID, Flag(isViewVideo), payParam);

    public void PreciseGift_Opt(PRECISE_GIFT_OPT optType, int giftID, int arg) => Request(CMD_PRECISE_GIFT_OPT, (int)optType, giftID, arg);

    public void Refund_QueryRefund() => Request(CMD_QUERY_REFUND);

    public void Refund_GetRefundReward() => Request(CMD_GET_REFUND_REWARD);

    public void ChargeFirst_GetAccMoneyTotalReward(int accMoneyID) => Request(CMD_GET_CHARGET_MONEY_TOTAL, accMoneyID);

    public void PayGift_ResetBuyCount(int resetType, int giftID) => Request(CMD_PAY_GIFT_RESET_BUY_COUNT, resetType, giftID);

    public void Money_GetDayChargeReward(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD, index);

    public void Money_GetDayTotalChargeReward(int index) => Request(CMD_ACC_MONEYGET_DAY_BIG_REWARD, index);

    public void Money_GetDayChargeReward2(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD2, index);

    public void Money_GetDayChargeReward3(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD3, index);

    public void Money_GetDayTotalChargeReward3(int index) => Request(CMD_ACC_MONEYGET_DAY_BIG_REWARD3, index);

    public void ChargeFirst_GetAccMoneyTotalReward2(int accMoneyID) => Request(CMD_GET_CHARGET_MONEY_TOTAL2, accMoneyID);

    public void Money_GetDayChargeReward4(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD4, index);

    public void Money_GetDayChargeReward5(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD5, index);

    public void ChargeFirst_GetAccMoneyTotalRewardNew(int accMoneyID) => Request(CMD_GET_CHARGET_MONEY_NEW_TOTAL, accMoneyID);

    public void ChargeFirst_GetAccMoneyTotalRewardNew2(int accMoneyID) => Request(CMD_GET_CHARGET_MONEY_NEW_TOTAL2, accMoneyID);

    public void Fund_GetReward(int rewardIndex) => Request(CMD_GET_FUND_REWARD, rewardIndex);

    public void Money_GetBlessShovelReward(int index) => Request(CMD_ACC_MONEY_GET_DAY_REWARD_ENERGY, index);

    public void Money_GetDayTotalChargeRewardEnergy(int index) => Request(CMD_ACC_MONEYGET_DAY_BIG_REWARD_ENERGY, index);

    public void Feedback_GetReward(int rewardIndex) => Request(CMD_GET_FEEDBACK_REWARD, rewardIndex);

    /// <summary>Claims a gift for the first payment. Only on the first day the player has a choice.</summary>
    public void ChargeFirst_GetReward(int selectIndex)
    {
        SoundManager.Instance?.PlayUI(Sounds.Claim);
        Request(CMD_GET_CHARGE_FIRST_REWARD, selectIndex);
    }
}
