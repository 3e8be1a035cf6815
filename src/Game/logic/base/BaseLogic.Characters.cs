using System.Text;
using ClientLogic.Common.Base;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>Lists and makes the characters of the account, and takes one of them into the world and out of it.</summary>
public sealed partial class BaseLogic
{
    private const int MaxNameBytes = 79;
    private const int FirstLockError = (int)GameError.ERR_LOCK_ERROR_BEGIN;
    private const int LastLockError = (int)GameError.ERR_LOCK_ERROR_8;

    /// <summary>The character that plays. After a new connection the client logs it in again.</summary>
    private long loginCharGUID = -1;

    /// <summary>Asks for a new character. A name that is too long or not allowed is not sent.</summary>
    /// <param name="isUnchecked">Whether to send the name without checking its words.</param>
    public void CreateChar_Request(string name, bool isUnchecked)
    {
        var isAllowed = isUnchecked || StringChecker.Instance.Check(CHECK_TYPE.CHK_CHAR_NAME, name);
        if (isAllowed && Encoding.UTF8.GetByteCount(name) <= MaxNameBytes)
            Send<PDCreateChar>(GAME_PACKET_LIST.PE_CREATE_CHAR_CS, packet => packet.CharName.SetString(name));
    }

    public void CharLogin_Request(long guid)
    {
        Send<PDCharLogin>(GAME_PACKET_LIST.PE_CHAR_LOGIN_CS, packet => packet.CharGUID = guid);
        loginCharGUID = guid;
    }

    private void OnGetCharListOnResult(PDGetCharListResult answer)
    {
        GetMainPlayer().SetCharList(answer.Data);
        var characters = GetMainPlayer().GetCharList();
        if (!characters.IsValid())
            GetGraphicInterface().OnCharGetList(isNeedCreate: true);
        else if (characters.HasGuid(loginCharGUID))
            CharLogin_Request(loginCharGUID);
        else if (characters.ValidNum == 1)
            CharLogin_Request(characters.Chars[0].CharGUID);
        else
            Notice.Send(NotifyConst.Windows.WhichCharacter);
    }

    private void OnCreateCharOnResult(PDCreateCharResult answer)
    {
        if (answer.Result == Success)
        {
            GetMainPlayer().GetCharList().Add(answer.NewChar);
            OnLevelUp(1, answer.NewChar.CharGUID, answer.NewChar.Name.GetString());
        }

        GetGraphicInterface().OnCharCreate(answer);
    }

    private void OnLoginCharOnResult(PDCharLoginResult answer)
    {
        if (answer.Result == Success)
        {
            GetGraphicInterface().OnCharLogin(answer);
            return;
        }

        GetMainPlayer().SetCharGUID(-1);
        if (answer.Result is >= FirstLockError and <= LastLockError)
            ShowLoginError("char is lock");
    }

    private void OnDeleteCharOnResult(PDDeleteCharResult answer)
    {
        if (answer.Result == Success)
            GetMainPlayer().GetCharList().Remove(answer.CharGUID);
        GetGraphicInterface().OnCharDelete(answer);
    }

    /// <summary>Takes the player from one scene into another, or into the world.</summary>
    private void OnEnterSceneOnResult(PDEnterSceneNotify scene)
    {
        var isChange = GetMainPlayer().GetIsEnterScene();
        if (isChange)
        {
            GetGraphicInterface().OnLeaveScene();
            GetLogicClient().OnLeaveScene(SceneChange);
        }

        var flag = isChange ? SceneChange : WorldChange;
        GetLogicClient().OnEnterScene(scene.SceneID, scene.ScenePos, scene.SceneKey, flag);
        GetGraphicInterface().OnEnterScene(scene, isChange, flag);
    }

    private void CharLogoutOnResult()
    {
        GetGraphicInterface().OnLeaveScene();
        GetLogicClient().OnLeaveScene(WorldChange);
        GetGraphicInterface().OnCharLogout();
    }
}
