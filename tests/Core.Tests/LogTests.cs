/*
 * Checks what Debug posts to a log server and what ErrorLog keeps. The constructor puts a
 * WebAccess over a MemoryWeb among the singletons and only then starts Debug with its server
 * address, so each test begins with posting switched on and no real network behind it. The tests
 * write to the log and then read the recorded requests, or the Errors that the base class gathers.
 */
using System.Net;
using Engine;
using Engine.Tests;
using Game.Core;

namespace Core.Tests;

public sealed class LogTests : EngineTest
{
    private readonly MemoryWeb web = new();

    /// <summary>
    /// Decodes the recorded requests anew on each read, because the posted form is URL-encoded and
    /// the tests compare plain text.
    /// </summary>
    private IEnumerable<string> Sent => web.Requests.Select(WebUtility.UrlDecode)!;

    public LogTests()
    {
        Singletons.Set(new WebAccess(web));
        Debug.Init(openDebug: true, openTrace: false, postServer: true, "http://server/log");
    }

    [Fact]
    public void An_error_is_reported_once_with_the_device()
    {
        // The second round repeats the same error; Assert.Single below fails if the repeat or a
        // warning is posted too.
        for (var i = 0; i < 2; i++)
        {
            Debug.LogError("bad");
            Debug.LogWarning("not reported");
        }

        var report = Assert.Single(Sent);
        Assert.StartsWith("POST http://server/log fn=\n&deviceName=", report);
        Assert.Contains("&operatingSystem=", report);
        Assert.EndsWith("&logMsg=Error: bad stacktrace: \n&acc=\n", report);
    }

    [Fact]
    public void The_server_decides_what_is_written_and_errors_of_the_engine_are_reported_all_the_same()
    {
        Debug.SetLogTypeEx(0);
        Debug.LogError("silent");
        new SceneObject("thing").AddComponent<Broken>();
        Run(1);
        // A single report shows that setting 0 held back "silent" while the exception thrown in
        // Update still went out.
        Assert.Contains("Exception: Broken: InvalidOperationException: broken", Assert.Single(Sent));
        Debug.SetLogTypeEx(2);
        Debug.LogWarning("now reported");
        Assert.Equal(2, web.Requests.Count);
    }

    [Fact]
    public void An_exception_is_named_once()
    {
        Debug.LogException(new InvalidOperationException("broken"));
        Assert.Contains("logMsg=Exception: InvalidOperationException: broken stacktrace", Assert.Single(Sent));
    }

    [Fact]
    public void Only_the_main_thread_reports()
    {
        var other = new Thread(() => Debug.LogError("elsewhere"));
        other.Start();
        // Joining makes sure that the other thread has logged before the list is found empty.
        other.Join();
        Assert.Empty(web.Requests);
    }

    [Fact]
    public void What_is_said_of_an_object_is_said_once()
    {
        var sceneObject = new SceneObject("thing");
        Debug.LogError("bad", sceneObject);
        Debug.LogError("bad", sceneObject);
        Assert.Equal(["bad [thing]"], Errors);
    }

    [Fact]
    public void The_last_error_is_kept_once_the_game_has_started()
    {
        var log = new SceneObject("main").AddComponent<ErrorLog>();
        Debug.LogError("early");
        Run(340);
        Assert.Equal("", log.message);
        Debug.LogError("late");
        Debug.LogWarning("passed over");
        Assert.StartsWith("      receive an Error log,condition=late,stackTrace=", log.message);
    }

    public sealed class Broken : Component, IUpdate
    {
        public void Update() => throw new InvalidOperationException("broken");
    }
}
