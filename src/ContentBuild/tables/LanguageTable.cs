using System.Text.RegularExpressions;
using ClientLogic;

namespace ContentBuild;

/// <summary>
/// All texts that the game shows. Each language has a file with a line for each text: its id, a tab, and the text. All files have their
/// texts in the same order.
/// </summary>
internal static partial class LanguageTable
{
    public const string Name = "Language_lauguage";

    // These languages have every text. Others may lack some, which then show their id.
    private const string Chinese = "CN_s", English = "EN";

    /// <summary>Names that are written in Latin letters in every language.</summary>
    private static readonly string[] untranslatedNames = ["Lv.", "Google Play", "Facebook"];

    public static void Add(ContentJob job, LogicClientConfig store)
    {
        var folder = Path.Combine(job.Content, "texts");
        var languages = Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).Select(Read).ToArray();
        Check(job, languages);
        string[] columns = ["TID", .. languages.Select(static language => language.Code)];
        var ids = languages.SelectMany(static language => language.Texts.Keys).Distinct();
        var rows = ids.Select(id => (string[])[id, .. languages.Select(language => language.Texts.GetValueOrDefault(id)?.Text ?? "")]);
        store.AddTable(TextTables.Make(store, Name, columns, rows, folder));
    }

    private static Language Read(string file)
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

        return new(file, Path.GetFileNameWithoutExtension(file), texts);
    }

    private static void Check(ContentJob job, Language[] languages)
    {
        var chinese = languages.First(static language => language.Code == Chinese);
        var pictures = PictureNames.Of(job.Content);
        CheckModels(job, chinese);
        foreach (var language in languages)
        {
            CheckArguments(job, language, chinese);
            CheckNumbers(job, language, chinese);
            CheckPictures(job, language, pictures);
            if (language.Code is Chinese or English)
            {
                CheckCompleteness(job, language, languages);
                CheckQuotes(job, language, chinese);
                CheckTranslation(job, language, pictures);
            }
        }
    }

    /// <summary>Reports texts that models show, as names over things in a room, and no language has.</summary>
    private static void CheckModels(ContentJob job, Language chinese)
    {
        var models = Path.Combine(job.Content, "models");
        if (!Directory.Exists(models))
            return;
        foreach (var file in Directory.EnumerateFiles(models, "*.txt", SearchOption.AllDirectories))
            foreach (var (index, line) in File.ReadLines(file).Index())
                if (ShownIdPattern().Match(line) is { Success: true } match && !chinese.Texts.ContainsKey(match.Groups[1].Value))
                    job.Error(file, index + 1, $"No language has the text '{match.Groups[1].Value}'.");
    }

    /// <summary>Reports texts that have other arguments, such as %s1, than the Chinese ones.</summary>
    private static void CheckArguments(ContentJob job, Language language, Language chinese)
    {
        foreach (var (id, line) in language.Texts)
            if (chinese.Texts.TryGetValue(id, out var original) && !ArgumentsIn(line.Text).SetEquals(ArgumentsIn(original.Text)))
                job.Error(language.File, line.Number,
                    $"The text '{id}' has other places for arguments (%s1, %s2 ...) than in {Chinese}.");
    }

    private static HashSet<string> ArgumentsIn(string text) => [.. ArgumentPattern().Matches(text).Select(static match => match.Value)];

    /// <summary>Reports texts with other numbers than the Chinese ones. Numbers in words are left to the translator.</summary>
    private static void CheckNumbers(ContentJob job, Language language, Language chinese)
    {
        foreach (var (id, line) in language.Texts)
        {
            var numbers = NumbersIn(line.Text);
            var originals = chinese.Texts.TryGetValue(id, out var original) ? NumbersIn(original.Text) : [];
            if (numbers is not [] && originals is not [] && !numbers.SequenceEqual(originals))
                job.Error(language.File, line.Number,
                    $"The text '{id}' says {string.Join(", ", numbers)}, and {string.Join(", ", originals)} in {Chinese}.");
        }
    }

    private static string[] NumbersIn(string text)
    {
        var numbers = NumberPattern().Matches(MarkupPattern().Replace(text, ""));
        return [.. numbers.Select(static number => number.Value.Replace(",", "")).Order(StringComparer.Ordinal)];
    }

    /// <summary>Reports texts that send the player to a button or a page which has another name there. The Chinese ones put it in quotes.</summary>
    private static void CheckQuotes(ContentJob job, Language language, Language chinese)
    {
        var idsOfText = chinese.Texts.ToLookup(static text => text.Value.Text, static text => text.Key);
        foreach (var (id, line) in language.Texts)
            foreach (Match quote in QuotePattern().Matches(chinese.Texts.GetValueOrDefault(id)?.Text ?? ""))
            {
                var names = idsOfText[quote.Groups[1].Value].Select(name => language.Texts.GetValueOrDefault(name)?.Text ?? name).ToList();
                if (names.Count > 0 && !names.Exists(name => line.Text.Contains(name, StringComparison.OrdinalIgnoreCase)))
                    job.Error(language.File, line.Number, $"The text '{id}' does not name '{names[0]}', as in {Chinese}.");
            }
    }

    /// <summary>Reports pictures that texts show and nobody has drawn.</summary>
    private static void CheckPictures(ContentJob job, Language language, HashSet<string> pictures)
    {
        foreach (var line in language.Texts.Values)
            foreach (Match match in PicturePattern().Matches(line.Text))
            {
                var name = match.Groups[1].Value;
                // An argument in a name is only known in the game.
                if (!name.Contains('%') && !pictures.Contains(name))
                    job.Error(language.File, line.Number, $"There is no picture '{name}'.");
            }
    }

    /// <summary>
    /// Reports texts that only other languages have. The fault names the line that the text has there, as all files have the same order.
    /// </summary>
    private static void CheckCompleteness(ContentJob job, Language language, Language[] languages)
    {
        var texts = languages.SelectMany(static other => other.Texts).DistinctBy(static text => text.Key);
        foreach (var (id, line) in texts)
            if (!language.Texts.ContainsKey(id))
                job.Error(language.File, line.Number, $"The text '{id}' is missing in this line: each language needs it.");
    }

    /// <summary>Reports English texts among the Chinese ones, and the other way round.</summary>
    private static void CheckTranslation(ContentJob job, Language language, HashSet<string> pictures)
    {
        foreach (var (id, line) in language.Texts)
        {
            var isForeign = language.Code == Chinese ? IsEnglish(line.Text) : HasChinese(line.Text);
            // The names of languages, which are their own ids, those of pictures and some others are never translated.
            var isTranslatable = line.Text != id && !untranslatedNames.Contains(line.Text) && !pictures.Contains(line.Text);
            if (isForeign && isTranslatable)
                job.Error(language.File, line.Number, $"The text '{id}' is not translated yet.");
        }
    }

    private static bool HasChinese(string text) => ChineseSignPattern().IsMatch(text);

    private static bool IsEnglish(string text) => !HasChinese(text) && LatinWordPattern().IsMatch(MarkupPattern().Replace(text, ""));

    /// <summary>The value of a component, if it has Chinese signs: nothing else in a recipe has any.</summary>
    [GeneratedRegex(@"^\s*\+.*=(\S*\p{IsCJKUnifiedIdeographs}\S*)")]
    private static partial Regex ShownIdPattern();

    [GeneratedRegex(@"%s\d+")]
    private static partial Regex ArgumentPattern();

    /// <summary>What stands in a text and is not read by the player: arguments, tags and line breaks.</summary>
    [GeneratedRegex(@"%s\d+|\{\d+\}|<[^>]*>|\\n")]
    private static partial Regex MarkupPattern();

    [GeneratedRegex(@"\d+(,\d{3})*(\.\d+)?")]
    private static partial Regex NumberPattern();

    [GeneratedRegex("[A-Za-z]{2}")]
    private static partial Regex LatinWordPattern();

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex ChineseSignPattern();

    [GeneratedRegex("“(.+?)”")]
    private static partial Regex QuotePattern();

    [GeneratedRegex(@"<quad name=([^ >]+)")]
    private static partial Regex PicturePattern();

    /// <param name="Code">The name of the language's column, such as EN.</param>
    private sealed record Language(string File, string Code, Dictionary<string, TextLine> Texts);

    private sealed record TextLine(string Text, int Number);
}
