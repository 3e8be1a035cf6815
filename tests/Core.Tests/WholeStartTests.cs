using System.Net;
using ClientLogic;
using Com.Config;
using Com.Define;
using Com.Main;
using Com.Manager;
using Com.Res;
using Engine;
using Engine.Tests;
using Game.Core;

namespace Core.Tests;

/// <summary>The real start with what ships with the game, and servers in memory.</summary>
public sealed class WholeStartTests : EngineTest
{
    private readonly ResourceServer server = new();

    public WholeStartTests() => Game.Catalogue.Register();

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public async Task An_update_is_in_force_when_the_game_begins_but_for_its_faulty_files()
    {
        server.Publish("9.0.0", new() { ["GameConfig.txt"] = "IsResSync=1\nUPDATED=yes", ["ConfigRes/Sound_sound.dat"] = "no table" });
        for (var start = 1; start <= 2; start++)
        {
            await Start();
            Assert.Equal("yes", ServerConfig.GetGameConfig("UPDATED"));
            Assert.Equal("9.0.0", ServerConfig.LocalResVersion);
            Assert.NotNull(LogicClientConfig.Instance.GetTable("Sound_sound"));
            Singletons.Reset();
            Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Who_comes_back_to_the_login_gets_what_is_new_since(bool isAsked)
    {
        server.Publish("9.0.0", new() { ["GameConfig.txt"] = "IsResSync=1" });
        var game = await Start();
        server.Publish("9.1.0", new() { ["GameConfig.txt"] = "IsResSync=1\nUPDATED=yes" });
        var question = AppFacade.getInstance().PanelMgr!.UpdateTips!;
        if (isAsked)
        {
            var tell = AppFacade.getInstance().UIEventMgr!;
            tell.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_UI_CTRL_OPEN); // the login of the start
            tell.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_UI_CTRL_OPEN);
        }
        else
        {
            game.GameReturnCheckUpdate(isShowUpdatePanel: false, forceRestart: true);
        }

        await UntilUpdated(() => question.isRender || !game.initialize);
        Assert.Equal((isAsked, isAsked), (question.isRender, game.initialize));
        if (isAsked)
            question.m_YES_Btn.onClick!();
        await UntilUpdated(() => game.initialize);
        Assert.False(question.isRender);
        Assert.Equal(("9.1.0", "yes"), (ServerConfig.LocalResVersion, ServerConfig.GetGameConfig("UPDATED")));
    }

    private async Task<GameManager> Start()
    {
        Singletons.Get<DataFolder>().Root = Folder;
        Singletons.Get<UpdateSignature>().PublicKey = server.PublicKey;
        Singletons.Set(new WebAccess(new Servers(server)));
        ServerConfig.ChangeMainURL("http://web/");
        AppStartUp.StartUp();
        var game = AppFacade.getInstance().GameMgr!;
        await UntilUpdated(() => game.initialize);
        return game;
    }

    private static async Task UntilUpdated(Func<bool> isSo)
    {
        for (var frame = 0; frame < 600 && !isSo(); frame++)
        {
            Loop.Frame();
            await Singletons.Get<UpdateState>().Running;
        }

        Assert.True(isSo());
    }

    /// <summary>The web service, which asks for a check of updates, and the files of the resource server.</summary>
    private sealed class Servers(ResourceServer resources) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var file = resources.PathOf(request.RequestUri!.AbsolutePath.Replace("/Android/", ""));
            return Task.FromResult(request.RequestUri.Host == "web"
                ? new HttpResponseMessage { Content = new StringContent("false|7|http://resources/|||4") }
                : File.Exists(file) ? new() { Content = new ByteArrayContent(File.ReadAllBytes(file)) }
                : new(HttpStatusCode.NotFound));
        }
    }
}
