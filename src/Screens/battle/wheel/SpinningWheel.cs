namespace Screens.Battle;

/// <summary>Something round that is spun, slows down and stops by chance, or where it is told to.</summary>
/// <param name="least">For how many seconds it has its full speed, at the least.</param>
/// <param name="most">For how many at the most.</param>
/// <param name="friction">The part of the speed that is left after a frame. At low speed it is less.</param>
public abstract class SpinningWheel(float least, float most, float friction) : Component, IUpdate
{
    protected const float FullSpeed = -20;
    private const int ClickDegrees = 60, Circle = 360;
    private const float Stopped = 0.2f;
    private double fullUntil;
    private float turned;

    /// <summary>The steps that follow once it has stopped.</summary>
    protected Sequence? later { get; set; }

    /// <summary>Degrees by which it turns in this frame.</summary>
    protected float speed { get; private set; }

    protected bool bStart { get; private set; }

    protected float angle { get; private set; }

    /// <summary>What turns: the disc, or the pointer.</summary>
    protected abstract RectTransform Turning { get; }

    /// <summary>Whether it is known where it stops. Until then it goes on.</summary>
    protected virtual bool IsDecided => true;

    /// <summary>The angle at which it has to stop; null for any.</summary>
    protected virtual float? Goal => null;

    /// <summary>Starts to turn.</summary>
    public void Init()
    {
        OnStart();
        bStart = true;
        speed = FullSpeed;
        angle = 0;
        turned = 0;
        fullUntil = GameTime.Real + GameRandom.Range(least, most);
        Turn(0);
    }

    public void DeInit()
    {
        bStart = false;
        later?.Kill();
    }

    public void Update()
    {
        if (!bStart)
            return;
        if (speed > FullSpeed || GameTime.Real >= fullUntil && IsDecided && StopsAtGoal())
            speed *= Friction(speed);
        Turn(speed);
        if (MathF.Abs(speed) >= Stopped)
        {
            OnTurn();
            return;
        }

        bStart = false;
        OnStop();
    }

    protected static float Round(float degrees) => (degrees % Circle + Circle) % Circle;

    /// <summary>The degrees between two angles, the shorter way round.</summary>
    protected static float Between(float first, float second) =>
        MathF.Abs(Round(first - second + Circle / 2f) - Circle / 2f);

    protected abstract void OnStop();

    protected virtual void OnStart()
    {
    }

    protected virtual void OnTurn()
    {
    }

    protected override void OnDestroy() => DeInit();

    private float Friction(float now) => MathF.Abs(now) switch
    {
        >= 3 => friction,
        >= 0.5f => friction - 0.01f,
        _ => friction - 0.02f,
    };

    /// <summary>Whether it ends at its goal if it slows down from now on.</summary>
    private bool StopsAtGoal()
    {
        if (Goal is not { } goal)
            return true;
        var end = angle;
        var next = FullSpeed;
        while (true)
        {
            next *= Friction(next);
            end += next;
            if (MathF.Abs(next) < Stopped)
                return Between(end, goal) <= -FullSpeed / 2;
        }
    }

    private void Turn(float degrees)
    {
        angle = Round(angle + degrees);
        Turning.LocalEulerAngles = new(0, 0, angle);
        turned += MathF.Abs(degrees);
        if (turned < ClickDegrees)
            return;
        turned -= ClickDegrees;
        SoundManager.Instance?.PlayUI(Sounds.WheelClick);
    }
}
