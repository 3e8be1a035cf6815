namespace Game.Battle;

/// <summary>Which font each language has.</summary>
[ForScripts]
public sealed class TextFont : Component
{
    private readonly List<int> languages = [];
    private readonly List<string> fonts = [];

    /// <summary>Sets the font of a language, unless it has one already.</summary>
    public void AddFont(int language, string font)
    {
        if (languages.Contains(language))
            return;
        languages.Add(language);
        fonts.Add(font);
    }

    public void DelFont(int language, string font)
    {
        if (languages.Remove(language))
            fonts.Remove(font);
    }

    public string? GetFont(int language)
    {
        var index = languages.IndexOf(language);
        return index >= 0 ? fonts.ElementAtOrDefault(index) : null;
    }
}
