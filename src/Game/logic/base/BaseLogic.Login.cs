using System.Buffers.Binary;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Services;

namespace ClientLogic.Logic;

/// <summary>From an open connection to the characters of an account. A new connection runs the same steps with the same account.</summary>
public sealed partial class BaseLogic
{
    private const int Success = 0;
    private const int WrongAccount = 305;
    private const int AccountLocked = 600;

    private readonly PDAccountLogin m_TempAccountLogin = new();
    private readonly CustomArrayByte m_Account = new(100);
    private readonly CustomArrayByte m_EncToken = new(16);

    /// <summary>The device's name travels with each login.</summary>
    public void SetDeviceUniqueID(string dev_str) => m_TempAccountLogin.DeviceUniqueID.SetString(dev_str);

    public string GetTempAccountName() => m_TempAccountLogin.Account.GetString();

    /// <summary>Prepares the login that follows when the connection stands.</summary>
    public void Start(string user, string pwd, ushort platfromid, ushort device_type, int server_id)
    {
        m_TempAccountLogin.Account.SetString(user.ToLowerInvariant());
        m_TempAccountLogin.EncPwd.CopyFrom(EncryptAPI.EncPassword(pwd));
        m_TempAccountLogin.PacketCRC = PacketPool.GetSingleton().GetClientPacketCRC();
        m_TempAccountLogin.PlatfromID = platfromid;
        m_TempAccountLogin.DeviceType = device_type;
        m_TempAccountLogin.ServerID = server_id;
    }

    /// <summary>0: the connection stands, and the login begins.</summary>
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
        Send<PDAccountReLogin>(GAME_PACKET_LIST.PE_ACCOUNT_RE_LOGIN_CS, packet => packet.CopyFrom(m_TempAccountLogin));
        GetClientConfig().InitCheckerString();
    }

    /// <summary>The last word before the player leaves by choice: it goes out at once, because the connection ends.</summary>
    public void Account_NotifyQuit()
    {
        Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_NOTIFY_QUIT);
        GetLogicClient().GetNetHandler().Flush();
    }

    private void CleanUpLogin()
    {
        // The device stays the same.
        m_TempAccountLogin.CleanUp();
        m_LoginCharGUID = -1;
        m_AccountLogin = false;
    }

    /// <summary>The answer to the server's challenge goes with the login; then the world is new.</summary>
    private void RegisterToServer_OnResult(PDClientRegisterResult answer)
    {
        if (answer.Result != Success)
        {
            Debug.LogWarning($"The game server does not take this client: {answer.Result}.");
            return;
        }

        var challenge = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(challenge, answer.RandValid);
        m_TempAccountLogin.RandValid = (int)EncryptAPI.CRC(challenge, challenge.Length);
        AccountReLogin_Request();
        GetLogicClient().OnLeaveScene(1);
        GetLogicClient().OnEnterScene(0, new SCENE_POS(), SCENE_KEY.First(), 1);
    }

    private void OnAccountLogin_OnResult(PDAccountLoginResult answer)
    {
        TimeAPI.Reset(answer.NowServerTime, answer.UTCOffset);
        GetGraphicInterface().OnAccountLogin(answer.Result, answer.IsNewAcc);
        switch (answer.Result)
        {
            case Success:
                m_Account.CopyFrom(answer.Account);
                m_EncToken.CopyFrom(answer.EncToken);
                Notice.Send(NotifyConst.Account_Login_OnResult);
                break;
            case WrongAccount: Refuse("账号或密码错误"); break;
            case AccountLocked: Refuse("acc is lock"); break;
            default: Debug.LogWarning($"The login failed: {answer.Result}."); break;
        }
    }

    private static void Refuse(string text)
    {
        TipsUIManager.Instance.ShowByTID(text);
        HideNetDoing();
    }

    private static void HideNetDoing() => Notice.Send(NotifyConst.Windows.Answered);

    private void OnLoginLineNo(PDLoginLineNo line) => GetGraphicInterface().OnLoginLineNo(line);
}
