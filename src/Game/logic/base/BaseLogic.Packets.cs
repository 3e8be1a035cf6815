using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace ClientLogic.Logic;

/// <summary>The packets that this module deals with.</summary>
public sealed partial class BaseLogic
{
    protected override void RegisterPacketEventList()
    {
        RegisterPacketEvent<PDClientRegisterResult>(PE_REGISTER_RESULT_GC, RegisterToServerOnResult);
        RegisterPacketEvent<PDAccountLoginResult>(PE_ACCOUNT_LOGIN_RESULT_SC, OnAccountLoginOnResult);
        RegisterPacketEvent<PDGetCharListResult>(PE_GET_CHAR_LIST_RESULT_SC, OnGetCharListOnResult);
        RegisterPacketEvent<PDCreateCharResult>(PE_CREATE_CHAR_RESULT_SC, OnCreateCharOnResult);
        RegisterPacketEvent<PDDeleteCharResult>(PE_DELETE_CHAR_RESULT_SC, OnDeleteCharOnResult);
        RegisterPacketEvent<PDCharLoginResult>(PE_CHAR_LOGIN_RESULT_SC, OnLoginCharOnResult);
        RegisterPacketEvent<PDCharLogoutResult>(PE_CHAR_LOGOUT_RESULT_SC, _ => CharLogoutOnResult());
        RegisterPacketEvent<PDEnterSceneNotify>(PE_ENTER_SCENE_NOTIFY_SC, OnEnterSceneOnResult);
        RegisterPacketEvent<PDNewPlayer>(PE_NEW_PLAYER_SC, OnNewPlayer);
        RegisterPacketEvent<PDLoginLineNo>(PE_LOGIN_LINE_NO_SC, OnLoginLineNo);

        RegisterPacketEvent<PDPingResult>(PE_PING_RESULT_GC, OnPingOnResult);
        RegisterPacketEvent<PDServerTime>(PE_UPDATE_SERVER_TIME_SC, OnUpdateServerTime);
        RegisterPacketEvent<PDBoard>(PE_BOARD_SC, OnBoard);
        RegisterPacketEvent<PDError>(PE_ERROR_SC, OnServerError);

        RegisterPacketEvent<PDWorldClientToClientSC>(PE_WORLD_CLIENT_TO_CLIENT_SC, WorldClientToClientOnResult);
        RegisterPacketEvent<PDGameRunRewardDataSC>(PE_GAME_RUN_REWARD_DATA_SC, OnGameRunRewardDataOnResult);
        RegisterPacketEvent<PDGameFrameListSC>(PE_FRAME_LIST_SC, OnFrameListSC);
        RegisterPacketEvent<PDSmithListBox>(PE_GET_SMITH_FORMULA_SC, OnSmithPlans);

        RegisterPacketEvent<PDClientSettingResult>(PE_CLIENT_SETTING_RESULT_SC, ClientSettingOnResult);
        RegisterPacketEvent<PDClientDataFlagResult>(PE_CLIENT_DATA_FLAG_RESULT_SC, ClientDataFlagOnResult);
        RegisterPacketEvent<PDGetVipBoxResult>(PE_GET_VIP_BOX_RESULT_SC, OnGetVipBoxOnResult);
        RegisterPacketEvent<PDChargedFlag>(PE_CHARGED_FLAG_SC, OnChargedFlagUpdateOnResult);
        RegisterPacketEvent<PDMonthCard>(PE_MONTH_CARD_SC, OnMonthCardUpdateOnResult);
        RegisterPacketEvent<LuaPDDBCConfigDataInfoSC>(PE_DBC_CONFIG_DATA_INFO_LIST_SC, DBCConfigDataOnResult);
        RegisterPacketEvent<PDHotSpotUpdate>(PE_HOT_SPOT_UPDATE_SC, OnHotSpotUpdateOnResult);
        RegisterPacketEvent<PDHotSpotUpdateEx>(PE_HOT_SPOT_UPDATEEX_SC, OnHotSpotUpdateExOnResult);
        RegisterPacketEvent<PDSignResult>(PE_SIGN_RESULT_SC, answer => OnSign(answer.Data));
        RegisterPacketEvent<PDSignUpdate>(PE_SIGN_UPDATE_SC, answer => OnSign(answer.Data));
        RegisterPacketEvent<PDGetWelfareResult>(PE_GET_WELFARE_RESULT_SC, answer => welfare.CopyFrom(answer.WelfareData));

        RegisterPacketEvent<PDResetDaily>(PE_RESET_DAILY_SC, _ => OnResetDaily());
        RegisterPacketEvent<PDResetWeek>(PE_RESET_WEEK_SC, _ => OnResetWeek());
        RegisterPacketEvent<PDResetMonth>(PE_RESET_MONTH_SC, _ => OnResetMonth());
        RegisterSceneObjects();
    }
}
