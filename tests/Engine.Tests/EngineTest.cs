namespace Engine.Tests;

/// <summary>A game without a window; everything it made ends with the test.</summary>
public abstract class EngineTest : IDisposable
{
    private string? folder;

    /// <summary>That of the game which runs now: a test may start it again.</summary>
    protected static GameLoop Loop => Singletons.Get<GameLoop>();

    /// <summary>What went to the log as an error.</summary>
    protected List<string> Errors { get; } = [];

    /// <summary>A folder of the test's own.</summary>
    protected string Folder => folder ??= Directory.CreateTempSubdirectory("mirel-test-").FullName;

    protected EngineTest()
    {
        Catalogue.Register();
        Listen();
    }

    public virtual void Dispose()
    {
        Singletons.Reset();
        if (folder is not null)
            Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game in order; what comes now belongs to the next one.</summary>
    protected void EndGame()
    {
        Singletons.Reset();
        Listen();
    }

    protected static void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Loop.Frame();
    }

    /// <summary>Lets frames pass until something is so that other threads bring about.</summary>
    protected static void Until(Func<bool> isSo) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Frame();
        return isSo();
    }, TimeSpan.FromSeconds(30)));

    private void Listen()
    {
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Singletons.Get<LogBook>().Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                Errors.Add(text);
        };
    }
}
