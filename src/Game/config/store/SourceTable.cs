namespace ClientLogic;

/// <summary>The file of one table. It is read once, when somebody first asks for what it holds.</summary>
public sealed class SourceTable(string name, Func<byte[]?> file, StringPool texts)
{
    private Func<byte[]?>? unread = file;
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
        if (unread is not { } read)
            return;
        ClearSourceData();
        content = GameTable.Read(read(), name, texts);
    }

    /// <summary>Forgets the file; what was read from it stays.</summary>
    public void ClearSourceData() => unread = null;
}
