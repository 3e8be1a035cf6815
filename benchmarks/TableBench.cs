using ClientLogic;
using Engine;
using TableTool;

namespace Benchmarks;

public static class TableBench
{
    public static void Run()
    {
        Measure.Print("all tables, from files to typed rows", 1, Load);
        var row = LogicClientConfig.Instance.GetRow("Equip_equip", 1010101)!;
        var sum = 0;
        Measure.Print("a cell by key and column", 100_000, () => sum += LogicClientConfig.Instance.GetRow("Equip_equip", 1010101)!.GetInt("Quality", 0));
        Measure.Print("a typed row by key", 100_000, () => sum += LocalModelManager.Instance.Equip_equip.GetBeanById(1010101)!.Quality + row.Key);
        Singletons.Reset();
    }

    private static void Load()
    {
        Singletons.Reset();
        Singletons.Get<LogBook>().Console = LogLevel.Error;
        var done = false;
        GameTable.Instance.CacheConfig(() => done = true);
        while (!done)
            Singletons.Get<GameLoop>().Frame();
        LocalModelManager.Instance.InitializeAll();
        foreach (var name in LogicClientConfig.Instance.GetTableNames())
            _ = LogicClientConfig.Instance.GetTable(name)!.AllData.Count;
    }
}
