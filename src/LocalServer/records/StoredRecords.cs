using System.Text;
using ClientLogic.Data;
using Engine;

namespace LocalServer;

/// <summary>The records in a server's file, whatever version has written them.</summary>
internal static class StoredRecords
{
    /// <summary>Selects the row with the form of all records. It is stored like a part of a character, under the number 0.</summary>
    private const string FormCondition = "character = 0 and name = 'form'";

    /// <summary>The first line of the stored form. It names the build that has written the records: for the same build they fit.</summary>
    private static readonly string buildLine = $"{typeof(Character).Module.ModuleVersionId} {typeof(DItem).Module.ModuleVersionId}\n";

    /// <summary>Brings all stored records into the form of this program.</summary>
    public static void ConvertAll(Store store, TimeProvider clock)
    {
        var storedForm = Encoding.UTF8.GetString(store.Find<byte[]>($"select data from part where {FormCondition}") ?? []);
        if (storedForm.StartsWith(buildLine, StringComparison.Ordinal))
            return;
        var rows = store.List(
            $"select character, name, data from part where not ({FormCondition}) union all select id, '{ProgramForms.Mail}', data from mail",
            static reader => (Id: reader.GetInt64(0), Kind: reader.GetString(1), Data: (byte[])reader[2]));
        var programForms = ProgramForms.Instance;
        store.Run("replace into part values(0, 'form', $form)", ("$form", Encoding.UTF8.GetBytes(buildLine + programForms.Text)));
        // The first versions stored no form, and a damaged file may have lost it. The line of another build is as long as this one's.
        RecordRewriter[] rewriters = storedForm.Length > 0
            ? [new(new(storedForm[buildLine.Length..]), programForms)]
            : [new(RecordForms.OfFirstVersion(), programForms), new(programForms, programForms)];
        foreach (var (id, kind, data) in rows)
        {
            var rewritten = rewriters.Select(rewriter => rewriter.Rewrite(kind, data))
                .FirstOrDefault(static rewritten => rewritten is not null);
            if (rewritten is null)
                SetAside(store, clock, id, kind, data);
            else if (!rewritten.AsSpan().SequenceEqual(data))
                store.Run($"update {TableOf(kind)} set data = $data where {KeyOf(kind)}",
                    ("$data", rewritten), ("$id", id), ("$kind", kind));
        }
    }

    /// <summary>
    /// Moves a record that cannot be read into a table of its own, where it can still be examined. A new one takes its place.
    /// </summary>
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
