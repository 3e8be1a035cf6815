namespace ClientLogic;

/// <summary>The tables straight from their authors' files, as the build of the content reads them.</summary>
public sealed partial class LogicClientConfig
{
    private TextTables? authored;

    /// <summary>Reads all tables of a folder. A faulty one is left out; without a word where to report it, it goes to the log.</summary>
    public void Init(string path, Action<TableTextException>? report = null)
    {
        ClearTempData();
        tables.Clear();
        authored = new(this, path);
        authored.LoadAllTable(report ?? Tell);
        CreatIntTableDic();
    }

    /// <summary>Reads all of them again.</summary>
    public void ReInit()
    {
        if (authored is not null)
            Init(authored.Folder);
    }

    /// <summary>Reads one table again after its author has changed it. A faulty one is gone until it is mended.</summary>
    public void ReloadTable(string tableName)
    {
        if (authored is null || MainTable?.GetRow(tableName) is not { } row || !row.GetBool("Combine", false))
            return;
        RemoveTable(tableName);
        try
        {
            AddTable(authored.LoadTable(row));
        }
        catch (TableTextException e)
        {
            Tell(e);
        }
    }

    /// <summary>Forgets the texts of all tables.</summary>
    public void ClearTempData() => Texts.Texts.Clear();

    private static void Tell(TableTextException fault) => Debug.LogError($"{fault.File}({fault.Line},{fault.Column}): {fault.Message}");
}
