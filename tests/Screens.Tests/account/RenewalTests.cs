using System.Net;
using Com.Config;
using Com.Main;
using Com.Res;
using Core.Tests;
using Engine;

namespace Screens.Tests;

/// <summary>What is new since the game began is offered to a player who comes back to the login.</summary>
public sealed class RenewalTests : ScreenTest
{
    private const string ChangeAccount = "click mPlayerBtn\nclick SettingBtn\nclick Button_ChangeAccount\nclick PopWindow/Button_Sure\nwait Account 20";

    private readonly ResourceServer resources = new();
    private readonly TaskCompletionSource late = new();
    private Task answer = Task.CompletedTask;

    public override void Dispose()
    {
        base.Dispose();
        resources.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_question_lies_in_front_and_yes_leads_to_a_new_login(bool isLate)
    {
        Web = servers => new Shop(servers, resources, () => answer);
        StartAgain();
        Singletons.Get<UpdateSignature>().PublicKey = resources.PublicKey;
        ComeHome();
        resources.Publish("9.1.0", new() { ["GameConfig.txt"] = "IsResSync=1\nUPDATED=yes" });
        answer = isLate ? late.Task : answer;
        Play(ChangeAccount);
        if (isLate)
            Play("back\nrun 0.5\nclick enterGameButton\nwait Main 20\nrun 1");
        late.SetResult();
        Read("the first version");
        Assert.DoesNotContain(Presses.Sight.Read(), "1.0|");
        Play("click m_YES_Btn");
        for (var frame = 0; frame < 3000 && !(AppFacade.getInstance().GameMgr!.initialize && ServerConfig.LocalResVersion == "9.1.0"); frame++)
        {
            Loop.Frame();
            await Singletons.Get<UpdateState>().Running;
        }

        Assert.Equal("yes", ServerConfig.GetGameConfig("UPDATED"));
        Play("wait Account 20\nrun 1\nclick enterGameButton\nwait Main 20\nrun 1\ntype Name_InputField Anna\nclick TrueButton\nrun 1\nclick mPlayerBtn\nwait RoleIdInfoUI");
    }

    /// <summary>The servers of the game, and one with its files.</summary>
    private sealed class Shop(HttpMessageHandler servers, ResourceServer resources, Func<Task> answer) : DelegatingHandler(servers)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            if (request.RequestUri!.Query.Contains("a=getGroup"))
            {
                await answer();
                return new() { Content = new StringContent("false|7|http://resources/|||1540||1") };
            }

            if (request.RequestUri.Host != "resources")
                return await base.SendAsync(request, cancellationToken);
            var file = resources.PathOf(request.RequestUri.AbsolutePath.Replace("/Android/", ""));
            return File.Exists(file) ? new() { Content = new ByteArrayContent(await File.ReadAllBytesAsync(file, cancellationToken)) } : new(HttpStatusCode.NotFound);
        }
    }
}
