using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Utility;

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

    /// <summary>A direction at a right angle to another one: upwards where that is possible.</summary>
    [ForScripts]
    public static Vector3 GetAplombVector(Vector3 direction)
    {
        var along = EngineExpand.ToUnit(direction);
        if (along == Vector3.Zero)
            return along;
        var start = MathF.Abs(along.Y) > 0.9999f ? Vector3.UnitX : Vector3.UnitY;
        return Vector3.Normalize(start - along * Vector3.Dot(start, along));
    }

    /// <summary>The direction turned about an axis; an axis without a length turns nothing.</summary>
    [ForScripts]
    public static Vector3 GetRotateVector(Vector3 direction, Vector3 axis, float angle)
    {
        var unit = EngineExpand.ToUnit(axis);
        return unit == Vector3.Zero
            ? direction
            : Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(unit, angle * Angles.ToRadians));
    }

    private static void ForAll(Transform? transform, Action<SceneObject> call)
    {
        if (!transform.Exists())
            return;
        call(transform.SceneObject);
        for (var i = 0; i < transform.ChildCount; i++)
            ForAll(transform.GetChild(i), call);
    }
}
