namespace Screens.Battle;

/// <summary>Something round that is spun, slows down and stops by chance, or where it is told to.</summary>
/// <param name="least">Seconds of full speed, at least.</param>
/// <param name="most">And at most.</param>
/// <param name="friction">What is left of the speed after a frame; slowly, it loses more.</param>
public abstract class SpinningWheel(float least, float most, float friction) : Component, IUpdate
{
    private const int Tick = 60, Circle = 360;
    private const float Stopped = 0.2f;

    protected const float FullSpeed = -20;

    /// <summary>What follows once it has stopped.</summary>
    protected Sequence? later { get; set; }

    private double fullUntil;
    private float turned;

    /// <summary>Degrees by which it turns in this frame.</summary>
    protected float speed { get; private set; }

    protected bool bStart { get; private set; }

    protected float angle { get; private set; }

    /// <summary>What turns: the disc, or the pointer.</summary>
    protected abstract RectTransform Turning { get; }

    /// <summary>It goes on until this is known.</summary>
    protected virtual bool IsDecided => true;

    /// <summary>The angle at which it has to stop; null for any.</summary>
    protected virtual float? Goal => null;

    /// <summary>Starts it.</summary>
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

    protected static float Between(float one, float other) => MathF.Abs(Round(one - other + Circle / 2f) - Circle / 2f);

    protected abstract void OnStop();

    protected virtual void OnStart()
    {
    }

    protected virtual void OnTurn()
    {
    }

    protected override void OnDestroy() => DeInit();

    private float Friction(float now) => MathF.Abs(now) switch { >= 3 => friction, >= 0.5f => friction - 0.01f, _ => friction - 0.02f };

    /// <summary>Whether the way that it still makes while it slows down ends at its goal.</summary>
    private bool StopsAtGoal()
    {
        if (Goal is not { } goal)
            return true;
        var end = angle;
        for (var later = FullSpeed * Friction(FullSpeed); ; later *= Friction(later))
        {
            end += later;
            if (MathF.Abs(later) < Stopped)
                return Between(end, goal) <= -FullSpeed / 2;
        }
    }

    private void Turn(float degrees)
    {
        angle = Round(angle + degrees);
        Turning.LocalEulerAngles = new(0, 0, angle);
        turned += MathF.Abs(degrees);
        if (turned < Tick)
            return;
        turned -= Tick;
        SoundManager.Instance?.PlayUI(Sounds.WheelClick);
    }
}
