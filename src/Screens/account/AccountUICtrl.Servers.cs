using Game.App;
using Game.Battle;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>The game servers: the one that is chosen, and the list in which the player can choose another.</summary>
public sealed partial class AccountUICtrl
{
    private const string LastServerSetting = "Account_LastServerID";
    private const int PageSize = 10;

    /// <summary>Stands for the page with recommended servers and those where the player has a character.</summary>
    private const int RecommendedPage = -1;

    [View] private Image ServerStateImg = null!;
    [View]
    private Label ServerNameText = null!, ServerListTitle = null!,
        HotText = null!, BusyText = null!, SmoothText = null!, DefendText = null!;
    [View] private SceneObject ServerListPanel = null!, SelectCopyItem = null!, ServerBtnCopyItem = null!;
    [View] private ButtonCtrl ServerListCloseBtn = null!;
    [View] private ScrollView mSelectScroll = null!, mServerBtnScroll = null!;

    private readonly List<ServerInfoClass> allServers = [], recommendedServers = [];
    private readonly List<ServerPageCtrl> pages = [];
    private LocalViewObjectPool pool = null!;
    private Action? escapeFromList;
    private ServerInfoClass? chosenServer;
    private string lastServerID = "";
    private int chosenPage;

    /// <summary>Whether the player has asked for the list of servers. Its panel opens when the list comes.</summary>
    private bool opensListWhenLoaded;

    private void InitServers()
    {
        pool = LocalViewObjectPool.Create(SceneObject);
        pool.CreateCache<ServerPageCtrl>(SelectCopyItem);
        pool.CreateCache<ServerItemCtrl>(ServerBtnCopyItem);
        SelectServerBtn.onClick = () =>
        {
            askForServers?.Kill();
            opensListWhenLoaded = true;
            Save.IsCanShowNetDoing = false;
            Notice.TellScripts(Com.Define.UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER, false, 1);
        };
        ServerListCloseBtn.onClick = () =>
        {
            HideServerList();
            Notice.TellScripts(Com.Define.UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
            AskForServers();
        };
        InitRegions();
    }

    private void CloseServers()
    {
        HideServerList();
        allServers.Clear();
        lastServerID = "";
        opensListWhenLoaded = false;
        chosenServer = null;
    }

    /// <summary>
    /// Reads the stored list of servers, whose last line comes first. If no server is chosen yet, it chooses the one that the player
    /// entered last, or else the best one.
    /// </summary>
    private void SetServerListStr()
    {
        lastServerID = Settings.GetString(LastServerSetting);
        allServers.Clear();
        allServers.AddRange(Enumerable.Reverse(ServerInfoClass.Parse(Settings.GetString("Account_ServerListStr"))));
        recommendedServers.Clear();
        recommendedServers.AddRange(allServers
            .Where(static server => server.ForWard || server.PlayerLevel > 0)
            .OrderBy(static server => server.ForWard)
            .ThenBy(static server => server.PlayerLevel));
        if (chosenServer is not null)
            return;
        var best = allServers.Find(server => server.ServerID == lastServerID)
            ?? recommendedServers.LastOrDefault()
            ?? allServers.LastOrDefault();
        if (best is not null)
            SelectServer(best, canBeBusy: false);
    }

    private void SelectServer(ServerInfoClass? server, bool canBeBusy)
    {
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_Account))
            return;
        Save.IsCanShowNetDoing = canBeBusy;
        if (!CanClickEnter)
            return;
        chosenServer = server;
        if (server is null)
            return;
        ShowChosenServer(server);
        Settings.Set("Account_LastServerName", server.ServerName);
        AccountInterface.SelectServer(server with { Tips = server.Tips.Replace("br", "\n").Replace("$n", "\n") });
    }

    private void ShowChosenServer(ServerInfoClass server)
    {
        ServerItemCtrl.ShowState(server, ServerStateImg);
        ServerNameText.Text = server.ServerName;
    }

    /// <summary>Stores the chosen server's address for the login.</summary>
    private void RememberServer()
    {
        if (chosenServer is not { } server)
            return;
        Settings.Set("Account_LastLoginIP", server.IP);
        Settings.Set("Account_LastLoginPort", int.TryParse(server.Port, out var port) ? port : 0);
        Settings.Set(LastServerSetting, server.ServerID);
    }

    private void OnServerList()
    {
        StopRegionSwitch();
        var isEntering = isWaitingForServers;
        if (isEntering)
            Unlock();
        // A login that is under way keeps its server.
        if (CanClickEnter)
            chosenServer = null;
        SetServerListStr();
        SelectServer(chosenServer, canBeBusy: true);
        if (isEntering && chosenServer is not null)
            Enter();
        if (!opensListWhenLoaded)
            return;
        opensListWhenLoaded = false;
        ShowServerList();
    }

    private void ShowServerList()
    {
        HideServerList();
        ServerListPanel.SetActive(true);
        escapeFromList = HideServerList;
        AddEscapeAction(escapeFromList);
        UpdateRegionBtnParent();
        AddPages();
        ShowServers();
    }

    /// <summary>Adds a tab for the recommended servers, if there are any, and one for every ten servers, the newest first.</summary>
    private void AddPages()
    {
        pool.Collect<ServerPageCtrl>();
        pages.Clear();
        chosenPage = recommendedServers.Count > 0 ? RecommendedPage : 0;
        if (recommendedServers.Count > 0)
            AddPage(RecommendedPage, "推荐服务器");
        for (var page = (allServers.Count + PageSize - 1) / PageSize - 1; page >= 0; page--)
            AddPage(page, "%s1-%s2服", page * PageSize + 1, page * PageSize + PageSize);
    }

    private void HideServerList()
    {
        ServerListPanel.SetActive(false);
        RemoveEscapeAction(escapeFromList);
        escapeFromList = null;
    }

    private void AddPage(int page, string text, params ReadOnlySpan<object?> numbers)
    {
        var tab = pool.DeQueue<ServerPageCtrl>()!;
        GameTools.SetParentNormal(tab.Transform, mSelectScroll.Content);
        tab.Init(page, Text(text, numbers), () =>
        {
            chosenPage = page;
            ShowServers();
        });
        pages.Add(tab);
    }

    /// <summary>Shows the servers of the chosen page, the last one of its list first: among recommended servers that is the best.</summary>
    private void ShowServers()
    {
        foreach (var tab in pages)
            tab.Show(chosenPage);
        pool.Collect<ServerItemCtrl>();
        var shownServers = chosenPage == RecommendedPage ? recommendedServers : allServers.Skip(chosenPage * PageSize).Take(PageSize);
        foreach (var server in shownServers.Reverse().ToArray())
        {
            var item = pool.DeQueue<ServerItemCtrl>()!;
            GameTools.SetParentNormal(item.Transform, mServerBtnScroll.Content);
            item.Init(server, server.ServerID == chosenServer?.ServerID, () =>
            {
                if (server.ServerID != chosenServer?.ServerID)
                    SelectServer(server, canBeBusy: false);
                HideServerList();
            });
        }
    }
}
