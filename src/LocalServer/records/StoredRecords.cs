using System.Text;
using ClientLogic.Data;
using Engine;

namespace LocalServer;

/// <summary>The records in a server's file, whatever version has written them.</summary>
internal static class StoredRecords
{
    /// <summary>Their form lies beside them, as a part of nobody.</summary>
    private const string Form = "character = 0 and name = 'form'";

    /// <summary>Its first line tells this build from others. As long as it is the same, so are the records.</summary>
    private static readonly string build = $"{typeof(Character).Module.ModuleVersionId} {typeof(DItem).Module.ModuleVersionId}\n";

    /// <summary>Brings them into the form of this program.</summary>
    public static void Renew(Store store, TimeProvider clock)
    {
        var storedForm = Encoding.UTF8.GetString(store.Find<byte[]>($"select data from part where {Form}") ?? []);
        if (storedForm.StartsWith(build, StringComparison.Ordinal))
            return;
        var rows = store.List(
            $"select character, name, data from part where not ({Form}) union all select id, '{ProgramForms.Mail}', data from mail",
            static r => (Id: r.GetInt64(0), Kind: r.GetString(1), Data: (byte[])r[2]));
        var now = ProgramForms.Instance;
        store.Run("replace into part values(0, 'form', $form)", ("$form", Encoding.UTF8.GetBytes(build + now.Text)));
        // The first versions did not say what they wrote; nor does a file that has lost it.
        RecordRewriter[] rewriters = storedForm.Length > 0
            ? [new(new(storedForm[build.Length..]), now)]
            : [new(RecordForms.OfFirstVersion(), now), new(now, now)];
        foreach (var (id, kind, data) in rows)
        {
            var made = rewriters.Select(rewriter => rewriter.Rewrite(kind, data)).FirstOrDefault(static made => made is not null);
            if (made is null)
                SetAside(store, clock, id, kind, data);
            else if (!made.AsSpan().SequenceEqual(data))
                store.Run($"update {TableOf(kind)} set data = $data where {KeyOf(kind)}", ("$data", made), ("$id", id), ("$kind", kind));
        }
    }

    /// <summary>Keeps a record that nobody can read for whoever can. A new one takes its place.</summary>
    public static void SetAside(Store store, TimeProvider clock, long id, string kind, byte[] data)
    {
        Log.Error($"The record '{kind}' of {id} cannot be read: it is set aside in the table unreadable_part and starts anew.");
        store.Run("insert into unreadable_part values($id, $kind, $data, $time)", ("$id", id),
            ("$kind", kind), ("$data", data), ("$time", clock.GetUtcNow().ToUnixTimeSeconds()));
        store.Run($"delete from {TableOf(kind)} where {KeyOf(kind)}", ("$id", id), ("$kind", kind));
    }

    private static string TableOf(string kind) => kind == ProgramForms.Mail ? "mail" : "part";

    private static string KeyOf(string kind) => kind == ProgramForms.Mail ? "id = $id" : "character = $id and name = $kind";
}
