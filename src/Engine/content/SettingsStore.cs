using System.Text.Json;

namespace Engine;

/// <summary>The player's settings on this device: texts and numbers by key, in one file.</summary>
public sealed class SettingsStore : IDisposable
{
    private Dictionary<string, string> values = [];
    private string? file;
    private bool changed;

    /// <summary>Reads the file; without this call everything stays in memory. A file that cannot be read is set aside.</summary>
    public void Open(string path)
    {
        file = path;
        if (!File.Exists(path))
            return;
        try
        {
            values = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings in {path} cannot be read ({e.Message}); they start afresh, the old file is {path}.bad.");
            File.Move(path, path + ".bad", overwrite: true);
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    public int GetInt(string key, int fallback = 0) => int.TryParse(GetString(key), out var number) ? number : fallback;

    public float GetFloat(string key, float fallback = 0) => float.TryParse(GetString(key), out var number) ? number : fallback;

    public void Set(string key, string value)
    {
        values[key] = value;
        changed = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString());

    public void Set(string key, float value) => Set(key, value.ToString("R"));

    public void Delete(string key) => changed |= values.Remove(key);

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes what has changed. The old file stays whole until the new one is.</summary>
    public void Save()
    {
        if (file is null || !changed)
            return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file + ".new", JsonSerializer.Serialize(values));
            File.Move(file + ".new", file, overwrite: true);
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings could not be written to {file}: {e.Message}");
        }
    }

    public void Dispose() => Save();
}
