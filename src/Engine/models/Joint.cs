using System.Numerics;

namespace Engine.Models;

/// <summary>
/// The transform of a joint. The clip moves it first; what game code sets is applied on top. So a body that code has turned plays its
/// clip in the new direction.
/// </summary>
internal sealed class Joint : Transform
{
    private readonly ClipPose pose;
    private readonly Bone bone;
    private readonly int index;

    public Joint(ClipPose pose, Bone bone, int index)
    {
        this.pose = pose;
        this.bone = bone;
        this.index = index;
        LocalPosition = bone.Position;
        LocalRotation = bone.Rotation;
        LocalScale = bone.Scale;
    }

    /// <summary>Called when the clip went on: the joint's place is worked out anew when someone asks for it.</summary>
    public void Invalidate() => MarkStale();

    protected override Matrix4x4 LocalMatrix()
    {
        if (!pose.MovesBone(index))
            return base.LocalMatrix();
        var moved = bone.MovedMatrix(pose.At(index));
        var isAtRest = LocalRotation == bone.Rotation && LocalPosition == bone.Position && LocalScale == bone.Scale;
        return isAtRest ? moved : moved * bone.InverseRestMatrix * base.LocalMatrix();
    }
}
