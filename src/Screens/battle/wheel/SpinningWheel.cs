namespace Screens.Battle;

/// <summary>A wheel that turns, slows down, and stops anywhere or at a given angle. A press anywhere hurries it.</summary>
/// <param name="minSeconds">For how many seconds the wheel turns at full speed, at least.</param>
/// <param name="maxSeconds">For how many seconds the wheel turns at full speed, at most.</param>
/// <param name="friction">The part of its speed that the wheel keeps from one frame to the next. A slow wheel keeps less.</param>
public abstract class SpinningWheel(float minSeconds, float maxSeconds, float friction) : Component, IUpdate
{
    protected const float FullSpeed = -20; // degrees per frame
    private const int ClickDegrees = 60, CircleDegrees = 360;
    private const float StopSpeed = 0.2f;

    private float fullSpeedSeconds; // that are left
    private float turnedDegrees;

    /// <summary>Hurries this spin, and the steps that follow it.</summary>
    protected Haste Haste { get; private set; } = new();

    /// <summary>The steps that follow once the wheel has stopped.</summary>
    protected Sequence? StopSteps { get; set; }

    /// <summary>The degrees by which the wheel turns in this frame; below 0, since it turns clockwise.</summary>
    protected float speed { get; private set; }

    protected bool bStart { get; private set; }

    protected float angle { get; private set; }

    /// <summary>What turns: the disc, or the pointer.</summary>
    protected abstract RectTransform TurningPart { get; }

    /// <summary>Whether it is known where the wheel has to stop. Until then the wheel goes on turning.</summary>
    protected virtual bool IsGoalKnown => true;

    /// <summary>The angle at which the wheel has to stop; null for any.</summary>
    protected virtual float? GoalAngle => null;

    /// <summary>Starts to turn.</summary>
    public void Init()
    {
        OnStart();
        bStart = true;
        speed = FullSpeed;
        angle = 0;
        turnedDegrees = 0;
        fullSpeedSeconds = GameRandom.Range(minSeconds, maxSeconds);
        Haste = new();
        Rotate(0);
    }

    public void DeInit()
    {
        bStart = false;
        StopSteps?.Kill();
    }

    public void Update()
    {
        for (var frames = bStart ? Haste.TakePace() : 0; frames > 0 && bStart; frames--)
            Turn();
    }

    /// <summary>Brings an angle into the range from 0 to 360 degrees.</summary>
    protected static float ToFullCircle(float degrees) => (degrees % CircleDegrees + CircleDegrees) % CircleDegrees;

    /// <summary>The degrees between two angles, the shorter way round.</summary>
    protected static float Between(float first, float second) =>
        MathF.Abs(ToFullCircle(first - second + CircleDegrees / 2f) - CircleDegrees / 2f);

    protected abstract void OnStop();

    protected virtual void OnStart()
    {
    }

    protected virtual void OnTurn()
    {
    }

    protected override void OnDestroy() => DeInit();

    /// <summary>Turns on by one frame.</summary>
    private void Turn()
    {
        fullSpeedSeconds -= GameTime.FrameSeconds;
        var isSlowingDown = speed > FullSpeed; // speeds are negative
        if (isSlowingDown || (fullSpeedSeconds <= 0 && IsGoalKnown && StopsAtGoal()))
            speed *= FrictionAt(speed);
        Rotate(speed);
        if (MathF.Abs(speed) >= StopSpeed)
        {
            OnTurn();
            return;
        }

        bStart = false;
        OnStop();
    }

    private float FrictionAt(float currentSpeed) => MathF.Abs(currentSpeed) switch
    {
        >= 3 => friction,
        >= 0.5f => friction - 0.01f,
        _ => friction - 0.02f,
    };

    /// <summary>Whether the wheel would stop at its goal if it slowed down from now on.</summary>
    private bool StopsAtGoal()
    {
        if (GoalAngle is not { } goal)
            return true;
        var endAngle = angle;
        var nextSpeed = FullSpeed;
        while (true)
        {
            nextSpeed *= FrictionAt(nextSpeed);
            endAngle += nextSpeed;
            if (MathF.Abs(nextSpeed) < StopSpeed)
                return Between(endAngle, goal) <= -FullSpeed / 2;
        }
    }

    private void Rotate(float degrees)
    {
        angle = ToFullCircle(angle + degrees);
        TurningPart.LocalEulerAngles = new(0, 0, angle);
        turnedDegrees += MathF.Abs(degrees);
        if (turnedDegrees < ClickDegrees)
            return;
        turnedDegrees -= ClickDegrees;
        SoundManager.Instance?.PlayUI(Sounds.WheelClick);
    }
}
