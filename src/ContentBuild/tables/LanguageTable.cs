using System.Text.RegularExpressions;
using ClientLogic;

namespace ContentBuild;

/// <summary>All texts that the game shows: a file for each language, a line for each text, its id and a tab before it.</summary>
internal static partial class LanguageTable
{
    public const string Name = "Language_lauguage";

    /// <summary>Languages that have every text. Others may lack some, which then show their id.</summary>
    private static readonly string[] complete = ["CN_s", "EN"];

    /// <summary>Names that are written in letters everywhere.</summary>
    private static readonly string[] names = ["GM", "Lv.", "Google Play", "Facebook", "Discord"];

    private sealed record TextLine(string Text, int Number);

    public static void Add(ContentJob job, LogicClientConfig store)
    {
        var folder = Path.Combine(job.Content, "texts");
        var languages = Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).ToArray();
        var texts = languages.Select(Read).ToArray();
        Compare(job, languages, texts);
        FindPictures(job, languages, texts);
        foreach (var (file, language) in languages.Zip(texts))
            FindUntranslated(job, file, language);
        string[] columns = ["TID", .. languages.Select(file => Path.GetFileNameWithoutExtension(file))];
        var rows = texts.SelectMany(language => language.Keys).Distinct()
            .Select(id => (string[])[id, .. texts.Select(language => language.GetValueOrDefault(id)?.Text ?? "")]);
        store.AddTable(TextTables.Make(store, Name, columns, rows, folder));
    }

    /// <summary>Finds texts that a language lacks, and places for arguments that one has and another has not.</summary>
    private static void Compare(ContentJob job, string[] files, Dictionary<string, TextLine>[] texts)
    {
        var first = texts[Array.FindIndex(files, file => Path.GetFileNameWithoutExtension(file) == complete[0])];
        for (var i = 0; i < files.Length; i++)
        {
            if (complete.Contains(Path.GetFileNameWithoutExtension(files[i])))
                FindMissing(job, files[i], texts[i], texts);
            foreach (var (id, line) in texts[i])
                if (first.TryGetValue(id, out var other) && !Places(line.Text).SetEquals(Places(other.Text)))
                    job.Error(files[i], line.Number,
                        $"The text '{id}' has other places for arguments (%s1, %s2 ...) than in {complete[0]}.");
        }
    }

    /// <summary>The files of all languages have their texts in the same lines, so that of another one tells where it is missing.</summary>
    private static void FindMissing(ContentJob job, string file, Dictionary<string, TextLine> language, Dictionary<string, TextLine>[] all)
    {
        var texts = all.SelectMany(static language => language).DistinctBy(static text => text.Key);
        foreach (var (id, line) in texts.ExceptBy(language.Keys, static text => text.Key))
            job.Error(file, line.Number, $"The text '{id}' is missing in this line: each language needs it.");
    }

    /// <summary>Finds pictures that texts show and nobody has drawn. A name that an argument ends is not known yet.</summary>
    private static void FindPictures(ContentJob job, string[] files, Dictionary<string, TextLine>[] texts)
    {
        var pictures = PictureNames.Of(job.Content);
        foreach (var (file, language) in files.Zip(texts))
            foreach (var line in language.Values)
                foreach (var name in Picture().Matches(line.Text).Select(static match => match.Groups[1].Value)
                    .Where(name => !name.Contains('%') && !pictures.Contains(name)))
                    job.Error(file, line.Number, $"There is no picture '{name}'.");
    }

    /// <summary>
    /// Finds English texts among the Chinese ones, and the other way round. A language's own name may stand anywhere, and so may that of
    /// a picture.
    /// </summary>
    private static void FindUntranslated(ContentJob job, string file, Dictionary<string, TextLine> language)
    {
        var isChinese = Path.GetFileNameWithoutExtension(file) == "CN_s";
        if (!isChinese && Path.GetFileNameWithoutExtension(file) != "EN")
            return;
        var pictures = PictureNames.Of(job.Content);
        foreach (var (id, line) in language)
        {
            var hasSigns = ChineseSign().IsMatch(line.Text);
            var isForeign = isChinese ? !hasSigns && Word().IsMatch(Markup().Replace(line.Text, "")) : hasSigns;
            if (isForeign && line.Text != id && !names.Contains(line.Text) && !pictures.Contains(line.Text))
                job.Error(file, line.Number, $"The text '{id}' is not translated yet.");
        }
    }

    private static HashSet<string> Places(string text) => [.. Argument().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"%s\d+")]
    private static partial Regex Argument();

    /// <summary>What the player does not read.</summary>
    [GeneratedRegex(@"%s\d+|\{\d+\}|<[^>]*>|\\n")]
    private static partial Regex Markup();

    [GeneratedRegex("[A-Za-z]{2}")]
    private static partial Regex Word();

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex ChineseSign();

    [GeneratedRegex(@"<quad name=([^ >]+)")]
    private static partial Regex Picture();

    private static Dictionary<string, TextLine> Read(string file)
    {
        var texts = new Dictionary<string, TextLine>();
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            if (line is "" or ['#', ' ', ..])
                continue;
            var tab = line.IndexOf('\t');
            if (tab < 1 || tab == line.Length - 1)
                throw new ContentException(file, number, "A line is an id, a tab and a text.");
            if (!texts.TryAdd(line[..tab], new(line[(tab + 1)..], number)))
                throw new ContentException(file, number, $"The id '{line[..tab]}' has two texts.");
        }

        return texts;
    }
}
