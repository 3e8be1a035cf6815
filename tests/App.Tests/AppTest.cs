using Engine;
using Engine.Tests;

namespace App.Tests;

/// <summary>The client without a window, with a folder of its own; everything ends with the test.</summary>
public abstract class AppTest : EngineTest
{
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("mirel-test-");

    protected AppTest()
    {
        Game.Catalogue.Register();
        Begin();
    }

    private void Begin()
    {
        Singletons.Get<DataFolder>().Root = data.FullName;
        Singletons.Get<SettingsStore>().Open(Path.Combine(data.FullName, "settings.json"));
        Singletons.Get<LogBook>().Written += (level, text) => Lines.Add($"{level}: {text}");
    }

    /// <summary>All that was logged, such as "Error: ...".</summary>
    protected List<string> Lines { get; } = [];

    /// <summary>Ends the game and begins another one on the same files.</summary>
    protected void NewGame()
    {
        EndGame();
        Begin();
    }

    public override void Dispose()
    {
        base.Dispose();
        data.Delete(recursive: true);
    }
}
