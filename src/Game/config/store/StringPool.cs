namespace ClientLogic.Common.ConfigBase;

/// <summary>All texts of all tables, each once. Cells hold the text's hash.</summary>
public sealed class StringPool
{
    private Dictionary<int, string> texts = [];

    /// <summary>The texts by their hash, as the file of the pool holds them.</summary>
    public Dictionary<int, string> Texts
    {
        get => texts;
        set => texts = value;
    }

    public string? Get(int hash) => texts.GetValueOrDefault(hash);

    /// <summary>Called for two texts with the same hash, of which the pool keeps the first.</summary>
    public Action<string, string> Clash { get; set; } = (kept, lost) =>
        Debug.LogError($"The tables cannot hold both '{kept}' and '{lost}'.");

    /// <summary>The hash of a text, which is in the pool from now on; 0 for none.</summary>
    public int Add(string? text)
    {
        if (text is null)
            return 0;
        if (texts.Count == 0)
            texts.Add(EncryptAPI.CRC2(LogicClientConfig.EMPTY_STRING), LogicClientConfig.EMPTY_STRING);
        var hash = EncryptAPI.CRC2(text);
        if (!texts.TryAdd(hash, text) && texts[hash] != text)
            Clash(texts[hash], text);
        return hash;
    }
}
