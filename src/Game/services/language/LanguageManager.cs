using Engine.Ui;
using Game.App;
using Game.Core;

namespace Game.Services;

/// <summary>Finds the texts that the player reads by their ids, in the language that he has chosen.</summary>
public sealed partial class LanguageManager
{
    internal const string TableName = "Language_lauguage";
    private const string SettingKey = "LocalLanguage";

    public LanguageManager()
    {
        var chosenLanguage = PlayerPrefsEncrypt.GetInt(SettingKey, -1);
        CurrentLanguage = chosenLanguage >= 0 ? chosenLanguage : DefaultLanguage();
        SwitchLanguare();
        Singletons.Get<ViewTexts>().Find = id => GetLanguageByTID(id);
    }

    public static LanguageManager Instance => Singletons.Get<LanguageManager>();

    /// <summary>The number of the chosen language: see <see cref="LanguageIds"/>.</summary>
    public int CurrentLanguage { get; private set; }

    public bool IsNeedRightToLeft => CurrentLanguage == LanguageIds.Arabic;

    public bool IsChinese => CurrentLanguage is LanguageIds.Chinese or LanguageIds.ChineseSimplified or LanguageIds.ChineseTraditional;

    public bool IsTraditionalChinese => CurrentLanguage == LanguageIds.ChineseTraditional;

    public bool IsJapanese => CurrentLanguage == LanguageIds.Japanese;

    /// <summary>Whether words and numbers stand next to each other without a space.</summary>
    public bool IsWithoutSpaces => IsChinese || CurrentLanguage is LanguageIds.Japanese or LanguageIds.Korean;

    /// <summary>Whether the publisher shows the agreement himself, and the game suggests no names for players.</summary>
    public bool IsLanguageClose => GameConfig.IsShowAllLang && CurrentLanguage is (LanguageIds.Japanese or LanguageIds.Korean);

    /// <summary>Whether texts may be made smaller until they fit. Chinese and Japanese signs would become unreadable.</summary>
    public bool BestFitByLanaguage => !IsChinese && !IsJapanese;

    public int GetLanguageID() => CurrentLanguage;

    /// <summary>The names of the texts of all languages, by their numbers.</summary>
    public static IReadOnlyDictionary<int, string> GetLanguageIDMap() => LanguageIds.ColumnsById;

    /// <summary>The name of the language's texts, such as "EN".</summary>
    public string GetLanguageString() => LanguageIds.ColumnOf(CurrentLanguage);

    /// <summary>The text of an id with its placeholders "%s1", "%s2" ... filled in; the id itself when there is no text.</summary>
    public string GetLanguageByTID([TextId] string textID, params ReadOnlySpan<object?> args) =>
        FindText(textID, args, inDrawingOrder: IsNeedRightToLeft);

    /// <summary>The text of an id, or the given text itself when it is no id.</summary>
    public string GetLanguageText(string textID) => ContainsTID(textID) ? GetLanguageByTID(textID) : textID;

    /// <summary>Whether there is a text in the current language.</summary>
    public bool IshaveStrByID(string textID) => !string.IsNullOrEmpty(GetString(GetLanguageConf(textID)));

    public bool ContainsTID(string textID) => GetLanguageConf(textID) is not null;

    public RowData? GetLanguageConf(string textID) => LogicClientConfig.Instance.GetTable(TableName)?.GetRow(textID);

    /// <summary>Shows all texts on the screen again, after the server has changed some.</summary>
    public void ReInitLangTable() => Singletons.Get<ViewTexts>().Refresh();

    public string? GetString(RowData? row) => row?.GetString(GetLanguageString());

    private string FindText(string textID, ReadOnlySpan<object?> args, bool inDrawingOrder)
    {
        var row = GetLanguageConf(textID);
        if (row is null)
        {
            SdkManager.CrashReport(nameof(GetLanguageByTID), $"TID:[{textID}] is not invalid.");
            return textID;
        }

        if (GetString(row) is not { Length: > 0 } text)
            return textID;
        text = text.Replace("\\n", "\n");
        if (text.Contains('$') && CurrencySymbol() is { Length: > 0 } symbol)
            text = text.Replace("$", symbol);
        if (inDrawingOrder)
            text = ArabicTexts.Shape(text);
        return FillPlaceholders(textID, text, args) is { Length: > 0 } filled ? filled : textID;
    }

    private static string FillPlaceholders(string textID, string text, ReadOnlySpan<object?> args)
    {
        if (!text.Contains("%s"))
            return text;
        // From the last one on: "%s1" must not take the beginning of "%s10".
        for (var i = args.Length; i > 0; i--)
            text = text.Replace("%s" + i, args[i - 1]?.ToString());
        if (text.Contains("%s" + (args.Length + 1)))
            SdkManager.CrashReport($"{nameof(LanguageManager)}.{nameof(GetLanguageByTID)}", $" tid:{textID} need more args!!!!");
        return text;
    }

    private string CurrencySymbol()
    {
        var publisherSymbol = GameConfig.GetOperationMoneySymbol();
        return string.IsNullOrEmpty(publisherSymbol)
            ? LocalModelManager.Instance.CurrencySymbol.GetCurrSymbolByLang(CurrentLanguage)
            : publisherSymbol;
    }
}
