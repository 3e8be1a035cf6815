using System.Data;
using Engine;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>
/// The server's one file. What a turn of the server changed goes in together: after a crash the file holds whole turns. A
/// file that cannot be read is set aside as ".bad", and the state of the last good start takes its place.
/// </summary>
public sealed class Store : IDisposable
{
    private const int Corrupt = 11, NoDatabase = 26;
    private const string InMemory = ":memory:", SetAside = ".bad", LastGood = ".good";

    private SqliteConnection db;
    private bool isInTurn;

    /// <summary>Without a file all is kept in memory.</summary>
    public Store(string? file)
    {
        db = Connect(file ?? InMemory);
        if (file is null)
        {
            Open();
            return;
        }

        try
        {
            OpenOrReplace(file);
            KeepCopy(file);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} cannot be written: {e.Message} The game goes on, but what is done now ends with it.");
            db.Dispose();
            db = Connect(InMemory);
            db.Open();
            Borrow(file);
            Open();
        }
    }

    private void OpenOrReplace(string file)
    {
        try
        {
            Open();
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase)
        {
            Log.Error($"{file} cannot be read: {e.Message} It is kept as {file + SetAside}, and the game goes on with the state of the last start.");
            db.Close();
            Replace(file);
            Open();
        }
    }

    /// <summary>Takes what the file holds into memory, and leaves the file as it is.</summary>
    private void Borrow(string file)
    {
        if (!File.Exists(file))
            return;
        using var source = Connect($"{new Uri(Path.GetFullPath(file))}?immutable=1");
        source.Open();
        source.BackupDatabase(db);
    }

    private static SqliteConnection Connect(string source) => new(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());

    private void Open()
    {
        if (db.State != ConnectionState.Open)
            db.Open();
        if (Find<string>("pragma quick_check(1)") is not "ok" and var fault)
            throw new SqliteException(fault, Corrupt);
        Run("""
            pragma journal_mode = wal;
            pragma synchronous = normal;
            create table if not exists opened(time integer);
            create table if not exists account(name text primary key, salt blob not null, hash blob not null);
            create table if not exists character(id integer primary key, account text not null, name text not null unique collate nocase);
            create index if not exists character_account on character(account);
            create table if not exists part(character integer, name text, data blob not null, primary key(character, name)) without rowid;
            create table if not exists mail(id integer primary key, character integer not null, data blob not null);
            create index if not exists mail_character on mail(character);
            create table if not exists unreadable_part(character integer, name text, data blob not null, time integer);
            """);
    }

    private static void Replace(string file)
    {
        File.Move(file, file + SetAside, overwrite: true);
        foreach (var journal in new[] { "-wal", "-shm" })
            File.Delete(file + journal);
        if (File.Exists(file + LastGood))
            File.Copy(file + LastGood, file);
    }

    private void KeepCopy(string file)
    {
        var unfinished = file + LastGood + ".new";
        try
        {
            File.Delete(unfinished);
            Run("vacuum into $file", ("$file", unfinished));
            File.Move(unfinished, file + LastGood, overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no new copy of {file}: {e.Message}");
        }
    }

    /// <summary>What follows is one request, which can be taken back.</summary>
    public void BeginRequest()
    {
        BeginTurn();
        Run("savepoint request");
    }

    public void EndRequest(bool isAccepted) => Run(isAccepted ? "release request" : "rollback to request; release request");

    public void BeginTurn()
    {
        if (!isInTurn)
            Run("begin");
        isInTurn = true;
    }

    public void EndTurn()
    {
        if (isInTurn)
            Run("commit");
        isInTurn = false;
    }

    /// <summary>The disk took nothing: what this turn stored must be stored again.</summary>
    public void GiveUpTurn()
    {
        if (SQLitePCL.raw.sqlite3_get_autocommit(db.Handle) == 0)
            Run("rollback");
        isInTurn = false;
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

    public void Dispose() => db.Dispose();

    private SqliteCommand Command(string sql, ReadOnlySpan<(string Name, object Value)> values)
    {
        var command = db.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }
}
