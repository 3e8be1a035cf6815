namespace LocalServer;

/// <summary>What follows the "?" of an address. The client signs this text as it stands, so it is kept whole.</summary>
public sealed class WebQuery(string raw)
{
    private readonly string text = Uri.UnescapeDataString(raw.TrimStart('?'));

    /// <summary>The value of a parameter, or an empty text.</summary>
    public string this[string name]
    {
        get
        {
            foreach (var part in text.Split('&'))
                if (part.StartsWith(name, StringComparison.Ordinal) && part.Length > name.Length && part[name.Length] == '=')
                    return part[(name.Length + 1)..];
            return "";
        }
    }

    /// <summary>The text from the first parameter up to the second one.</summary>
    public string Between(string firstName, string endName)
    {
        var from = text.IndexOf($"&{firstName}=", StringComparison.Ordinal) + 1;
        var to = text.IndexOf($"&{endName}=", from, StringComparison.Ordinal);
        return from > 0 && to > from ? text[from..to] : "";
    }
}
