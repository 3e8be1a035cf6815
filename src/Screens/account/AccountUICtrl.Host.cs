using Com.Config;
using Com.Define;
using Com.Main;
using Com.Manager;
using Game.App;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>The host has logged a player in: the rules of the platform on which the account was made hold from here on.</summary>
public sealed partial class AccountUICtrl
{
    private static GameManager? Game => AppFacade.getInstance().GameMgr;

    private void OnHostLogin(int type, bool isOtherUser)
    {
        enterGameButton.SceneObject.SetActive(true);
        if (isOtherUser)
            AgreementCheckImg.SetActive(IsAgreed);
        if (type == 0)
        {
            FindPlatform();
            return;
        }

        nowSelectServer = null;
        Notice.Tell(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
    }

    private void FindPlatform()
    {
        var account = AccountInterface.GetUserName();
        var stored = ServerConfig.Has(AppMask.AskAccountPlatform) ? GameConfig.GetPlayformByAccount(account) : "";
        if (stored.Length > 0)
            GameConfig.PLATFORM_ID = stored;
        if (stored.Length > 0 || !ServerConfig.Has(AppMask.AskAccountPlatform))
        {
            LoginResult(changed: false);
            return;
        }

        WebTexts.Ask($"{BaseInterface.GetMainUrl()}?p=I&c=Login&a=getAccPlatformInfo&acc={Uri.EscapeDataString(account)}", answer =>
        {
            var isNumber = int.TryParse(answer, out _);
            if (isNumber)
                GameConfig.SetPlayformByAccount(account, answer!);
            // An account that nobody knows belongs to the platform of this build.
            if (isNumber || answer == "")
                GameConfig.PLATFORM_ID = isNumber ? answer! : GameConfig.OrgPLATFORM_ID;
            LoginResult(changed: isNumber || answer == "");
        });
    }

    /// <summary>On another platform there may be other news and other servers.</summary>
    private void LoginResult(bool changed)
    {
        if (!GameConfig.IsOperation_Ostrel && !Save.GetIsGameReturn())
        {
            if (changed)
                AskForNews();
            else
                OnNotice(keepButton: false);
        }

        OnGroupVersion();
        nowSelectServer = null;
        Notice.Tell(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
    }

    private void AskForNews() => WebTexts.Ask(AssetsPath.ServerInfoUrl, answer =>
    {
        if (TakeNews(answer))
            OnNotice(keepButton: false);
    });
}
