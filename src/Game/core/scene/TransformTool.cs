using System.Diagnostics.CodeAnalysis;

namespace Game.Core;

/// <summary>Small steps on objects in the scene. An object that is absent or destroyed is passed over.</summary>
public static partial class TransformTool
{
    public static void SetActiveSelf(this SceneObject? thing, bool active)
    {
        if (thing.Exists())
            thing.SetActive(active);
    }

    public static void SetActive(Transform? transform, bool active) => SetActiveSelf(transform?.SceneObject, active);

    /// <summary>Switches an object and, each by itself, all below it.</summary>
    public static void SetActiveChildren(Transform? transform, bool active) => ForAll(transform, thing => thing.SetActive(active));

    public static void SetLayerChildren(Transform? transform, int layer) => ForAll(transform, thing => thing.Layer = layer);

    /// <summary>Sets the layer of those in the tree that have a name.</summary>
    public static void SetLayerChildrenByName(Transform? transform, string name, int layer) => ForAll(transform, thing => thing.Layer = thing.Name == name ? layer : thing.Layer);

    /// <summary>The first object of that name, or at that path, below another: its own children first.</summary>
    public static Transform? DeepSearch(Transform? t, string s)
    {
        if (!t.Exists())
        {
            Debug.LogWarning("transform is null:");
            return null;
        }

        if (t.SceneObject.Find(s) is { } own)
            return own.Transform;
        for (var i = 0; i < t.ChildCount; i++)
            if (DeepSearch(t.GetChild(i), s) is { } deep)
                return deep;
        return null;
    }

    /// <summary>Puts a tree where another one is, node by node of the same name.</summary>
    public static void CopyTransforms(Transform src, Transform dst)
    {
        (dst.Position, dst.Rotation) = (src.Position, src.Rotation);
        for (var i = 0; i < dst.ChildCount; i++)
            if (src.SceneObject.Find(dst.GetChild(i).SceneObject.Name) is { } same)
                CopyTransforms(same.Transform, dst.GetChild(i));
    }

    /// <summary>Puts an object in the place of another one, which ends.</summary>
    public static void ReplaceSceneObject(SceneObject old, SceneObject replacement)
    {
        if (old.Transform.Parent is { } parent)
            replacement.Transform.SetParent(parent);
        CopyTransforms(old.Transform, replacement.Transform);
        old.Destroy();
    }

    /// <param name="immediate">They leave their parent at once, not at the end of the frame.</param>
    public static void RemoveAllChild(Transform? parent, bool immediate = false)
    {
        for (var i = parent.Exists() ? parent.ChildCount - 1 : -1; i >= 0; i--)
        {
            var child = parent!.GetChild(i);
            child.SceneObject.Destroy();
            if (immediate)
                child.SetParent(null);
        }
    }

    /// <summary>As <see cref="RemoveAllChild"/>, but they are gone from sight at once.</summary>
    public static void DestroyChildren(Transform? transform)
    {
        for (var i = transform.Exists() ? transform.ChildCount - 1 : -1; i >= 0; i--)
            DestroyTransform(transform!.GetChild(i));
    }

    public static void DestroyTransform(Transform? transform)
    {
        SetActive(transform, false);
        if (transform.Exists())
            transform.SceneObject.Destroy();
    }

    /// <summary>The component of that kind, added when there is none.</summary>
    [return: NotNullIfNotNull(nameof(thing))]
    public static T? TryGetComponent<T>(this SceneObject? thing) where T : Component, new() => thing?.GetOrAddComponent<T>();

    /// <inheritdoc cref="TryGetComponent{T}(SceneObject?)"/>
    [return: NotNullIfNotNull(nameof(component))]
    public static T? TryGetComponent<T>(this Component? component) where T : Component, new() => component?.SceneObject.GetOrAddComponent<T>();

    /// <inheritdoc cref="TryGetComponent{T}(SceneObject?)"/>
    [return: NotNullIfNotNull(nameof(thing))]
    public static T? AddMissingComponent<T>(this SceneObject? thing) where T : Component, new() => thing?.GetOrAddComponent<T>();

    private static void ForAll(Transform? transform, Action<SceneObject> call)
    {
        if (!transform.Exists())
            return;
        call(transform.SceneObject);
        for (var i = 0; i < transform.ChildCount; i++)
            ForAll(transform.GetChild(i), call);
    }
}
