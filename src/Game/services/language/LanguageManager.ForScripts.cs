using Engine.Ui;

namespace Game.Services;

public sealed partial class LanguageManager
{
    private static readonly string[] roman = ["", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X", "XI", "XII"];

    public int GetLanguage() => CurrentLanguage;

    /// <summary>As <see cref="GetLanguageByTID"/>, but in the order of reading, for a field that the player writes in.</summary>
    public string GetLanguageByTID2([TextId] string tid, params ReadOnlySpan<object?> args) => FindText(tid, args, inDrawingOrder: false);

    /// <summary>Takes a language by its number.</summary>
    public void ChangeLanguageID(int id)
    {
        if (id != CurrentLanguage && LanguageIds.IsKnown(id))
            SetLanguage(id, "languageid");
    }

    public string Level => GetLanguageByTID("EquipUI_Level");

    public string Count => GetLanguageByTID("EquipUI_Count");

    /// <summary>Texts are looked up as they are asked for.</summary>
    public void InitLangTable()
    {
    }

    /// <summary>Lines of Arabic break as all others do.</summary>
    public static string ArabicSpecial(Label? label, string text, float width) => "";

    /// <summary>The Roman number from 1 to 12; else empty.</summary>
    public static string GetRomanNumber(int value) => value is > 0 and <= 12 ? roman[value] : "";

    /// <summary>Which picture frames a discount in this language, 0 to 3.</summary>
    public int GetDisCountType() => CurrentLanguage switch
    {
        LanguageIds.English or LanguageIds.Indonesian or LanguageIds.Portuguese or LanguageIds.Russian => 1,
        LanguageIds.Japanese => 2,
        LanguageIds.Korean => 3,
        _ => 0,
    };
}
