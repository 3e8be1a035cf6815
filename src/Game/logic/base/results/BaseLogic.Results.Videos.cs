using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Ui;
using Mvc.Patterns;

namespace ClientLogic.Logic;

/// <summary>Gives the reward of a video that was watched to its end: what the player wanted is requested again, now free.</summary>
public sealed partial class BaseLogic
{
    private const int StaminaProduct = 301;

    private void OnViewVideoOption(PDWorldClientToClientSC result)
    {
        const int watched = 1, masters = 2, draw = 3, skills = 4;
        switch (result.GetArg(0))
        {
            case watched:
                Run.ViewVideoListFinish.Set(result.GetArg_BYTE(1), result.GetArg_BYTE(4));
                GiveVideoReward(result.GetArg(1), result.GetArg(2));
                break;
            case masters: Notice.Send(NotifyConst.On_ViewVideo_UseMasters_OnCall, result.GetArg(3) == 1, result.GetArg(2)); break;
            case draw: Notice.Send(NotifyConst.On_ViewVideo_LuckDraw_OnCall, result.GetArg(4)); break;
            case skills: Notice.Send(NotifyConst.On_ViewVideo_RefrshSkill_OnCall); break;
        }
    }

    /// <param name="video">What the video was watched for: a number of <see cref="VideoFor"/>.</param>
    /// <param name="argument">The product, bounty or shop that is meant, where a video can be watched for several.</param>
    private void GiveVideoReward(int video, int argument)
    {
        var constants = LocalModelManager.Instance.Config_config;
        switch (video)
        {
            case VideoFor.DoubledPack:
                var period = constants.GetValue<int>(Tuning.DoubledPackGroup);
                var gift = constants.GetValue<int>(Tuning.DoubledPackNumber);
                PayGift_Check(period, gift, isViewVideo: true, payParam: 0);
                break;
            case VideoFor.Hunt: Hunting_GetReward(isConsumeVigor: false, isViewVideo: true); break;
            case VideoFor.Revival:
                // After a lost connection the player's data is still to come, and the server counts the revival in it.
                if (GetMainPlayer().GetAccountIsLogin())
                    GetLogicClient().Outbox.SendOnce(() => Game_PassportFreeRevive(isFree: true));
                break;
            case VideoFor.Stamina: Charge_Exchange(StaminaProduct, isFree: true, isViewVideo: true); break;
            case VideoFor.Master: ViewVideoUseMasters(video, parameter: -1, isViewVideo: true); break;
            case VideoFor.Melody: Music_GetBigReward(argument, isViewVideo: true); break;
            case VideoFor.Gold: Charge_Exchange(argument, isFree: true, isViewVideo: true); break;
            case VideoFor.Bounty: QuestMoney_QuestMoneyGetReward(argument, isViewVideo: true); break;
            case VideoFor.PetalWheel: FestivalLottery_Lottery(argument, isViewVideo: true); break;
            case VideoFor.NewGoods: Shop_RandShopRefresh(argument, isFree: false, isVideo: true); break;
            case VideoFor.ChapterBox: HallGreat_GetSectionReward(argument, Run.GetCurWeeks(Station.Story), isVideo: true); break;
            case VideoFor.Draw:
                UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.ViewVideo_13_LastTime, (int)TimeAPI.GetTime());
                Charge_Wishing(SmallChest, ForVideo, lotteryTimes: 1);
                break;
            case VideoFor.Wizard:
                var question = Facade.Instance.RetrieveProxy(PopWindowProxy.NAME)?.Data as PopWindowProxy.Transfer;
                question?.callback2?.Invoke(true);
                Notice.Send(NotifyConst.Windows.QuestionGone);
                break;
            case VideoFor.RunGold: Notice.Send(NotifyConst.On_GameOver_ViewVideo_OnCall); break;
        }
    }
}
