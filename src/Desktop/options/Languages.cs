using Engine;
using Game.Core;

namespace Desktop;

/// <summary>
/// Chooses the language of the game before it begins: the one asked for, the player's last one, the system's, else English.
/// </summary>
public static class Languages
{
    private const string Setting = "LocalLanguage";

    /// <summary>The languages with texts for everything: the word for --lang, the system's word, the number in the settings.</summary>
    private static readonly (string Word, string System, int Id)[] languages = [("EN", "en", 10), ("CN", "zh", 40)];

    public static void Choose(string? wanted)
    {
        if (wanted is null && PlayerPrefsEncrypt.HasKey(Setting))
            return;
        var index = wanted is null
            ? Array.FindIndex(languages, l => l.System == Singletons.Get<Device>().Language)
            : Array.FindIndex(languages, l => l.Word.Equals(wanted, StringComparison.OrdinalIgnoreCase));
        if (index < 0 && wanted is not null)
            throw new FatalException($"There is no language '{wanted}'; there are {string.Join(" and ", languages.Select(l => l.Word))}.");
        PlayerPrefsEncrypt.SetInt(Setting, languages[Math.Max(0, index)].Id);
    }
}
