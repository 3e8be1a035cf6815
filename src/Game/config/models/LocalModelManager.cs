using Engine;

namespace TableTool;

/// <summary>The models of all tables. A model is made when it is first asked for.</summary>
public sealed partial class LocalModelManager(LogicClientConfig? store)
{
    private readonly Dictionary<string, Action> reloads = [];

    public LocalModelManager() : this(null)
    {
    }

    /// <summary>The models of this game. A server in the same process has its own.</summary>
    public static LocalModelManager Instance => Singletons.Get<LocalModelManager>();

    /// <summary>Where the tables come from.</summary>
    public LogicClientConfig Store => store ?? LogicClientConfig.Instance;

    /// <summary>Says how a table's model is read again. The last word counts.</summary>
    public void RegisterConfig(string table_name, Action input) => reloads[table_name] = input;

    public void ReloadConfig(string table_name) => reloads.GetValueOrDefault(table_name)?.Invoke();
}
