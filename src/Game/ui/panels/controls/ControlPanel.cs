using System.Numerics;
using Com.Base;
using Common;
using Engine.Ui;

namespace Com.Core.UI;

/// <summary>
/// A joystick on the screen, for panels that scripts create. They switch it on with <see cref="InitListener"/> and ask for its
/// direction.
/// </summary>
public sealed partial class ControlPanel : BaseUI, IUpdate
{
    /// <summary>The part of the radius within which the stick gives no direction.</summary>
    private const float DeadZone = 0.05f;

    private const float HalfScreenWidth = 360, HalfScreenHeight = 640;

    private readonly TouchAndMouseInput touch = new();
    private Transform? panel;
    private Image? buttonImage, backImage;
    private Vector2 currentDirection, screenPosition;
    private float currentDistance;

    /// <summary>The position at which the stick rests, from the lower left corner.</summary>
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
        panel = GetTransform("/ControlPanel/Panel");
        buttonImage = GetImage("/ControlPanel/Panel/Rocker");
        backImage = GetImage("/ControlPanel/Panel/Back");
    }

    public override void SetRender(bool isShow)
    {
        if (!isShow)
            InterruptTouch();
        base.SetRender(isShow);
    }

    public void OnJoystickEnd(Vector2 position) => SetEndPos();

    public void SetEndPos()
    {
        foreach (var part in (Image?[])[buttonImage, backImage])
            if (part.Exists())
                part.Transform.LocalPosition = new(offsetX - HalfScreenWidth, offsetY - HalfScreenHeight, 0);
        ClearDirection();
    }

    public void InterruptTouch()
    {
        OnJoystickEnd(screenPosition);
        touch.InterruptTouch();
    }

    public void Update()
    {
        if (!isRender)
            return;
        touch.UpdateInput();
        if (!touch.IsInTouch() || !buttonImage.Exists() || !backImage.Exists())
            return;
        var offset = PositionOf(buttonImage) - PositionOf(backImage);
        currentDistance = offset.Length();
        var isInDeadZone = currentDistance <= DeadZone * m_radius && touch.CurrentTouchPhase != TouchPhase.Moved;
        var isAtRest = isInDeadZone || currentDistance <= 1e-5f;
        currentDirection = isAtRest ? Vector2.Zero : offset / currentDistance;
    }

    private static Vector2 PositionOf(Image part) => new(part.Transform.Position.X, part.Transform.Position.Y);

    private void ClearDirection()
    {
        currentDistance = 0;
        currentDirection = Vector2.Zero;
    }
}
