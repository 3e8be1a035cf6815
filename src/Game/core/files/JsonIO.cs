using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Utility;

/// <summary>Reads and writes JSON files. Numbers may stand in quotes.</summary>
public static partial class JsonIO
{
    private static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    [GeneratedRegex("[^ -~]")]
    private static partial Regex LetterOutsideAscii { get; }

    /// <param name="inToHex">Whether characters outside ASCII are written by their numbers.</param>
    public static void SaveJson(object? value, string path, bool inToHex = true)
    {
        if (value is null)
        {
            Debug.LogWarning("Json obj is null!");
            return;
        }

        var json = JsonSerializer.Serialize(value, options);
        if (inToHex)
            json = LetterOutsideAscii.Replace(json, static letter => $"\\u{(int)letter.Value[0]:X4}");
        FileIO.WriteFile(json, path);
    }

    [ForScripts]
    public static JsonNode? ReadJson(string path) => JsonNode.Parse(File.ReadAllText(path));

    /// <summary>What a file holds; null when it is missing, empty, just "{}", or damaged.</summary>
    public static T? ReadJson<T>(string path) where T : class
    {
        try
        {
            return ToObject<T>(FileIO.ReadFile(path));
        }
        catch (JsonException e)
        {
            Debug.LogError($"{path} is damaged: {e.Message}");
            return null;
        }
    }

    public static T? ToObject<T>(string? json) where T : class =>
        json is null or "" or "{}" ? null : JsonSerializer.Deserialize<T>(json, options);
}
