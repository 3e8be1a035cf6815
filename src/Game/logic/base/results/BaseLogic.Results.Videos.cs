using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Ui;
using Mvc.Patterns;

namespace ClientLogic.Logic;

/// <summary>A video was watched to its end: what it stands for is asked for again, now free.</summary>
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
                Redeem(result.GetArg(1), result.GetArg(2));
                break;
            case masters: Notice.Send(NotifyConst.On_ViewVideo_UseMasters_OnCall, result.GetArg(3) == 1, result.GetArg(2)); break;
            case draw: Notice.Send(NotifyConst.On_ViewVideo_LuckDraw_OnCall, result.GetArg(4)); break;
            case skills: Notice.Send(NotifyConst.On_ViewVideo_RefrshSkill_OnCall); break;
        }
    }

    private void Redeem(int video, int param)
    {
        var constants = LocalModelManager.Instance.Config_config;
        switch (video)
        {
            case VideoFor.DoubledPack:
                PayGift_Check(constants.GetValue<int>(Tuning.DoubledCount), constants.GetValue<int>(Tuning.DoubledPack), true, 0);
                break;
            case VideoFor.Hunt: Hunting_GetReward(false, true); break;
            case VideoFor.Revival: Game_PassportFreeRevive(true); break;
            case VideoFor.Stamina: Charge_Exchange(StaminaProduct, true, true); break;
            case VideoFor.Master: ViewVideoUseMasters(video, -1, true); break;
            case VideoFor.Melody: Music_GetBigReward(param, true); break;
            case VideoFor.Gold: Charge_Exchange(param, true, true); break;
            case VideoFor.Bounty: QuestMoney_QuestMoneyGetReward(param, true); break;
            case VideoFor.PetalWheel: FestivalLottery_Lottery(param, true); break;
            case VideoFor.NewGoods: Shop_RandShopRefresh(param, false, true); break;
            case VideoFor.WayBox: HallGreat_GetSectionReward(param, Run.GetCurWeeks(Station.Story), true); break;
            case VideoFor.Draw:
                UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.ViewVideo_13_LastTime, (int)TimeAPI.GetTime());
                Charge_Wishing(0, 6, 1);
                break;
            case VideoFor.Wizard:
                (Facade.Instance.RetrieveProxy(PopWindowProxy.NAME)?.Data as PopWindowProxy.Transfer)?.callback2?.Invoke(true);
                Notice.Send(NotifyConst.Windows.QuestionGone);
                break;
            case VideoFor.RunGold: Notice.Send(NotifyConst.On_GameOver_ViewVideo_OnCall); break;
        }
    }
}
