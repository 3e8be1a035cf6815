namespace ClientLogic.Common.ConfigBase;

/// <summary>All texts of all tables, each once. Cells hold the text's hash.</summary>
public sealed class StringPool
{
    /// <summary>The texts by their hash, as the file of the pool holds them.</summary>
    public Dictionary<int, string> Texts { get; set; } = [];

    /// <summary>Called for two texts with the same hash, of which the pool keeps the first.</summary>
    public Action<string, string> OnClash { get; set; } = (kept, lost) =>
        Debug.LogError($"The tables cannot hold both '{kept}' and '{lost}'.");

    public string? Get(int hash) => Texts.GetValueOrDefault(hash);

    /// <summary>Puts a text into the pool, unless it is there, and returns its hash; 0 for null.</summary>
    public int Add(string? text)
    {
        if (text is null)
            return 0;
        if (Texts.Count == 0)
            Texts.Add(EncryptAPI.CRC2(LogicClientConfig.EMPTY_STRING), LogicClientConfig.EMPTY_STRING);
        var hash = EncryptAPI.CRC2(text);
        if (!Texts.TryAdd(hash, text) && Texts[hash] != text)
            OnClash(Texts[hash], text);
        return hash;
    }
}
