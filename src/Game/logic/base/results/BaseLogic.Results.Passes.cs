/*
 * Applies results about passes and the two funds to vipBox and welfare. TryApplyPass chooses by
 * command and covers purchases, levels and new seasons; TryApplyPassReward chooses by the option
 * in argument 0 and covers claimed rewards. Both answer false for anything else, so a caller can
 * offer the result to another feature. The elite pass has handlers of its own, while passes of
 * type TieredPass share OnPassBought, OnPassRestarted and OnTierReward. Counters in Save and in
 * the settings hold back notices until the last of several claims is answered.
 */
using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Services;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Passes with their levels and rewards, and the two funds.</summary>
public sealed partial class BaseLogic
{
    /// <summary>The setting in which the fund's screen counts the answers that it still waits for.</summary>
    private const string FundRewardsKey = "ChengZhangJiJin_GetRewardNum";

    /// <summary>The lanes of rewards: the free one, the one for game currency, and the one for money.</summary>
    private const int FreeLane = 0, CurrencyLane = 1, PaidLane = 2;

    /// <summary>Applies a result about a pass or a fund. False when it is about something else.</summary>
    private bool TryApplyPass(PDWorldClientToClientSC result)
    {
        var vip = vipBox;
        // Read ahead for the purchase commands. For other commands argument 0 means something
        // else, such as experience, and this value is not used.
        var buyTime = result.GetArg(0);
        switch ((PDWorldClientToClientSC.CMD_DEFINE)result.Cmd)
        {
            case CMD_CHARGE_PASSPORT: OnElitePassBought(buyTime); break;
            case CMD_PASSPORT_ADD_EXP_AND_LV: OnElitePassLevel(exp: result.GetArg(0), level: result.GetArg(1)); break;
            case CMD_PASSPORT_CARNIVAL_UPDATE: OnElitePassRestarted(result); break;
            case CMD_CHARGE_SMALL_FESTIVAL_PASSPORT: OnPassBought(vip.SmallFestPassport, buyTime); break;
            case CMD_CHARGE_PASSPORT2: OnPassBought(vip.Passport2, buyTime); break;
            case CMD_CHARGE_PASSPORT_FINE_FOOD:
                vip.PassportFineFood.BuyTime = buyTime;
                Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
                break;
            case CMD_SMALL_FESTIVAL_PASSPORT_ADD_EXP_AND_LV:
                vip.DyingPassport.Exp = result.GetArg(0);
                // The experience is already stored here. If level 4 stays level 4, it changes
                // without a notice.
                if (vip.DyingPassport.Level == result.GetArg(1))
                    break;
                vip.DyingPassport.Level = result.GetArg(1);
                Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall, result.GetArg(1));
                break;
            case CMD_PASSPORT_FINEFOOD_ADD_EXP_AND_LV:
                vip.PassportFineFood.Exp = result.GetArg(0);
                vip.PassportFineFood.Level = result.GetArg(1);
                break;
            case CMD_SMALL_FESTIVAL_PASSPORT_CARNIVAL_UPDATE:
                // The count belongs to the old season, so it starts again from 0 along with the
                // pass.
                Run.FestivalBox.FestivalPassportHotSpotCount = 0;
                OnPassRestarted(vip.SmallFestPassport, result);
                break;
            case CMD_DYING_PASSPORT_CARNIVAL_UPDATE: OnPassRestarted(vip.DyingPassport, result); break;
            case CMD_PASSPORT_CARNIVAL2_UPDATE:
                // CMD_PASSPORT_QUEST2_GET_REWARD measures its gain against this count, so a new
                // season has to begin at 0.
                Run.PassportAndQuestHotSpotCount = 0;
                OnPassRestarted(vip.Passport2, result);
                break;
            case CMD_PASSPORT_CARNIVAL_FINE_FOOD_UPDATE:
                // The key must be set before ResetShop below, which uses it to find the shop of
                // the new season.
                vip.PassportFineFood.CannivalKey.CarnivalID = (ulong)result.GetArg_INT64(0);
                vip.PassportFineFood.OnReset();
                ResetShop(vip.PassportFineFood.CannivalKey);
                break;
            case CMD_PASSPORT_QUEST2_GET_REWARD:
                // The result brings the new total, so the gain is the difference from the old one.
                // With 30 stored and 45 received, the tip shows 15. It must run before the total
                // is replaced.
                GainTips.ShowCurrency(Currency.HighMarks, result.GetArg(1) - Run.PassportAndQuestHotSpotCount);
                Run.PassportAndQuestHotSpotCount = result.GetArg(1);
                Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
                break;
            case CMD_CHARGE_FUND_BUY:
                welfare.Fund.BuyTime = buyTime;
                // The command goes along so that listeners can tell a purchase from a claimed
                // reward, for which OnFundReward sends another one.
                Notice.Send(NotifyConst.On_ChengZhangJiJin_Update_OnCall, (int)CMD_CHARGE_FUND_BUY);
                break;
            case CMD_GET_FUND_REWARD: OnFundReward(result.GetArg(0)); break;
            case CMD_GET_FEEDBACK_REWARD: SetFlag(welfare.Feedback.FeedbackList, result, NotifyConst.On_Feedback_Update_OnCall); break;
            case CMD_CHARGE_FEEDBACK_BUY:
                welfare.Feedback.BuyTime = buyTime;
                Notice.Send(NotifyConst.On_Feedback_Update_OnCall);
                break;
            // No field has been changed by then, which lets the caller pass the result on.
            default: return false;
        }

        return true;
    }

    /// <summary>Applies the claim of a pass's reward. False when the result is about another feature.</summary>
    private bool TryApplyPassReward(PDWorldClientToClientSC result)
    {
        var vip = vipBox;
        // Lane and level have this meaning for claims. Feeding and buying read later arguments and
        // leave these two unused.
        var lane = result.GetArg(1);
        var level = result.GetArg(2);
        switch ((GAME_BUILD_LIST_OPTION_TYPE)result.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_BUILD_PASSPORT_GET_REWARD:
                // Only for the elite pass, 1 stands for the free lane.
                OnElitePassReward(isFree: lane == 1, level);
                break;
            case GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_GET_REWARD:
                OnTierReward("SmallFestivalPassport", vip.SmallFestPassport, lane, level);
                break;
            case GAME_BUILD_LIST_OPTION_DYING_PASSPORT_GET_REWARD: OnTierReward("DyinglPassport", vip.DyingPassport, lane, level); break;
            case GAME_BUILD_LIST_OPTION_PASSPORT_QUEST_GET_REWARD:
                OnHighTrailReward(lane, level, chestLevel: result.GetArg(6));
                break;
            case GAME_BUILD_LIST_OPTION_PASSPORT_FINEFOOD_GET_REWARD:
                // This pass has two lanes here. Another lane marks nothing, but the screens are
                // still told.
                if (lane == FreeLane)
                    vip.PassportFineFood.FreeFlagList[level] = true;
                else if (lane == PaidLane)
                    vip.PassportFineFood.PayFlagList[level] = true;
                Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_FEED_FOOD:
                // Nothing is stored: the value of argument 7 goes straight to the listeners.
                Notice.Send(NotifyConst.On_RanSeExpUpdate_OnCall, result.GetArg(7));
                break;
            case GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_CUR_BUY:
                vip.DyingPassport.CurBuyTime = result.GetArg(6);
                Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
                Notice.Send(NotifyConst.On_RanSeChargeUpdate_OnCall);
                break;
            default: return false;
        }

        return true;
    }

    /// <summary>The settings of a pass, which are the first row of its table.</summary>
    private RowData? PassSettings(string pass) => GetClientConfig().GetRow(pass, 0);

    private void OnElitePassBought(int buyTime)
    {
        vipBox.Passport.BuyTime = buyTime;
        // The result brings the time of purchase but no count, so the purchases are counted here.
        vipBox.Passport.BuyCount++;
        Notice.Send(NotifyConst.Passport_BuyCard_OnCall);
        Notice.Send(NotifyConst.PUB_UI_UPDATE_CURRENCY);
        Notice.Send(NotifyConst.Buy_Stone_OnCall);
    }

    private void OnElitePassLevel(int exp, int level)
    {
        vipBox.Passport.Exp = exp;
        // Experience alone is stored silently; screens are told when the level differs.
        if (vipBox.Passport.Level == level)
            return;
        vipBox.Passport.Level = level;
        Notice.Send(NotifyConst.Passport_Carnival_Reset_OnCall);
    }

    private void OnElitePassRestarted(PDWorldClientToClientSC result)
    {
        // The new key and the season count are in place before the pass is reset and the screens
        // are told.
        vipBox.Passport.CannivalKey.CarnivalID = (ulong)result.GetArg_INT64(0);
        vipBox.Passport.CanivalCount = result.GetArg(1);
        vipBox.Passport.OnReset();
        Notice.Send(NotifyConst.Passport_Carnival_Reset_OnCall);
        Notice.Send(NotifyConst.PUB_UI_UPDATE_CURRENCY);
    }

    private static void OnPassBought(TieredPass pass, int buyTime)
    {
        pass.BuyTime = buyTime;
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    private static void OnPassRestarted(TieredPass pass, PDWorldClientToClientSC result) => pass.Begin(new((ulong)result.GetArg_INT64(0)));

    /// <summary>Marks a reward of the elite pass as taken. Screens are told with the last of several claims.</summary>
    private void OnElitePassReward(bool isFree, int level)
    {
        if (PassSettings("Passport") is not { } settings)
            return;
        var pass = vipBox.Passport;
        // Paid levels have a flag each, and so do free levels below "MaxLevel_2". From there on
        // only the latest level is noted. With 50 in that column, level 49 sets a flag, while
        // levels 50 and 53 set GainLevel.
        if (!isFree)
            pass.PayFlagList[level] = true;
        else if (level < settings.GetInt("MaxLevel_2", -1))
            pass.FreeFlagList[level] = true;
        else
            pass.GainLevel = level;
        Save.PassportGetRewardCount--;
        // With three claims under way the count goes 2, 1, 0, and the third sends the notice. A
        // claim that was not counted beforehand takes it below 0 and is reported at once.
        if (Save.PassportGetRewardCount <= 0)
            Notice.Send(NotifyConst.Passport_GetReward_OnCall, level, isFree ? 1 : 0);
    }

    /// <summary>
    /// Marks a reward of the high trail as taken. After its last level only chests follow, so the last one that was taken is noted.
    /// </summary>
    private void OnHighTrailReward(int lane, int level, int chestLevel)
    {
        if (PassSettings("Passport2") is not { } settings)
            return;
        var pass = vipBox.Passport2;
        // With 50 in "MaxLevel_2", a free claim for level 50 stores chestLevel instead of a flag.
        // Other free levels, and the paid lane at any level, set their own flag.
        if (lane == FreeLane && level == settings.GetInt("MaxLevel_2", -1))
            pass.GainLevel = chestLevel;
        else if (lane == FreeLane)
            pass.FreeFlagList[level] = true;
        else if (lane == PaidLane)
            pass.PayFlagList[level] = true;
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    private void OnTierReward(string table, TieredPass pass, int lane, int level)
    {
        // The settings are only tested for being there; none of their values is used for these
        // passes.
        if (PassSettings(table) is null)
            return;
        // An unknown lane gives null, so no flag is set, though the notice below is still sent.
        var takenFlags = lane switch
        {
            FreeLane => pass.FreeFlagList,
            CurrencyLane => pass.CurFlagList,
            PaidLane => pass.PayFlagList,
            _ => null,
        };
        if (takenFlags is not null)
            takenFlags[level] = true;
        Notice.Send(NotifyConst.On_AprilPassportUpdate_OnCall);
    }

    private void OnFundReward(int index)
    {
        welfare.Fund.FundList[index] = true;
        var settings = Singletons.Get<SettingsStore>();
        // The count from before this answer. With 3 it drops to 2 and no notice is sent; with 1 it
        // drops to 0 and the notice goes out.
        var awaitedAnswers = settings.GetInt(FundRewardsKey);
        if (awaitedAnswers > 0)
            settings.Set(FundRewardsKey, awaitedAnswers - 1);
        // Includes 0, so a claim that nobody counted is reported immediately while the setting
        // stays at 0.
        if (awaitedAnswers <= 1)
            Notice.Send(NotifyConst.On_ChengZhangJiJin_Update_OnCall, (int)CMD_GET_FUND_REWARD);
    }
}
