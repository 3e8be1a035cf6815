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
    private static readonly (string Word, string System, int Id)[] all = [("EN", "en", 10), ("CN", "zh", 40)];

    public static void Choose(string? wanted)
    {
        if (wanted is null && PlayerPrefsEncrypt.HasKey(Setting))
            return;
        var found = wanted is null
            ? Array.FindIndex(all, l => l.System == Singletons.Get<Device>().Language)
            : Array.FindIndex(all, l => l.Word.Equals(wanted, StringComparison.OrdinalIgnoreCase));
        if (found < 0 && wanted is not null)
            throw new FatalException($"There is no language '{wanted}'; there are {string.Join(" and ", all.Select(l => l.Word))}.");
        PlayerPrefsEncrypt.SetInt(Setting, all[Math.Max(0, found)].Id);
    }
}
