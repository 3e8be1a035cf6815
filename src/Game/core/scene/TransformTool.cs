using System.Diagnostics.CodeAnalysis;

namespace Game.Core;

/// <summary>Small changes to objects of the scene. Nothing happens to one that is absent or destroyed.</summary>
public static partial class TransformTool
{
    public static void SetActiveSelf(this SceneObject? sceneObject, bool active)
    {
        if (sceneObject.Exists())
            sceneObject.SetActive(active);
    }

    public static void SetLayerChildren(Transform? transform, int layer) => ForAll(transform, sceneObject => sceneObject.Layer = layer);

    /// <summary>The component of that kind, added when there is none.</summary>
    [return: NotNullIfNotNull(nameof(sceneObject))]
    public static T? TryGetComponent<T>(this SceneObject? sceneObject) where T : Component, new() => sceneObject?.GetOrAddComponent<T>();

    private static void ForAll(Transform? transform, Action<SceneObject> call)
    {
        if (!transform.Exists())
            return;
        call(transform.SceneObject);
        for (var i = 0; i < transform.ChildCount; i++)
            ForAll(transform.GetChild(i), call);
    }
}
