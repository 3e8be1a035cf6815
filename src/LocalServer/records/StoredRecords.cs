using ClientLogic.Data;
using Engine;

namespace LocalServer;

/// <summary>The records in a server's file, whatever version has written them.</summary>
internal static class StoredRecords
{
    /// <summary>Tells this build from others. As long as it is the same, so are its records.</summary>
    private static readonly string program = $"{typeof(Character).Module.ModuleVersionId} {typeof(DItem).Module.ModuleVersionId}";

    /// <summary>Brings them into the form of this program.</summary>
    public static void Renew(Store store, TimeProvider clock)
    {
        if (store.Find<long>("select count(*) from form where name = $program", ("$program", program)) > 0)
            return;
        var (forms, known) = (ProgramForms.Instance, store.Find<string>($"select types from form where types like '{RecordForms.Kinds}%'"));
        store.Run("delete from form");
        store.Run("insert into form values($program, $types)", ("$program", program), ("$types", forms.Text));
        if (known == forms.Text)
            return;
        var rows = store.List($"select character, name, data from part union all select id, '{ProgramForms.Mail}', data from mail",
            static r => (Id: r.GetInt64(0), Kind: r.GetString(1), Data: (byte[])r[2]));
        if (rows.Count == 0)
            return;
        // The first versions did not say what they wrote.
        var rewriter = new RecordRewriter(known is null ? RecordForms.OfFirstVersion() : new(known), forms);
        foreach (var (id, kind, data) in rows)
            if (rewriter.Rewrite(kind, data) is not { } now)
                SetAside(store, clock, id, kind, data);
            else if (!now.AsSpan().SequenceEqual(data))
                store.Run($"update {TableOf(kind)} set data = $data where {KeyOf(kind)}", ("$data", now), ("$id", id), ("$kind", kind));
    }

    /// <summary>Nobody can read one: it is kept for whoever can, and a new one takes its place.</summary>
    public static void SetAside(Store store, TimeProvider clock, long id, string kind, byte[] data)
    {
        Log.Error($"The record '{kind}' of {id} cannot be read: it is set aside in the table unreadable_part and starts anew.");
        store.Run("insert into unreadable_part values($id, $kind, $data, $time)", ("$id", id), ("$kind", kind), ("$data", data), ("$time", clock.GetUtcNow().ToUnixTimeSeconds()));
        store.Run($"delete from {TableOf(kind)} where {KeyOf(kind)}", ("$id", id), ("$kind", kind));
    }

    private static string TableOf(string kind) => kind == ProgramForms.Mail ? "mail" : "part";

    private static string KeyOf(string kind) => kind == ProgramForms.Mail ? "id = $id" : "character = $id and name = $kind";
}
