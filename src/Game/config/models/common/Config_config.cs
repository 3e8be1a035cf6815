namespace TableTool;

/// <summary>One number by which the game is tuned.</summary>
[TableRow]
public sealed partial class Config_config
{
    public int ID = -1;
    public string? Notes;
    public float Value;
    public DBCKeyValue[]? Value2;
    public string? Table; // the table whose rows the numbers name
}

/// <summary>The numbers by which the game is tuned, by their id.</summary>
public sealed class Config_configModel(LocalModelManager tables) : LocalModel<Config_config, int>(tables)
{
    /// <summary>
    /// The number as a short, int, long, uint or float; 0 when there is none. For whole numbers it is rounded, halves to the even number.
    /// A number that does not fit the type is an error.
    /// </summary>
    public T GetValue<T>([IdOf("Config_config")] int id) where T : struct, System.Numerics.INumber<T>
    {
        var value = GetBeanById(id)?.Value ?? 0;
        return T.CreateChecked(typeof(T) == typeof(float) ? value : Math.Round((double)value));
    }

    /// <summary>The numbers of a constant that is a list. When the server changes the cell, the change counts at once.</summary>
    public List<int> GetValueList([IdOf("Config_config")] int id) =>
        [.. GetDBCKeyValueList(id).Select(entry => entry.StrValue is { } text ? int.Parse(text) : entry.IntValue)];

    public List<DBCKeyValue> GetDBCKeyValueList([IdOf("Config_config")] int id) =>
        [.. Tables.Store.GetRow(Filename, id)?.GetDBCList("Value2") ?? []];

    /// <summary>The parts of the note, which some constants use as a list of texts.</summary>
    public List<string> GetNoteStrsList(int id) => GetBeanById(id)?.Notes is { Length: > 0 } notes ? [.. notes.Split('|')] : [];
}
