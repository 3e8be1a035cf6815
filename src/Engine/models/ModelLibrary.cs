namespace Engine.Models;

/// <summary>All models that have been asked for, by path. Letter case does not count.</summary>
public sealed class ModelLibrary
{
    private const string Placeholder = "box missing at=0,.5,0 size=.8 col=FF5CC8 low=7A2A8A";

    private readonly ContentFolder content = Singletons.Get<ContentFolder>();
    private readonly Dictionary<string, Model?> models = new(StringComparer.OrdinalIgnoreCase);
    private Model? placeholder;

    /// <summary>The model of a path; where there is none, or a faulty one, a plain box and one line in the log.</summary>
    public Model Get(string path)
    {
        if (Find(path) is { } model)
            return model;
        Log.ErrorOnce($"There is no model '{path}'.");
        return placeholder ??= Blank();
    }

    /// <summary>The model or effect of a path, or null when there is none.</summary>
    public Model? Find(string path)
    {
        if (models.TryGetValue(path, out var known))
            return known;
        foreach (var kind in (ReadOnlySpan<string>)["models", "effects"])
            if (content.Has(kind, path))
                return models[path] = Read(kind, path, null, 0);
        return models[path] = null;
    }

    /// <summary>A model in the colours of a room; other variants are the same thing with other small irregularities.</summary>
    public Model Get(string path, IReadOnlyDictionary<string, uint> palette, string paletteName, int variant = 0)
    {
        var key = $"{path}|{paletteName}|{variant}";
        if (!models.TryGetValue(key, out var model))
            models[key] = model = Read("models", path, palette, variant);
        return model!;
    }

    private Model Read(string kind, string path, IReadOnlyDictionary<string, uint>? palette, int variant)
    {
        try
        {
            return new(path, new RecipeReader(content, kind, palette, variant).Read(path));
        }
        catch (RecipeException e)
        {
            Log.ErrorOnce($"{e.File}({e.Line}): {e.Message}");
        }
        catch (FormatException e)
        {
            Log.ErrorOnce($"The model '{path}' cannot be read: {e.Message}");
        }

        return placeholder ??= Blank();
    }

    private static Model Blank()
    {
        var recipe = new Recipe();
        var box = new Node { Name = "missing", Shape = "box", Parent = recipe.Root };
        foreach (var word in Placeholder.Split(' ').AsSpan(2))
            NodeFields.Set(box, word, [], 0);
        recipe.Root.Children.Add(box);
        return new("", recipe);
    }
}
