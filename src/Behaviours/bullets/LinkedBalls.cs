using Qel.Util;

namespace Game.Battle;

/// <summary>Two balls with lightning between them. They part while they fly.</summary>
public class Bullet1076 : BulletBase
{
    private const float Lean = -35, Ball = 0.4f;

    private float startTime;
    private Transform? line, ballLeft, ballRight;

    /// <summary>How far they get from each other, and in how many seconds.</summary>
    public float maxWidth { get; set; } = 2;
    public float maxtime { get; set; } = 1;

    public void SetBoxX(float x)
    {
        x = Math.Min(x, maxWidth);
        if (boxList is [var box, ..])
            box.Size = box.Size with { X = x + Ball };
        if (line is not null)
            line.LocalScale = line.LocalScale with { X = x };
        Place(ballLeft, -x / 2);
        Place(ballRight, x / 2);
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
        SetBoxX((Updater.AliveTime - startTime) / maxtime * maxWidth);
    }

    private Transform? Node(string name) => mBulletModel?.FindDeep(name)?.Transform;

    private static void Place(Transform? ball, float x)
    {
        if (ball is null)
            return;
        ball.LocalPosition = new(x, 0, 0);
        ball.EulerAngles = new(Lean, 0, 0);
    }
}

/// <summary>Its balls spin around each other.</summary>
public class Bullet1093 : Bullet1076
{
    private const float Spin = 5;

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        Transform.EulerAngles = new(0, Transform.EulerAngles.Y + Spin * Frames, 0);
    }
}
