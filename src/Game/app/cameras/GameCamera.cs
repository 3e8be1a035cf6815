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

    /// <summary>Turns what carries the view, in degrees. The picture keeps its slant: rooms are painted for it.</summary>
    [ForScripts]
    public void SetRot(float x, float y, float z) => GameNode.m_CameraParent.Transform.LocalRotation = Angles.ToRotation(new(x, y, z));

    /// <summary>Lets the picture tremble: how strongly, for how many seconds, how often in a second.</summary>
    public void SetCameraShake(float level, float time, float fps) => Shake.shake(level, time, fps);

    public void SetCameraUnShake() => Shake.SetUnShake();
}
