namespace Game.Services;

/// <summary>Languages as devices number them, with their names, their codes on the system and the columns of their texts.</summary>
internal static class LanguageIds
{
    public const int Arabic = 1;
    public const int Belarusian = 3;
    public const int Chinese = 6;
    public const int English = 10;
    public const int French = 14;
    public const int German = 15;
    public const int Indonesian = 20;
    public const int Japanese = 22;
    public const int Korean = 23;
    public const int Portuguese = 28;
    public const int Russian = 30;
    public const int Spanish = 34;
    public const int Thai = 36;
    public const int ChineseSimplified = 40;
    public const int ChineseTraditional = 41;

    private const string DefaultColumn = "EN";

    private static readonly string[] names =
    [
        "Afrikaans", "Arabic", "Basque", "Belarusian", "Bulgarian", "Catalan", "Chinese", "Czech", "Danish", "Dutch", "English",
        "Estonian", "Faroese", "Finnish", "French", "German", "Greek", "Hebrew", "Hungarian", "Icelandic", "Indonesian", "Italian",
        "Japanese", "Korean", "Latvian", "Lithuanian", "Norwegian", "Polish", "Portuguese", "Romanian", "Russian", "SerboCroatian",
        "Slovak", "Slovenian", "Spanish", "Swedish", "Thai", "Turkish", "Ukrainian", "Vietnamese", "ChineseSimplified",
        "ChineseTraditional", "Unknown",
    ];

    private static readonly string[] systemCodes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id",
        "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    /// <summary>
    /// The column of the texts for each language. All other languages read the English one. If two share a column, <see cref="FromColumn"/>
    /// gives the first.
    /// </summary>
    private static readonly (int Id, string Column)[] columns =
    [
        (Chinese, "CN_s"), (ChineseSimplified, "CN_s"), (ChineseTraditional, "CN_t"), (French, "FR"), (German, "DE"), (Indonesian, "ID_ID"),
        (Japanese, "JP"), (Korean, "KR"), (Portuguese, "PT_BR"), (Russian, "RU"), (Belarusian, "RU"), (Spanish, "ES_ES"), (Thai, "THAI"),
        (Arabic, "UAE"), (English, DefaultColumn),
    ];

    public static IReadOnlyDictionary<int, string> ColumnsById { get; } = Enumerable.Range(0, names.Length)
        .ToDictionary(id => id, ColumnOf);

    public static bool IsKnown(int id) => (uint)id < (uint)names.Length;

    public static string NameOf(int id) => IsKnown(id) ? names[id] : id.ToString();

    public static string ColumnOf(int id) => Array.Find(columns, entry => entry.Id == id).Column ?? DefaultColumn;

    /// <summary>The language of a text column, or -1.</summary>
    public static int FromColumn(string column)
    {
        var index = Array.FindIndex(columns, entry => entry.Column == column);
        return index >= 0 ? columns[index].Id : -1;
    }

    /// <summary>The language of a system code such as "en", or -1.</summary>
    public static int FromSystemCode(string code) => Array.IndexOf(systemCodes, code);
}
