using Engine;

namespace Desktop.Drive;

/// <summary>
/// Plays the game by a text of steps, one a line. Steps act once a game frame, through the same events as a hand, so a run
/// goes the same way on every machine.
/// </summary>
public sealed class Driver : IDisposable
{
    /// <summary>How long a step is tried again, in seconds of the game: what is not there yet may still come.</summary>
    private const double Patience = 5;

    private readonly StepText text;
    private readonly GameLoop loop = Singletons.Get<GameLoop>();
    private IEnumerator<float>? running;
    private StepLine? line;
    private double begunAt;
    private double wakesAt;
    private bool hasActed;

    /// <param name="shoot">Saves the picture as it would be now; the driver itself can draw nothing.</param>
    public Driver(StepText text, Action<string> shoot)
    {
        this.text = text;
        SavePicture = shoot;
        loop.BeforeFrame += Advance;
        loop.AfterFrame += Stat.End;
    }

    public Action<string> SavePicture { get; }

    /// <summary>Finds the nodes that steps name.</summary>
    public Nodes Nodes { get; } = new();

    /// <summary>What the game has told its windows.</summary>
    public News News { get; } = new();

    /// <summary>Touches the screen and presses keys.</summary>
    public Hands Hands { get; } = new();

    public Stat Stat { get; } = new();

    /// <summary>Set when the text is over or a step failed.</summary>
    public bool IsDone { get; private set; }

    /// <summary>The line that failed and why; null when all went well.</summary>
    public string? Fault { get; private set; }

    public void Quit() => IsDone = true;

    public void Dispose()
    {
        loop.BeforeFrame -= Advance;
        loop.AfterFrame -= Stat.End;
        running?.Dispose();
        News.Dispose();
    }

    private void Advance()
    {
        Act();
        Stat.Begin();
    }

    private void Act()
    {
        // Steps that need no time follow each other in the same frame.
        while (!IsDone && GameTime.Real >= wakesAt && (running is not null || TakeNext()))
        {
            try
            {
                if (running!.MoveNext())
                {
                    hasActed = true;
                    wakesAt = GameTime.Real + Math.Max(running.Current, GameTime.FrameSeconds) - GameTime.FrameSeconds / 2;
                }
                else
                    running = null;
            }
            // Once a step has acted, a second try would act twice.
            catch (StepException e) when (e.MayCome && !hasActed && GameTime.Real < begunAt + Patience)
            {
                running = Start();
                return;
            }
            catch (Exception e) when (e is StepException or FatalException)
            {
                Fail(e.Message);
            }
        }
    }

    private bool TakeNext()
    {
        line = text.Take();
        IsDone = text.IsOver;
        if (line is null)
            return false;
        News.BeginStep();
        running = Start();
        begunAt = GameTime.Real;
        hasActed = false;
        return true;
    }

    private IEnumerator<float> Start() => Step.Run(this, line!.Value).GetEnumerator();

    private void Fail(string why)
    {
        Fault = $"{line}: {why} On top is {Nodes.Top}.";
        IsDone = true;
    }
}
