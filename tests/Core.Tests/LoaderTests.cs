/*
 * Checks loading from web addresses and local files through the shared Loader, from C# and from
 * Lua, and the polled HTTPRequest for forms and uploads. MemoryWeb stands in for the network: it
 * answers with the method and address it was asked for and records each request. Loads are started
 * first and answered only while Run advances frames, so a test can add or withdraw callers in
 * between. Tell writes down each answer, and the tests compare that list.
 */
using Com.Manager;
using Com.Res;
using Engine;
using Engine.Tests;
using Game.App;
using Game.Core;
using HttpStatusCode = System.Net.HttpStatusCode;

namespace Core.Tests;

public sealed class LoaderTests : EngineTest
{
    private readonly MemoryWeb answers = new();
    private readonly List<string> told = [];

    /// <summary>
    /// Must happen before a test's first load; field initialisers run before this body, so the
    /// answers already exist.
    /// </summary>
    public LoaderTests() => Singletons.Set(new WebAccess(answers));

    [Fact]
    public void Who_asks_for_the_same_address_shares_one_request()
    {
        var keys = new[] { "a", "b", "c" }.Select(mark => Loader.Instance.StartLoad("http://server/file", Tell, mark)).ToList();
        // Withdrawing by key affects this caller alone; the shared request goes on for the other
        // two.
        Loader.Instance.RemoveStartLoad(keys[1]);
        Run(2);
        Assert.Equal(["a: GET http://server/file", "c: GET http://server/file"], told);
        Assert.Single(answers.Requests);

        Loader.Instance.StartLoad("http://server/file", Tell, "later", bytes => told.Add($"{bytes.Length} bytes"));
        Run(2);
        // Sharing ends with the answer: a later load of the same address sends a new request and
        // gets no stored result.
        Assert.Equal(2, answers.Requests.Count);
        Assert.Equal(["22 bytes", "later: GET http://server/file"], told[^2..]);
    }

    [Fact]
    public void Who_is_told_may_withdraw_himself_and_others()
    {
        var keys = new List<long>();
        // This caller withdraws itself and the next one withdraws the third, both while the
        // callers are being told. The loader must cope with its list changing at that moment.
        keys.Add(Loader.Instance.StartLoad("http://server/file", TellAndWithdraw, 0));
        keys.Add(Loader.Instance.StartLoad("http://server/file", TellAndWithdraw, 2));
        keys.Add(Loader.Instance.StartLoad("http://server/file", Tell, "withdrawn"));
        Run(2);
        Assert.Equal(["0: GET http://server/file", "2: GET http://server/file"], told);

        void TellAndWithdraw(object? index, WebRequest request)
        {
            // The keys are read when the callback runs, by which time all three have been added.
            Loader.Instance.RemoveStartLoad(keys[(int)index!]);
            Tell(index, request);
        }
    }

    [Fact]
    public void A_failure_calls_back_with_its_error()
    {
        // Four kinds of failure follow: a web error, a missing file, a file that is no resource,
        // and a malformed address. Each must reach its callback instead of throwing or staying
        // silent.
        answers.Status = HttpStatusCode.NotFound;
        Loader.Instance.StartLoad("http://server/missing", Tell);
        Loader.Instance.StartLoad(ResPackPath.SandboxRoot + "nowhere", Tell);
        Loader.Instance.StartLoad($"file://{typeof(LoaderTests).Assembly.Location}", Tell); // no resource
        Loader.Instance.StartLoad("nonsense://", Tell);
        Run(2);
        Assert.Equal(4, told.Count);
        Assert.All(told, line => Assert.Contains("error", line));
    }

    [Fact]
    public void Who_tries_again_after_a_failure_sends_another_request()
    {
        answers.Status = HttpStatusCode.NotFound;
        Loader.Instance.StartLoad("http://server/file", (_, _) =>
        {
            answers.Status = HttpStatusCode.OK;
            // Starting from within the failure's callback must not join the request that has just
            // failed, or the second caller would get the old error or no answer.
            Loader.Instance.StartLoad("http://server/file", Tell, "again");
        });
        Run(4);
        Assert.Equal(["again: GET http://server/file"], told);
    }

    [Fact]
    public void A_local_file_is_loaded_and_a_test_can_hold_it_back()
    {
        var file = ResPackPath.SandboxRoot + "news.txt";
        Utility.FileIO.WriteFile("text", file, Utility.FileIO.GetDefaultEncoding(true));
        // Holds back all loads. Once the test lifts this, the load that was already started must
        // still complete.
        Singletons.Get<Loads>().IsHeldBack = _ => true;
        Loader.Instance.StartLoad(file, Tell, "file");
        Run(4);
        Assert.Empty(told);
        Singletons.Get<Loads>().IsHeldBack = null;
        Run(2);
        Assert.Equal(["file: text"], told);
    }

    [Fact]
    public void A_script_loads_a_page_and_can_withdraw()
    {
        var files = new LuaLoader();
        files.AddBundle("scripts", new Dictionary<string, string>
        {
            ["test.lua"] = """
                local loader = Com.Res.Loader.Instance
                local function Tell(mark, page) told = (told or "") .. mark .. ":" .. page.Text .. page.Error end
                loader:StartLoad("http://server/a", Tell, "first", nil, 20)
                loader:RemoveStartLoad(loader:StartLoad("http://server/a", Tell, "second"))
                """,
        });
        using var scripts = new ScriptState(files);
        // The script reads Com.Res.Loader in its first line, so the game's types have to be
        // exposed before it runs.
        LuaManager.ExposeGame(scripts);
        scripts.DoFile("test.lua");
        Run(2);
        // The second load was withdrawn at once, so just the first mark appears, and Error adds
        // nothing to a successful answer.
        Assert.Equal("first:GET http://server/a", scripts.Globals["told"].ToString());
    }

    [Fact]
    public void A_form_is_sent_and_its_answer_polled()
    {
        var codes = new List<int>();
        var request = new HTTPRequest("http://server/form", "post", 10000, answer => codes.Add(answer.statusCode), 7);
        request.ContentType += "; charset=UTF-8";
        request.AddPostData("a", "1&2");
        request.AddPostData("b", "2");
        request.Start();
        Assert.True(request.Poll());
        // The & inside the value is escaped as %26; unescaped, it would begin another field.
        Assert.Equal(["POST http://server/form a=1%262&b=2"], answers.Requests);

        var missing = new HTTPRequest("http://server/file", "bytebuff", 10000, answer => codes.Add(answer.statusCode), 8);
        missing.SetSentFilePath("/no/such/file");
        missing.Start();
        Assert.True(missing.Poll());
        // A missing upload file is reported as status -1 through the same callback, not as an
        // exception.
        Assert.Equal([200, -1], codes);

        answers.Status = HttpStatusCode.NotFound;
        byte[]? page = null;
        var refused = new HTTPRequest("http://server/gone", "get", 10000, answer => page = answer.responseBytes, 9);
        refused.Start();
        Assert.True(refused.Poll());
        // A refused page gives an empty array and not null, so callers can read its length without
        // a check.
        Assert.Empty(page!);
    }

    /// <summary>
    /// An empty Error means success. Failures get the word "error" in front, which the failure test
    /// looks for.
    /// </summary>
    private void Tell(object? mark, WebRequest request) =>
        told.Add($"{mark}: {(request.Error == "" ? request.Text : "error " + request.Error)}");
}
