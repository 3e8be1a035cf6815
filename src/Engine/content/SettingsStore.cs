using System.Security.Cryptography;
using System.Text.Json;

namespace Engine;

/// <summary>The player's settings on this device: texts and numbers by key, in one file.</summary>
public sealed class SettingsStore : IDisposable
{
    /// <summary>How many frames the store gathers changes before it writes them.</summary>
    private const int SaveDelayFrames = 300;

    private const string DigestKey = "digest";
    private const string CopyEnding = ".good";
    private const string DamagedEnding = ".bad";

    private Dictionary<string, string> values = [];

    private string? file;
    private volatile bool hasChanged;
    private int waitedFrames;
    private Task writing = Task.CompletedTask;

    /// <summary>
    /// Reads the file; without this call everything stays in memory. Where it is missing or damaged, its copy takes its place:
    /// the account is among the settings.
    /// </summary>
    public void Open(string path)
    {
        file = path;
        if (Read(path) is { } savedValues)
        {
            values = savedValues;
            return;
        }

        values = Read(path + CopyEnding) ?? [];
        hasChanged = true;
        if (!Path.Exists(path))
            return;
        Log.Error($"The settings in {path} are damaged; their copy is taken, and the old file is {path + DamagedEnding}.");
        try
        {
            if (Directory.Exists(path))
                Directory.Move(path, path + DamagedEnding);
            else
                File.Copy(path, path + DamagedEnding, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The damaged settings are not kept: {e.Message}");
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    public int GetInt(string key, int fallback = 0) => int.TryParse(GetString(key), out var number) ? number : fallback;

    public float GetFloat(string key, float fallback = 0) => float.TryParse(GetString(key), out var number) ? number : fallback;

    public void Set(string key, string value)
    {
        values[key] = value;
        hasChanged = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString());

    [ForScripts]
    public void Set(string key, float value) => Set(key, value.ToString("R"));

    public void Delete(string key) => hasChanged |= values.Remove(key);

    [ForScripts]
    public void DeleteAll()
    {
        hasChanged |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes changed settings to the file and to its copy. Each old file stays until the new one is complete.</summary>
    public void Save()
    {
        writing.Wait();
        if (file is null || !hasChanged)
            return;
        hasChanged = false;
        Write(file, Text());
    }

    public void Dispose() => Save();

    /// <summary>Called once a game frame. Changes reach the disk soon, beside the game, so a sudden end loses little.</summary>
    internal void Step()
    {
        if (file is null || !hasChanged)
            return;
        waitedFrames++;
        if (waitedFrames < SaveDelayFrames || !writing.IsCompleted)
            return;
        waitedFrames = 0;
        hasChanged = false;
        writing = WriteInBackground(file, Text());
    }

    /// <summary>Null when the file is not there or not as it was written.</summary>
    private static Dictionary<string, string>? Read(string path)
    {
        try
        {
            if (!File.Exists(path))
                return null;
            var savedValues = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path));
            if (savedValues is not { Count: > 0 })
                return null;
            // Earlier versions wrote no digest.
            var isWhole = !savedValues.Remove(DigestKey, out var digest) || digest == DigestOf(savedValues);
            return isWhole ? savedValues : null;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static string DigestOf(Dictionary<string, string> values) =>
        Convert.ToHexStringLower(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(values)));

    private string Text() => JsonSerializer.Serialize(new Dictionary<string, string>(values) { [DigestKey] = DigestOf(values) });

    private Task WriteInBackground(string path, string text) => Task.Run(() => Write(path, text));

    private void Write(string path, string text)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            foreach (var target in new[] { path, path + CopyEnding })
            {
                File.WriteAllText(target + ".new", text);
                File.Move(target + ".new", target, overwrite: true);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            hasChanged = true;
            Log.ErrorOnce($"The settings could not be written to {path}: {e.Message}");
        }
    }
}
