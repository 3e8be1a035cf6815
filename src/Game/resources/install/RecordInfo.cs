using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json.Serialization;
using Utility;
using Convert = System.Convert;

namespace Com.Res;

/// <summary>What an update record says of a file.</summary>
/// <param name="M">The SHA-256 of the whole file, in lower-case hexadecimal digits.</param>
/// <param name="S">The size of the file in bytes.</param>
public sealed record RecordInfo(string M, string S)
{
    [JsonIgnore]
    public long Size => long.TryParse(S, CultureInfo.InvariantCulture, out var size) ? size : 0;

    public static RecordInfo Of(byte[] bytes) => new(Convert.ToHexStringLower(SHA256.HashData(bytes)), bytes.Length.ToString());

    /// <summary>Whether a file exists and is the one that the record describes.</summary>
    public bool Matches(string path) => File.Exists(path) && OfFile(path) == this;

    public static RecordInfo OfFile(string path)
    {
        using var file = File.OpenRead(path);
        return new(Convert.ToHexStringLower(SHA256.HashData(file)), file.Length.ToString());
    }

    /// <summary>Reads a record file: the entries of all files by their path. Null when it is missing, empty or damaged.</summary>
    public static Dictionary<string, RecordInfo>? Read(string path)
    {
        try
        {
            return File.Exists(path) ? Parse(File.ReadAllText(path)) : null;
        }
        catch (InvalidDataException e)
        {
            Debug.LogWarning($"The record {path} is not used: {e.Message}");
            return null;
        }
    }

    /// <exception cref="InvalidDataException">The text is no record.</exception>
    public static Dictionary<string, RecordInfo>? Parse(string text)
    {
        try
        {
            return JsonIO.ToObject<Dictionary<string, RecordInfo>>(text.Trim());
        }
        catch (System.Text.Json.JsonException e)
        {
            throw new InvalidDataException(e.Message);
        }
    }
}
