using System.Numerics;
using Com.Base;
using Common;
using Engine.Ui;

namespace Com.Core.UI;

/// <summary>
/// A stick that appears under the finger, for panels that scripts make. Whoever uses it turns it on with <see cref="InitListener"/>
/// and asks for its direction.
/// </summary>
public sealed partial class ControlPanel : BaseUI, IUpdate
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

    public override void SetRender(bool isShow)
    {
        if (!isShow)
            InterruptTouch();
        base.SetRender(isShow);
    }

    public void OnJoystickEnd(Vector2 pos) => SetEndPos();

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

    private static Vector2 PlaceOf(Image part) => new(part.Transform.Position.X, part.Transform.Position.Y);

    private void Rest() => (m_currentDistance, m_currentDir) = (0, Vector2.Zero);
}
