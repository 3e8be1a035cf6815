namespace Game.Core;

/// <summary>Keys and salts that are delivered with a build, as lines "NAME=value" in the content file config/keys.txt.</summary>
public sealed class BuildKeys
{
    private readonly Dictionary<string, string> keys = Read();

    /// <summary>The key of that name. A build without it cannot work with what the key protects.</summary>
    public static string Get(string name) =>
        Singletons.Get<BuildKeys>().keys.GetValueOrDefault(name)
            ?? throw new InvalidDataException($"config/keys.txt lacks the key {name}: the game is damaged and has to be installed again.");

    private static Dictionary<string, string> Read() =>
        Singletons.Get<ContentFolder>().TryFind("config", "keys", out var file)
            ? StringToolkit.SplitDictionary(File.ReadAllText(file))
            : [];
}
