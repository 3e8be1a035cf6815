namespace ClientLogic.Common.Base;

/// <summary>What a text is meant for.</summary>
public enum CHECK_TYPE
{
    INVALID_CHECK_TYPE = 0,
    CHK_CHAR_NAME = 1,
    CHK_CHAT_CONT = 2,
    CHECK_NUM = 3,
}

/// <summary>Checks texts of players for forbidden words, in upper or lower case.</summary>
public sealed class StringChecker
{
    private readonly Dictionary<CHECK_TYPE, List<string>> forbiddenWords = [];

    public static StringChecker Instance => Singletons.Get<StringChecker>();

    /// <summary>Reads the forbidden words from a table. Each edition of the game has its own column.</summary>
    public void LoadRules(CHECK_TYPE type, ConfigTable? table, bool append, string? gameID)
    {
        if (!append)
            CleanUp(type);
        foreach (var row in table?.AllData ?? [])
            AddRule(type, row.GetString("Rule" + gameID));
    }

    /// <summary>Forbids a word. Names in brackets stand for characters that a table cannot hold.</summary>
    public bool AddRule(CHECK_TYPE type, string? rule)
    {
        if (string.IsNullOrEmpty(rule))
            return false;
        string[] newWords = rule switch
        {
            "[竖杠]" => ["|"],
            "[回车]" => ["\n", "\r\n"],
            "[空格]" => [" "],
            "[TAB]" => ["\t"],
            "[井号]" => ["#"],
            _ => [rule.ToLowerInvariant()],
        };
        if (!forbiddenWords.TryGetValue(type, out var knownWords))
            knownWords = forbiddenWords[type] = [];
        knownWords.AddRange(newWords.Except(knownWords));
        return true;
    }

    /// <summary>Forgets the words of a type. CHECK_NUM stands for all of them.</summary>
    public void CleanUp(CHECK_TYPE type)
    {
        if (type < CHECK_TYPE.CHECK_NUM)
            forbiddenWords.Remove(type);
        else
            forbiddenWords.Clear();
    }

    /// <summary>Whether the text may be used. An empty one may not.</summary>
    public bool Check(CHECK_TYPE type, string? text) => Check(type, text, out _);

    /// <inheritdoc cref="Check(CHECK_TYPE, string)"/>
    public bool Check(CHECK_TYPE type, string? text, out string foundWord)
    {
        foundWord = "";
        if (string.IsNullOrEmpty(text))
            return false;
        foundWord = forbiddenWords.GetValueOrDefault(type)?.Find(word => text.Contains(word, StringComparison.OrdinalIgnoreCase)) ?? "";
        return foundWord.Length == 0;
    }

    /// <summary>The text with an asterisk for each character of a forbidden word.</summary>
    [ForScripts]
    public string CheckAndReplace(CHECK_TYPE type, string text)
    {
        foreach (var word in forbiddenWords.GetValueOrDefault(type, []))
            text = text.Replace(word, new string('*', word.Length), StringComparison.OrdinalIgnoreCase);
        return text;
    }
}

/// <summary>A word that no name may hold. Other editions of the game have columns of their own, "Rule" and their id.</summary>
[TableRow]
public sealed partial class StringCheckerName
{
    public int ID = -1;
    public string? Rule;
}
