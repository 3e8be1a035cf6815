using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientNet.Network;
using Engine;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>Loads characters, stores what accepted requests have changed, and takes back what refused ones have changed.</summary>
public sealed class Characters
{
    /// <summary>SQLite's error for a value that must be unique and is not.</summary>
    private const int ConstraintError = 19;

    private readonly Store store;
    private readonly TimeProvider clock;
    private readonly PacketStream stream = new();
    private readonly byte[] buffer = new byte[NetDefine.MAX_PACKET_SIZE];
    private readonly HashSet<Character> changed = [];

    public Characters(Store store, TimeProvider clock)
    {
        this.store = store;
        this.clock = clock;
        StoredRecords.ConvertAll(store, clock);
    }

    /// <summary>The models of an account's characters, for the client's list.</summary>
    public CharModelList ModelsOf(string account)
    {
        var models = new CharModelList();
        var ids = store.List("select id from character where account = $account order by id",
            reader => reader.GetInt64(0), ("$account", account));
        foreach (var id in ids)
        {
            var character = new Character(id);
            Load(character, character.Parts[0]);
            models.Add(character.Model);
        }

        return models;
    }

    /// <summary>Makes a new character; null when another character or a villager has the name.</summary>
    public Character? Create(string account, string name)
    {
        if (IsVillager(name))
            return null;
        try
        {
            var id = store.Add("insert into character(account, name) values($account, $name)", ("$account", account), ("$name", name));
            var character = new Character(id);
            character.Model.CharGUID = id;
            character.Model.Name.SetString(name);
            return character;
        }
        catch (SqliteException e) when (e.SqliteErrorCode == ConstraintError)
        {
            return null;
        }
    }

    /// <summary>Gives a character another name; false when another character or a villager has it.</summary>
    public bool Rename(Character character, string name)
    {
        if (IsVillager(name))
            return false;
        try
        {
            store.Run("update character set name = $name where id = $id", ("$name", name), ("$id", character.Id));
            character.Model.Name.SetString(name);
            return true;
        }
        catch (SqliteException e) when (e.SqliteErrorCode == ConstraintError)
        {
            return false;
        }
    }

    /// <summary>Loads a character; null when the account has no such one.</summary>
    public Character? Find(string account, long id)
    {
        if (store.Find<long>("select count(*) from character where id = $id and account = $account",
            ("$id", id), ("$account", account)) == 0)
            return null;
        var character = new Character(id);
        foreach (var part in character.Parts)
            Load(character, part);
        return character;
    }

    public bool Delete(string account, long id)
    {
        if (store.Run("delete from character where id = $id and account = $account", ("$id", id), ("$account", account)) == 0)
            return false;
        store.Run("delete from part where character = $id", ("$id", id));
        store.Run("delete from mail where character = $id", ("$id", id));
        return true;
    }

    /// <summary>Notes what an accepted request has changed, so that it is stored at the end of this turn.</summary>
    public void NoteChanges(Character character)
    {
        foreach (var part in character.Parts)
        {
            stream.Init(buffer, buffer.Length);
            part.Record.Write(stream);
            var data = buffer.AsSpan(0, stream.GetWriteSize());
            if (data.SequenceEqual(part.Kept))
                continue;
            part.Kept = data.ToArray();
            part.IsChanged = true;
            changed.Add(character);
        }
    }

    /// <summary>Takes back what a refused request has changed.</summary>
    public void Restore(Character character)
    {
        foreach (var part in character.Parts)
            Read(part, part.Kept);
    }

    /// <summary>Stores all changes of this turn together.</summary>
    /// <returns>False when the disk took none of them. Then the characters in memory must not be used any more.</returns>
    public bool Save()
    {
        try
        {
            Write();
            store.EndTurn();
            foreach (var (_, part) in ChangedParts())
                part.IsChanged = false;
            return true;
        }
        catch (SqliteException e)
        {
            Log.ErrorOnce($"The server cannot store what the players do: {e.Message}");
            store.RollBackTurn();
            return false;
        }
        finally
        {
            changed.Clear();
        }
    }

    /// <summary>Writes all changed records into the running turn, so that queries find them.</summary>
    public void Write()
    {
        foreach (var (character, part) in ChangedParts())
            store.Run("replace into part values($id, $name, $data)", ("$id", character.Id), ("$name", part.Name), ("$data", part.Kept));
    }

    private static bool IsVillager(string name) => VillagerNames.All.Contains(name, StringComparer.OrdinalIgnoreCase);

    private IEnumerable<(Character Character, Part Part)> ChangedParts() =>
        from character in changed
        from part in character.Parts
        where part.IsChanged
        select (character, part);

    private void Load(Character character, Part part)
    {
        var data = store.Find<byte[]>("select data from part where character = $id and name = $name",
            ("$id", character.Id), ("$name", part.Name));
        if (data is null || Read(part, data))
            part.Kept = data ?? [];
        else
        {
            StoredRecords.SetAside(store, clock, character.Id, part.Name, data);
            part.Record.CleanUp();
        }

        // Without number and name in its model, a character could not be played. The table of characters has both too.
        if (part.Record == character.Model && character.Model.CharGUID != character.Id)
        {
            character.Model.CharGUID = character.Id;
            character.Model.Name.SetString(store.Find<string>("select name from character where id = $id", ("$id", character.Id))!);
        }
    }

    private bool Read(Part part, byte[] data)
    {
        part.Record.CleanUp();
        stream.Init(data, data.Length);
        part.Record.Read(stream);
        return stream.IsSuccess() && stream.GetReadSize() == data.Length;
    }
}
