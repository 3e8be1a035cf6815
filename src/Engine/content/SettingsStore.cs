using System.Text.Json;

namespace Engine;

/// <summary>The player's settings on this device: texts and numbers by key, in one file.</summary>
public sealed class SettingsStore : IDisposable
{
    private Dictionary<string, string> values = [];
    /// <summary>Frames in which changes are gathered.</summary>
    private const int Gathering = 300;

    private string? file;
    private volatile bool changed;
    private int waited;
    private Task writing = Task.CompletedTask;

    /// <summary>
    /// Reads the file; without this call everything stays in memory. A file that cannot be read is set aside, and the settings
    /// of the last good start take its place: the account is among them.
    /// </summary>
    public void Open(string path)
    {
        file = path;
        if (!File.Exists(path))
            return;
        var (bad, good) = (path + ".bad", path + ".good");
        try
        {
            values = Read(path);
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings in {path} cannot be read ({e.Message}); those of the last start are taken, the old file is {bad}.");
            Try(() => File.Move(path, bad, overwrite: true));
            if (!File.Exists(good))
                return;
            Try(() => values = Read(good));
            Try(() => File.Copy(good, path));
            return;
        }

        Try(() =>
        {
            File.Copy(path, good + ".new", overwrite: true);
            File.Move(good + ".new", good, overwrite: true);
        });
    }

    private static Dictionary<string, string> Read(string path) => JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];

    private static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The copy of the settings: {e.Message}");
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
        writing.Wait();
        if (file is null || !changed)
            return;
        changed = false;
        Write(file, JsonSerializer.Serialize(values));
    }

    public void Dispose() => Save();

    /// <summary>Called once a game frame. Changes reach the disk soon, beside the game, so a sudden end loses little.</summary>
    internal void Step()
    {
        if (file is null || !changed || ++waited < Gathering || !writing.IsCompleted)
            return;
        (waited, changed) = (0, false);
        writing = WriteBeside(file, JsonSerializer.Serialize(values));
    }

    private Task WriteBeside(string path, string text) => Task.Run(() => Write(path, text));

    private void Write(string path, string text)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path + ".new", text);
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            changed = true;
            Log.ErrorOnce($"The settings could not be written to {path}: {e.Message}");
        }
    }
}
