using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace LocalServer;

/// <summary>One SQLite file with the server's tables. Each row carries a digest of its values, so that damage is noticed.</summary>
internal sealed class Database : IDisposable
{
    /// <summary>SQLite's errors for a file whose content is damaged.</summary>
    private const int Error = 1, Corrupt = 11, NoDatabase = 26;

    /// <summary>SQLite's errors for a sector that cannot be read, and for a file that ends too early.</summary>
    private const int ReadError = 266, ShortRead = 522;

    /// <summary>The tables, in the order in which they lie in all files. New ones come last.</summary>
    public static IReadOnlyList<Table> Tables { get; } =
    [
        new("opened", "time", "time integer"),
        new("account", "name, salt, hash", "name text primary key, salt blob not null, hash blob not null"),
        new("purse", "account, leaves, day", "account text primary key, leaves integer not null, day integer not null"),
        new("character", "id, account, name", "id integer primary key, account text not null, name text not null unique collate nocase"),
        new("part", "character, name, data", "character integer, name text, data blob not null, primary key(character, name)"),
        new("mail", "id, character, data", "id integer primary key, character integer not null, data blob not null"),
        new("unreadable_part", "character, name, data, time", "character integer, name text, data blob not null, time integer"),
    ];

    private readonly SqliteConnection db;

    /// <summary>Opens a file, or a database in memory.</summary>
    /// <param name="file">The file; null for a database in memory.</param>
    /// <param name="writesThrough">Whether each change is on the disk before the next one, so that it outlives a power cut.</param>
    public Database(string? file, bool writesThrough = false)
    {
        db = new(new SqliteConnectionStringBuilder
        {
            DataSource = file is null ? "file::memory:" : AddressOf(file),
            Pooling = false,
            DefaultTimeout = 1,
        }.ToString());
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

    /// <summary>
    /// The address of a file. SQLite only takes options after an address, and for an attached file only if the main one has an address,
    /// too.
    /// </summary>
    public static string AddressOf(string file) => "file:" + Uri.EscapeDataString(Path.GetFullPath(file));

    /// <summary>Counts the turns of the server that have changed something.</summary>
    public int Turn
    {
        get => (int)Find<long>("pragma user_version");
        set => Run($"pragma user_version = {value}");
    }

    /// <summary>Whether the trouble lies in the file, and not in the disk or the rights to it.</summary>
    public static bool IsDamage(SqliteException e) =>
        e.SqliteErrorCode is Error or Corrupt or NoDatabase || e.SqliteExtendedErrorCode is ReadError or ShortRead;

    public void Create()
    {
        foreach (var table in Tables)
            Run(table.Sql);
    }

    /// <summary>Whether all tables are there in the form of this version, and no row is damaged.</summary>
    public bool IsSound() => IsWhole("main") && Tables.All(table =>
        Find<string>("select sql from sqlite_master where name = $name", ("$name", table.Name)) == table.Sql
        && Find<long>($"select count(*) from {table.Name} where sum is not digest({table.Columns})") == 0);

    /// <summary>Whether SQLite finds no fault in a file: in "main", or in an attached one.</summary>
    public bool IsWhole(string schema)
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
        using var command = CreateCommand(sql, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>The value that a query finds, or the default when it finds no row.</summary>
    public T? Find<T>(string sql, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = CreateCommand(sql, values);
        return command.ExecuteScalar() is T found ? found : default;
    }

    public List<T> List<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = CreateCommand(sql, values);
        using var rows = command.ExecuteReader();
        var list = new List<T>();
        while (rows.Read())
            list.Add(read(rows));
        return list;
    }

    public bool IsInTransaction => raw.sqlite3_get_autocommit(db.Handle) == 0;

    /// <summary>The database as the bytes of a file.</summary>
    public byte[] ToBytes()
    {
        var pages = raw.sqlite3_serialize(db.Handle, "main", out var size, 0);
        var bytes = new byte[size];
        Marshal.Copy(pages, bytes, 0, bytes.Length);
        raw.sqlite3_free(pages);
        return bytes;
    }

    /// <summary>Attaches the bytes of a database file, for reading only.</summary>
    public void Attach(byte[] bytes, string name)
    {
        Run($"attach ':memory:' as {name}");
        var pages = raw.sqlite3_malloc64(bytes.Length);
        Marshal.Copy(bytes, 0, pages, bytes.Length);
        raw.sqlite3_deserialize(db.Handle, name, pages, bytes.Length, bytes.Length,
            raw.SQLITE_DESERIALIZE_FREEONCLOSE | raw.SQLITE_DESERIALIZE_READONLY);
    }

    public void Dispose() => db.Dispose();

    private SqliteCommand CreateCommand(string sql, ReadOnlySpan<(string Name, object Value)> values)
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

    public sealed record Table(string Name, string Columns, string Definition)
    {
        public string Sql => $"CREATE TABLE {Name}(sum integer as (digest({Columns})) stored, {Definition})";
    }
}
