using Com.Main;
using Com.Res;
using Game.App;

namespace ClientLogic;

/// <summary>
/// Loads the tables when the game starts: the pool of texts, the list of tables, then all tables.
/// Tables with a file of their own on this device are only registered, and read when they are needed.
/// </summary>
public sealed partial class GameTable
{
    public const string STRING_CONFIG_NAME = "StringData";

    /// <summary>The number of this start. Late answers for an earlier start have another one and are ignored.</summary>
    private int startNumber;

    /// <summary>With the tables the bar of the loading screen begins to fill.</summary>
    public GameTable() => AppFacade.getInstance().PanelMgr?.Loading?.UpdateProgress(current: 0.6f, next: 0.8f);

    public static GameTable Instance => Singletons.Get<GameTable>();

    /// <summary>Loads all tables, and calls back once: when all are there, or when nothing can be loaded.</summary>
    public void CacheConfig(Action callback)
    {
        var store = LogicClientConfig.Instance;
        startNumber++;
        var thisStart = startNumber;
        Fetch(STRING_CONFIG_NAME, pool =>
        {
            if (thisStart != startNumber)
                return;
            if (pool is null)
            {
                callback();
                return;
            }

            if (Read(pool, STRING_CONFIG_NAME, store.Texts) is Dictionary<int, string> texts)
                store.SetStringDataEx(texts);
            Fetch(LogicClientConfig.Table_Config_Name, list =>
            {
                if (thisStart == startNumber)
                    FetchTables(store, list, callback);
            });
        });
    }

    /// <summary>Called before the game starts anew. Tables that are still being loaded are ignored.</summary>
    public void ClearTable() => startNumber++;

    /// <summary>
    /// Reads the content of a table's file. If an installed file is faulty, that of the package is used; null if that is faulty too.
    /// </summary>
    internal static object? Read(byte[]? bytes, string name, StringPool texts)
    {
        var content = ConfigSerializer.DeserializeObject(bytes, name, texts);
        if (bytes is null || content is not null)
            return content;
        var file = PathOf(name);
        var packaged = ResPackPath.PackageRoot + file;
        return AssetsPath.GetDataPackPath(file) != packaged && File.Exists(packaged)
            ? ConfigSerializer.DeserializeConfig(packaged, texts)
            : null;
    }

    private void FetchTables(LogicClientConfig store, byte[]? list, Action callback)
    {
        var thisStart = startNumber;
        var main = Read(list, LogicClientConfig.Table_Config_Name, store.Texts) as ConfigTable;
        store.MainTable = main;
        var names = (main?.AllData ?? [])
            .Where(row => row.GetBool("ReadPack", defaultValue: false) && row.GetInt("StartLoad", -1) == 1)
            .Select(row => row.GetString("Type")!).ToList();
        var missingCount = names.Count;
        if (missingCount == 0)
        {
            Debug.LogError("There are no tables: the game has no rules to play by.");
            callback();
            return;
        }

        foreach (var name in names)
        {
            if (PackedFiles.TryFindData(PathOf(name), out var file))
                Register(() => ConfigSerializer.ReadFile(file));
            else
                Fetch(name, bytes => Register(bytes is null ? null : () => bytes));

            void Register(Func<byte[]?>? readTable)
            {
                if (thisStart != startNumber)
                    return;
                if (readTable is not null)
                    store.AddSourceTable(name, readTable);
                missingCount--;
                if (missingCount == 0)
                    callback();
            }
        }
    }

    private static string PathOf(string name) => $"{AssetsPath.CONFIG_RES}{name}.dat";

    /// <summary>Loads a file of the package; the answer is null if it is missing.</summary>
    private static void Fetch(string name, Action<byte[]?> answer) => PackedFiles.LoadData(PathOf(name), answer);
}
