using Engine;

namespace App.Tests;

/// <summary>The client without a window, with a folder of its own; everything ends with the test.</summary>
public abstract class AppTest : IDisposable
{
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("mirel-test-");

    protected AppTest()
    {
        Engine.Catalogue.Register();
        Game.Catalogue.Register();
        Begin();
    }

    private void Begin()
    {
        Singletons.Get<DataFolder>().Root = data.FullName;
        Singletons.Get<SettingsStore>().Open(Path.Combine(data.FullName, "settings.json"));
        Singletons.Get<LogBook>().Console = LogLevel.Error + 1;
        Singletons.Get<LogBook>().Written += (level, text) => Lines.Add($"{level}: {text}");
    }

    /// <summary>All that was logged, such as "Error: ...".</summary>
    protected List<string> Lines { get; } = [];

    protected static GameLoop Loop => Singletons.Get<GameLoop>();

    protected void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Loop.Frame();
    }

    /// <summary>Ends the game and begins another one on the same files.</summary>
    protected void NewGame()
    {
        Singletons.Reset();
        Begin();
    }

    public void Dispose()
    {
        Singletons.Reset();
        data.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }
}
