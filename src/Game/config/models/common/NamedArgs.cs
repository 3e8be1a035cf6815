namespace TableTool;

/// <summary>
/// Arguments that tables write as "name:value". A value is a whole number, another number or a text. If a name has several values at a
/// level, the first one counts.
/// </summary>
public sealed class NamedArgs
{
    private readonly Dictionary<(string Name, int Level), int> numbers = [];
    private readonly Dictionary<(string Name, int Level), float> reals = [];
    private readonly Dictionary<(string Name, int Level), string> texts = [];

    /// <summary>The attribute texts of a level. Texts whose names have an underscore are something else.</summary>
    public IEnumerable<string> TextsAt(int level) =>
        texts.Where(text => text.Key.Level == level && !text.Key.Name.Contains('_')).Select(text => text.Value);

    /// <summary>Reads an argument. A text without a colon is ignored.</summary>
    public void OnParseArgs(string? arg, int level = 1)
    {
        if (arg?.Split(':') is not [var name, var value, ..])
            return;
        if (int.TryParse(value, out var number))
            numbers.TryAdd((name, level), number);
        else if (ValueHelper.ConvertFloat(value, out var real))
            reals.TryAdd((name, level), real);
        else
            texts.TryAdd((name, level), value);
    }

    /// <summary>The value of a name at a level, or at the next lower level that has one; else that of level 1, else the fallback.</summary>
    public int GetInt(string name, int fallback, int level = 1)
    {
        for (; level >= 0; level--)
            if (numbers.TryGetValue((name, level), out var number))
                return number;
        return numbers.GetValueOrDefault((name, 1), fallback);
    }

    /// <inheritdoc cref="GetInt"/>
    public float GetFloat(string name, float fallback, int level = 1)
    {
        for (; level >= 0; level--)
            if (TryGetFloat(name, level, out var value))
                return value;
        return TryGetFloat(name, 1, out var first) ? first : fallback;
    }

    /// <inheritdoc cref="GetInt"/>
    public string? GetText(string name, string? fallback, int level = 1)
    {
        for (; level >= 0; level--)
            if (texts.TryGetValue((name, level), out var text))
                return text;
        return texts.GetValueOrDefault((name, 1)) ?? fallback;
    }

    private bool TryGetFloat(string name, int level, out float value)
    {
        if (reals.TryGetValue((name, level), out value))
            return true;
        var isWhole = numbers.TryGetValue((name, level), out var number);
        value = number;
        return isWhole;
    }
}
