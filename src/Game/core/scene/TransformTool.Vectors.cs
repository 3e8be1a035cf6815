using System.Numerics;

namespace Game.Core;

/// <summary>Directions and distances.</summary>
public static partial class TransformTool
{
    /// <summary>A direction at a right angle to another one: upwards where that is possible.</summary>
    [ForScripts]
    public static Vector3 GetAplombVector(Vector3 direction)
    {
        if (direction == Vector3.Zero)
            return direction;
        var along = Vector3.Normalize(direction);
        var start = MathF.Abs(along.Y) > 0.9999f ? Vector3.UnitX : Vector3.UnitY;
        return Vector3.Normalize(start - along * Vector3.Dot(start, along));
    }

    [ForScripts]
    public static Vector3 GetRotateVector(Vector3 direction, Vector3 axis, float angle) =>
        Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * Angles.ToRadians));
}
