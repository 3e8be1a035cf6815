using Engine;
using Game.Core;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>
/// Stores what the server has to keep. All changes of a turn are written to a file together, and then to its copy. So whatever happens to
/// one of the two files, the other one is whole. At the start the server uses the newer of those that are sound.
/// </summary>
public sealed class Store : IDisposable
{
    private const string CopySuffix = ".good";
    private const int FileBusyError = 5;

    private readonly string? file;
    private readonly Database main;
    private readonly List<(string Sql, (string, object)[] Values)> changes = [];
    private Database? copy;
    private int changesBeforeRequest;
    private bool isInTurn;

    /// <summary>Opens the store. Without a file everything is kept in memory.</summary>
    public Store(string? file)
    {
        if (file is not null)
        {
            try
            {
                main = Open(file);
                this.file = file;
                UpdateCopy();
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
        if (file is not null)
            CopyNewest(main, Inspect(file), Inspect(file + CopySuffix));
    }

    /// <summary>Whether nothing is kept, because the file cannot be written.</summary>
    public bool IsTemporary { get; }

    /// <summary>Begins a request, which can be taken back.</summary>
    public void BeginRequest()
    {
        BeginTurn();
        main.Run("savepoint request");
        changesBeforeRequest = changes.Count;
    }

    public void EndRequest(bool isAccepted)
    {
        // When the disk is full, SQLite has ended the whole turn. The server learns of it when it ends the turn.
        if (!main.IsInTransaction)
            return;
        main.Run(isAccepted ? "release request" : "rollback to request; release request");
        if (!isAccepted)
            changes.RemoveRange(changesBeforeRequest, changes.Count - changesBeforeRequest);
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
            UpdateCopy();
        changes.Clear();
    }

    /// <summary>Takes back all changes of this turn, after the disk took none of them.</summary>
    public void RollBackTurn()
    {
        if (main.IsInTransaction)
            main.Run("rollback");
        changes.Clear();
        isInTurn = false;
    }

    /// <summary>Changes rows, and returns how many.</summary>
    public int Run(string sql, params (string Name, object Value)[] values)
    {
        BeginTurn();
        var count = main.Run(sql, values);
        changes.Add((sql, values));
        return count;
    }

    /// <summary>Adds a row, and returns its number.</summary>
    public long Add(string sql, params (string Name, object Value)[] values)
    {
        Run(sql, values);
        return main.Find<long>("select last_insert_rowid()");
    }

    /// <inheritdoc cref="Database.Find"/>
    public T? Find<T>(string sql, params ReadOnlySpan<(string Name, object Value)> values) => main.Find<T>(sql, values);

    public List<T> List<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<(string Name, object Value)> values) =>
        main.List(sql, read, values);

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
        var mainState = Inspect(file);
        var copyState = Inspect(file + CopySuffix);
        // Another program is using the file.
        if (mainState.OpenError is { SqliteErrorCode: FileBusyError } busy)
            throw busy;
        var isCopyNewer = copyState.IsSound && copyState.Turn > mainState.Turn;
        if (!mainState.IsSound || isCopyNewer)
            FileRenewal.Renew(file, keepsOld: true, name =>
            {
                using var database = new Database(name);
                database.Create();
                // A file that cannot be opened now may still be sound. Only a whole copy may take its place.
                if (!CopyNewest(database, mainState, copyState) && mainState.OpenError is { } unreadable)
                    throw unreadable;
                database.Turn = copyState.IsSound ? copyState.Turn + 1 : 1;
            });
        return new(file, writesThrough: true);
    }

    /// <summary>Copies the rows of the newest file, and of the older one too if that was damaged.</summary>
    /// <returns>Whether one of the two was whole.</returns>
    private static bool CopyNewest(Database database, params FileState[] files) =>
        files.Where(static file => file.Exists).OrderByDescending(static file => (file.Turn, file.IsSound))
            .Any(file => new Rescue(database).CopyFrom(file.Name));

    private static FileState Inspect(string file)
    {
        // An empty file is a sound database without tables.
        if (!File.Exists(file) || new FileInfo(file).Length == 0)
            return new(file, Exists: false);
        try
        {
            using var database = new Database(file);
            return new(file, Exists: true, database.IsSound(), database.Turn);
        }
        catch (SqliteException e)
        {
            using var reader = new Database(null);
            return new(file, Exists: true, Turn: new Rescue(reader).TurnOf(file), OpenError: Database.IsDamage(e) ? null : e);
        }
    }

    /// <summary>Makes the same changes in the copy. When there is no copy yet, it copies the whole file.</summary>
    private void UpdateCopy()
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
        var oldCopy = Inspect(name);
        if (!oldCopy.IsSound || oldCopy.Turn != main.Turn)
            FileRenewal.Renew(name, keepsOld: oldCopy is { Exists: true, IsSound: false },
                newFile => main.Run("vacuum into $file", ("$file", newFile)));
        return new(name);
    }

    /// <summary>The state in which one of the two files was found at the start.</summary>
    /// <param name="OpenError">Why it cannot be opened, although it may be sound.</param>
    private readonly record struct FileState(string Name, bool Exists,
        bool IsSound = false, int Turn = 0, SqliteException? OpenError = null);
}
