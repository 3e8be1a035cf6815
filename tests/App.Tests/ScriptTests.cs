using Com.Res;
using Game.App;
using Lua;
using LuaInterfaces;

namespace App.Tests;

public sealed class ScriptTests : AppTest
{
    private readonly Dictionary<string, string> files = [];
    private readonly ScriptState scripts;

    public ScriptTests()
    {
        var loader = new LuaLoader();
        loader.AddBundle("test", files);
        scripts = new(loader);
        new ScriptBinder(scripts).Bind(typeof(Offered));
    }

    [Theory]
    [InlineData("io")]
    [InlineData("os")]
    [InlineData("debug")]
    [InlineData("package")]
    [InlineData("dofile")]
    [InlineData("loadfile")]
    [InlineData("load")]
    [InlineData("System")]
    public void Scripts_cannot_reach_files_processes_or_classes(string name) => Assert.Equal(LuaValue.Nil, Do($"return {name}")[0]);

    [Fact]
    public void An_object_that_is_not_offered_has_no_methods()
    {
        var e = Assert.Throws<ScriptException>(() => Do("return App.Tests.Offered.Secret():Delete()"));
        Assert.Contains("test.lua:1", e.Message);
    }

    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("coroutine.wrap(function() while true do end end)()")]
    [InlineData("return (('a'):rep(60000)):gsub('(.-)(.-)%1%2b', 'x')")]
    public void An_endless_script_is_stopped_and_named(string text)
    {
        scripts.CallTimeout = TimeSpan.FromMilliseconds(20);
        Assert.Contains("test.lua, the function from line 1", Assert.Throws<ScriptException>(() => Do(text)).Message);
        scripts.CallTimeout = TimeSpan.FromMinutes(1);
        Assert.Equal(2, Do("return 1 + 1")[0].Read<double>());
    }

    [Theory]
    [InlineData("('key = value'):match('^(%w+)%s*=%s*(%w+)$')", "key value")]
    [InlineData("('f(a(b)c) d'):find('%b()')", "2 8")]
    [InlineData("('a.b]c'):gsub('[].]', '<%0>')", "a<.>b<]>c 2")]
    [InlineData("('THE (quick) fox'):find('%f[%a]%a+%f[%A]', 5)", "6 10")]
    [InlineData("('hello'):gsub('l()', { [4] = 'L' })", "heLlo 2")]
    [InlineData("('x=1, y=2'):gsub('(%w)=(%w)', function(a, b) return b .. a end)", "1x, 2y 2")]
    [InlineData("('a-b'):find('-', 1, true)", "2 2")]
    public void Texts_are_searched_by_the_patterns_of_Lua(string text, string found) =>
        Assert.Equal(found, string.Join(' ', Do("return " + text)));

    [Theory]
    [InlineData("local t\nreturn t.x", "test.lua:2")]
    [InlineData("x = = 1", "test.lua:1")]
    [InlineData("\n\nApp.Tests.Offered.Fail()", "test.lua:3")]
    [InlineData("require 'nowhere'", "nowhere.lua")]
    [InlineData("App.Tests.Offered.Sum('a', 'b', 'c', 'd')", "invalid arguments to method: Offered.Sum")]
    public void A_failing_script_tells_its_name_and_line(string text, string told) =>
        Assert.Contains(told, Assert.Throws<ScriptException>(() => Do(text)).Message);

    [Fact]
    public void Ten_thousand_failures_leave_nothing_behind()
    {
        Do("function f() error('no') end");
        var f = scripts.Globals["f"].Read<LuaFunction>();
        for (var i = 0; i < 10_000; i++)
            scripts.TryCall(f, i);
        Assert.Equal(3, Do("return 3")[0].Read<double>());
    }

    [Fact]
    public void The_scripts_own_handler_gets_their_errors()
    {
        Do("function __G__TRACKBACK__(text) told = text end function f() error('no') end");
        scripts.TryCall(scripts.Globals["f"].Read<LuaFunction>());
        Assert.Contains("test.lua:1: no", scripts.Globals["told"].ToString());
    }

    [Fact]
    public void Overloads_are_told_apart_by_their_arguments()
    {
        Assert.Equal("1 of 1, 3 of 2, 7 of 3, ab",
            Do("local o = App.Tests.Offered return o.Sum(1) .. ', ' .. o.Sum(1, 2) .. ', ' .. o.Sum(1, 2, 4) .. ', ' .. o.Sum('a', 'b')")[0].ToString());
    }

    [Fact]
    public void Large_ids_stay_exact()
    {
        Assert.Equal("9007199254740994", Do("return tostring(App.Tests.Offered.Id() + 1)")[0].ToString());
        Assert.True(Do("return App.Tests.Offered.IsId(App.Tests.Offered.Id()) and App.Tests.Offered.Id() == App.Tests.Offered.Id()")[0].ToBoolean());
        Assert.True(Do("local zero = App.Tests.Offered.Id() - App.Tests.Offered.Id() return zero == 0 and zero ~= nil")[0].ToBoolean());
    }

    [Fact]
    public void A_module_is_loaded_once()
    {
        files["login/Servers.lua"] = "count = (count or 0) + 1 return { size = 5 }";
        Assert.Equal(5, Do("require 'login.Servers' return require('login.Servers').size")[0].Read<double>());
        Assert.Equal(1, scripts.Globals["count"].Read<double>());
    }

    [Fact]
    public void The_interfaces_of_the_client_answer_scripts()
    {
        new ScriptBinder(scripts).Bind(typeof(BaseInterface));
        Assert.Equal("none", Do("return LuaInterfaces.BaseInterface.GetGameConfig('NOWHERE', 'none')")[0].ToString());
    }

    private LuaValue[] Do(string text)
    {
        files["test.lua"] = text;
        return scripts.DoFile("test.lua");
    }
}

public static class Offered
{
    public static string Sum(int a) => $"{a} of 1";

    public static string Sum(int a, int b, int c = 0) => $"{a + b + c} of {(c == 0 ? 2 : 3)}";

    public static string Sum(string a, string b) => a + b;

    public static FileInfo Secret() => new("secret");

    public static long Id() => 9007199254740993;

    public static bool IsId(long id) => id == 9007199254740993;

    public static void Fail() => throw new InvalidOperationException("it failed");
}
