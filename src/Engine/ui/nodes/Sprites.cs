namespace Engine.Ui;

/// <summary>All pictures and frames that the content has, by name. Letter case does not count.</summary>
public sealed class Sprites
{
    private readonly Dictionary<string, Sprite> byName = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A picture by its name alone, or null.</summary>
    public Sprite? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>A picture by its atlas and name, or null. Pictures can move between atlases: the name alone finds it too.</summary>
    public Sprite? Find(string atlas, string name) => byName.GetValueOrDefault(atlas + "/" + name) ?? Find(name);

    internal void Add(Sprite sprite)
    {
        byName[sprite.Atlas + "/" + sprite.Name] = sprite;
        byName.TryAdd(sprite.Name, sprite);
    }
}
