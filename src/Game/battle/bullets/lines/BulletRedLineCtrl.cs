using Engine.Models;

namespace Game.Battle;

/// <summary>A line on the ground that warns of a shot. It reaches ahead of its object, which the owner places and turns.</summary>
public sealed class BulletRedLineCtrl : Component, ILateUpdate
{
    private Polyline line = null!;
    private Sequence? widening;
    private float length;
    private bool isLast = true;
    private float startWidth;
    private float endWidth;

    /// <summary>Which part of its full width the line has.</summary>
    private float widthPart = 1;

    /// <summary>Sets the length of the line. Of several lines that bounce off walls only the last one gets thin at its end.</summary>
    public void SetLine(bool isLast, float length)
    {
        this.length = length;
        this.isLast = isLast;
        SetWidth(widthPart);
        LateUpdate();
    }

    /// <summary>Makes the line reach to the first wall that a shot of some width would touch.</summary>
    public void UpdateLine(bool throughInsideWall, float width) =>
        SetLine(isLast: true, WarningLines.DistanceToWall(Transform.Position, Transform.EulerAngles.Y, throughInsideWall, width));

    public void PlayLineWidth() => PlayLineWidth(start: 0, end: 1, seconds: 0.3f);

    /// <summary>Changes the width of the line from one part of its full width to another.</summary>
    public void PlayLineWidth(float start, float end, float seconds)
    {
        widening?.Kill();
        SetWidth(start);
        widening = Tweens.New().Change(seconds, progress => SetWidth(float.Lerp(start, end, progress)), Ease.Linear);
    }

    public void LateUpdate() => line.Set(Transform.Position, Transform.Position + Transform.Forward * length);

    protected override void Awake()
    {
        line = SceneObject.GetOrAddComponent<Polyline>();
        startWidth = line.StartWidth;
        endWidth = line.EndWidth;
    }

    protected override void OnDisable()
    {
        widening?.Kill();
        SetWidth(1);
    }

    private void SetWidth(float part)
    {
        widthPart = part;
        line.StartWidth = startWidth * part;
        line.EndWidth = (isLast ? endWidth : startWidth) * part;
    }
}
