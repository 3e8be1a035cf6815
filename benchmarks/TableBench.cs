/*
 * Measures how long the game's tables take to load, and what a single lookup costs by column name
 * and through a typed row. Start resets the singletons and reloads the tables; the lookups then
 * use what the last load left in place.
 */
using ClientLogic;
using Engine;
using TableTool;

namespace Benchmarks;

public static class TableBench
{
    public static void Run()
    {
        Measure.Print("the tables of a start", 1, Start);
        Measure.Print("all that home and battles need, read ahead table by table", 1, () =>
        {
            Start();
            while (LocalModelManager.Instance.ReadAhead())
            {
            }
        });
        // Works only after the measurements above, whose last Start left the tables loaded.
        var row = LogicClientConfig.Instance.GetRow("Equip_equip", 1010101)!;
        var sum = 0;
        Measure.Print("a cell by key and column",
            100_000, () => sum += LogicClientConfig.Instance.GetRow("Equip_equip", 1010101)!.GetInt("Quality", 0));
        Measure.Print("a typed row by key",
            100_000, () => sum += LocalModelManager.Instance.Equip_equip.GetBeanById(1010101)!.Quality + row.Key);
        Singletons.Reset();
    }

    /// <summary>Reads the tables as a start does, without the rest of the game.</summary>
    internal static void Start()
    {
        Singletons.Reset();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error;
        var done = false;
        // The callback comes while frames run, so the loop below must drive them; InitializeAll
        // waits for it.
        GameTable.Instance.CacheConfig(() => done = true);
        while (!done)
            Singletons.Get<GameLoop>().Frame();
        LocalModelManager.Instance.InitializeAll();
    }
}
