namespace Engine.Models;

/// <summary>All models that have been asked for, by path. Letter case does not count.</summary>
public sealed class ModelLibrary
{
    /// <summary>The box that stands for a missing model, as a recipe would describe it.</summary>
    private const string PlaceholderFields = "at=0,.5,0 size=.8 col=FF5CC8 low=7A2A8A";

    private readonly ContentFolder content = Singletons.Get<ContentFolder>();
    private readonly Dictionary<string, Model?> models = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, RoomStyle> roomStyles = new(StringComparer.OrdinalIgnoreCase);
    private HashSet<string>? stylePaths;
    private Model? placeholder;

    /// <summary>
    /// The room in whose colours new things appear. Until the game chooses one it is what the recipe "default" names.
    /// </summary>
    public RoomStyle? Room
    {
        get => field ??= FindDefaultRoom();
        set
        {
            if (value == field)
                return;
            field = value;
            foreach (var (path, _) in models.Where(m => m.Value?.Recipe.Palette.DependsOnRoom == true).ToList())
                models.Remove(path);
        }
    }

    /// <summary>A kind of room by the path of its recipe.</summary>
    public RoomStyle GetStyle(string path)
    {
        if (roomStyles.TryGetValue(path, out var cachedStyle))
            return cachedStyle;
        var recipe = (Find(path) ?? Get(path)).Recipe;
        var style = new RoomStyle(content, "models", path, recipe);
        roomStyles[path] = style;
        return style;
    }

    /// <summary>The model of a path; where there is none, or a faulty one, a plain box and one line in the log.</summary>
    public Model Get(string path)
    {
        if (Find(path) is { } model)
            return model;
        Log.ErrorOnce($"There is no model '{path}'.");
        return placeholder ??= MakePlaceholder();
    }

    /// <summary>The model or effect of a path, or null when there is none.</summary>
    public Model? Find(string path)
    {
        if (path.StartsWith(RoomStyle.ThisRoom, StringComparison.OrdinalIgnoreCase) && Room is { } room)
            path = room.PathOfPiece(path[RoomStyle.ThisRoom.Length..]);
        if (models.TryGetValue(path, out var model))
            return model;
        foreach (var kind in (ReadOnlySpan<string>)["models", "effects"])
            if (content.Has(kind, RecipeReader.PathOfFile(path)))
                return models[path] = Read(kind, path, RoomFor(path), variant: 0);
        return models[path] = null;
    }

    /// <summary>A piece of a room; other variants are the same thing with other small irregularities.</summary>
    public Model Get(string path, RoomStyle room, int variant = 0)
    {
        var key = $"{path}|{room.Path}|{variant}";
        if (models.TryGetValue(key, out var cachedModel))
            return cachedModel!;
        var model = content.Has("models", path) ? Read("models", path, room, variant) : Get(path);
        models[key] = model;
        return model;
    }

    private RoomStyle? FindDefaultRoom()
    {
        var info = Find("default")?.Recipe.Info;
        return info is not null && info.TryGetValue("room", out var path) ? GetStyle(path) : null;
    }

    /// <summary>
    /// The room that gives a thing its colours: for a piece of another room that room, for everything else the one that is shown.
    /// The recipe of a room itself depends on none.
    /// </summary>
    private RoomStyle? RoomFor(string path)
    {
        stylePaths ??= new(RoomStyle.All(content, "models").Append("default"), StringComparer.OrdinalIgnoreCase);
        if (stylePaths.Contains(path))
            return null;
        var folder = Path.GetDirectoryName(path)!.Replace('\\', '/');
        return Room?.HasFolder(folder) != true && stylePaths.Contains(folder) ? GetStyle(folder) : Room;
    }

    private Model Read(string kind, string path, RoomStyle? room, int variant)
    {
        try
        {
            return new(path, new RecipeReader(content, kind, room, variant).Read(path));
        }
        catch (RecipeException e)
        {
            Log.ErrorOnce($"{e.File}({e.Line}): {e.Message}");
        }
        catch (FormatException e)
        {
            Log.ErrorOnce($"The model '{path}' cannot be read: {e.Message}");
        }

        return placeholder ??= MakePlaceholder();
    }

    private static Model MakePlaceholder()
    {
        var recipe = new Recipe();
        var box = new Node { Name = "missing", Shape = "box", Parent = recipe.Root };
        foreach (var word in PlaceholderFields.Split(' '))
            NodeFields.Set(box, word, recipe.Palette, variant: 0);
        recipe.Root.Children.Add(box);
        return new(path: "", recipe);
    }
}
