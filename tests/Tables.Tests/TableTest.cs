using System.Text;
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using Engine;
using TableTool;

namespace Tables.Tests;

/// <summary>A folder of tables as authors write them, and a store that read them. Each test has its own.</summary>
public abstract class TableTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    protected TableTest()
    {
        Singletons.Reset();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error;
        Singletons.Get<LogBook>().Written += (_, line) => Said.Add(line);
        Write("TableConfig", """
            STRING BOOL INT BOOL STRING STRING BOOL BOOL SET SET
            Type ReadPack StartLoad ConvertToInt Path LineKey RepeatKey Combine ReadColum KeyName
            -
            Repeating 1 1 0 _ _ 1 1 _ _
            """);
        Write("Repeating", "INT INT\nID Cell\n-\n1 1");
    }

    protected LogicClientConfig Store => LogicClientConfig.Instance;

    protected LocalModelManager Models => LocalModelManager.Instance;

    /// <summary>What went to the log.</summary>
    protected List<string> Said { get; } = [];

    /// <summary>The faults of the last reading.</summary>
    protected List<TableTextException> Faults { get; } = [];

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        Singletons.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Writes a table. Blanks stand for tabs, "_" for an empty cell and "~" for a blank.</summary>
    protected void Write(string name, string text, Encoding? encoding = null) =>
        File.WriteAllText(Path.Combine(folder, name + ".txt"),
            text.Replace(' ', '\t').Replace("_", "").Replace('~', ' '), encoding ?? Encoding.UTF8);

    protected void Read() => Store.Init(folder, Faults.Add);

    /// <summary>Writes one table and reads it.</summary>
    protected ConfigTable? Table(string text, string name = "Sample")
    {
        Write(name, text);
        Read();
        return Store.GetTable(name);
    }

    /// <summary>Reads the tables that ship, as the start of the game does.</summary>
    protected static void Start()
    {
        var done = 0;
        GameTable.Instance.CacheConfig(() => done++);
        Frames(20);
        Assert.Equal(1, done);
    }

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Singletons.Get<GameLoop>().Frame();
    }
}
