using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Where the bones of a figure are for one picture.</summary>
internal static class FigurePose
{
    /// <summary>Units towards the eye for one step of drawing order.</summary>
    private const float OrderStep = 0.002f;

    /// <summary>How far a figure is drawn towards the eye, so that it covers those of a lower order, or the body on which it plays.</summary>
    public static Vector3 OrderShift(Figure figure) => View.Forward * -(figure.Order * OrderStep + figure.Model.Nearness);

    /// <summary>Works out the matrix of each bone, between the last two game frames. Hidden bones get an empty one.</summary>
    public static void PlaceBones(Figure figure, Span<Matrix4x4> bones, float blend)
    {
        var joints = figure.Joints;
        var position = figure.Transform.Position;
        var shift = View.IsJump(figure.LastPosition, position) ? Vector3.Zero : (figure.LastPosition - position) * (1 - blend);
        shift += OrderShift(figure);
        // A map is stretched, for its cells are deeper than wide. What stands on it keeps its shape.
        var parentScale = figure.Transform.Parent?.WorldScale ?? Vector3.One;
        var shape = Matrix4x4.CreateScale(1, 1, parentScale.Z == 0 ? 1 : parentScale.X / parentScale.Z);
        if (figure.Model.IsRound)
            shape *= View.Unstretch;
        var placement = Matrix4x4.CreateTranslation(-position) * shape * Matrix4x4.CreateTranslation(position + shift);
        for (var i = 0; i < joints.Length; i++)
            bones[i] = joints[i].SceneObject.ActiveInHierarchy ? joints[i].WorldMatrix * placement : default;
    }
}
