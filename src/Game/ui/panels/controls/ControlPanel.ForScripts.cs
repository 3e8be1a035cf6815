using System.Numerics;
using Common;
using Engine.Ui;
using Game.Core;

namespace Com.Core.UI;

public sealed partial class ControlPanel
{
    /// <summary>Scales the direction that <see cref="GetCurrentDirectionValue"/> gives.</summary>
    public float m_radiusP { get; set; } = 1;

    /// <summary>Turns it on or off. While it is on, a touch counts wherever it begins.</summary>
    public void InitListener(bool isShow)
    {
        touch.ignorUI &= !isShow;
        touch.OnStart = isShow ? OnJoystickStart : null;
        touch.OnHold = isShow ? OnJoystickHold : null;
        touch.OnEnd = isShow ? OnJoystickEnd : null;
        SetRender(isShow);
    }

    public void OnJoystickStart(Vector2 pos)
    {
        FadeIn();
        ResetPos(pos);
    }

    public void OnJoystickHold(Vector2 pos, Vector2 delta) => SetCurrentPos(pos);

    /// <summary>It jumps to the finger.</summary>
    public void ResetPos(Vector2 screenPos)
    {
        var position = TouchAndMouseInput.ToUnits(screenPos);
        Put(buttonImage, position);
        Put(backImage, position);
        ClearDirection();
    }

    /// <summary>The knob follows the finger as far as it can.</summary>
    public void SetCurrentPos(Vector2 screenPos)
    {
        this.screenPosition = screenPos;
        if (!backImage.Exists())
            return;
        var from = PositionOf(backImage);
        var to = TouchAndMouseInput.ToUnits(screenPos);
        var offset = to - from;
        Put(buttonImage, offset.Length() > m_radius ? from + offset / offset.Length() * m_radius : to);
    }

    public void ResetControl() => DoReset();

    public void DoReset()
    {
        if (buttonImage.Exists())
            Put(backImage, PositionOf(buttonImage));
        ClearDirection();
        touch.Reset();
    }

    public void FadeIn() => ShowJoystick(true);

    public void FadeOut()
    {
        // It stays where the thumb will look for it.
    }

    public void ShowJoystick(bool active) => TransformTool.SetActiveSelf(panel?.SceneObject, active);

    /// <summary>Where it is pushed: a vector of length 1, or 0 at rest.</summary>
    public Vector2 GetCurrentDirection() => currentDirection;

    public Vector3 GetCurrentDirectionValue()
    {
        currentDirection *= m_radiusP;
        return new(currentDirection, 0);
    }

    public Vector3 GetCurrentGameDirection3D() => Vector3.Zero;

    /// <summary>How far it is pushed, from 0 to 1.</summary>
    public float GetCurrentDistance() => currentDistance / m_radius;

    private static void Put(Image? part, Vector2 position)
    {
        if (part.Exists())
            part.Transform.Position = new(position, part.Transform.Position.Z);
    }
}
