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

    private void OnViewVideoOption(PDWorldClientToClientSC r)
    {
        const int watched = 1, masters = 2, draw = 3, skills = 4;
        switch (r.GetArg(0))
        {
            case watched:
                Run.ViewVideoListFinish.Set(r.GetArg_BYTE(1), r.GetArg_BYTE(4));
                Redeem(r.GetArg(1), r.GetArg(2));
                break;
            case masters: Notice.Send(NotifyConst.On_ViewVideo_UseMasters_OnCall, r.GetArg(3) == 1, r.GetArg(2)); break;
            case draw: Notice.Send(NotifyConst.On_ViewVideo_LuckDraw_OnCall, r.GetArg(4)); break;
            case skills: Notice.Send(NotifyConst.On_ViewVideo_RefrshSkill_OnCall); break;
        }
    }

    private void Redeem(int video, int param)
    {
        var constants = LocalModelManager.Instance.Config_config;
        switch (video)
        {
            case 0: PayGift_Check(constants.GetValue<int>(Tuning.DoubledCount), constants.GetValue<int>(Tuning.DoubledPack), true, 0); break;
            case 1: Hunting_GetReward(false, true); break;
            case 2: Game_PassportFreeRevive(true); break;
            case 3: Charge_Exchange(StaminaProduct, true, true); break;
            case 4: ViewVideoUseMasters(video, -1, true); break;
            case 6: Music_GetBigReward(param, true); break;
            case 7: Charge_Exchange(param, true, true); break;
            case 9: QuestMoney_QuestMoneyGetReward(param, true); break;
            case 10: FestivalLottery_Lottery(param, true); break;
            case 11: Shop_RandShopRefresh(param, false, true); break;
            case 12: HallGreat_GetSectionReward(param, Run.GetCurWeeks(0), true); break;
            case 13:
                UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.ViewVideo_13_LastTime, (int)TimeAPI.GetTime());
                Charge_Wishing(0, 6, 1);
                break;
            case 14:
                (Facade.Instance.RetrieveProxy(PopWindowProxy.NAME)?.Data as PopWindowProxy.Transfer)?.callback2?.Invoke(true);
                Notice.Send(NotifyConst.Windows.QuestionGone);
                break;
            case 15: Notice.Send(NotifyConst.On_GameOver_ViewVideo_OnCall); break;
        }
    }
}
