using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Ui;

namespace Game.Services;

/// <summary>One short message: it fades in, stays, fades out and is free for the next one.</summary>
public sealed partial class TipsUICtrl : Component
{
    private const float Step = 32;
    private static readonly Vector3 startpos = new(0, 90, 0);

    [View] public Label Text1 = null!;
    [View] public CanvasGroup Group = null!;

    private Sequence? seq;

    /// <summary>Set while it can be seen.</summary>
    public bool IsPlay { get; private set; }

    public void Init(string value, Color color, float time)
    {
        IsPlay = true;
        SceneObject.SetActive(true);
        (Text1.Text, Text1.Color, Group.Alpha, Transform.LocalPosition) = (value, color, 0, startpos);
        seq?.Kill();
        seq = Tweens.New().RealTime()
            .Change(0.2f, part => Group.Alpha = 0.9f * part)
            .Wait(time)
            .Change(0.3f, part => Group.Alpha = 0.9f * (1 - part))
            .Call(End);
    }

    public void InitStill(string value, float y)
    {
        Init(value, Color.White, 0);
        seq?.Kill();
        (Group.Alpha, Transform.LocalPosition) = (1, new(0, y, 0));
        seq = Tweens.New().RealTime().Wait(1).Call(End);
    }

    /// <summary>Makes room for the next message.</summary>
    public void MoveUp()
    {
        var from = Transform.LocalPosition;
        Tweens.New().RealTime().Change(0.1f, part => Transform.LocalPosition = from + new Vector3(0, Step * part, 0));
    }

    private void End()
    {
        IsPlay = false;
        SceneObject.SetActive(false);
    }
}
