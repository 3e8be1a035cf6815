using System.Text.Json;

namespace Game.App;

/// <summary>What the web service tells every player at the start: notices, and a newer application if there is one.</summary>
public sealed record HTTPJsonData
{
    private static readonly JsonSerializerOptions lenient = new() { PropertyNameCaseInsensitive = true };

    /// <summary>A newer version, the page to get it from and what is new in it, with "|" between them.</summary>
    public string getGroupVersion { get; init; } = "";

    public string NetworkLicense { get; init; } = "";

    public string Notice { get; init; } = "";

    public string UpdateInfo { get; init; } = "";

    public string NextUpdateInfo { get; init; } = "";

    public string CustomInfo1 { get; init; } = "";

    /// <summary>Not empty if the publisher has a shop of its own, which offers new versions of the application.</summary>
    public string CustomInfo2 { get; init; } = "";

    public string CustomInfo3 { get; init; } = "";

    /// <summary>Reads the web service's answer; null when it is none.</summary>
    public static HTTPJsonData? Read(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<HTTPJsonData>(text, lenient);
        }
        catch (JsonException e)
        {
            Debug.LogWarning($"The web service's notices cannot be read: {e.Message}");
            return null;
        }
    }
}

/// <summary>A newer application than this one.</summary>
public sealed record NewerApp(string AppVersion, string openurl, string content);
