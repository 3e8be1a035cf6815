/*
 * Stretches a bullet sideways as it flies. OnSetBulletModels looks up the line and both balls, and
 * each update turns the elapsed time into a width that SetBoxX applies to hit box, line and balls
 * together, so what hurts matches what is seen. Bullet1093 adds a turn of the whole bullet after
 * that step.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>Two balls with lightning between them. They part while they fly.</summary>
public class Bullet1076 : BulletBase
{
    private const float LeanDegrees = -35, BallWidth = 0.4f;

    private float startTime;
    private Transform? line, ballLeft, ballRight;

    /// <summary>How far the balls get from each other.</summary>
    public float maxWidth { get; set; } = 2;

    /// <summary>Seconds until they are that far apart.</summary>
    public float maxtime { get; set; } = 1;

    public void SetBoxX(float x)
    {
        // Caps the width here, so callers may pass a value that keeps growing with time.
        x = Math.Min(x, maxWidth);
        // The box is wider than the gap by BallWidth, because x runs between the centres of the
        // balls.
        if (boxList is [var box, ..])
            box.Size = box.Size with { X = x + BallWidth };
        if (line is not null)
            line.LocalScale = line.LocalScale with { X = x };
        PlaceBall(ballLeft, -x / 2);
        PlaceBall(ballRight, x / 2);
    }

    protected override void OnSetBulletModels()
    {
        line = Node("line");
        ballLeft = Node("left");
        ballRight = Node("right");
    }

    protected override void OnInit()
    {
        base.OnInit();
        startTime = Updater.AliveTime;
        SetBoxX(0);
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        // With width 2 and time 1, 0.25 seconds give 0.5: the balls stand at -0.25 and 0.25, and
        // the box is 0.9 wide.
        SetBoxX((Updater.AliveTime - startTime) / maxtime * maxWidth);
    }

    private Transform? Node(string name) => mBulletModel?.FindDeep(name)?.Transform;

    private static void PlaceBall(Transform? ball, float x)
    {
        if (ball is null)
            return;
        ball.LocalPosition = new(x, 0, 0);
        ball.EulerAngles = new(LeanDegrees, 0, 0);
    }
}

/// <summary>Two linked balls that also spin around each other.</summary>
public class Bullet1093 : Bullet1076
{
    private const float DegreesPerFrame = 5;

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        Transform.EulerAngles = new(0, Transform.EulerAngles.Y + DegreesPerFrame * PassedFrames, 0);
    }
}
