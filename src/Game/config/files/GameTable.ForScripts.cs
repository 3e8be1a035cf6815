using Com.Config;

namespace ClientLogic;

public sealed partial class GameTable
{
    /// <summary>Reads a table before anybody asks for it.</summary>
    public void DeserializeTable(string tableName) => LogicClientConfig.Instance.GetTable(tableName);

    /// <inheritdoc cref="DeserializeTable(string)"/>
    public void DeserializeTable(int tableType) => LogicClientConfig.Instance.GetTable(tableType);

    /// <summary>Reads a configuration that is no table.</summary>
    public static T CreateConfig<T>() where T : ILocalConfig, new()
    {
        var made = new T();
        made.Load();
        return made;
    }
}
