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

    /// <summary>A configuration that was loaded with the tables. There is none: <see cref="CreateConfig"/> reads each anew.</summary>
    public object? GetConfig(string name) => null;

    /// <summary>Configurations beside the tables are read when they are asked for.</summary>
    public void DeserializeOldConfid(string configName) => DeserializeTable(configName);

    /// <summary>Reads the tables straight from their authors' files again, where the game began with those.</summary>
    public void LoadAllTable(bool is_read_pack)
    {
        Debug.Log("editor load table");
        LogicClientConfig.Instance.ReInit();
    }

    // The store makes its indexes by itself.

    public void ReInit()
    {
    }

    public void LoadTableOverHandle()
    {
    }
}
