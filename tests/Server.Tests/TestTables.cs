namespace Server.Tests;

/// <summary>Tables as an author would write them, with | between the cells, in place of the game's own.</summary>
internal static class TestTables
{
    public static void Write(this LogicClientConfig store, string name, string text) => store.Write([(name, text)]);

    public static void Write(this LogicClientConfig store, (string Name, string Text)[] tables)
    {
        var folder = Directory.CreateTempSubdirectory("tables").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "TableConfig.txt"),
                "STRING\tBOOL\tINT\tBOOL\nType\tReadPack\tStartLoad\tCombine\nremarks\nNone\t\t\t\n");
            foreach (var (name, text) in tables)
            {
                File.WriteAllLines(Path.Combine(folder, name + ".txt"), LinesOf(text));
                store.RemoveTable(name);
            }

            var list = store.MainTable;
            new TextTables(store, folder).LoadAllTable(fault => throw fault);
            store.MainTable = list;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static List<string> LinesOf(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(line => string.Join('\t', line.Split('|', StringSplitOptions.TrimEntries))).ToList();
        lines.Insert(1, lines[0]); // the names; above them stand the types, below them remarks
        lines[0] = string.Join('\t', lines[0].Split('\t').Select(column => column.Split(' ')[0]));
        lines[1] = string.Join('\t', lines[1].Split('\t').Select(column => column.Split(' ')[1]));
        lines.Insert(2, "remarks");
        return lines;
    }
}
