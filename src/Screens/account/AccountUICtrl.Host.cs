using Com.Config;
using Com.Define;
using Com.Main;
using Com.Manager;
using Game.App;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>Handles a log-in by the host. It finds the platform on which the account was made, whose rules hold from then on.</summary>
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

        chosenServer = null;
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
    }

    private void FindPlatform()
    {
        var account = AccountInterface.GetUserName();
        if (!ServerConfig.IsSwitchedOn(AppMask.AskAccountPlatform))
        {
            GoToServerList(isOtherPlatform: false);
            return;
        }

        var storedPlatform = GameConfig.GetPlayformByAccount(account);
        if (storedPlatform.Length > 0)
        {
            GameConfig.PLATFORM_ID = storedPlatform;
            GoToServerList(isOtherPlatform: false);
            return;
        }

        WebTexts.Fetch($"{BaseInterface.GetMainUrl()}?p=I&c=Login&a=getAccPlatformInfo&acc={Uri.EscapeDataString(account)}",
            answer => HandlePlatformAnswer(account, answer), canBeEmpty: true);
    }

    /// <summary>Takes the web service's answer to the question on which platform an account was made.</summary>
    private void HandlePlatformAnswer(string account, string? answer)
    {
        var isNumber = int.TryParse(answer, out _);
        var isUnknownAccount = answer == "";
        if (isNumber)
        {
            GameConfig.SetPlayformByAccount(account, answer!);
            GameConfig.PLATFORM_ID = answer!;
        }
        else if (isUnknownAccount)
            GameConfig.PLATFORM_ID = GameConfig.OrgPLATFORM_ID; // it belongs to the platform of this build

        GoToServerList(isOtherPlatform: isNumber || isUnknownAccount);
    }

    /// <summary>Goes on to the list of servers. Another platform may have other news, which are loaded first.</summary>
    private void GoToServerList(bool isOtherPlatform)
    {
        if (!GameConfig.IsOperation_Ostrel && !Save.GetIsGameReturn())
        {
            if (isOtherPlatform)
                LoadNews();
            else
                ShowStoredNews(keepButton: false);
        }

        CheckAppVersion();
        chosenServer = null;
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
    }

    private void LoadNews() => WebTexts.Fetch(AssetsPath.ServerInfoUrl, answer =>
    {
        if (TryStoreNews(answer))
            ShowStoredNews(keepButton: false);
    });
}
