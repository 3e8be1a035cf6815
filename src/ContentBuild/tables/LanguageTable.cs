using ClientLogic;

namespace ContentBuild;

/// <summary>All texts that the game shows: a file for each language, a line for each text, its id and a tab before it.</summary>
internal static class LanguageTable
{
    public const string Name = "Language_lauguage";

    public static void Add(LogicClientConfig store, TextTables authored, string folder)
    {
        var languages = Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).ToArray();
        var texts = languages.Select(Read).ToArray();
        string[] columns = ["TID", .. languages.Select(file => Path.GetFileNameWithoutExtension(file))];
        var rows = texts.SelectMany(language => language.Keys).Distinct()
            .Select(id => (string[])[id, .. texts.Select(language => language.GetValueOrDefault(id, ""))]);
        store.AddTable(authored.Make(Name, columns, rows, folder));
    }

    private static Dictionary<string, string> Read(string file)
    {
        var texts = new Dictionary<string, string>();
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            if (line is "" or ['#', ' ', ..])
                continue;
            var tab = line.IndexOf('\t');
            if (tab < 1 || tab == line.Length - 1)
                throw new ContentException(file, number, "A line is an id, a tab and a text.");
            if (!texts.TryAdd(line[..tab], line[(tab + 1)..]))
                throw new ContentException(file, number, $"The id '{line[..tab]}' has two texts.");
        }

        return texts;
    }
}
