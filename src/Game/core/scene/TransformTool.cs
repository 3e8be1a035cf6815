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

    public static void SetLayerChildren(Transform? transform, int layer) => ForAll(transform, thing => thing.Layer = layer);

    /// <summary>The component of that kind, added when there is none.</summary>
    [return: NotNullIfNotNull(nameof(thing))]
    public static T? TryGetComponent<T>(this SceneObject? thing) where T : Component, new() => thing?.GetOrAddComponent<T>();

    private static void ForAll(Transform? transform, Action<SceneObject> call)
    {
        if (!transform.Exists())
            return;
        call(transform.SceneObject);
        for (var i = 0; i < transform.ChildCount; i++)
            ForAll(transform.GetChild(i), call);
    }
}
