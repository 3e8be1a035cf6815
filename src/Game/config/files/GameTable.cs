using Com.Res;
using Game.App;

namespace ClientLogic;

/// <summary>
/// Brings the tables into the store when the game starts: the pool of texts, the list of tables, then all tables.
/// Those that have a file of their own on this device are only registered.
/// </summary>
public sealed partial class GameTable
{
    public const string STRING_CONFIG_NAME = "StringData";

    /// <summary>Tells the answers of this start from late ones of the start before.</summary>
    private int startNumber;

    public static GameTable Instance => Singletons.Get<GameTable>();

    /// <summary>Calls back once, when all is there or when nothing can come.</summary>
    public void CacheConfig(Action callback)
    {
        var store = LogicClientConfig.Instance;
        var thisStart = ++startNumber;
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

    /// <summary>
    /// What a table's file holds. Where an installed one is faulty, that of the package serves; null when it is faulty, too.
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

    /// <summary>Before the game starts anew: what is still on its way no longer counts.</summary>
    public void ClearTable() => startNumber++;

    private void FetchTables(LogicClientConfig store, byte[]? list, Action callback)
    {
        var thisStart = startNumber;
        var main = Read(list, LogicClientConfig.Table_Config_Name, store.Texts) as ConfigTable;
        store.MainTable = main;
        var names = (main?.AllData ?? [])
            .Where(row => row.GetBool("ReadPack", false) && row.GetInt("StartLoad", -1) == 1)
            .Select(row => row.GetString("Type")!).ToList();
        var missing = names.Count;
        if (missing == 0)
        {
            Debug.LogError("There are no tables: the game has no rules to play by.");
            callback();
        }

        foreach (var name in names)
        {
            if (PackedFiles.TryFindData(PathOf(name), out var file))
                Register(() => ConfigSerializer.ReadFile(file));
            else
                Fetch(name, bytes => Register(bytes is null ? null : () => bytes));

            void Register(Func<byte[]?>? bytes)
            {
                if (thisStart != startNumber)
                    return;
                if (bytes is not null)
                    store.AddSourceTable(name, bytes);
                if (--missing == 0)
                    callback();
            }
        }
    }

    private static string PathOf(string name) => $"{AssetsPath.CONFIG_RES}{name}.dat";

    /// <summary>Null when the file is missing.</summary>
    private static void Fetch(string name, Action<byte[]?> answer) => PackedFiles.LoadData(PathOf(name), answer);
}
