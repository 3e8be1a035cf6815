namespace ClientLogic;

/// <summary>The file of one table. It is read once, when somebody first asks for what it holds.</summary>
public sealed class SourceTable(string name, Func<byte[]?> file, StringPool texts)
{
    private Func<byte[]?>? unreadFile = file;
    private object? content;

    [ForScripts]
    public string TableName => name;

    [ForScripts]
    public int TableID => EncryptAPI.CRC2(name);

    /// <summary>The table; null when the file is missing or faulty.</summary>
    public object? GetDataObject()
    {
        Convert();
        return content;
    }

    public void Convert()
    {
        if (unreadFile is not { } readFile)
            return;
        ClearSourceData();
        content = GameTable.Read(readFile(), name, texts);
    }

    /// <summary>Forgets the file; what was read from it stays.</summary>
    public void ClearSourceData() => unreadFile = null;
}
