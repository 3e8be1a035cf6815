using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Com.Cameras;

/// <summary>The view of the battle. It always looks down at the same slant.</summary>
public sealed class GameCamera
{
    private readonly WorldCamera camera = Singletons.Get<WorldCamera>();

    /// <summary>Moves the middle of the picture.</summary>
    public void SetPos(float x, float y, float z) => camera.Centre = new Vector3(x, y, z);

    public void SetCameraShake(float Level, float Time, float Fps)
    {
        // LATER: the camera's shake component
    }

    public void SetCameraUnShake()
    {
        // LATER: the camera's shake component
    }
}
