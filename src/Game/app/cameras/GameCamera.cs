using System.Numerics;
using Com.Base;
using Game.Battle;

namespace Com.Cameras;

/// <summary>The view of the battle. It always looks down at the same slant.</summary>
public sealed class GameCamera : BaseCamera
{
    private static CameraShake Shake => GameNode.m_CameraParent.GetOrAddComponent<CameraShake>();

    /// <summary>Moves the middle of the picture.</summary>
    [ForScripts]
    public void SetPos(float x, float y, float z) => GameNode.m_Camera.Centre = new Vector3(x, y, z);

    /// <summary>Turns the node above the camera, in degrees. The picture keeps its slant, for rooms are painted for that.</summary>
    [ForScripts]
    public void SetRot(float x, float y, float z) => GameNode.m_CameraParent.Transform.LocalRotation = Angles.ToRotation(new(x, y, z));

    /// <summary>Shakes the picture.</summary>
    /// <param name="strength">How strongly.</param>
    /// <param name="seconds">For how many seconds.</param>
    /// <param name="shakesPerSecond">How often in a second.</param>
    public void SetCameraShake(float strength, float seconds, float shakesPerSecond) => Shake.shake(strength, seconds, shakesPerSecond);

    public void SetCameraUnShake() => Shake.SetUnShake();
}
