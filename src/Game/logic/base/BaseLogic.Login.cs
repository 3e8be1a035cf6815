using System.Buffers.Binary;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Services;

namespace ClientLogic.Logic;

/// <summary>Logs in to an account once the connection is open. A new connection runs the same steps with the same account.</summary>
public sealed partial class BaseLogic
{
    private const int Success = 0;
    private const int WrongAccount = 305;
    private const int AccountLocked = 600;

    private readonly PDAccountLogin tempAccountLogin = new();
    private readonly CustomArrayByte account = new(100);
    private readonly CustomArrayByte encryptedToken = new(16);

    /// <summary>Sets the name of the device, which is sent with each login.</summary>
    public void SetDeviceUniqueID(string deviceID) => tempAccountLogin.DeviceUniqueID.SetString(deviceID);

    public string GetTempAccountName() => tempAccountLogin.Account.GetString();

    /// <summary>Prepares the login, which begins as soon as the connection is open.</summary>
    public void Start(string user, string password, ushort platformID, ushort deviceType, int serverID)
    {
        tempAccountLogin.Account.SetString(user.ToLowerInvariant());
        tempAccountLogin.EncPwd.CopyFrom(EncryptAPI.EncPassword(password));
        tempAccountLogin.PacketCRC = PacketPool.GetSingleton().GetClientPacketCRC();
        tempAccountLogin.PlatfromID = platformID;
        tempAccountLogin.DeviceType = deviceType;
        tempAccountLogin.ServerID = serverID;
    }

    /// <summary>Begins the login, if the connection was opened (0).</summary>
    public void OnConnect(int result)
    {
        if (result == Success)
            RegisterToServer_Request();
    }

    public void RegisterToServer_Request() => Send<PDClientRegister>(GAME_PACKET_LIST.PE_REGISTER_CG);

    public void AccountReLogin_Request()
    {
        if (GetTempAccountName().Length == 0)
            return;
        Send<PDAccountReLogin>(GAME_PACKET_LIST.PE_ACCOUNT_RE_LOGIN_CS, packet => packet.CopyFrom(tempAccountLogin));
        GetClientConfig().InitCheckerString();
    }

    /// <summary>Tells the server that the player leaves by choice. It goes out at once, because the connection ends.</summary>
    public void Account_NotifyQuit()
    {
        Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_NOTIFY_QUIT);
        GetLogicClient().GetNetHandler().Flush();
    }

    private void CleanUpLogin()
    {
        // The device stays the same.
        tempAccountLogin.CleanUp();
        loginCharGUID = -1;
        isAccountLogin = false;
    }

    /// <summary>Answers the server's challenge, logs in, and takes the player into the first scene.</summary>
    private void RegisterToServerOnResult(PDClientRegisterResult answer)
    {
        if (answer.Result != Success)
        {
            Debug.LogWarning($"The game server does not take this client: {answer.Result}.");
            return;
        }

        var challenge = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(challenge, answer.RandValid);
        tempAccountLogin.RandValid = (int)EncryptAPI.CRC(challenge, challenge.Length);
        AccountReLogin_Request();
        GetLogicClient().OnLeaveScene(WorldChange);
        GetLogicClient().OnEnterScene(sceneID: 0, new SCENE_POS(), SCENE_KEY.First(), WorldChange);
    }

    private void OnAccountLoginOnResult(PDAccountLoginResult answer)
    {
        TimeAPI.Reset(answer.NowServerTime, answer.UTCOffset);
        GetGraphicInterface().OnAccountLogin(answer.Result, answer.IsNewAcc);
        switch (answer.Result)
        {
            case Success:
                account.CopyFrom(answer.Account);
                encryptedToken.CopyFrom(answer.EncToken);
                Notice.Send(NotifyConst.Account_Login_OnResult);
                break;
            case WrongAccount: ShowLoginError("账号或密码错误"); break;
            case AccountLocked: ShowLoginError("acc is lock"); break;
            default: Debug.LogWarning($"The login failed: {answer.Result}."); break;
        }
    }

    private static void ShowLoginError(string text)
    {
        TipsUIManager.Instance.ShowByTID(text);
        HideNetDoing();
    }

    private static void HideNetDoing() => Notice.Send(NotifyConst.Windows.Answered);

    private void OnLoginLineNo(PDLoginLineNo line) => GetGraphicInterface().OnLoginLineNo(line);
}
