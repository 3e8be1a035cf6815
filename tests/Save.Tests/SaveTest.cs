using ClientLogic;
using ClientLogic.Data;
using Engine;
using Game.Core;
using Game.Save;

namespace Save.Tests;

/// <summary>A game as it stands before the login, on the shipped tables, with a folder of its own that outlives it.</summary>
public abstract class SaveTest : IDisposable
{
    /// <summary>The steps of writing a file and its copy.</summary>
    protected const int OneSave = 4;

    protected SaveTest() => Begin();

    protected string Folder { get; } = Directory.CreateTempSubdirectory("save").FullName;

    /// <summary>What went to the log as an error.</summary>
    protected List<string> Said { get; } = [];

    protected string SaveFile => Path.Combine(Folder, "Save", "localsave.txt");

    /// <summary>Runs before each step of writing, in this game and the next ones.</summary>
    protected Action? Disk { get; set; }

    protected static LocalSave Player => LocalSave.Instance;

    protected static DPlayerGameRunData Run => Player.RunData;

    public virtual void Dispose()
    {
        Singletons.Reset();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game in order and begins the next one.</summary>
    protected void Restart()
    {
        Singletons.Reset();
        Begin();
    }

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Singletons.Get<GameLoop>().Frame();
    }

    private void Begin()
    {
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Singletons.Get<LogBook>().Written += (level, line) =>
        {
            if (level == LogLevel.Error)
                lock (Said)
                    Said.Add(line);
        };
        Singletons.Get<DataFolder>().Root = Folder;
        Singletons.Get<DiskSteps>().Before = () => Disk?.Invoke();
        Singletons.Get<SettingsStore>().Open(Path.Combine(Folder, "settings.json"));
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        for (var i = 0; i < 100 && !ready; i++)
            Frames(1);
        Assert.True(ready);
    }
}
