using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>Copies into a database what can be read of another file, however damaged that is.</summary>
internal sealed class Rescue(Database database)
{
    private const int PageSize = 4096;

    /// <summary>Where the first page of a file tells how many pages there are.</summary>
    private const int PageCountOffset = 28;

    /// <summary>Copies all readable rows of a file. Rows that the database already has stay as they are.</summary>
    /// <returns>Whether nothing was damaged.</returns>
    public bool CopyFrom(string file)
    {
        if (Attach(file))
            return CopyTables();
        if (AttachWithNewFirstPage(file))
            CopyTables();
        return false;
    }

    /// <summary>The last turn that a file has stored; 0 when the file cannot be read.</summary>
    public int TurnOf(string file)
    {
        if (!Attach(file))
            return 0;
        var turn = (int)database.Find<long>("pragma other.user_version");
        database.Run("detach other");
        return turn;
    }

    /// <summary>Attaches a file as "other". If no journal can be written beside the file, the file is read without one.</summary>
    private bool Attach(string file) => TryAttach(file) || TryAttach(Database.AddressOf(file) + "?immutable=1");

    private bool TryAttach(string name)
    {
        try
        {
            database.Run("attach $file as other", ("$file", name));
        }
        catch (SqliteException)
        {
            return false;
        }

        try
        {
            database.Find<long>("select count(*) from other.sqlite_master");
            return true;
        }
        catch (SqliteException)
        {
            database.Run("detach other");
            return false;
        }
    }

    /// <summary>
    /// Attaches a file whose first page is lost. That page tells where the tables lie. The first page of an empty database takes its place,
    /// since all databases have their tables in the same places.
    /// </summary>
    private bool AttachWithNewFirstPage(string file)
    {
        byte[] pages;
        try
        {
            pages = File.ReadAllBytes(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }

        using var empty = new Database(null);
        empty.Create();
        var mended = empty.ToBytes();
        Array.Resize(ref mended, Math.Max(mended.Length, pages.Length));
        pages.AsSpan(Math.Min(PageSize, pages.Length)).CopyTo(mended.AsSpan(PageSize));
        mended.AsSpan(PageCountOffset, sizeof(int)).Clear(); // then SQLite counts them
        database.Attach(mended, "other");
        return true;
    }

    private bool CopyTables()
    {
        var isWhole = true;
        foreach (var table in Database.Tables)
            isWhole &= CopyRows(table);
        isWhole = isWhole && database.IsWhole("other");
        database.Run("detach other");
        return isWhole;
    }

    private bool CopyRows(Database.Table table)
    {
        var sourceTable = $"other.{table.Name}";
        var isWhole = false;
        TryRead(() =>
        {
            if (database.Find<long>("select count(*) from other.sqlite_master where name = $name", ("$name", table.Name)) == 0)
            {
                isWhole = true; // an earlier version had no such table
                return;
            }

            // Earlier versions had no digests.
            var soundCondition = database.Find<long>(
                $"select count(*) from pragma_table_xinfo('{table.Name}', 'other') where name = 'sum'") == 0
                ? "true"
                : $"sum is digest({table.Columns})";
            var insertCommand =
                $"insert or ignore into {table.Name}({table.Columns}) select {table.Columns} from {sourceTable} where {soundCondition}";
            if (TryRead(() => database.Run(insertCommand)))
                isWhole = database.Find<long>($"select count(*) from {sourceTable} where not ({soundCondition})") == 0;
            else
                // Row by row, as an index lists them, and from both ends: the damage may lie between.
                foreach (var order in new[] { "", "order by rowid", "order by rowid desc" })
                    TryRead(() => database.List($"select rowid from {sourceTable} {order}",
                        row => TryRead(() => database.Run($"{insertCommand} and rowid = {row.GetInt64(0)}"))));
        });
        return isWhole;
    }

    /// <summary>Runs a query. False when the part of the file that it reads is damaged.</summary>
    private static bool TryRead(Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (SqliteException e) when (Database.IsDamage(e))
        {
            return false;
        }
    }
}
