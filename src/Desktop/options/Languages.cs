using Engine;
using Game.Core;

namespace Desktop;

/// <summary>
/// Chooses the language of the game before it begins: the one asked for, the player's last one, the system's, else English.
/// </summary>
public static class Languages
{
    private const string SettingKey = "LocalLanguage";

    /// <summary>The languages with texts for everything: the word for --lang, the system's word, the number in the settings.</summary>
    private static readonly (string Word, string System, int Id)[] languages = [("EN", "en", 10), ("CN", "zh", 40)];

    public static void Choose(string? wantedLanguage)
    {
        if (wantedLanguage is null && PlayerPrefsEncrypt.HasKey(SettingKey))
            return;
        var index = wantedLanguage is null
            ? Array.FindIndex(languages, l => l.System == Singletons.Get<Device>().Language)
            : Array.FindIndex(languages, l => l.Word.Equals(wantedLanguage, StringComparison.OrdinalIgnoreCase));
        if (index < 0 && wantedLanguage is not null)
            throw new FatalException(
                $"There is no language '{wantedLanguage}'; there are {string.Join(" and ", languages.Select(l => l.Word))}.");
        PlayerPrefsEncrypt.SetInt(SettingKey, languages[Math.Max(0, index)].Id);
    }
}
