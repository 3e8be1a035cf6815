using Engine;
using Engine.Tests;

namespace App.Tests;

/// <summary>The client without a window, with a folder of its own; everything ends with the test.</summary>
public abstract class AppTest : EngineTest
{
    protected AppTest()
    {
        Game.Catalogue.Register();
        Begin();
    }

    private void Begin()
    {
        Singletons.Get<DataFolder>().Root = Folder;
        Singletons.Get<SettingsStore>().Open(Path.Combine(Folder, "settings.json"));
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
}
