using Engine.Models;
using Engine.Ui;

namespace Engine;

/// <summary>Makes objects from one kind of template: a view, a model, an effect.</summary>
public interface ITemplateSource
{
    /// <summary>A new object from the template of that path, or null when this source has none.</summary>
    SceneObject? Make(string path);
}

/// <summary>The template that an object was made from. It can make more objects of the same kind.</summary>
public interface ITemplate
{
    SceneObject Make(string name, bool active);
}

/// <summary>New scene objects by path, whatever kind of template the path names.</summary>
public sealed class Templates
{
    private readonly List<ITemplateSource> sources = [new ModelTemplates(), new ViewTemplates()];

    [ForScripts]
    public void Add(ITemplateSource source) => sources.Add(source);

    /// <summary>A new object. A path without a template gives an empty one and an error in the log, once.</summary>
    public SceneObject Make(string path, SceneObject? parent = null)
    {
        if (TryMake(path, parent) is { } sceneObject)
            return sceneObject;
        Log.ErrorOnce($"There is no template '{path}'.");
        return new(Path.GetFileName(path), parent);
    }

    /// <summary>A new object, or null when no source knows the path.</summary>
    public SceneObject? TryMake(string path, SceneObject? parent = null)
    {
        foreach (var source in sources)
            if (source.Make(path) is { } sceneObject)
            {
                if (parent is not null)
                    sceneObject.Transform.SetParent(parent.Transform, keepWorldPlace: false);
                return sceneObject;
            }

        return null;
    }

    /// <summary>Makes an object and hands it over, at once or later; null when no source knows the path.</summary>
    public void TryLoad(string path, Action<SceneObject?> onLoaded) => Singletons.Get<Loads>().Answer(path, () => onLoaded(TryMake(path)));

    /// <summary>Makes an object and hands it over, at once or later.</summary>
    public void Load(string path, Action<SceneObject> onLoaded) => Singletons.Get<Loads>().Answer(path, () => onLoaded(Make(path)));
}
