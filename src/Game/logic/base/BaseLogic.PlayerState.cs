using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Services;
using Game.Ui;
using LuaInterfaces;

namespace ClientLogic.Logic;

/// <summary>Packets that bring a part of the player's state, and refusals.</summary>
public sealed partial class BaseLogic
{
    public void QuerySign_Request() => Send<PDQuerySign>(GAME_PACKET_LIST.PE_QUERY_SIGN_CS);

    public void GetWelfare_OnRequest() => Send<PDGetWelfare>(GAME_PACKET_LIST.PE_GET_WELFARE_CS);

    /// <summary>Signs in on one of the first days of a server.</summary>
    public void OpenServerSign_Request() => Send<PDSevenSign>(GAME_PACKET_LIST.PE_SEVEN_SIGN_CS);

    /// <summary>Asks for the rest of the player's state when he has entered for the first time.</summary>
    private void OnEnterSceneFirst()
    {
        // Answers that are still missing were lost with the last connection.
        unansweredTalents = 0;
        Save.EquipCanClickUp = true;
        Save.QualityShopBuy = null;
        Save.QualityShopBuy2 = null;
        Save.Purse.ForgetAwaited();
        Quest_Request();
        QuerySign_Request();
        GetWelfare_OnRequest();
    }

    private void OnServerError(PDError answer)
    {
        switch ((GameError)answer.Error)
        {
            case (GameError)1: return; // no error that the player has to know of
            case GameError.ERR_ACCOUNT_KICKED_BY_OTHER: LeaveToOther(answer); break;
            case GameError.ERR_CHAR_EXIST_SAME: Notice.Send(NotifyConst.CreateNameUI.Update_CharName_Exist_Same); break;
            case GameError.ERR_CHAR_NAME_INVALID2: Notice.Send(NotifyConst.CreateNameUI.Update_CharName_INVALID2); break;
            case >= GameError.ERR_BILLING_INVITE_CODE_SUCCESS and <= GameError.ERR_BILLING_INVITE_CODE_ALREADY_USE_SAME and var code:
                TipsUIManager.Instance.ShowByTID($"礼品码提示_{answer.Error}");
                if (code == GameError.ERR_BILLING_INVITE_CODE_SUCCESS)
                    SoundManager.Instance?.PlayUI(Sounds.CodeGift);
                break;
            default:
                Debug.LogWarning($"The server refuses a request: error {answer.Error}.");
                if (LanguageManager.Instance.IshaveStrByID($"错误码_{answer.Error}"))
                    TipsUIManager.Instance.ShowByTID($"错误码_{answer.Error}");
                break;
        }

        GetGraphicInterface().OnServerError(answer);
    }

    /// <summary>
    /// Leads back to the login, because somebody else has entered with this account. The reason stays until the player has read it: he may
    /// be the one who plays elsewhere.
    /// </summary>
    private static void LeaveToOther(PDError answer)
    {
        AccountInterface.GameLogout();
        var reason = LanguageManager.Instance.GetLanguageByTID($"错误码_{answer.Error}");
        Notice.Send(NotifyConst.Windows.Question, new PopWindowProxy.Transfer { content = reason, isShowCanel = false });
    }

    private void OnUpdateServerTime(PDServerTime answer)
    {
        TimeAPI.Reset(answer.NewServerTime, TimeAPI.GetUTCOffset());
        Save.Music.AwaitStory();
    }

    private void OnBoard(PDBoard board)
    {
        GetGraphicInterface().OnBoard(board);
        BoardUIManager.Instance.Show(board.Words.GetString(), board.Times);
    }

    private void OnGetVipBoxOnResult(PDGetVipBoxResult answer)
    {
        vipBox.CopyFrom(answer.VipBox);
        GetGraphicInterface().OnGetVipBox();
        Save.getFirstChargeTime = true;
    }

    private void OnChargedFlagUpdateOnResult(PDChargedFlag answer)
    {
        vipBox.ChargedFlag.CopyFrom(answer.ChargedFlag);
        GetGraphicInterface().OnChargedFlagUpdate(answer);
        Notice.Send(NotifyConst.Update_ChargedFlag_OnCall);
    }

    private void OnMonthCardUpdateOnResult(PDMonthCard answer)
    {
        vipBox.MonthCardList.Set(answer.MonthCardType, answer.CardInfo);
        if (answer is { IsBuy: 1, MonthCardType: PaidCard.Week })
            Notice.Send(NotifyConst.Buy_Stone_OnCall);
        Notice.Send(NotifyConst.Update_MonthCardInfo_OnCall);
    }

    private void OnSign(PlayerDBSignData sign)
    {
        signData.CopyFrom(sign);
        Notice.Send(NotifyConst.On_KaiFuSign_Update_OnCall);
    }

    private void ClientSettingOnResult(PDClientSettingResult answer) => GetMainPlayer().GetSetting().CopyFrom(answer.Data);

    private void ClientDataFlagOnResult(PDClientDataFlagResult answer) =>
        GetMainPlayer().GetSetting().CommonFlag[answer.FlagIndex] = answer.Value;
}
