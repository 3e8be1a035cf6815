using System.Numerics;

namespace Game.Battle;

public sealed partial class CameraControlM
{
    public void SetCameraRound() => SetCameraPosition(new(0, 0, Transform.Position.Z));

    public void SetCurrentRoom(int roomID)
    {
    }

    public Vector3 GetCameraPosition() => Transform.Position;

    /// <summary>The middle of the room, where the view comes to rest.</summary>
    public Vector3 GetCameraEndPosition() => new(0, Transform.Position.Y, 0);
}
