using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>One SQLite file with the server's tables. Each row carries a digest of its values, so that damage is noticed.</summary>
internal sealed class Database : IDisposable
{
    private const int Error = 1, Corrupt = 11, NoDatabase = 26;

    /// <summary>A sector cannot be read, or the file ends too early.</summary>
    private const int ReadError = 266, ShortRead = 522;

    private static readonly Table[] tables =
    [
        new("opened", "time", "time integer"),
        new("account", "name, salt, hash", "name text primary key, salt blob not null, hash blob not null"),
        new("purse", "account, leaves, day", "account text primary key, leaves integer not null, day integer not null"),
        new("character", "id, account, name", "id integer primary key, account text not null, name text not null unique collate nocase"),
        new("part", "character, name, data", "character integer, name text, data blob not null, primary key(character, name)"),
        new("form", "name, types", "name text primary key, types text not null"),
        new("mail", "id, character, data", "id integer primary key, character integer not null, data blob not null"),
        new("unreadable_part", "character, name, data, time", "character integer, name text, data blob not null, time integer"),
    ];

    private readonly SqliteConnection db;

    /// <summary>Without a file all is kept in memory. What is written through outlives a power cut.</summary>
    public Database(string? file, bool writesThrough = false)
    {
        db = new(new SqliteConnectionStringBuilder { DataSource = file ?? "file::memory:", Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            db.Open();
            db.CreateFunction("digest", Digest, isDeterministic: true);
            // One server writes to a file: a second one is refused, and the first needs no memory shared with others.
            Run($"pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = {(writesThrough ? "full" : "normal")}");
        }
        catch
        {
            db.Dispose();
            throw;
        }
    }

    /// <summary>Grows with each turn of the server that has changed something.</summary>
    public int Turn
    {
        get => (int)Find<long>("pragma user_version");
        set => Run($"pragma user_version = {value}");
    }

    /// <summary>Whether the trouble lies in the file, and not in the disk or the rights to it.</summary>
    public static bool IsDamage(SqliteException e) => e.SqliteErrorCode is Error or Corrupt or NoDatabase || e.SqliteExtendedErrorCode is ReadError or ShortRead;

    public void Create()
    {
        foreach (var table in tables)
            Run(table.Sql);
    }

    /// <summary>Whether all is there, as this version writes it.</summary>
    public bool IsSound() => IsWhole("main") && tables.All(table =>
        Find<string>("select sql from sqlite_master where name = $name", ("$name", table.Name)) == table.Sql
        && Find<long>($"select count(*) from {table.Name} where sum is not digest({table.Columns})") == 0);

    /// <summary>Takes over what can be read of another file and is not here yet; earlier versions had no digests. True when nothing was damaged.</summary>
    public bool Take(string file)
    {
        // Where no journal can be written, the file is read without one.
        if (!Attach(file) && !Attach($"{new Uri(Path.GetFullPath(file))}?immutable=1"))
            return false;
        var isWhole = true;
        foreach (var table in tables)
            isWhole &= Take(table);
        isWhole = isWhole && IsWhole("other");
        Run("detach other");
        return isWhole;
    }

    private bool Attach(string file)
    {
        try
        {
            Run("attach $file as other", ("$file", file));
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    private bool Take(Table table)
    {
        try
        {
            if (Find<long>("select count(*) from other.sqlite_master where name = $name", ("$name", table.Name)) == 0)
                return true; // an earlier version had no such table
            var isOld = Find<long>($"select count(*) from pragma_table_xinfo('{table.Name}', 'other') where name = 'sum'") == 0;
            var sound = isOld ? "true" : $"sum is digest({table.Columns})";
            Run($"insert or ignore into {table.Name}({table.Columns}) select {table.Columns} from other.{table.Name} where {sound}");
            return Find<long>($"select count(*) from other.{table.Name} where not ({sound})") == 0;
        }
        catch (SqliteException e) when (IsDamage(e))
        {
            return false;
        }
    }

    private bool IsWhole(string schema)
    {
        try
        {
            return Find<string>($"pragma {schema}.integrity_check(1)") == "ok";
        }
        catch (SqliteException e) when (IsDamage(e))
        {
            return false;
        }
    }

    public int Run(string sql, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = Command(sql, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>One value, or the default when there is no row.</summary>
    public T? Find<T>(string sql, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = Command(sql, values);
        return command.ExecuteScalar() is T found ? found : default;
    }

    public List<T> List<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = Command(sql, values);
        using var rows = command.ExecuteReader();
        var list = new List<T>();
        while (rows.Read())
            list.Add(read(rows));
        return list;
    }

    public bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(db.Handle) == 0;

    public void Dispose() => db.Dispose();

    private SqliteCommand Command(string sql, ReadOnlySpan<(string Name, object Value)> values)
    {
        var command = db.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }

    private static long Digest(object?[] values)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var value in values)
            hash.AppendData(value as byte[] ?? Encoding.UTF8.GetBytes($"{value}\n"));
        return BitConverter.ToInt64(hash.GetHashAndReset());
    }

    private sealed record Table(string Name, string Columns, string Definition)
    {
        public string Sql => $"CREATE TABLE {Name}(sum integer as (digest({Columns})) stored, {Definition})";
    }
}
