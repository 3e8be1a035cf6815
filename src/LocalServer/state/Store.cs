using Engine;
using Game.Core;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>
/// What the server keeps. The changes of a turn go into its file together, then into a copy of it: whatever happens to one of
/// the two, the other has all. At the start the newer sound one counts.
/// </summary>
public sealed class Store : IDisposable
{
    private const string CopySuffix = ".good", SetAsideSuffix = ".bad";

    private readonly string? file;
    private readonly Database main;
    private readonly List<(string Sql, (string, object)[] Values)> changes = [];
    private Database? copy;
    private int beforeRequest;
    private bool isInTurn;

    /// <summary>Without a file all is kept in memory.</summary>
    public Store(string? file)
    {
        if (file is not null)
        {
            try
            {
                main = Open(file);
                this.file = file;
                KeepCopy();
                return;
            }
            catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
            {
                Log.Error($"{file} cannot be written: {e.Message} The game goes on, but what is done now ends with it.");
                IsTemporary = true;
            }
        }

        main = new(null);
        main.Create();
        if (File.Exists(file))
            main.Take($"{new Uri(Path.GetFullPath(file))}?immutable=1");
    }

    /// <summary>There is a file, but nothing can be written to it.</summary>
    public bool IsTemporary { get; }

    /// <summary>What follows is one request, which can be taken back.</summary>
    public void BeginRequest()
    {
        BeginTurn();
        main.Run("savepoint request");
        beforeRequest = changes.Count;
    }

    public void EndRequest(bool isAccepted)
    {
        // A disk that is full in the midst of it has ended the whole turn: that comes out at its end.
        if (!main.IsInTransaction)
            return;
        main.Run(isAccepted ? "release request" : "rollback to request; release request");
        if (!isAccepted)
            changes.RemoveRange(beforeRequest, changes.Count - beforeRequest);
    }

    /// <summary>Stores all that was changed since the last time, or throws and stores nothing of it.</summary>
    public void EndTurn()
    {
        if (!isInTurn)
            return;
        if (changes.Count > 0)
        {
            DiskSteps.Next();
            main.Turn++;
        }

        main.Run("commit");
        isInTurn = false;
        if (changes.Count > 0)
            KeepCopy();
        changes.Clear();
    }

    /// <summary>The disk took nothing: all is as it was before this turn.</summary>
    public void GiveUpTurn()
    {
        if (main.IsInTransaction)
            main.Run("rollback");
        changes.Clear();
        isInTurn = false;
    }

    /// <summary>Changes something, and says in how many rows.</summary>
    public int Run(string sql, params (string Name, object Value)[] values)
    {
        BeginTurn();
        var count = main.Run(sql, values);
        changes.Add((sql, values));
        return count;
    }

    /// <summary>Adds a row, and gives its number.</summary>
    public long Add(string sql, params (string Name, object Value)[] values)
    {
        Run(sql, values);
        return main.Find<long>("select last_insert_rowid()");
    }

    /// <inheritdoc cref="Database.Find"/>
    public T? Find<T>(string sql, params ReadOnlySpan<(string Name, object Value)> values) => main.Find<T>(sql, values);

    public List<T> List<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<(string Name, object Value)> values) => main.List(sql, read, values);

    public void Dispose()
    {
        EndTurn();
        main.Dispose();
        copy?.Dispose();
    }

    private void BeginTurn()
    {
        if (!isInTurn)
            main.Run("begin");
        isInTurn = true;
    }

    private static Database Open(string file)
    {
        var (first, second) = (Look(file), Look(file + CopySuffix));
        if (first.IsSound && (!second.IsSound || second.Turn <= first.Turn))
            return new(file);
        var readable = new[] { first, second }.Where(static f => f.Turn >= 0).OrderByDescending(static f => (f.Turn, f.IsSound)).Select(static f => f.File);
        Replace(file, [.. readable], turn: second.IsSound ? second.Turn + 1 : 1);
        return new(file);
    }

    private static (string File, bool IsSound, int Turn) Look(string file)
    {
        // An empty file is a sound database without tables.
        if (!File.Exists(file) || new FileInfo(file).Length == 0)
            return (file, false, -1);
        try
        {
            using var database = new Database(file);
            return (file, database.IsSound(), database.Turn);
        }
        catch (SqliteException e) when (Database.IsDamage(e))
        {
            return (file, false, 0);
        }
    }

    /// <summary>Makes the file anew from what can be read. Until that is whole, all stays where it is.</summary>
    private static void Replace(string file, string[] from, int turn)
    {
        var unfinished = file + ".new";
        File.Delete(unfinished);
        using (var database = new Database(unfinished))
        {
            database.Create();
            _ = from.Any(database.Take);
            database.Turn = turn;
        }

        if (SetAside(file) is { } aside)
            Log.Warning($"{file} was damaged or of an earlier version. It is kept as {aside}; what could be read of it and of its copy is there.");
        Place(unfinished, file);
    }

    /// <summary>The name under which a file lies now, or null when there was none.</summary>
    private static string? SetAside(string file)
    {
        if (!Path.Exists(file))
            return null;
        var free = Enumerable.Range(1, int.MaxValue).Select(n => file + SetAsideSuffix + (n == 1 ? "" : n)).First(static name => !Path.Exists(name));
        if (Directory.Exists(file))
            Directory.Move(file, free);
        else
            File.Copy(file, free);
        if (File.Exists(file + "-wal"))
            File.Copy(file + "-wal", free + "-wal");
        return free;
    }

    /// <summary>The journal of an old file must not be taken for one of the new.</summary>
    private static void Place(string made, string file)
    {
        foreach (var journal in new[] { "-wal", "-shm", "-journal" })
            File.Delete(file + journal);
        File.Move(made, file, overwrite: true);
    }

    /// <summary>Brings the copy to where the file is: by the same changes, or as a whole when it is not there yet.</summary>
    private void KeepCopy()
    {
        if (file is null)
            return;
        try
        {
            if (copy is null)
            {
                copy = RenewCopy(file);
                return;
            }

            copy.Run("begin");
            foreach (var (sql, values) in changes)
                copy.Run(sql, values);
            copy.Turn = main.Turn;
            copy.Run("commit");
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"There is no copy of {file}: {e.Message}");
            copy?.Dispose();
            copy = null;
        }
    }

    private Database RenewCopy(string file)
    {
        var name = file + CopySuffix;
        if (Look(name) is not { IsSound: true } old || old.Turn != main.Turn)
        {
            File.Delete(name + ".new");
            main.Run("vacuum into $file", ("$file", name + ".new"));
            if (Directory.Exists(name))
                SetAside(name);
            Place(name + ".new", name);
        }

        return new(name);
    }
}
