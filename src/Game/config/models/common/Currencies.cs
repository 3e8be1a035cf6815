using Game.Services;

namespace TableTool;

/// <summary>How a currency is shown.</summary>
[TableRow]
public sealed partial class Currency_Info
{
    public int ID = -1;
    [TextId] public string? Name;
    [Picture] public string? Icon;
    public int Quality = -1;
}

public sealed class Currency_InfoModel(LocalModelManager tables) : LocalModel<Currency_Info, int>(tables);

/// <summary>The money symbol of a language.</summary>
[TableRow]
public sealed partial class CurrencySymbol
{
    public int ID = -1;
    public string? Language;
    public string? Notes;
    public string? Symbol;
}

public sealed class CurrencySymbolModel(LocalModelManager tables) : LocalModel<CurrencySymbol, int>(tables)
{
    /// <summary>The symbols by language code; the first row of a language counts.</summary>
    [ForScripts]
    public Dictionary<string, string> GetCurrSymbolDict()
    {
        var symbols = new Dictionary<string, string>();
        foreach (var row in GetAllBeans())
            if (row.Language is { } language)
                symbols.TryAdd(language, row.Symbol ?? "");
        return symbols;
    }

    /// <summary>The symbol for a language by its number; empty when there is none.</summary>
    public string GetCurrSymbolByLang(int currentLanguage) =>
        LanguageManager.GetLanguageIDMap().TryGetValue(currentLanguage, out var code)
            ? GetAllBeans().Find(row => row.Language == code)?.Symbol ?? ""
            : "";
}
