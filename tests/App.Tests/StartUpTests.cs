using System.Net;
using System.Text;
using Com.Config;
using Com.Main;
using Com.Manager;
using Engine;
using Game.Core;
using LuaInterfaces;

namespace App.Tests;

public sealed class StartUpTests : AppTest
{
    private const string ScriptList = "Android/ConfigRes/LuaList.dat";

    [Fact]
    public void The_game_starts_and_starts_again_on_the_files_that_ship_with_it()
    {
        for (var start = 1; start <= 2; start++)
        {
            var game = Start();
            Assert.True(game.initialize, string.Join("\n", Lines));
            Assert.DoesNotContain(Lines, line => line.StartsWith("Error"));
            Assert.NotEmpty(ServerConfig.LocalAppVersion);
            NewGame();
        }
    }

    [Fact]
    public void A_folder_in_the_place_of_a_file_does_not_stop_the_start()
    {
        Assert.True(Start().initialize);
        var installed = Com.Res.ResPackPath.SandboxRoot + "ResVersion.txt";
        NewGame();
        File.Delete(installed);
        Directory.CreateDirectory(installed);
        Assert.True(Start().initialize, string.Join("\n", Lines));
    }

    [Fact]
    public void The_web_service_cannot_name_a_file_of_this_machine_as_the_place_of_updates()
    {
        Com.Config.ServerConfig.ResInfoString("false|7|/etc/|||0|-1|1");
        Assert.Equal("", Com.Config.ServerConfig.GetResUpdateUrl());
    }

    [Fact]
    public void The_player_reads_how_far_an_update_is()
    {
        AppFacade.getInstance().StartUp();
        var game = AppFacade.getInstance().GameMgr!;
        var update = Singletons.Get<Com.Res.UpdateState>();
        update.NeedUpdate = true;
        update.RecordsLoaded = true;
        update.AllDownLoadSize = 4096;
        update.TotalDownloadCount = 2;
        update.ThreadNum = 3;
        update.AddLoadedBytes(1024);
        update.CountFile();
        Assert.Equal((0.25f, "正在更新补丁包1024 B/4 KB(1/2)..."), game.GetUpdateProgress());
        update.NetWorkDown = true;
        update.NetWorkDownTime = 30;
        Assert.Equal((0.5f, "无法连接到服务器，请检查您的网络连接。"), game.GetUpdateProgress());
    }

    [Fact]
    public void The_web_service_can_hold_the_start_up()
    {
        Serve(("getGroup", "false|7||||2||1"));
        Assert.False(Start().initialize);
    }

    [Fact]
    public void Without_a_network_the_player_can_try_again_when_updates_have_to_be_looked_for()
    {
        Serve(("getGroup", "false|7||||4||1"));
        Singletons.Get<Device>().Network = NetworkReach.None;
        var game = Start();
        var question = AppFacade.getInstance().PanelMgr!.UpdateTips!;
        Assert.Equal((false, true), (game.initialize, question.isRender));
        question.m_YES_Btn.onClick!();
        Assert.False(question.isRender);
        Run(300);
        Assert.True(question.isRender);
        Singletons.Get<Device>().Network = NetworkReach.LocalNetwork;
        question.m_YES_Btn.onClick!();
        Wait(game);
        Assert.True(game.initialize, string.Join("\n", Lines));
    }

    [Fact]
    public void A_newer_application_is_offered()
    {
        Serve(("getGroup", "false|7||||512||1"), ("getServerOtherInfo", """{"getGroupVersion":"99.0|http://page|All is new"}"""));
        var offered = Start().updateTransfer;
        Assert.Equal(("99.0", "http://page", "All is new"), (offered?.AppVersion, offered?.openurl, offered?.content));
    }

    [Fact]
    public void Scripts_ask_for_a_fresh_start_and_run_again()
    {
        var game = Start();
        var loading = AppFacade.getInstance().PanelMgr!.Loading!;
        loading.ClosePanel(); // as the first window does
        game.isDestoryStartMgr = true;
        game.isReStartMgr = true;
        Run(2);
        Assert.Equal((false, true), (game.initialize, loading.IsShow));
        Run(60);
        Assert.True(game.initialize);
        Assert.Equal(2, Lines.Count(line => line.Contains("The scripts run.")));
        Assert.Single(AppFacade.getInstance().AppGameManager.Components.OfType<ApplicationEvent>());
    }

    [Fact]
    public void Without_its_scripts_the_game_says_so_and_can_try_again()
    {
        using var package = new PackageCopy();
        var list = package.Hide(ScriptList);
        var game = Start();
        var question = AppFacade.getInstance().PanelMgr!.UpdateTips!;
        Assert.True(question.isRender);
        Assert.Contains("Main.lua", question.m_UpdateInfo.Text);
        package.Restore(list);
        question.m_YES_Btn.onClick!();
        Wait(game);
        Assert.True(game.initialize, string.Join("\n", Lines));
        Assert.Single(Lines, line => line.Contains("The scripts run."));
    }

    [Fact]
    public void A_fresh_start_reads_the_scripts_again()
    {
        using var package = new PackageCopy();
        var game = Start();
        package.Hide(ScriptList);
        game.isDestoryStartMgr = true;
        game.isReStartMgr = true;
        Run(60);
        Assert.False(game.initialize);
    }

    [Fact]
    public void A_script_fetches_the_servers_for_the_login_window()
    {
        Serve(("getGroup", "false|7||||0||1"), ("getServer", "1|127.0.0.1|7000|67|1||Local|0|0||0"));
        Start();
        AppFacade.getInstance().UIEventMgr!.OnGameEvent(Com.Define.UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
        Run(4);
        Assert.Equal("Local", ServerInfoClass.Parse(Singletons.Get<SettingsStore>().GetString("Account_ServerListStr"))[0].ServerName);
    }

    private static GameManager Start()
    {
        AppStartUp.StartUp();
        var game = AppFacade.getInstance().GameMgr!;
        Wait(game);
        return game;
    }

    private static void Wait(GameManager game)
    {
        for (var frame = 0; frame < 600 && !game.initialize; frame++)
            Loop.RunFrame();
    }

    private static void Serve(params (string Action, string Answer)[] answers)
    {
        Singletons.Set(new WebAccess(new Web(answers)));
        ServerConfig.ChangeMainURL("http://test/");
    }

    /// <summary>A web service that answers at once.</summary>
    private sealed class Web((string Action, string Answer)[] answers) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var answer = Array.Find(answers, a => request.RequestUri!.Query.Contains($"a={a.Action}&")).Answer;
            return Task.FromResult(new HttpResponseMessage(answer is null ? HttpStatusCode.NotFound : HttpStatusCode.OK)
            {
                Content = new ByteArrayContent(Encoding.UTF8.GetBytes(answer ?? "")),
            });
        }
    }
}
