using System.Numerics;
using Com.Base;
using Common;
using Engine.Ui;
using Game.Core;

namespace Com.Core.UI;

/// <summary>
/// A stick that appears under the finger, for panels that scripts make. Whoever uses it turns it on with <see cref="InitListener"/>
/// and asks for its direction.
/// </summary>
public sealed class ControlPanel : BaseUI, IUpdate
{
    /// <summary>The stick rests while it is pushed less than this part of its way.</summary>
    private const float DeadZone = 0.05f;

    private readonly TouchAndMouseInput touch = new();
    private Transform? m_panel;
    private Image? m_buttonTrans, m_backTrans;
    private Vector2 m_currentDir, m_screenPos;
    private float m_currentDistance;

    /// <summary>Where it rests, from the lower left corner.</summary>
    public float offsetX { get; set; } = 240;

    /// <inheritdoc cref="offsetX"/>
    public float offsetY { get; set; } = 240;

    /// <summary>How far the knob can be pushed, in units of the screen.</summary>
    public float m_radius { get; set; } = 100;

    /// <summary>Scales the direction that <see cref="GetCurrentDirectionValue"/> gives.</summary>
    public float m_radiusP { get; set; } = 1;

    public override void Initialize()
    {
        base.Initialize();
        InitPanel();
        SetRender(false);
    }

    public void InitPanel()
    {
        m_panel = GetTransform("/ControlPanel/Panel");
        m_buttonTrans = GetImage("/ControlPanel/Panel/Rocker");
        m_backTrans = GetImage("/ControlPanel/Panel/Back");
    }

    /// <summary>Turns it on or off. While it is on, a touch counts wherever it begins.</summary>
    public void InitListener(bool isShow)
    {
        touch.ignorUI &= !isShow;
        touch.OnStart = isShow ? OnJoystickStart : null;
        touch.OnHold = isShow ? OnJoystickHold : null;
        touch.OnEnd = isShow ? OnJoystickEnd : null;
        SetRender(isShow);
    }

    public override void SetRender(bool isShow)
    {
        if (!isShow)
            InterruptTouch();
        base.SetRender(isShow);
    }

    public void OnJoystickStart(Vector2 pos)
    {
        FadeIn();
        ResetPos(pos);
    }

    public void OnJoystickHold(Vector2 pos, Vector2 delta) => SetCurrentPos(pos);

    public void OnJoystickEnd(Vector2 pos) => SetEndPos();

    /// <summary>It jumps to the finger.</summary>
    public void ResetPos(Vector2 screenPos)
    {
        Put(m_buttonTrans, ToWorld(screenPos));
        Put(m_backTrans, ToWorld(screenPos));
        Rest();
    }

    /// <summary>The knob follows the finger as far as it can.</summary>
    public void SetCurrentPos(Vector2 screenPos)
    {
        m_screenPos = screenPos;
        if (!m_backTrans.Exists())
            return;
        var (from, to) = (PlaceOf(m_backTrans), ToWorld(screenPos));
        var way = to - from;
        Put(m_buttonTrans, way.Length() > m_radius ? from + way / way.Length() * m_radius : to);
    }

    public void SetEndPos()
    {
        foreach (var part in (Image?[])[m_buttonTrans, m_backTrans])
            if (part.Exists())
                part.Transform.LocalPosition = new(offsetX - 360, offsetY - 640, 0);
        Rest();
    }

    public void InterruptTouch()
    {
        OnJoystickEnd(m_screenPos);
        touch.InterruptTouch();
    }

    public void ResetControl() => DoReset();

    public void DoReset()
    {
        if (m_buttonTrans.Exists())
            Put(m_backTrans, PlaceOf(m_buttonTrans));
        Rest();
        touch.Reset();
    }

    public void FadeIn() => ShowJoystick(true);

    public void FadeOut()
    {
        // It stays where the thumb will look for it.
    }

    public void ShowJoystick(bool active) => TransformTool.SetActiveSelf(m_panel?.SceneObject, active);

    /// <summary>Where it is pushed: a way of length 1, or 0 at rest.</summary>
    public Vector2 GetCurrentDirection() => m_currentDir;

    public Vector3 GetCurrentDirectionValue()
    {
        m_currentDir *= m_radiusP;
        return new(m_currentDir, 0);
    }

    public Vector3 GetCurrentGameDirection3D() => Vector3.Zero;

    /// <summary>How far it is pushed, from 0 to 1.</summary>
    public float GetCurrentDistance() => m_currentDistance / m_radius;

    public void Update()
    {
        if (!isRender)
            return;
        touch.UpdateInput();
        if (!touch.IsInTouch() || !m_buttonTrans.Exists() || !m_backTrans.Exists())
            return;
        var way = PlaceOf(m_buttonTrans) - PlaceOf(m_backTrans);
        m_currentDistance = way.Length();
        var rests = m_currentDistance <= DeadZone * m_radius && touch.CurrentTouchPhase != TouchPhase.Moved || m_currentDistance <= 1e-5f;
        m_currentDir = rests ? Vector2.Zero : way / m_currentDistance;
    }

    /// <summary>Touches are counted from the lower left corner of the screen, places from its middle.</summary>
    private static Vector2 ToWorld(Vector2 screenPos) => screenPos - Singletons.Get<UiScreen>().Size / 2;

    private static Vector2 PlaceOf(Image part) => new(part.Transform.Position.X, part.Transform.Position.Y);

    private static void Put(Image? part, Vector2 at)
    {
        if (part.Exists())
            part.Transform.Position = new(at, part.Transform.Position.Z);
    }

    private void Rest() => (m_currentDistance, m_currentDir) = (0, Vector2.Zero);
}
